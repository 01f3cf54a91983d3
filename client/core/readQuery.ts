const decode = (text: string): string => {
  const spaced = text.replaceAll("+", " ");
  try {
    return decodeURIComponent(spaced);
  } catch {
    // A broken escape is for whoever reads the value: the rest of the link still counts.
    return spaced;
  }
};

/** The decoded values behind the question mark of an address, by key. */
export function readQuery(address: string): { [key: string]: string } {
  const [, query = ""] = /^[^?#]*\?([^#]*)/.exec(address) ?? [];
  const pairs = query.split("&").filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const [key = "", ...value] = pair.split("=");
      return [decode(key), decode(value.join("="))];
    }),
  );
}
