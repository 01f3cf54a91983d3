import type { Locator, Page } from "playwright-core";

const ROWS = 1000;

/** Any address of the app that has nothing to draw: pictures are found from there. */
const EMPTY_PAGE = "/robots.txt";

/**
 * A page that holds nothing but a list of the app, which the row is in: the same rows a thousand times,
 * without a script that looks after them.
 */
export async function copyList(row: Locator): Promise<Page> {
  const { styles, rows, place } = await row.evaluate((element) => {
    let cell = element;
    // The rows stand in a view, and that in the one that scrolls.
    while (
      !/auto|scroll/.test(getComputedStyle(cell.parentElement?.parentElement as Element).overflowY)
    ) {
      cell = cell.parentElement as HTMLElement;
    }
    const content = cell.parentElement as HTMLElement;
    const { top, height } = (content.parentElement as HTMLElement).getBoundingClientRect();
    const cells = [...content.children].filter((one) => one.clientHeight === cell.clientHeight);
    return {
      styles: [...document.styleSheets]
        .flatMap((sheet) => [...sheet.cssRules])
        .map((rule) => rule.cssText)
        .join(""),
      rows: cells.map((one) => one.outerHTML),
      place: `position: absolute; inset: ${top}px 0 auto; height: ${height}px; overflow-y: auto`,
    };
  });
  const page = await row.page().context().newPage();
  await page.goto(new URL(EMPTY_PAGE, row.page().url()).href);
  const list = Array.from({ length: ROWS }, (_, place) => rows[place % rows.length]).join("");
  await page.evaluate((html) => {
    document.documentElement.innerHTML = html;
  }, `<style>${styles}</style><div style="${place}">${list}</div>`);
  return page;
}
