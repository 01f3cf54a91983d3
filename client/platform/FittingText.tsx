import { Text, type TextProps } from "react-native";

/** Gets smaller, within limits, where it would be cut after `numberOfLines`. */
export function FittingText({ numberOfLines = 1, ...text }: TextProps) {
  return (
    <Text adjustsFontSizeToFit minimumFontScale={0.7} numberOfLines={numberOfLines} {...text} />
  );
}
