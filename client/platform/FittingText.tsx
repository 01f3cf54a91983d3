import { Text, type TextProps } from "react-native";

/** A text that gets smaller, within limits, if it would be cut off after `numberOfLines`. */
export function FittingText({ numberOfLines = 1, ...text }: TextProps) {
  return (
    <Text adjustsFontSizeToFit minimumFontScale={0.7} numberOfLines={numberOfLines} {...text} />
  );
}
