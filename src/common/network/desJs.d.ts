/** What the app uses of the library, which brings no types. */
declare module 'des.js' {
  interface Cipher {
    /** The outcome for all that it is given; fails when there is nothing that was encrypted with the key. */
    final(bytes: Uint8Array): number[]
  }
  interface CipherClass {
    create(options: { type: 'encrypt' | 'decrypt'; key: Uint8Array; iv?: Uint8Array }): Cipher
  }
  const library: { DES: CipherClass; CBC: { instantiate(base: CipherClass): CipherClass } }
  export default library
}
