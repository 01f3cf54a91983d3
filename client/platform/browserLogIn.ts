/** The window is looked at this often, since it doesn't tell when it is closed. */
const LOOK_AT_WINDOW_EVERY_MS = 300;
const WINDOW = "popup,width=480,height=640";

/** The address at which the member comes back to our site; null when the window was closed. */
function addressAfter(page: Window, end: AbortSignal): Promise<string | null> {
  return new Promise((resolve) => {
    const settle = (address: string | null) => {
      clearInterval(watch);
      window.removeEventListener("message", hear);
      resolve(address);
    };
    const hear = ({ source, origin, data }: MessageEvent) => {
      // Any page may send messages, and a stranger's token
      // would sign the member in to a stranger's account.
      if (source === page && origin === window.location.origin) {
        settle(String(data?.address));
      }
    };
    const watch = setInterval(() => page.closed && settle(null), LOOK_AT_WINDOW_EVERY_MS);
    window.addEventListener("message", hear);
    end.addEventListener("abort", () => settle(null));
  });
}

/**
 * Shows the log-in page of another service in a window of its own, since such pages refuse to stand
 * in a frame. Answers the address at which the member comes back to our site, or null for a closed
 * window.
 */
export async function logInInWindow(
  address: string,
  end = new AbortController().signal,
): Promise<string | null> {
  const page = window.open(address, "log-in", WINDOW);
  if (!page) {
    throw new Error("The browser opens no window");
  }
  const back = await addressAfter(page, end);
  page.close();
  return back;
}
