import { HeldPlace } from "./HeldPlace";

const ROW = 80;

/** A list that scrolls, which lays out its rows one below the other. */
function listOf(count: number) {
  const scroller = document.createElement("div");
  const rows = document.createElement("div");
  scroller.append(rows);
  document.body.append(scroller);
  const add = () => {
    const row = document.createElement("p");
    Object.defineProperty(row, "offsetTop", { get: () => [...rows.children].indexOf(row) * ROW });
    rows.prepend(row);
  };
  for (let row = 0; row < count; row++) {
    add();
  }
  return { scroller, rows, add };
}

test.each([
  ["corrects the position in a browser that doesn't do so itself", false, 2 * ROW],
  ["leaves the position alone in a browser that corrects it itself", true, 0],
])("when rows come above the visible ones, the list %s", (_, isKept, moved) => {
  Object.assign(globalThis, { CSS: { supports: () => isKept } });
  const { scroller, rows, add } = listOf(20);
  const place = new HeldPlace(scroller);
  scroller.scrollTop = 400;
  place.remember(true);
  add();
  add();
  place.hold();
  expect(scroller.scrollTop).toBe(400 + moved);

  // Where a row is removed, the next one takes its
  // place. At the top of the list, new rows are shown.
  place.remember(true);
  rows.children[scroller.scrollTop / ROW]?.remove();
  place.hold();
  place.remember(false);
  add();
  place.hold();
  expect(scroller.scrollTop).toBe(400 + moved);
});
