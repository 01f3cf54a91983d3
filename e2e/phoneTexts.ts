import type { View } from "./phoneViews";

/** How wide letters are in a font of size 1: near enough, whatever the phone's font. */
const WIDTHS = new Map(
  Object.entries({
    " ijlI.,:;'’!|()[]-": 0.26,
    'frt"/{}': 0.34,
    "ABCDEKPRSTUVXYZ&#": 0.63,
    "wGHNOQ%": 0.71,
    "mMW@": 0.88,
  }).flatMap(([letters, width]) => [...letters].map((letter) => [letter, width] as const)),
);
const USUAL_WIDTH = 0.54;
/** Chinese letters and emojis. */
const WIDE = /[\u2e80-\u{1ffff}]/u;
const WIDE_WIDTH = 1.1;
/** Marks of direction and accents. */
const UNSEEN = /[\p{Cf}\p{M}]/gu;

/** In a font of size 1. */
const LINE_HEIGHT = 1.17;
const FONT_SIZE = 14;

const INPUT = /TextInput/;

interface Word {
  readonly width: number;
  /** With the blank behind it. */
  readonly step: number;
  readonly height: number;
  readonly endsLine: boolean;
}

/** A text in one piece, or a field for one: what it holds has no place of its own. */
export const isTextBox = ({ type }: View): boolean => type === "RCTText" || INPUT.test(type);

function widthOf(text: string): number {
  const widths = Array.from(text.replace(UNSEEN, ""), (letter) =>
    WIDE.test(letter) ? WIDE_WIDTH : (WIDTHS.get(letter) ?? USUAL_WIDTH),
  );
  return widths.reduce((sum, width) => sum + width, 0);
}

/** What is written in a text: parts of it may look different, and are views. */
export function partsOf({ type, props, children }: View): (string | View)[] {
  if (INPUT.test(type)) {
    return [String(props.text || props.placeholder || "")];
  }
  return children.map((child) => (child.type === "RCTRawText" ? String(child.props.text) : child));
}

function wordsOf(view: View, outerSize = FONT_SIZE, outerHeight = 0): Word[] {
  const size = Number(view.props.fontSize ?? outerSize);
  const lineHeight = Number(view.props.lineHeight ?? outerHeight);
  return partsOf(view).flatMap((part) =>
    typeof part === "string"
      ? part.split(/(?<=[ \n-])/).map((word) => ({
          width: widthOf(word.trimEnd()) * size,
          step: widthOf(word) * size,
          height: lineHeight || size * LINE_HEIGHT,
          endsLine: word.endsWith("\n"),
        }))
      : wordsOf(part, size, lineHeight),
  );
}

export const longestWord = (text: View): number =>
  Math.max(0, ...wordsOf(text).map(({ width }) => width));

/** Breaks a text into lines where there is no room for it in one. */
export function measureText(text: View, room: number): { width: number; height: number } {
  const words = wordsOf(text);
  let width = 0;
  let lines = 1;
  let x = 0;
  for (const word of words) {
    if (x > 0 && x + word.width > room) {
      lines += 1;
      x = 0;
    }
    width = Math.max(width, x + word.width);
    x = word.endsLine ? 0 : x + word.step;
    lines += word.endsLine ? 1 : 0;
  }
  const most = Number(text.props.numberOfLines) || lines;
  const lineHeight = Math.max(0, ...words.map(({ height }) => height));
  return { width: Math.min(width, room), height: Math.min(lines, most) * lineHeight };
}
