/*
 * Holds the helpers that a theme passes on as `mixin`: for transparent colours, font weights,
 * right-to-left layouts and the room around headers and footers. Most ask `Utils` about the device
 * when they are called, so a style built once keeps the answer of that moment.
 */
import { Utils } from "../../core/Utils";
import { fontWeight } from "./fontWeight";

interface HeaderSpacing {
  paddingTop: number;
  height?: number;
}
interface FooterSpacing {
  paddingBottom: number;
  height?: number;
}

const OLD_IPHONE_TOP = 20;
const NOTCHED_IPHONE_TOP = 40;
const NOTCHED_IPHONE_BOTTOM = 20;

/** The colour made transparent. Without an alpha, but also with 0, it stays opaque. */
export function withAlpha(hex: string, alpha?: number): string {
  if (!alpha) {
    return hex;
  }
  // Each channel is two hex digits after the #, so #373a47 gives 55, 58 and 71.
  const channel = (from: number) => Number.parseInt(hex.slice(from, from + 2), 16);
  return `rgba(${channel(1)}, ${channel(3)}, ${channel(5)}, ${alpha})`;
}

function rtlVal<Property extends string, Value>(
  property: Property,
  ltrValue: Value,
  rtlValue: Value,
) {
  return { [property]: Utils.isRtl() ? rtlValue : ltrValue } as Record<Property, Value>;
}

/**
 * The value stays and the property changes sides, while `rtlVal` does the opposite.
 */
function rtlProp<Property extends string, Value>(
  ltrProperty: Property,
  rtlProperty: Property,
  value: Value,
) {
  const property = Utils.isRtl() ? rtlProperty : ltrProperty;
  return { [property]: value } as Partial<Record<Property, Value>>;
}

/**
 * `height` is that of the content alone: 48 with a padding of 24 and 24 extra becomes 96. Without
 * it, or with 0, no height is set.
 */
function iosHeaderSpacing(height?: number | null, extra?: number | null): HeaderSpacing {
  const paddingTop = Utils.getHeaderPadding() + (extra || 0);
  return height ? { paddingTop, height: paddingTop + height } : { paddingTop };
}

function iosFooterSpacing(height?: number | null, extra?: number | null): FooterSpacing {
  const paddingBottom = Utils.getFooterPadding() + (extra || 0);
  return height ? { paddingBottom, height: paddingBottom + height } : { paddingBottom };
}

function iosHeaderTopOffset(offset: number): { top: number } {
  // Outside iOS the offset is dropped as well.
  if (!Utils.isIos()) {
    return { top: 0 };
  }
  return { top: (Utils.isDevice("IPHONEX") ? NOTCHED_IPHONE_TOP : OLD_IPHONE_TOP) + offset };
}

function iosHeaderBottomOffset(offset: number): { bottom: number } {
  return { bottom: (Utils.isDevice("IPHONEX") ? NOTCHED_IPHONE_BOTTOM : 0) + offset };
}

export const mixin = {
  color: withAlpha,
  fontWeight,
  rtlVal,
  rtlProp,
  iosHeaderSpacing,
  iosFooterSpacing,
  iosHeaderTopOffset,
  iosHeaderBottomOffset,
};
