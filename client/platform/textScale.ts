import { type ComponentType, createElement } from "react";
import { PixelRatio, type TextProps } from "react-native";
import { isIos } from "./system";

/**
 * Text on iOS keeps its size whatever the system's setting, unless a view asks for more. To be
 * called before anything draws: the toolkit has no switch for it.
 */
export function keepTextSizeOnIos(): void {
  if (!isIos()) {
    return;
  }
  // The module itself: an import would give a copy that nobody else sees.
  const toolkit: { readonly Text: ComponentType<TextProps> } = require("react-native");
  const { Text } = toolkit;
  const UnscaledText = (props: TextProps) =>
    createElement(Text, { allowFontScaling: false, ...props });
  Object.defineProperty(toolkit, "Text", { configurable: true, get: () => UnscaledText });
}

/** How much larger than designed a text is drawn, by the member's own setting. */
export const textScale = (): number => (isIos() ? 1 : PixelRatio.getFontScale());
