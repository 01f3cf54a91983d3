import { escapeHtml } from "./http";

/** Makes pages that members see beside the app look like it. */
const look = `@font-face{font-family:"Vandu Text";font-weight:400 700;font-display:swap;src:url(/fonts/roboto-latin.woff2) format("woff2")}
*{box-sizing:border-box}body{display:flex;flex-direction:column;min-height:100vh;max-width:480px;margin:0 auto;font:16px/1.4 "Vandu Text",system-ui,sans-serif;color:#212121;background:#fff}
h1{margin:0 0 20px;font-size:24px;line-height:1.25;font-weight:700;text-align:center;text-wrap:balance}`;

/** A complete page. Only the title is escaped here. */
export const htmlPage = (title: string, styles: string, body: string): string =>
  `<!doctype html><html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1"><title>${escapeHtml(title)}</title><link rel="icon" href="/apple-touch-icon.png"><style>${look}${styles}</style></head><body>${body}</body></html>`;

const textStyle = `main{padding:32px 24px 8px}p{margin:0 0 16px;text-wrap:pretty}nav{padding:8px 24px 32px;text-align:center}
a{display:block;margin:0 0 12px;padding:13px 20px;border-radius:24px;background:linear-gradient(135deg,#ff3851,#fe6c00);color:#fff;font-weight:500;text-decoration:none}
a.quiet{background:none;color:#616161}a:active{opacity:.8}a:focus-visible{outline:2px solid #0983e1;outline-offset:2px}small{display:block;font-size:13px;font-weight:400}`;

export interface PageLink {
  text: string;
  address: string;
  /** Stands below the text, in small letters. */
  note?: string;
  /** The link leads back rather than on. */
  isQuiet?: boolean;
  /** Closes the tab if the app has opened it, since the app is still there behind it. */
  closesTab?: boolean;
}

function linkView({ text, address, note, isQuiet, closesTab }: PageLink): string {
  const more = `${isQuiet ? ' class="quiet"' : ""}${closesTab ? ' onclick="window.close()"' : ""}`;
  const small = note ? `<small>${escapeHtml(note)}</small>` : "";
  return `<a href="${escapeHtml(address)}"${more}>${escapeHtml(text)}${small}</a>`;
}

/** A page with a text and with links to other pages. */
export function textPage(
  title: string,
  paragraphs: readonly string[],
  links: readonly PageLink[],
  script = "",
): string {
  const text = paragraphs.map((paragraph) => `<p>${escapeHtml(paragraph)}</p>`).join("");
  const ways = links.length > 0 ? `<nav>${links.map(linkView).join("")}</nav>` : "";
  const body = `<main><h1>${escapeHtml(title)}</h1>${text}</main>${ways}`;
  return htmlPage(title, textStyle, script ? `${body}<script>${script}</script>` : body);
}
