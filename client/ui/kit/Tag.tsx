import { StyleSheet, Text } from "react-native";
import { TouchableOpacity } from "./TouchableOpacity";
import { tagStyles } from "./tagStyles";

interface Props {
  readonly value?: string | null;
}

const dimOnly = () => {};

/** A hashtag. It only dims under a finger, so it is no button for keyboards and screen readers. */
export function Tag({ value }: Props) {
  return (
    <TouchableOpacity
      accessible={false}
      accessibilityRole="none"
      focusable={false}
      hitSlop={0}
      onPressIn={dimOnly}
      style={[tagStyles.tag, styles.still]}
    >
      <Text numberOfLines={1} style={tagStyles.text}>{`#${value ?? ""}`}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  still: { cursor: "auto" },
});
