/**
 * What a phone's host app offers the bundles it runs: named modules whose operations answer
 * asynchronously, and device events. An app must live with a host that lacks a module, so every
 * module is optional here.
 */

export interface RouteEntry {
  /** The bundle the page belongs to. */
  appId: string
  page: string
  params: Record<string, any>
  elementType?: string
}

export interface RouteTarget {
  appId: string
  page: string
  type?: string
  params?: Record<string, any>
}

export interface LinkBody {
  /** The web page that the link shows. */
  h5?: string
  [field: string]: unknown
}

export interface LinkRecord {
  url: string
  body?: LinkBody
}

/** A deep link as callers hand it over: the record, its JSON text, or a bare address. */
export type Link = LinkRecord | string

/** The signed-in member as the host keeps it; the server decides which fields are there. */
export interface HostUser {
  token?: string
  muid?: string
  phone?: string
  bPhone?: string
  email?: string
  isNewUser?: boolean
  registeredDate?: number
  su?: {
    userCode?: string
    id?: string
    userType?: string
    phone?: string
    phoneDescription?: string
    email?: string
    emailDescription?: string
  }
  wxlapp?: { unionid?: string }
  [field: string]: unknown
}

export interface HalfScreenAnswer {
  /** 0 signed in, 1 skipped, anything else given up. */
  code: number
  data?: any
}

export interface DeviceInfo {
  deviceId: string
  deviceType: string
  device: string
  osVersion: string
  appVersion: string
  talkingDataId: string
  jpushid: string
  currentContainerVer: string
  /** The fingerprint by which risk control knows the phone. */
  finger_printer?: { value: string }
  client_key: string
  client_sec: string
}

export interface CaptchaAnswer {
  result: { geetest_challenge: string; geetest_validate: string; geetest_seccode: string }
  captcha: { gtServerStatus: number | string; userid: string }
}

export interface PermissionState {
  name: string
  /** 1 location, 6 notifications, 7 calendar. */
  code: number
  /** 1 granted, 0 refused, -1 may still be asked. */
  status: number
}

export interface StatusBarLook {
  translucent: boolean
  backgroundColor: string
  barStyle: 'default' | 'light-content' | 'dark-content'
}

/** From one time to another, in milliseconds. */
export interface Reminder {
  title: string
  start: number
  end: number
  note?: string
}

/** What the platform of a mini-program found out about its customer. */
export interface IdentityAnswer {
  outcome: 'verified' | 'notVerified' | 'refused' | 'failed' | 'closed'
  /** With it the brand's server asks the platform itself; there unless the customer has stopped. */
  proof?: string
}

export interface MediaAnswer {
  errCode: number
  errStr?: string
}

