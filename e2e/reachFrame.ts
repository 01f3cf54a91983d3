import type { FrameLocator, Page } from "playwright-core";

/**
 * What a frame shows, once a press gets there: a page that has just opened takes none for a moment, and from
 * within the frame nobody sees what lies over it.
 */
export async function reachFrame(page: Page, selector = "iframe"): Promise<FrameLocator> {
  const frame = page.locator(selector);
  await frame.hover();
  return frame.contentFrame();
}
