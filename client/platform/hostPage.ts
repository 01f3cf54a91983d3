/**
 * What a page tells the app that runs in it. A browser has no host application: the server of the
 * page writes these values into it, before the app's own script.
 */
interface HostPage {
  readonly apiUrl?: string;
  readonly appId?: string;
  readonly appSecret?: string;
  readonly appType?: string;
  readonly buildType?: string;
  readonly buildId?: string;
  readonly buildVersion?: string;
  readonly logBatchUrl?: string;
  readonly webOrigin?: string;
  readonly livePartnerOrigin?: string;
  readonly facebookUrl?: string;
  readonly phoneCheckUrl?: string;
  readonly instagramUrl?: string;
  readonly instagramClientId?: string;
}

declare global {
  var __VANDU_HOST__: HostPage | undefined;
}

export const hostPage: HostPage = globalThis.__VANDU_HOST__ ?? {};
