import { deviceFacts } from "./deviceFacts";
import { ApplicationModule } from "./host";
import { hostPage } from "./hostPage";
import { windowSize } from "./system";

/** At most this wide, in layout units, a window counts as compact. */
const COMPACT_WIDTH = 320;

type Environment = "development" | "staging" | "production";

export function environmentOf(buildType: string): Environment {
  if (buildType === "debug") {
    return "development";
  }
  return buildType === "staging" ? "staging" : "production";
}

/** pt_BR and pt-BR give pt. Browsers may report a system without a language, as "C". */
export function languageOf(locale: string): string {
  return /^[a-z]{2,3}(?![a-z])/i.exec(locale)?.[0].toLowerCase() ?? "en";
}

const appType = (ApplicationModule.appType || "vandu").toLowerCase();
const buildType = (ApplicationModule.buildType || "release").toLowerCase();

/** The build, its API and the identity with which it signs requests. Never log it whole. */
export const ApplicationConstants: Readonly<{
  buildId: string;
  buildVersion: string;
  appType: string;
  buildType: string;
  apiUrl: string;
  appId: string;
  appSecret: string;
  environment: Environment;
  appName: string;
}> = {
  buildId: deviceFacts.buildId,
  buildVersion: deviceFacts.buildVersion,
  appType,
  buildType,
  apiUrl: hostPage.apiUrl ?? process.env.EXPO_PUBLIC_API_URL ?? "",
  appId: ApplicationModule.appId,
  appSecret: ApplicationModule.appSecret,
  environment: environmentOf(buildType),
  appName: "Vandu",
};

/** Read once at the start: a new language or window size counts from the next start on. */
export const DeviceConstants: Readonly<{
  locale: string;
  country: string;
  isTablet: boolean;
  isCompact: boolean;
  manufacturer: string;
  model: string;
  osVersion: string;
  uuid: string;
  language: string;
}> = {
  locale: deviceFacts.locale,
  country: deviceFacts.country,
  isTablet: deviceFacts.isTablet,
  isCompact: windowSize().width <= COMPACT_WIDTH,
  manufacturer: deviceFacts.manufacturer,
  model: deviceFacts.model,
  osVersion: deviceFacts.osVersion,
  uuid: deviceFacts.uuid,
  language: languageOf(deviceFacts.locale),
};

/** What a build is given for services outside the API; empty when it has none. */
export const BuildSettings: Readonly<{
  logBatchUrl: string;
  webOrigin: string;
  livePartnerOrigin: string;
  /** The address at which members log in to Instagram, and which lists their photos. */
  instagramUrl: string;
  /** The name by which Instagram knows the app. */
  instagramClientId: string;
}> = {
  logBatchUrl: hostPage.logBatchUrl ?? process.env.EXPO_PUBLIC_LOG_BATCH_URL ?? "",
  webOrigin: hostPage.webOrigin ?? process.env.EXPO_PUBLIC_WEB_ORIGIN ?? "",
  livePartnerOrigin:
    hostPage.livePartnerOrigin ?? process.env.EXPO_PUBLIC_LIVE_PARTNER_ORIGIN ?? "",
  instagramUrl: hostPage.instagramUrl ?? process.env.EXPO_PUBLIC_INSTAGRAM_URL ?? "",
  instagramClientId:
    hostPage.instagramClientId ?? process.env.EXPO_PUBLIC_INSTAGRAM_CLIENT_ID ?? "",
};
