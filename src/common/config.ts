// The app's only reader of the settings (VITE_..., see .env).

const settings = import.meta.env
const assetUrl = settings.VITE_ASSET_URL
const baseUrl = settings.VITE_BASE_URL || location.origin
const shareUrl = settings.VITE_SHARE_WEB_URL || location.origin
const hostOf = (address: string) => new URL(address, location.href).host

export default {
  /** The platform server: scheme and host, no trailing "/". */
  baseUrl,
  /** Static images; paths such as "me-page/arrow-right.png" are appended to it. */
  staticUrl: `${assetUrl}staticImg/static/`,
  /** The pictures that a theme record names. */
  config_static: `${assetUrl}staticImg/config/`,
  /** The font of ranks and other titles, "YouSheBiaoTiHei". */
  titleFontUrl: settings.VITE_TITLE_FONT_URL as string,
  /** The root of the object storage. */
  con_static: assetUrl,
  /** Where uploaded files can be read when the server names them by a relative path. */
  uploadUrl: `${baseUrl}/upload/`,
  /** The partner who insures what clubs organise, and the code by which he knows our customers. */
  clubInsurance: {
    appId: settings.VITE_CLUB_INS_APP_ID as string,
    referralCode: settings.VITE_CLUB_INS_REFERRAL_CODE as string,
  },
  /** The version of his program that opens: develop or trial; the released one when it is not set. */
  clubInsEnv: settings.VITE_CLUB_INS_ENV as string | undefined,
  /** Who was hurt at an insured activity calls the insurer here, day and night. */
  insuranceHotline: settings.VITE_INSURANCE_HOTLINE as string,
  /** Our customer service by phone. */
  serviceHotline: settings.VITE_SERVICE_HOTLINE as string,
  /** The picture of its code, by which it is added in WeChat. */
  serviceCodeUrl: settings.VITE_SERVICE_CODE_URL as string,
  /** Whom brands ask about long campaigns: name and number. */
  brandContact: settings.VITE_BRAND_CONTACT as string,
  /** The web console of a club with the pro edition. */
  clubConsoleUrl: settings.VITE_CLUB_CONSOLE_URL as string,
  /** Where approved venues put their tickets on sale. */
  venueConsoleUrl: settings.VITE_VENUE_CONSOLE_URL as string,
  /** The clubs whose member cards may be taken below zero. */
  negativeCardBalanceClubIds: String(settings.VITE_NEGATIVE_CARD_BALANCE_CLUB_IDS ?? '').split(','),
  /** The conversation with our customer service, and the enterprise that answers there. */
  serviceChat: {
    url: settings.VITE_SERVICE_CHAT_URL as string,
    corpId: settings.VITE_SERVICE_CHAT_CORP_ID as string,
  },
  /** The partner whose frisbee tools the tool box opens. */
  frisbeeToolsAppId: settings.VITE_FRISBEE_TOOLS_APP_ID as string,
  /** The partner behind the cash-back offer. */
  cashBack: {
    appId: settings.VITE_CASH_BACK_APP_ID as string,
    scene: settings.VITE_CASH_BACK_SCENE as string,
  },
  /** Whose web pages pass for the app's own: ours and our partners'. */
  webHosts: [
    ...[baseUrl, assetUrl, shareUrl].map(hostOf),
    ...String(settings.VITE_PARTNER_WEB_HOSTS ?? '')
      .split(',')
      .filter(Boolean),
  ],
  requestChannel: 'app',
  networkTimeout: 60_000,
  map: { url: settings.VITE_MAP_URL || '/map-service', key: settings.VITE_MAP_KEY },
  analyticsKey: settings.VITE_ANALYTICS_KEY,
  upload: {
    key: settings.VITE_UPLOAD_KEY,
    bizToken: settings.VITE_UPLOAD_BIZ_TOKEN,
    bizSecret: settings.VITE_UPLOAD_BIZ_SECRET,
  },
  /** Our own mini program: shared cards open it, or the web address where mini programs cannot. */
  ownMiniProgram: {
    id: settings.VITE_MINI_PROGRAM_ID as string,
    webUrl: shareUrl,
  },
  phoneCodingKey: settings.VITE_PHONE_CODING_KEY,
  publicRecordNumber: settings.VITE_PUBLIC_RECORD_NUMBER,
  supportEmail: settings.VITE_SUPPORT_EMAIL,
  /** Where the phones' app stores list the app. */
  store: { androidPackage: settings.VITE_ANDROID_PACKAGE, appStoreUrl: settings.VITE_APP_STORE_URL },
  coupon: {
    endpoint: settings.VITE_COUPON_ENDPOINT,
    appId: settings.VITE_COUPON_APP_ID,
    canvasId: settings.VITE_COUPON_CANVAS_ID,
    business: settings.VITE_COUPON_BUSINESS,
    key: settings.VITE_COUPON_KEY,
    iv: settings.VITE_COUPON_IV,
  },
  /** Whose half-price coupons are offered. */
  couponPartner: {
    name: settings.VITE_COUPON_PARTNER_NAME as string,
    fullName: settings.VITE_COUPON_PARTNER_FULL_NAME as string,
    appId: settings.VITE_COUPON_PARTNER_APP_ID as string,
  },
  /** The mini program of our shop. */
  shopAppId: settings.VITE_SHOP_APP_ID as string,
  /** The partner whose app tracks balls, and where to get it. */
  ballApp: {
    name: settings.VITE_BALL_APP_NAME as string,
    downloadUrl: settings.VITE_BALL_APP_DOWNLOAD_URL as string,
  },
  /** The coach whom the annual summary quotes. */
  quotedCoach: settings.VITE_QUOTED_COACH as string,
}
