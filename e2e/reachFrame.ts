import type { FrameLocator, Page } from "playwright-core";

/**
 * The content of a frame, once it can be pressed. A page that has just opened ignores
 * presses for a moment, and within the frame Playwright can't see what covers it.
 */
export async function reachFrame(page: Page, selector = "iframe"): Promise<FrameLocator> {
  const frame = page.locator(selector);
  await frame.hover();
  return frame.contentFrame();
}