export interface HostModules {
  AppManager: { getMapLocation(text: string): Promise<unknown> }
  AppService: {
    getDeviceInfo(): Promise<DeviceInfo>
    getCachedLocation(): Promise<unknown>
    getUserAgent(): Promise<string>
    /** Some phones want to hear that something was ordered. */
    orderSuccess?(): Promise<void>
  }
  UserService: {
    getUser(): Promise<HostUser | null>
    getCity(): Promise<unknown[]>
    logout(): Promise<void>
  }
  UserAuthService: {
    login(): Promise<HostUser | string | null>
    immediateLogin(options: { showSkipButton: boolean; bundleId: string }): Promise<HalfScreenAnswer>
  }
  /** The users of all the maker's brands behind one login. */
  UnitedUserService: {
    isEnabled(): boolean
    getUsersByBrands(options: { brands: string[] }): Promise<Record<string, HostUser | null>>
    immediateLoginByBrand(options: {
      brand?: string
      bundleId: string
      showSkipButton: boolean
    }): Promise<HalfScreenAnswer>
    loginByBrand(options: { brand?: string }): Promise<{ data?: Record<string, HostUser | null> }>
    logout(options: Record<string, never>): Promise<unknown>
    setUserByBrand(options: { brand: string; user: HostUser }): Promise<unknown>
    removeUserBySubBrand(options: { brand: string }): Promise<unknown>
    checkTokenByBrands(options: {
      tokens: Record<string, string>
      mainBrand: string
    }): Promise<Record<string, { valid: boolean } | undefined>>
    wxLoginByCode(options: {
      code: string
      mainBrand: string
      kbiz?: string
    }): Promise<{ mainBrandData?: HostUser }>
  }
  /**
   * Texts that all bundles share. What is a customer's own, here and in a bundle's storage, goes when a bundle hears of
   * the sign-out: the next one that starts, if none runs. A host can remove it sooner; CUSTOMER_KEYS names it.
   */
  StorageService: {
    readProperty(key: string): Promise<string | null>
    persistProperty(key: string, text: string): Promise<void>
    removeProperty(key: string): Promise<void>
  }
  /** The older name of the same store. */
  StorageManager: HostModules['StorageService']
  NavigatorService: {
    pushUri(link: Link, params?: Record<string, unknown>): Promise<void>
    navigateUri(link: Link, params?: Record<string, unknown>): Promise<void>
    jumpUri(link: Link): Promise<void>
    openH5(url: string, title: string): Promise<void>
    deParseUri(entry: RouteTarget): Promise<Link>
    close(animated: boolean, options: Record<string, unknown>): Promise<void>
    routeRoot(): Promise<void>
    routeRootWithOptions(options: Record<string, unknown>): Promise<void>
    setGesturesEnabled(enabled: boolean): Promise<void>
  }
  /** The one stack of pages of all running bundles, bottom first: at [0] lies "home" of the app id "phone". */
  RouteStackService: {
    getRoutes(): Promise<RouteEntry[]>
    push(entry: RouteEntry): Promise<void>
    /** Removes this bundle's top page, also from below the pages of others. */
    pop(): Promise<RouteEntry | undefined>
    /** Removes what lies above the position. */
    popTo(position: number): Promise<void>
    /** Replaces this bundle's top page where it lies. */
    popAndPush(entry: RouteEntry): Promise<void>
    /** Leaves only the entries of other bundles, and puts the entry on them. */
    clearAndPush(entry: RouteEntry): Promise<void>
    /** Answers when no other bundle changes the stack. */
    lock(): Promise<void>
    unlock(): Promise<void>
    /** What older links call the bundle's pages, each with the page's name of today. */
    setPageNames(names: Record<string, string>): Promise<void>
  }
  TabBarService: { show(index: number): Promise<void>; hide(index: number): Promise<void> }
  ScreenService: { getBrightness(): Promise<number>; setBrightness(value: number): Promise<void> }
  StatusBarService: {
    apply(look: StatusBarLook): Promise<void>
  }
  GTService: {
    TYPE_SLIDE: number
    TYPE_TEXT: number
    requestGT(type: number, data?: unknown): Promise<CaptchaAnswer>
  }
  PhoneInfoService: { beginReport(): Promise<void>; endReport(): Promise<void>; getId(): Promise<string> }
  TalkingDataService: {
    onEventWithParams(name: string, params: Record<string, unknown>): Promise<void>
    onPageBegin(page: string): Promise<void>
    onPageEnd(page: string): Promise<void>
    setAccount(account: { accountId: string; accountType: string }): Promise<void>
  }
  /** The tracking SDK that keeps the numbered records. */
  TrackingService: {
    isEnabled(): boolean
    log(code: number, record: Record<string, unknown>): Promise<void>
    setGlobalKV(key: string, value: unknown): Promise<void>
  }
  UIService: {
    openLocationSetting(): Promise<void>
    scanQRCode(): Promise<string>
    dial(number: string): Promise<void>
    /** Whether another app of the phone answers this address. */
    canOpenURL(url: string): Promise<boolean>
    openURL(url: string): Promise<void>
  }
  WXService: {
    isInstalled(): Promise<boolean>
    share(
      scene: number,
      title: string,
      description: string,
      link: string,
      thumbnail: string,
      flag: boolean,
    ): Promise<{ errCode: number }>
    shareImage(scene: number, kind: number, image: string, flag: boolean): Promise<{ errCode: number }>
    shareMini(
      title: string,
      description: string,
      webLink: string,
      thumbnail: string,
      miniProgramId: string,
      path: string,
      withShareTicket: boolean,
      miniProgramType: number,
    ): Promise<{ errCode: number }>
    launchMini(miniProgramId: string, path: string, type: number): Promise<unknown>
  }
  /** Only mini-programs have it: their platform knows who studies and who teaches. */
  IdentityService: {
    check(identity: 'student' | 'teacher'): Promise<IdentityAnswer>
    /** A fresh code by which the brand's server can ask who is signed in to the platform. */
    loginCode(): Promise<string>
  }
  /** The code is 0 when the picture lies in the album; else the text tells why not. */
  MediaService: {
    base64PhotoToAlbum(data: string): Promise<MediaAnswer>
    photoToAlbum(url: string): Promise<MediaAnswer>
  }
  CalendarService: {
    addReminder(reminder: Reminder): Promise<boolean>
  }
  /** Hands a payment to the app of its channel and answers as that app does. */
  PayService: {
    /** "9000" is paid, "6001" given up, anything else a failure. */
    aliPay(order: string): Promise<{ resultStatus: string; memo: string }>
    /** Fails unless it is paid; the message "-2" says that the customer gave up. */
    wxPay(order: string): Promise<void>
    /** Both codes are "00" when it is paid. */
    vpay(card: unknown, order: Record<string, string>): Promise<{ respCode: string; origRespCode: string }>
    /** "success" is paid. */
    vpayBySDK(order: string, mode: string): Promise<string>
    /** These two open a page to pay on; "onTargetMsg" tells how it went before the bundle shows again. */
    orucardPay(order: string): Promise<void>
    balancePay(order: string): Promise<void>
    /** "01" to "03" are paid. */
    electronicPay(kind: string, code: string, orderNumber: string, amount: string): Promise<string>
  }
  /** UnionPay's own plug-in. */
  UPPayService: { pay(order: { tn: string; mode: string }): Promise<{ code: 'success' | 'fail' | 'cancel' }> }
  /** "JDP_PAY_SUCCESS" is paid. */
  JDPayService: { pay(order: unknown): Promise<{ content?: { payStatus?: string } }> }
  /** "0" is paid. */
  HWPayService: { pay(order: { payData: string }): Promise<{ content?: { returnCode?: string } }> }
  VibrationService: { vibrate(): Promise<void> }
  RNOrucPermissions: {
    checkPermissions(): Promise<PermissionState[]>
    requestPermission(code: number): Promise<number>
    openPermissionSetting(code?: number): Promise<void>
  }
  /** The host's own error log. */
  RNOrucX23: { log(code: number, record: Record<string, unknown>): Promise<void> }
  RNAdhoc: {
    getFlag(name: string, fallback: unknown): Promise<unknown>
    getNumberFlag(name: string, fallback: number): Promise<number>
    getStringFlag(name: string, fallback: string): Promise<string>
    getBooleanFlag(name: string, fallback: boolean): Promise<boolean>
    /** From what the phone holds, and only else from the server. */
    getFlagFast(name: string, fallback: unknown, timeout?: number): Promise<unknown>
    /** The four named "asynchronous" ask the server each time. */
    asynchronousGetFlag(name: string, fallback: unknown, timeout: number): Promise<unknown>
    asynchronousGetNumberFlag(name: string, fallback: number): Promise<number>
    asynchronousGetStringFlag(name: string, fallback: string): Promise<string>
    asynchronousGetBooleanFlag(name: string, fallback: boolean): Promise<boolean>
    track(name: string, value: number): Promise<void>
    trackWithAttribute(name: string, value: number, attributes: Record<string, unknown>): Promise<void>
    addUserAttribute(name: string, value: string): Promise<void>
    getCurrentExperiments(): Promise<unknown[]>
    isJoinedExperimentByFlagName(name: string): Promise<boolean>
    getClientId(): Promise<string>
  }
  RNOrucQvAppIcon: { getAppIconType(): Promise<number>; setAppIconType(type: number): Promise<void> }
}

