/** The toolkit has no `snapToInterval` in a browser, which snaps by itself when told so. */
export const snapping = (axis: "x" | "y") => ({
  list: { scrollSnapType: `${axis} mandatory` },
  row: { scrollSnapAlign: "center" },
});
