import { picturesArrive } from "./browserPictures";

/** Then a page shows as it is: a picture that doesn't come must keep nobody waiting. */
const LONGEST_WAIT_MS = 1000;

/** The page shows the logo by itself, long before the app's scripts have arrived. */
const startView = document.getElementById("start");
const failure = document.getElementById("start-failure");
let hasFailed = false;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Until the typeface and all packaged pictures are there that the app shows now. */
async function loadPage(): Promise<void> {
  // Only what has been drawn is asked for.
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
 * To be called while the start still shows: what it looks like stays in front until the page behind
 * it is complete. On a slow line its pictures would pop in one after another.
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
  // Only in the second frame from here has the page been painted: what follows would hold it up.
  await nextFrame();
  await nextFrame();
}