export type HostModuleName = keyof HostModules

/** Modules that a host may have and of which the app calls nothing. */
export type UncalledModules = Record<
  | 'AdHocService'
  | 'URIParserService'
  | 'WebChatService'
  | 'SocialService'
  | 'WebProxyService'
  | 'VPayService'
  | 'AlarmService'
  | 'FlagSecure'
  | 'AppStoreService'
  | 'RechargeDockService'
  | 'DeviceService'
  | 'DeliveryService'
  | 'CustomUIManager'
  | 'X23Service'
  | 'JYSms'
  | 'AlipayService'
  | 'AIService'
  | 'TensorFlowService'
  | 'NavigatorDataService'
  | 'CachedFileService'
  | 'SwitchTab'
  | 'PreLoadDataService'
  | 'ElectronicPayService'
  | 'TongClassmateService',
  object
>

/** What the phone tells a running bundle, by event name. */
export interface DeviceEvents {
  /** Show this page: the host has entered it in the route stack. */
  onNavigate: {
    index: string
    props: Record<string, unknown>
    /** So many of the bundle's top pages went from the stack with the move; a name may stand there twice. */
    dropped?: number
  }
  /** Another bundle no longer lies above this one; not sent for the first showing. */
  containerShown: undefined
  containerHidden: undefined
  /** Members by their codes; nobody's is left out. A login tells this before it answers. */
  customerChanged: { from?: string; to?: string }
  /** The platform sends these three itself whenever a page comes into view or leaves it. */
  onWillAppear: undefined
  onDidAppear: undefined
  onDidDisappear: undefined
  /** The customer swiped the top page away (iOS); it is gone already. */
  swiperBackHandle: undefined
  hardwareBackPress: undefined
  onTargetMsg: unknown
  /** Another app has called this one through a link (iOS). */
  url: { url: string }
  screenOnShot: undefined
  keyboardHeightChange: { height: number }
}

