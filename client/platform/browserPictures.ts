import { createElement, forwardRef, type ReactElement, type Ref } from "react";
import {
  Image,
  type ImageProps,
  type ImageURISource,
  PixelRatio,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { addStyleRules } from "./addStyleRules";
import { onAppStateChange } from "./appState";

type DrawImage = (props: ImageProps, ref: Ref<View>) => ReactElement;

const SHARPEST = 3;

const isPackaged = (address = "") => address.startsWith("/assets/");

/** Packaged pictures lie beside each other as `name.png`, `name@2x.png` and `name@3x.png`. */
function sharpAddress(address: string): string {
  const scale = Math.min(SHARPEST, Math.ceil(PixelRatio.get()));
  return isPackaged(address) && scale > 1 ? address.replace(/(\.\w+)$/, `@${scale}x$1`) : address;
}

/** For each packaged picture that was ever drawn: ends when it has loaded, or has failed to. */
const arrivals = new Map<string, Promise<void>>();

/** Pictures that have failed to load, for example without a connection. They are tried again. */
const lost = new Set<string>();

type Priority = "high" | "low";

/**
 * An image element begins to load only after the script has ended. By then the browser has asked
 * for the picture as the background of its view, which it finds unimportant.
 */
function askAtOnce(uri: string, fetchPriority: Priority): HTMLLinkElement {
  const link = document.createElement("link");
  Object.assign(link, { rel: "preload", as: "image", href: uri, fetchPriority });
  document.head.append(link);
  return link;
}

async function fetchPicture(uri: string, priority: Priority): Promise<void> {
  const wasLost = lost.delete(uri);
  const request = askAtOnce(uri, priority);
  const picture = document.createElement("img");
  picture.src = uri;
  try {
    await picture.decode();
  } catch {
    lost.add(uri);
    return;
  } finally {
    request.remove();
  }
  if (wasLost) {
    drawAnew(uri);
  }
  // Where one picture comes through, those that have failed may come, too.
  fetchLost();
}

function fetchLost(): void {
  for (const uri of [...lost]) {
    fetchPicture(uri, "high");
  }
}

/**
 * After a failure, a browser loads the background of a view again only if its style is set anew.
 */
function drawAnew(uri: string): void {
  for (const view of document.querySelectorAll(`[style*="${uri}"]`)) {
    const style = view.getAttribute("style") ?? "";
    view.removeAttribute("style");
    view.setAttribute("style", style);
  }
}

function fetchOnce(uri: string, priority: Priority): void {
  if (isPackaged(uri) && !arrivals.has(uri)) {
    arrivals.set(uri, fetchPicture(uri, priority));
  }
}

/** Loads pictures that the next page will show, after those that are shown now. */
export function fetchPackaged(pictures: readonly unknown[]): void {
  for (const picture of pictures) {
    fetchOnce(sharpAddress((picture as { uri: string }).uri), "low");
  }
}

function sharpSource(source: ImageProps["source"]): ImageProps["source"] {
  if (typeof source !== "object" || !("uri" in source) || !source.uri) {
    return source;
  }
  const uri = sharpAddress(source.uri);
  // Otherwise a slow line would load all photos first,
  // and show buttons without their icons meanwhile.
  fetchOnce(uri, "high");
  return { ...source, uri };
}

/** Ends when all packaged pictures have arrived that were drawn up to now. */
export async function picturesArrive(): Promise<void> {
  await Promise.all(arrivals.values());
}

// A tinted picture is a background colour, and systems with a colour
// scheme of their own remove those. A picture that is hidden from
// screen readers is a mere shade, and must not stand out from the page.
const TINTED_RULES = `
@media (forced-colors: active) {
  [data-tinted]:not([aria-hidden=true]) { background-color: CanvasText !important; }
}`;

const FITS: Readonly<Record<string, string>> = {
  contain: "contain",
  cover: "cover",
  stretch: "100% 100%",
};

/**
 * Draws a packaged picture as the background of a plain
 * view. Null for what only the toolkit's image can do.
 */
function drawAsGround(props: ImageProps, ref: Ref<View>): ReactElement | null {
  const { source, resizeMode, tintColor, accessibilityLabel, style, ...rest } = props;
  const look = StyleSheet.flatten(style) ?? {};
  const color = tintColor ?? look.tintColor;
  const fit = FITS[resizeMode ?? look.resizeMode ?? "cover"];
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const isWaitedFor = props.onLoad || props.onLoadEnd || props.onError;
  if (!isPackaged(uri) || !fit || isWaitedFor || (color && look.backgroundColor)) {
    return null;
  }
  const picture = `url("${uri}")`;
  const ground = color
    ? { backgroundColor: color, maskImage: picture, maskSize: fit }
    : { backgroundImage: picture, backgroundSize: fit };
  return createElement(View, {
    ...rest,
    ...(color && { dataSet: { tinted: "" } }),
    ref,
    role: accessibilityLabel ? "img" : undefined,
    "aria-label": accessibilityLabel,
    style: [{ width, height }, style, styles.picture, ground as ViewStyle],
  });
}

/**
 * Changes how a browser draws the packaged pictures. The bundler offers it only their
 * smallest size, which looks blurred on every phone. And the toolkit loads, measures
 * and draws each one three times, which takes longer than the rest of a row in a list.
 */
export function drawPackagedPictures(): void {
  const view = Image as unknown as { render?: DrawImage };
  if (!view.render) {
    return;
  }
  addStyleRules(TINTED_RULES);
  onAppStateChange(fetchLost);
  const Toolkit = forwardRef(view.render);
  view.render = (given, ref) => {
    const props = { ...given, source: sharpSource(given.source) };
    return drawAsGround(props, ref) ?? createElement(Toolkit, { ...props, ref });
  };
}

/** A background of copies of a packaged picture, side by side. */
export function tiledBackground(picture: unknown, width: number, height: number): ViewStyle {
  const { uri } = picture as { uri: string };
  const style = {
    backgroundImage: `url("${sharpAddress(uri)}")`,
    backgroundSize: `${width}px ${height}px`,
  };
  return style as ViewStyle;
}

const styles = StyleSheet.create({
  picture: {
    overflow: "hidden",
    backgroundPosition: "center",
    backgroundRepeat: "no-repeat",
    maskPosition: "center",
    maskRepeat: "no-repeat",
    // Only the toolkit's image knows these styles.
    resizeMode: null,
    tintColor: null,
  } as ViewStyle,
});
