/*
 * Turns a tree of views and the frames worked out for them into one HTML page that a browser can
 * show. drawScreen starts draw at each top view, and draw goes down through the children, handing
 * on its own props so that a child can be placed within its parent's borders. Styles are
 * translated through one table of patterns, positions come from the frames, and the content of
 * texts is split and measured elsewhere. The result is built purely from strings, with no state
 * kept between calls.
 */
import type { Frame, Frames } from "./phoneLayout";
import { isTextBox, measureText, partsOf } from "./phoneTexts";
import type { View } from "./phoneViews";

type Values = Record<string, unknown>;

/** What the phone itself draws is only named. */
const DRAWN_BY_PHONE = /Switch$|ProgressBar|ActivityIndicator|WebView|Camera|Video|Lottie/;

/**
 * Whatever isn't an array counts as an empty list, so a missing source or shadow ends in no
 * picture or an empty value instead of an exception.
 */
const listOf = (value: unknown) => (Array.isArray(value) ? (value as Values[]) : []);
const pixels = (value: unknown) => (typeof value === "number" ? `${value}px` : String(value));

/** Phones have a colour as one number: a byte each for opacity, red, green and blue. */
function colorOf(value: unknown): string {
  // The shift takes the number as 32 unsigned bits, so negative colours work too: -16777216 gives
  // 255, 0, 0, 0 and is written as rgb(0 0 0 / 1). What isn't a number counts as 0, which is fully
  // transparent.
  const [opacity = 0, ...rgb] = [24, 16, 8, 0].map((bits) => (Number(value) >>> bits) & 255);
  return `rgb(${rgb.join(" ")} / ${opacity / 255})`;
}

const shadowOf = ({ color, offsetX, offsetY, blurRadius, spreadDistance = 0 }: Values) =>
  `${[offsetX, offsetY, blurRadius, spreadDistance].map(pixels).join(" ")} ${colorOf(color)}`;

/**
 * Only the colours of the stops are passed on, so the browser spreads them evenly. The template
 * joins the array with commas, as CSS wants it.
 */
const gradientOf = ({ direction, colorStops }: Values) =>
  `linear-gradient(${(direction as Values).value}deg, ${listOf(colorStops).map(({ color }) => colorOf(color))})`;

/**
 * Numbers for moves need a unit, others must have none: translateX by 8 becomes translateX(8px),
 * scale by 0.5 stays scale(0.5).
 */
const stepOf = ([name, by]: [string, unknown]) =>
  `${name}(${name.startsWith("translate") ? pixels(by) : by})`;

/** How a browser writes the values of the styles that it shares with phones. */
const STYLES: readonly [name: RegExp, write: (value: unknown) => string][] = [
  [/color$/i, colorOf],
  [/^boxShadow$/, (shadows) => listOf(shadows).map(shadowOf).join()],
  [/^experimental_backgroundImage$/, (images) => listOf(images).map(gradientOf).join()],
  [/^transform$/, (steps) => listOf(steps).flatMap(Object.entries).map(stepOf).join(" ")],
  [/^(?:opacity|zIndex|fontWeight)$/, String],
  [/^(?:padding\w*|border\w*(?:Radius|Width)|fontSize|lineHeight|text(?:Align|Decor\w+))$/, pixels],
];

/** These have another name in a browser. */
const nameOf = (style: string) =>
  style
    .replace("experimental_", "")
    .replace("Horizontal", "Inline")
    .replace("Vertical", "Block")
    .replace(/[A-Z]/g, "-$&");

const lookOf = ({ props }: View): string =>
  Object.entries(props)
    .map(([style, value]) => {
      // A style without a pattern here is dropped, and so is one that is null. For
      // paddingHorizontal 8 the result is "padding-Inline:8px;": the capital may stay, since CSS
      // ignores case in the names of properties.
      const write = STYLES.find(([name]) => value != null && name.test(style))?.[1];
      return write ? `${nameOf(style)}:${write(value)};` : "";
    })
    .join("");

/** Within the borders of its parent, as browsers count. */
function placeOf({ x, y, width, height }: Frame, parent: Values): string {
  // The width of one side goes before the common one. CSS counts from the inner edge of the
  // border, so x = 10 in a parent with a border of 2 becomes left:8px.
  const border = (side: string) => Number(parent[`border${side}Width`] ?? parent.borderWidth ?? 0);
  const [left, top] = [x - border("Left"), y - border("Top")];
  return `left:${left}px;top:${top}px;width:${width}px;height:${height}px;`;
}

function pictureIn({ props, handle }: View): string {
  // Expo's pictures keep their source to themselves.
  const given = handle.memoizedProps as Values;
  const [source] = listOf(props.source ?? given.source);
  if (!source) {
    return "";
  }
  const size = String(props.resizeMode ?? given.contentFit).replace("stretch", "100% 100%");
  const picture = `url('${source.uri}') center / ${size} no-repeat`;
  // With a tint, the picture is only the mask, and the colour shows where the picture is opaque.
  return props.tintColor
    ? `mask:${picture};background:${colorOf(props.tintColor)};`
    : `background:${picture};`;
}

const escaped = (text: string) => text.replace(/[&<"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const wordsIn = (text: View): string =>
  partsOf(text)
    .map((part) =>
      typeof part === "string"
        ? escaped(part)
        : `<span style="${lookOf(part)}">${wordsIn(part)}</span>`,
    )
    .join("");

function draw(view: View, frames: Frames, parent: Values = {}): string {
  const frame = frames.get(view.tag);
  // Without a frame, the view is left out together with everything below it.
  if (!frame) {
    return "";
  }
  const { type, props, children } = view;
  let style = lookOf(view) + placeOf(frame, parent);
  if (isTextBox(view)) {
    // The widths of texts are estimates. Drawn a little narrower, none needs one more line.
    const { width } = measureText(view, Number.POSITIVE_INFINITY);
    // The room was unlimited, so this is the width without wrapping. A text more than 1 wider than
    // its frame may wrap; one of 120.4 in a frame of 120 is kept from wrapping by a rounding
    // error.
    style += width > frame.width + 1 ? "letter-spacing:-0.02em;overflow:hidden" : "white-space:pre";
    return `<p style="${style}">${wordsIn(view)}</p>`;
  }
  if (/Image/.test(type)) {
    style += pictureIn(view);
  }
  if (props.overflow) {
    style += "overflow:hidden;";
  }
  const inner = DRAWN_BY_PHONE.test(type)
    ? `<small>${type}</small>`
    : children.map((child) => draw(child, frames, props)).join("");
  // The address of a picture may contain quotes or ampersands, which would otherwise end or change
  // the attribute.
  return `<div style="${escaped(style)}">${inner}</div>`;
}

/** A page for a browser that shows what is on the screen. */
export const drawScreen = (views: readonly View[], frames: Frames): string => `<!doctype html>
<meta charset="utf-8">
<style>
  @font-face { font-family: Roboto; font-weight: 100 900; src: url(/fonts/roboto-latin.woff2) }
  body { margin: 0; font: 14px/1.17 Roboto }
  div, p { position: absolute; isolation: isolate; box-sizing: border-box; border: 0 solid }
  p { margin: 0; align-content: center; white-space: pre-wrap }
  small { font-size: 8px }
</style>
${views.map((view) => draw(view, frames)).join("")}`;
