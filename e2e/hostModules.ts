import type { RunningService } from "../service/startService";
import type { PhoneSystem } from "./phoneModules";

/**
 * The native modules of a host application, as React Native hands them to the scripts: constants
 * come only from `getConstants`, and a method without a result returns nothing at all.
 */
export const hostModules = ({ appId, appSecret }: RunningService, system: PhoneSystem) => ({
  ApplicationModule: {
    getConstants: () => ({
      appId,
      appSecret,
      // With any other build type, the scripts don't report their errors.
      buildType: "debug",
      // As iPhones are today: the app itself keeps their edges free.
      hasHomebar: system === "ios",
      hasNotch: system === "ios",
    }),
    onSplashScreenMounted() {},
    setUserId() {},
    enableThirdPartySdk: async () => true,
    setVanduConnectCredentials: async () => null,
  },
  LiveMeModule: {
    getDeviceId: async () => "phone",
    getUnreadCount: async () => 0,
    setLiveMeCredentials() {},
    setConsentPermission() {},
    setFilterGender() {},
    navigateTo() {},
    openMessageList() {},
    showSdkHomePage() {},
    onAppealDecisionPress() {},
    logout() {},
  },
  PaywallModule: { onPaywallResult() {} },
  InviteModule: {
    GetAllLocalContacts: async () => "[]",
    sendWhatsApp() {},
    sendMail() {},
    sendMessage() {},
    sendOther() {},
    dismiss() {},
  },
  CachingModule: { get: async () => null, delete() {} },
  NativePermissionModule: { request: async () => null },
  IntentModule: { openSettings() {} },
  FacebookModule: {
    logOut() {},
    logInWithPermissions: async () => ({ isCancelled: true }),
    getCurrentAccessToken: async () => null,
  },
});
