const ORIGIN = /^(https?:)\/\/([^/?#\\]+)/i;
const USUAL_PORTS: { readonly [scheme: string]: RegExp } = { "http:": /:80$/, "https:": /:443$/ };

/**
 * Who speaks for the page at an address, as browsers tell it; null for what is no web page. The toolkit's
 * own `URL` leaves a query in it.
 */
export function originOf(address: string): string | null {
  const [, scheme = "", host = ""] = ORIGIN.exec(address.toLowerCase()) ?? [];
  return host && `${scheme}//${host.replace(USUAL_PORTS[scheme] ?? "", "")}`;
}
