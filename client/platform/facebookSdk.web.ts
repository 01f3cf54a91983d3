import { logInInWindow } from "./browserLogIn";
import type { FacebookToken, HostModules } from "./host";
import { hostPage } from "./hostPage";

const TOKEN = "#access_token=";

let token: FacebookToken | null = null;

/** Only the server of the page knows where Facebook is; elsewhere it can't be reached. */
function facebookAddress(path: string, query: Record<string, string>): string {
  if (!hostPage.facebookUrl) {
    throw new Error("Facebook can't be reached from this page");
  }
  const address = new URL(hostPage.facebookUrl + path);
  for (const [name, value] of Object.entries(query)) {
    address.searchParams.set(name, value);
  }
  return address.href;
}

/** Facebook's own log-in page in a window of its own takes the place of the SDK. */
export const facebookSdk: HostModules["FacebookModule"] = {
  async logOut() {
    token = null;
  },

  async logInWithPermissions(permissions) {
    const address = facebookAddress("/dialog/oauth", {
      client_id: "vandu",
      redirect_uri: `${window.location.origin}/external/app/facebook`,
      response_type: "token",
      scope: permissions.join(","),
    });
    const back = await logInInWindow(address);
    const accessToken = back?.split(TOKEN)[1];
    // The log-in page grants all permissions or none.
    token = accessToken ? { accessToken, permissions } : null;
    return { isCancelled: token === null };
  },

  getCurrentAccessToken: async () => token,

  async request(path, accessToken) {
    const answer = await fetch(facebookAddress(path, { access_token: accessToken }));
    if (!answer.ok) {
      throw new Error(`Facebook answers ${answer.status}`);
    }
    return answer.json();
  },

  canShowShareDialog: () => Promise.resolve(false),
  showShareDialog: () => Promise.reject(new Error("Sharing on Facebook needs its SDK")),
};
