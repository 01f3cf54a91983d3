import type { HostModules } from "./host";

const unavailable = () => Promise.reject(new Error("Facebook needs the host's SDK"));

/** Stands in for the Facebook SDK of a host that has none. */
export const facebookSdk: HostModules["FacebookModule"] = {
  logOut: unavailable,
  logInWithPermissions: unavailable,
  getCurrentAccessToken: () => Promise.resolve(null),
  request: unavailable,
  canShowShareDialog: () => Promise.resolve(false),
  showShareDialog: unavailable,
};
