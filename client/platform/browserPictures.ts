import { Image, type ImageProps, PixelRatio, type ViewStyle } from "react-native";

type DrawImage = (props: ImageProps, ref: unknown) => unknown;

const SHARPEST = 3;

const isPackaged = (address: string) => address.startsWith("/assets/");

/** Packaged pictures lie beside each other as `name.png`, `name@2x.png` and `name@3x.png`. */
function sharpAddress(address: string): string {
  const scale = Math.min(SHARPEST, Math.ceil(PixelRatio.get()));
  return isPackaged(address) && scale > 1 ? address.replace(/(\.\w+)$/, `@${scale}x$1`) : address;
}

/** Ends for each packaged picture that was ever drawn when it is there, or can't be had. */
const arrivals = new Map<string, Promise<unknown>>();

function sharpSource(source: ImageProps["source"]): ImageProps["source"] {
  if (typeof source !== "object" || !("uri" in source) || !source.uri) {
    return source;
  }
  const uri = sharpAddress(source.uri);
  if (isPackaged(uri) && !arrivals.has(uri)) {
    arrivals.set(
      uri,
      Image.prefetch(uri).catch(() => {}),
    );
  }
  return { ...source, uri };
}

/** For the packaged pictures that have been drawn up to now. */
export async function picturesArrive(): Promise<void> {
  await Promise.all(arrivals.values());
}

/**
 * In a browser the bundler offers each packaged picture in its smallest size only, which is blurred
 * on every phone.
 */
export function drawPicturesSharply(): void {
  const view = Image as unknown as { render?: DrawImage };
  const draw = view.render;
  if (!draw) {
    return;
  }
  view.render = (props, ref) => draw({ ...props, source: sharpSource(props.source) }, ref);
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

/** The shape of a packaged picture, filled with a colour. */
export function colouredShape(picture: unknown, color: string): ViewStyle {
  const { uri } = picture as { uri: string };
  const style = {
    backgroundColor: color,
    maskImage: `url("${sharpAddress(uri)}")`,
    maskPosition: "center",
    maskRepeat: "no-repeat",
    maskSize: "cover",
  };
  return style as ViewStyle;
}
