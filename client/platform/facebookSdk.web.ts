import type { HostModules } from "./host";
import { hostPage } from "./hostPage";

/** A closed window tells nobody that it is gone. */
const LOOK_AT_WINDOW_EVERY_MS = 300;
const WINDOW = "popup,width=480,height=640";
const TOKEN = "#access_token=";

let accessToken: string | null = null;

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

/** The address at which the member comes back to our site; null when the window was closed. */
function addressAfter(page: Window): Promise<string | null> {
  return new Promise((resolve) => {
    const end = (address: string | null) => {
      clearInterval(watch);
      window.removeEventListener("message", hear);
      resolve(address);
    };
    const hear = ({ source, origin, data }: MessageEvent) => {
      // Any page may send messages, and a stranger's token would open a stranger's account.
      if (source === page && origin === window.location.origin) {
        end(String(data?.address));
      }
    };
    const watch = setInterval(() => page.closed && end(null), LOOK_AT_WINDOW_EVERY_MS);
    window.addEventListener("message", hear);
  });
}

/** Facebook's own log-in page in a window of its own takes the place of the SDK. */
export const facebookSdk: HostModules["FacebookModule"] = {
  async logOut() {
    accessToken = null;
  },

  async logInWithPermissions(permissions) {
    const address = facebookAddress("/dialog/oauth", {
      client_id: "vandu",
      redirect_uri: `${window.location.origin}/external/app/facebook`,
      response_type: "token",
      scope: permissions.join(","),
    });
    const page = window.open(address, "facebook", WINDOW);
    if (!page) {
      throw new Error("The browser opens no window");
    }
    const back = await addressAfter(page);
    page.close();
    accessToken = back?.split(TOKEN)[1] || null;
    return { isCancelled: accessToken === null };
  },

  getCurrentAccessToken: async () => (accessToken ? { accessToken } : null),

  async request(path, token) {
    const answer = await fetch(facebookAddress(path, { access_token: token }));
    if (!answer.ok) {
      throw new Error(`Facebook answers ${answer.status}`);
    }
    return answer.json();
  },
};
