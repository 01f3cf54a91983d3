import type { Locator, Page } from "playwright-core";

const ROWS = 1000;

/** An address of the app without anything to draw, from which pictures can still be loaded. */
const EMPTY_PAGE = "/robots.txt";

/**
 * Opens a page with nothing but a copy of the list around an element: the
 * same rows up to a thousand times, and no script that looks after them.
 */
export async function copyList(inList: Locator): Promise<Page> {
  const { styles, rows, place } = await inList.evaluate((element) => {
    let scroller = element;
    while (!/auto|scroll/.test(getComputedStyle(scroller).overflowY)) {
      scroller = scroller.parentElement as HTMLElement;
    }
    // The rows are the most numerous siblings in the list.
    const cells = [...scroller.querySelectorAll("*")]
      .map((parent) => [...parent.children].filter((child) => child.clientHeight > 0))
      .reduce((most, children) => (children.length > most.length ? children : most));
    const { top, height } = scroller.getBoundingClientRect();
    const { flexDirection } = getComputedStyle(scroller);
    return {
      styles: [...document.styleSheets]
        .flatMap((sheet) => [...sheet.cssRules])
        .map((rule) => rule.cssText)
        .join(""),
      rows: cells
        .filter(({ className }) => className === cells[cells.length >> 1]?.className)
        .map((cell) => cell.outerHTML),
      // A list that begins at its lower end does so here, too.
      place: `position: absolute; inset: ${top}px 0 auto; height: ${height}px; overflow-y: auto; display: flex; flex-direction: ${flexDirection}; background: white`,
    };
  });
  const page = await inList.page().context().newPage();
  await page.goto(new URL(EMPTY_PAGE, inList.page().url()).href);
  const list = Array.from({ length: ROWS }, (_, place) => rows[place % rows.length]).join("");
  await page.evaluate((html) => {
    document.documentElement.innerHTML = html;
  }, `<style>${styles}</style><div style="${place}"><div>${list}</div></div>`);
  return page;
}
