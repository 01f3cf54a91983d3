import type { ReactNode } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import type { Picture } from "../../../ui/images/Picture";
import { SystemSwitch } from "../../../ui/kit/SystemSwitch";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly title: string;
  readonly isOn: boolean;
  readonly onChange: (isOn: boolean) => void;
  readonly children: ReactNode;
}

/** Something that may go along with the post. */
export function ConfirmSection({ title, isOn, onChange, children }: Props) {
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <SystemSwitch label={title} value={isOn} onValueChange={onChange} />
      </View>
      {children}
    </View>
  );
}

export const Explanation = ({ icon, text }: { icon: Picture; text: string }) => (
  <View style={styles.explanation}>
    <Image source={icon} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  section: {
    gap: spacing.x1,
    paddingVertical: spacing.x2,
    borderTopWidth: 1,
    borderTopColor: color.lighterGrey,
  },
  head: { flexDirection: "row", alignItems: "center", gap: spacing.x1 },
  title: { ...font.subheadingMedium, flex: 1, color: color.body },
  explanation: { flexDirection: "row", alignItems: "center", gap: spacing.x2 },
  text: { ...font.body, flex: 1, lineHeight: 20, color: color.grey },
});
