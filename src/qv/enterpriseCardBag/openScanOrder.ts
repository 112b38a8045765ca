/** For callers outside: nobody orders from this wallet by scanning, so there is nothing to open. */
export async function openScanOrder(_program?: { appId?: string; path?: string }): Promise<void> {}

export default function nothingToDo() {}
