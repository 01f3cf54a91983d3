import { StyleSheet, View } from "react-native";
import { TextareaWithLimit } from "../../../ui/kit/TextareaWithLimit";

interface Props {
  /** What the text is for, for screen readers. */
  readonly label: string;
  readonly value?: string;
  /** In 16-bit units, as text inputs count. */
  readonly limit: number;
  /** Greys the text; it can still be changed. */
  readonly disabled?: boolean;
  readonly onFocus?: () => void;
  /** Called with the text, cut to the limit. */
  readonly onSettingChanged: (text: string) => void;
}

/** A row in which the member writes a text. */
export const Textarea = ({ label, onSettingChanged, ...area }: Props) => (
  <View style={styles.area}>
    <TextareaWithLimit {...area} accessibilityLabel={label} onChange={onSettingChanged} />
  </View>
);

const styles = StyleSheet.create({ area: { margin: 15 } });
