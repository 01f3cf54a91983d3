/** The toolkit has no `snapToInterval` in a browser, which snaps by itself when told so. */
export const snapping = {
  list: { scrollSnapType: "y mandatory" },
  row: { scrollSnapAlign: "center" },
};
