import type { Page } from "playwright-core";

interface Heard {
  notices: string[];
}

/** Runs in the page: records all notices that it shows, from the beginning. */
export function keepNotices(): void {
  const notices: string[] = [];
  Object.assign(window, { notices });
  const places = "[role=alert], [role=status]";
  const noticesIn = (node: Node) =>
    node instanceof Element
      ? [...(node.matches(places) ? [node] : []), ...node.querySelectorAll(places)]
      : [];
  new MutationObserver((changes) => {
    for (const notice of changes.flatMap(({ addedNodes }) => [...addedNodes].flatMap(noticesIn))) {
      if (notice.checkVisibility({ visibilityProperty: true })) {
        notices.push(notice.textContent ?? "");
      }
    }
  }).observe(document, { childList: true, subtree: true });
}

/**
 * Waits for a notice with these words, among all that were
 * shown: on a busy machine, it may have gone again by now.
 */
export async function expectNotice(page: Page, words: string | RegExp): Promise<void> {
  await page.waitForFunction((wanted) => {
    const { notices } = window as unknown as Heard;
    const place = notices.findIndex((notice) =>
      typeof wanted === "string" ? notice.includes(wanted) : wanted.test(notice),
    );
    // Each notice counts only once.
    notices.splice(0, place + 1);
    return place >= 0;
  }, words);
}
