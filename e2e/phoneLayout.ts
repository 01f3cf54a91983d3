import type { Config, Node, Yoga } from "yoga-layout/load";
import { INSETS, SCREEN } from "./phoneModules";
import { isTextBox, measureText } from "./phoneTexts";
import type { View } from "./phoneViews";

/** Where a view lies, first within its parent, then on the screen. */
export interface Frame {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly pageX: number;
  readonly pageY: number;
}

/** The frames of all views that are laid out, by their tags. */
export type Frames = ReadonlyMap<number, Frame>;

/** These styles have words as values. Behind each is how the engine's names for them begin. */
const WORDS = {
  alignContent: "ALIGN",
  alignItems: "ALIGN",
  alignSelf: "ALIGN",
  display: "DISPLAY",
  flexDirection: "FLEX_DIRECTION",
  flexWrap: "WRAP",
  justifyContent: "JUSTIFY",
  overflow: "OVERFLOW",
  position: "POSITION_TYPE",
};
const SIZES = ["width", "height", "minWidth", "minHeight", "maxWidth", "maxHeight"];
const SHARES = ["flex", "flexGrow", "flexShrink", "flexBasis", "aspectRatio"];
const SIDES = ["Top", "Right", "Bottom", "Left", "Start", "End", "Horizontal", "Vertical"];

/** The engine's setters are named like the styles. */
type Setters = Record<string, (...given: unknown[]) => void>;

/** Switches and Android's spinner bring their size along. */
const SIZED_BY_SYSTEM = /Switch$|^AndroidProgressBar$/;
const SYSTEM_SIZE = { width: 48, height: 30 };

let yoga: Yoga;
let config: Config;

/** Starts the engine that lays out React Native's views: nothing can be laid out before. */
export async function startLayout(): Promise<void> {
  // Jest can't load packages of this kind, but Node can.
  const { createRequire } = process.getBuiltinModule("node:module");
  yoga = await createRequire(__filename)("yoga-layout/load").loadYoga();
  config = yoga.Config.create();
  // React Native keeps what early versions of the engine did differently from browsers.
  config.setErrata(yoga.ERRATA_ALL);
}

function setStyles(node: Node, { props }: View): void {
  const setters = node as unknown as Setters;
  const constants = yoga as unknown as Record<string, unknown>;
  const set = (style: string, value: unknown, ...edge: unknown[]) => {
    // Scroll views have a property `horizontal`, which is no length.
    if (typeof value === "number" || typeof value === "string") {
      setters[`set${style[0]?.toUpperCase()}${style.slice(1)}`]?.(...edge, value);
    }
  };
  for (const [style, kind] of Object.entries(WORDS)) {
    const word = String(props[style]).toUpperCase().replace("-", "_");
    set(style === "position" ? "positionType" : style, constants[`${kind}_${word}`]);
  }
  for (const style of [...SIZES, ...SHARES]) {
    set(style, props[style]);
  }
  for (const side of ["", ...SIDES]) {
    const edge = constants[`EDGE_${side.toUpperCase() || "ALL"}`];
    set("margin", props[`margin${side}`], edge);
    set("padding", props[`padding${side}`], edge);
    set("border", props[`border${side}Width`], edge);
    set("position", props[side.toLowerCase() || "inset"], edge);
  }
  set("gap", props.gap, yoga.GUTTER_ALL);
  set("gap", props.rowGap, yoga.GUTTER_ROW);
  set("gap", props.columnGap, yoga.GUTTER_COLUMN);
}

/** Covered pages are left out: nobody sees them, and there may be many. */
function laidOutIn(view: View): View[] {
  if (isTextBox(view)) {
    return [];
  }
  const shown = view.children.filter(({ props }) => props.activityState !== 0);
  return view.type === "RNSScreenStack" ? shown.slice(-1) : shown;
}

function nodeOf(view: View): Node {
  const node = yoga.Node.create(config);
  setStyles(node, view);
  if (view.type === "RNCSafeAreaView") {
    node.setPadding(yoga.EDGE_BOTTOM, INSETS.bottom);
  }
  if (SIZED_BY_SYSTEM.test(view.type)) {
    node.setMeasureFunc(() => SYSTEM_SIZE);
  } else if (isTextBox(view)) {
    node.setMeasureFunc((width, mode) =>
      measureText(view, mode === yoga.MEASURE_MODE_UNDEFINED ? Number.POSITIVE_INFINITY : width),
    );
  }
  for (const [index, child] of laidOutIn(view).entries()) {
    node.insertChild(nodeOf(child), index);
  }
  return node;
}

/** Gives each view the place that it would have on a phone. */
export function layOut(views: readonly View[]): Frames {
  const frames = new Map<number, Frame>();
  const note = (view: View, node: Node, left: number, top: number) => {
    const { left: x, top: y, width, height } = node.getComputedLayout();
    const [pageX, pageY] = [left + x, top + y];
    frames.set(view.tag, { x, y, width, height, pageX, pageY });
    for (const [index, child] of laidOutIn(view).entries()) {
      note(child, node.getChild(index), pageX, pageY);
    }
  };
  for (const view of views) {
    const node = nodeOf(view);
    node.calculateLayout(SCREEN.width, SCREEN.height, yoga.DIRECTION_LTR);
    note(view, node, 0, 0);
    node.freeRecursive();
  }
  return frames;
}
