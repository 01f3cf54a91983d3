import type { Page } from "playwright-core";
import { reach } from "./fingers";
import { appForTests } from "./TestApp";

const LEAST_TARGET = 44;

const app = appForTests();

async function openKit(query: string): Promise<Page> {
  const page = await app.visit({ place: `?root=Kit&${query}` });
  // The start screen covers the page until that is complete.
  await reach(page.getByRole("heading", { name: "Buttons", exact: true }));
  return page;
}

/** Buttons that have no name, or are too small for a finger. */
function findUnusable(leastTarget: number): string[] {
  const pressable = "[data-pressable], [role=button]:not([aria-disabled=true])";
  return [...document.querySelectorAll<HTMLElement>(pressable)].flatMap((view) => {
    if (view.closest("[aria-hidden=true]")) {
      // This button is for fingers only. Screen readers have another way to do the same.
      return [];
    }
    const picture = view.querySelector("[role=img]");
    const name = view.ariaLabel || view.textContent?.trim() || picture?.ariaLabel;
    const { width, height } = getComputedStyle(view, "::before");
    const hasOwnMargin = view.style.getPropertyValue("--touch-margin") !== "";
    const isLarge = [width, height].every(
      (side) => Math.round(Number.parseFloat(side)) >= leastTarget,
    );
    if (name && view.role && (hasOwnMargin || isLarge)) {
      return [];
    }
    return [`${view.role} "${name}", ${width} x ${height}: ${view.outerHTML.slice(0, 200)}`];
  });
}

/** Buttons of which something else covers an edge: a press there would hit that. */
function findCovered(): string[] {
  return [...document.querySelectorAll<HTMLElement>("[data-pressable]")].flatMap((view) => {
    view.scrollIntoView({ block: "center", inline: "center" });
    const { left, right, top, bottom } = view.getBoundingClientRect();
    const [x, y] = [(left + right) / 2, (top + bottom) / 2];
    if (!view.contains(document.elementFromPoint(x, y))) {
      // The button lies behind a row, which has to be swiped aside first.
      return [];
    }
    const edges: [number, number][] = [
      [x, top + 1],
      [x, bottom - 1],
      [left + 1, y],
      [right - 1, y],
    ];
    return edges.flatMap((edge) => {
      const hit = document.elementFromPoint(...edge);
      const owner = hit?.closest("[data-pressable]");
      return view.contains(hit)
        ? []
        : [`${view.ariaLabel ?? view.textContent}, at ${edge}: ${owner?.textContent}`];
    });
  });
}

/** Text whose box is lower than its lines. */
function findCutOff(): (string | null)[] {
  return [...document.querySelectorAll("#root [dir=auto]")]
    .filter(({ clientHeight, scrollHeight }) => clientHeight > 0 && scrollHeight > clientHeight + 1)
    .map(({ textContent }) => textContent);
}

/** Text that a browser draws in its own font until the packaged one has arrived. */
function findWithoutFallback(): (string | null)[] {
  return [...document.querySelectorAll("#root [dir=auto]")]
    .filter((view) => !getComputedStyle(view).fontFamily.endsWith("sans-serif"))
    .map(({ textContent }) => textContent);
}

test.each(["", "theme=qel&text=large&rtl"])(
  "every button of the kit has a name and enough room, and no text is cut off (%s)",
  async (query) => {
    const page = await openKit(query);
    expect(await page.evaluate(findUnusable, LEAST_TARGET)).toEqual([]);
    expect(await page.evaluate(findCovered)).toEqual([]);
    expect(await page.evaluate(findCutOff)).toEqual([]);
    expect(await page.evaluate(findWithoutFallback)).toEqual([]);
    expect(app.faults).toEqual([]);
  },
);

test("a button that starts a call ignores further presses until it ends, and keeps its size", async () => {
  const page = await openKit("section=Buttons");
  const button = page.getByRole("button", { name: "Calls:" });
  const sizeAtRest = await button.evaluate(({ clientWidth }) => clientWidth);
  await button.dblclick();
  await button.press("Enter");
  await button.press("Space");
  const calling = page.getByRole("button", { name: "Calls: 1" });
  await calling.getByRole("progressbar").waitFor();
  expect(await calling.evaluate(({ clientWidth }) => clientWidth)).toBe(sizeAtRest);
});
