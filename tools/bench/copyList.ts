import type { Locator, Page } from "playwright-core";

const ROWS = 1000;

/** Any address of the app that has nothing to draw: pictures are found from there. */
const EMPTY_PAGE = "/robots.txt";

/**
 * A page that holds nothing but a list of the app, which the element is in: the same rows a thousand
 * times, without a script that looks after them.
 */
export async function copyList(inList: Locator): Promise<Page> {
  const { styles, rows, place } = await inList.evaluate((element) => {
    let scroller = element;
    while (!/auto|scroll/.test(getComputedStyle(scroller).overflowY)) {
      scroller = scroller.parentElement as HTMLElement;
    }
    // Nothing else in there stands in such number.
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
      // One that begins at its foot does so here.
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
