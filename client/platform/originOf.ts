const ORIGIN = /^(https?:)\/\/([^/?#\\]+)/i;
const USUAL_PORTS: { readonly [scheme: string]: RegExp } = { "http:": /:80$/, "https:": /:443$/ };

/**
 * The origin of a web page, written as browsers write it; null for any
 * other address. The toolkit's own `URL` would leave the query in it.
 */
export function originOf(address: string): string | null {
  const [, scheme = "", host = ""] = ORIGIN.exec(address.toLowerCase()) ?? [];
  return host && `${scheme}//${host.replace(USUAL_PORTS[scheme] ?? "", "")}`;
}
