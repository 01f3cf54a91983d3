import { picturesArrive } from "./browserPictures";

/** After this time a page is shown even if one of its pictures hasn't arrived. */
const LONGEST_WAIT_MS = 1000;

/** The page shows the logo by itself, long before the app's scripts have arrived. */
const startView = document.getElementById("start");
const failure = document.getElementById("start-failure");
let hasFailed = false;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Waits for the font and the packaged pictures that the app shows now. */
async function loadPage(): Promise<void> {
  // The browser begins to load fonts and pictures only when it draws them.
  await nextFrame();
  await Promise.all([document.fonts.ready, picturesArrive()]);
  await nextFrame();
}

function pageIsWhole(): Promise<unknown> {
  const patience = new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS));
  return Promise.race([loadPage(), patience]);
}

export async function hideStartView(): Promise<void> {
  await pageIsWhole();
  if (startView && !hasFailed) {
    startView.hidden = true;
  }
}

export function showStartFailure(): void {
  hasFailed = true;
  if (startView) {
    startView.hidden = false;
  }
  if (failure) {
    failure.hidden = false;
  }
  window.addEventListener("online", () => window.location.reload(), { once: true });
}

/**
 * To be called while the start screen still shows. A copy of it stays in front until the
 * page behind it is complete: on a slow line its pictures would appear one after another.
 */
export async function keepStartUntilPageIsWhole(): Promise<void> {
  const cover = document.getElementById("root")?.cloneNode(true);
  if (!(cover instanceof HTMLElement)) {
    return;
  }
  cover.id = "start-cover";
  cover.ariaHidden = "true";
  document.body.append(cover);
  await pageIsWhole();
  cover.remove();
  // The page has been painted only in the second frame
  // from here. Whatever follows this would delay it.
  await nextFrame();
  await nextFrame();
}
