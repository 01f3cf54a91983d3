/** A new name, since browsers don't let a packaged font take over the plain "sans-serif". */
const FAMILY = "Vandu Text";
const FALLBACK = "Vandu Text Fallback";

/**
 * On Android, each weight is a font family of its own. The packaged files hold
 * only the weights that the app uses, since every visitor has to load them.
 */
const WEIGHTS: { readonly [family: string]: string } = {
  [FAMILY]: "400 700",
  "sans-serif-medium": "500 700",
};

/** A browser loads only the files whose letters a page shows. */
const SCRIPTS: { readonly [file: string]: string } = {
  latin:
    "U+0000-00FF,U+0131,U+0152-0153,U+02BB-02BC,U+02C6,U+02DA,U+02DC,U+0304,U+0308,U+0329,U+2000-206F,U+20AC,U+2122,U+2191,U+2193,U+2212,U+2215,U+FEFF,U+FFFD",
  "latin-ext":
    "U+0100-02BA,U+02BD-02C5,U+02C7-02CC,U+02CE-02D7,U+02DD-02FF,U+0304,U+0308,U+0329,U+1D00-1DBF,U+1E00-1E9F,U+1EF2-1EFF,U+2020,U+20A0-20AB,U+20AD-20C0,U+2113,U+2C60-2C7F,U+A720-A7FF",
  cyrillic: "U+0301,U+0400-045F,U+0490-0491,U+04B0-04B1,U+2116",
  greek: "U+0370-0377,U+037A-037F,U+0384-038A,U+038C,U+038E-03A1,U+03A3-03FF",
  vietnamese:
    "U+0102-0103,U+0110-0111,U+0128-0129,U+0168-0169,U+01A0-01A1,U+01AF-01B0,U+0300-0301,U+0303-0304,U+0308-0309,U+0323,U+0329,U+1EA0-1EF9,U+20AB",
};

/** The height of the font's small letters, as a share of its size. */
const X_HEIGHT = 0.528;

const stackOf = (family: string) => `"${family}","${FALLBACK}",sans-serif`;

/** Takes as much room as the packaged font, so that nothing moves when that arrives. */
const fallbackRule = `@font-face{font-family:"${FALLBACK}";src:local("Arial"),local("Liberation Sans");size-adjust:100.3%;ascent-override:92.49%;descent-override:24.34%;line-gap-override:0%}`;

const faceRules = Object.entries(WEIGHTS).flatMap(([family, weight]) =>
  Object.entries(SCRIPTS).map(
    ([script, range]) =>
      `@font-face{font-family:"${family}";font-weight:${weight};font-display:swap;src:url("/fonts/roboto-${script}.woff2") format("woff2");unicode-range:${range}}`,
  ),
);

/** The fonts for a family that the theme or the toolkit names; null for any other family. */
function findStack(named: string): string | null {
  if (named in WEIGHTS) {
    return stackOf(named);
  }
  return /^(-apple-system|sans-serif)/.test(named) ? stackOf(FAMILY) : null;
}

/** The same for styles that the toolkit writes into an element itself. */
const inlineRules = ["sans-serif", ...Object.keys(WEIGHTS)].map(
  (named) => `[style*="font-family: ${named};"]{font-family:${findStack(named)}!important}`,
);

/**
 * Keeps titles and messages from ending in a line with one short word. Lines of equal
 * length (`balance`) would look still better, but break words such as "e-mail".
 */
const wrapRule = "[role=heading],[role=alert]{text-wrap-style:pretty}";

/** Browsers would end Korean and Japanese lines in the middle of a word. */
const wordRule = "html:lang(ko){word-break:keep-all}html:lang(ja){word-break:auto-phrase}";

function isStyleRule(rule: CSSRule | undefined): rule is CSSStyleRule {
  return rule !== undefined && "style" in rule && "selectorText" in rule;
}

/** Changes a style rule of the toolkit, so that its text looks as on a phone. */
function takeOver(rule: CSSRule | undefined): void {
  if (!isStyleRule(rule)) {
    return;
  }
  const { fontFamily, lineHeight } = rule.style;
  // Until the packaged font has arrived, the fallback stands in for it, not the browser's own font.
  const stack = findStack(fontFamily);
  if (stack) {
    rule.style.fontFamily = stack;
  }
  // Lines grow with the letters, as on a phone.
  if (/^[\d.]+px$/.test(lineHeight)) {
    rule.style.lineHeight = `calc(${lineHeight} * var(--text-scale, 1))`;
  }
}

/** Texts are drawn in the fallback until the font is there. */
function loadFont(): void {
  document.fonts.load(`1em "${FAMILY}"`).catch(() => {});
}

/** Draws all text in one packaged font with its real weights, as on an Android phone. */
export function drawTextInPackagedFont(): void {
  const fonts = document.createElement("style");
  fonts.textContent = [...faceRules, fallbackRule, ...inlineRules, wrapRule, wordRule].join("\n");
  document.head.append(fonts);
  // Otherwise the browser asks for the font only when it lays out the first page. Asked for sooner
  // than this, a slow font would leave the page marked as loading.
  window.addEventListener("load", loadFont, { once: true });

  const toolkit = document.getElementById("react-native-stylesheet");
  const sheet = toolkit instanceof HTMLStyleElement ? toolkit.sheet : null;
  if (!sheet) {
    return;
  }
  for (const rule of sheet.cssRules) {
    takeOver(rule);
  }
  const insertRule = sheet.insertRule.bind(sheet);
  sheet.insertRule = (text, place) => {
    const index = insertRule(text, place);
    takeOver(sheet.cssRules[index]);
    return index;
  };
}

/** For the kit page: shows texts larger, since the toolkit knows no text scale in a browser. */
export function tryTextScale(scale: number): void {
  const id = "text-scale";
  const style = document.getElementById(id) ?? document.createElement("style");
  style.id = id;
  const letters = `*{font-size-adjust:${(X_HEIGHT * scale).toFixed(3)}!important}`;
  style.textContent = scale === 1 ? "" : `:root{--text-scale:${scale}}${letters}`;
  document.head.append(style);
}