export interface DeviceRecord {
  appVersion: string
  os: 'ios' | 'android'
  model: string
  brand: string
  system: string
  language: string
  statusBarHeight: number
  titleBarHeight?: number
  /** Height that the home indicator takes at the bottom. */
  bottomInset: number
  pixelRatio: number
}

export interface MiniProgramRecord {
  platform: 'weapp' | 'alipay'
  /** The platform's id of the mini-program. */
  appId: string
  /** From where it was opened, in the platform's numbers. */
  scene: number
}

/** All that a bundle must know at once when it starts; the host writes it into the container's name. */
export interface LaunchRecord {
  bundleId: string
  /** The bundle runs as a mini-program of another app. */
  miniProgram?: MiniProgramRecord
  id: string
  initPath: string
  initParams: Record<string, any> | string
  device: DeviceRecord
  modules: Record<string, { operations: string[]; constants?: Record<string, unknown>; enabled?: boolean }>
}

/** The messages between a container and the phone around it. */
export type ContainerMessage =
  | { kind: 'call'; id: number; module: string; operation: string; args: unknown[] }
  | { kind: 'painted' }
  /** The bundle has dealt with a press of the back key, or has asked for what it needs to. */
  | { kind: 'heard' }
export type PhoneMessage =
  | { kind: 'reply'; id: number; value?: unknown; error?: { message: string; code?: unknown } }
  | { kind: 'event'; name: keyof DeviceEvents; payload?: unknown }
