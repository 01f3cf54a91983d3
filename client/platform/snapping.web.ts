/** In a browser the toolkit ignores `snapToInterval`, but the browser itself can snap. */
export const snapping = (axis: "x" | "y") => ({
  list: { scrollSnapType: `${axis} mandatory` },
  row: { scrollSnapAlign: "center" },
});
