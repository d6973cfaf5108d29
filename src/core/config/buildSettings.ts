/**
 * Everything that differs from build to build, read from the environment here alone. Metro puts the values into the
 * bundle where their names stand written out. An empty setting switches its feature off. Tests change the environment,
 * so ask when it is needed instead of while loading.
 */

const kinds = ['local', 'development', 'released'] as const;

const listOf = (text = '') =>
  text
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean);

export const buildSettings = () => ({
  /** What the build is for: the local building, the developers, or the stores. */
  build: kinds.find((kind) => kind === process.env.EXPO_PUBLIC_BUILD) ?? 'released',
  /** The product's domain, under which the servers have their hosts. */
  domain: process.env.EXPO_PUBLIC_DOMAIN || '',
  /** The domain that the product had before, under which older pictures still lie. */
  formerDomain: process.env.EXPO_PUBLIC_FORMER_DOMAIN || '',
  /** Host of the client's web application. */
  webHost: process.env.EXPO_PUBLIC_WEB_HOST || '',
  /** Host of the help pages, if they lie elsewhere than at the product's servers. */
  helpHost: process.env.EXPO_PUBLIC_HELP_HOST || '',

  /** Display name of the client's application. */
  name: process.env.EXPO_PUBLIC_NAME || 'Bright Lane',
  /** The build's code at the push registration. */
  code: process.env.EXPO_PUBLIC_CODE || 'Brightlane',
  /** Application id at the push service. */
  pushApplicationId: process.env.EXPO_PUBLIC_PUSH_APPLICATION_ID || '',
  /** Identifiers in the two application stores. */
  iosBundle: process.env.EXPO_PUBLIC_IOS_BUNDLE || 'test.brightlane.dovra',
  androidBundle: process.env.EXPO_PUBLIC_ANDROID_BUNDLE || 'test.brightlane.dovra',
  appleAppId: process.env.EXPO_PUBLIC_APPLE_APP_ID || '',
  /** The numbers by which the two stores tell builds of one version apart: each upload needs a higher one. */
  iosBuildNumber: process.env.EXPO_PUBLIC_IOS_BUILD_NUMBER || '1',
  androidVersionCode: Number(process.env.EXPO_PUBLIC_ANDROID_VERSION_CODE || 1),
  /** The team at Apple that signs the application. */
  appleTeamId: process.env.EXPO_PUBLIC_APPLE_TEAM_ID || '',

  /** SHA-256 digests (base64) of the public keys that the API server may show, separated by commas. */
  apiServerPins: listOf(process.env.EXPO_PUBLIC_API_SERVER_PINS),
  /** Where usage traces are posted, and the key for it. */
  tracingUrl: process.env.EXPO_PUBLIC_TRACING_URL || '',
  tracingKey: process.env.EXPO_PUBLIC_TRACING_KEY || '',
  /** Key of the usage analytics; without it the client's web application is asked. */
  analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY || '',
  /** Address of a sign-in configuration of the client's own. */
  customLoginConfig: process.env.EXPO_PUBLIC_CUSTOM_LOGIN_CONFIG || '',
  /** Address of the second login backend. */
  secondBackend: process.env.EXPO_PUBLIC_SECOND_BACKEND || '',
  /**
   * The over-the-air updates: the service's address, the certificate that its updates are signed for (a file, from the
   * project's root), and the deployment that the build follows. Without a certificate no update is run.
   */
  updatesUrl: process.env.EXPO_PUBLIC_UPDATES_URL || '',
  updatesCertificate: process.env.EXPO_PUBLIC_UPDATES_CERTIFICATE || '',
  deployment: process.env.EXPO_PUBLIC_DEPLOYMENT || '',
  /** The developers' further deployments, as JSON: `{"next": {"label": "Next", "ios": "...", "android": "..."}}`. */
  deploymentKeys: process.env.EXPO_PUBLIC_DEPLOYMENT_KEYS || '',

  /** The outside service that draws the client's buildings, and which of its maps to show. */
  mapViewerUrl: process.env.EXPO_PUBLIC_MAP_VIEWER_URL || '',
  mapHash: process.env.EXPO_PUBLIC_MAP_HASH || '',
  /** Where the script lies that draws the map of a building with an account of its own. */
  mappedInUrl: process.env.EXPO_PUBLIC_MAPPED_IN_URL || '',

  /**
   * What shows at a sign-up that somebody is no robot: the client's key, the page for which that is good, and the address
   * of the widget's script.
   */
  captchaKey: process.env.EXPO_PUBLIC_CAPTCHA_KEY || '',
  captchaPage: process.env.EXPO_PUBLIC_CAPTCHA_PAGE || '',
  captchaScript: process.env.EXPO_PUBLIC_CAPTCHA_SCRIPT || '',

  /** Hosts that answer without encryption, such as those of the room controls in a building's own Wi-Fi. */
  plainHttpHosts: listOf(process.env.EXPO_PUBLIC_PLAIN_HTTP_HOSTS),

  /**
   * Other applications that this one looks for on the phone: the schemes of their addresses, and their ids on Android.
   * VeveviD needn't be named again.
   */
  otherSchemes: listOf(process.env.EXPO_PUBLIC_OTHER_SCHEMES),
  otherPackages: listOf(process.env.EXPO_PUBLIC_OTHER_PACKAGES),
  /**
   * The outside application that opens the doors of VeveviD: an address that only it opens, its id on Android, its page in
   * the App Store, and the web link that hands it a token.
   */
  vevevidAddress: process.env.EXPO_PUBLIC_VEVEVID_ADDRESS || '',
  vevevidPackage: process.env.EXPO_PUBLIC_VEVEVID_PACKAGE || '',
  vevevidAppStorePage: process.env.EXPO_PUBLIC_VEVEVID_APP_STORE_PAGE || '',
  vevevidTokenLink: process.env.EXPO_PUBLIC_VEVEVID_TOKEN_LINK || '',

  /** The page of Zenpark's application in the App Store. */
  zenparkStorePage: process.env.EXPO_PUBLIC_ZENPARK_STORE_PAGE || '',

  /** How a gym of Wellness is reached that doesn't say so itself; the number begins with its 0. */
  wellnessEmail: process.env.EXPO_PUBLIC_WELLNESS_EMAIL || '',
  wellnessPhone: process.env.EXPO_PUBLIC_WELLNESS_PHONE || '',

  /** The host on which the restaurants of exalt have their pictures. */
  exaltPictures: process.env.EXPO_PUBLIC_EXALT_PICTURES || '',
  /** The links that open the application Foodi where meals are ordered and where an account is topped up, and its store page. */
  foodiOrderLink: process.env.EXPO_PUBLIC_FOODI_ORDER_LINK || '',
  foodiTopUpLink: process.env.EXPO_PUBLIC_FOODI_TOP_UP_LINK || '',
  foodiStorePage: process.env.EXPO_PUBLIC_FOODI_STORE_PAGE || '',

  /** E-mail addresses of the accounts with which the stores review the application, and their buildings' ids. */
  storeReviewAccounts: listOf(process.env.EXPO_PUBLIC_STORE_REVIEW_ACCOUNTS),
  storeReviewBuildings: listOf(process.env.EXPO_PUBLIC_STORE_REVIEW_BUILDINGS),

  /** Domain of the developers' shared servers, which a server on the developer's own machine relies on. */
  developmentDomain: process.env.EXPO_PUBLIC_DEVELOPMENT_DOMAIN || '',
  /** What a host contains that is a server on the developer's own machine. */
  localDomains: listOf(process.env.EXPO_PUBLIC_LOCAL_DOMAINS),
  /** Lets a developer's machine ask for the sign-in configuration. */
  developmentToken: process.env.EXPO_PUBLIC_DEVELOPMENT_TOKEN || '',
  /** Any text starts the application with the realtime traffic monitor on every screen. */
  trafficMonitor: process.env.EXPO_PUBLIC_TRAFFIC_MONITOR || '',
});
