import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../theme";

interface Props {
  readonly text?: string;
}

/** The label that a row uncovers when it is swiped to be deleted. */
export function SwipeoutDeleteButton({ text }: Props) {
  return (
    <View style={styles.area}>
      <Text style={styles.text}>{text || Translation.get("notificationcenter.delete")}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: "center", justifyContent: "center" },
  text: { color: DefaultStyle.color.white },
});
