import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import DefaultStyle from "../theme";
import { Card } from "./Card";

interface Props {
  readonly style?: StyleProp<ViewStyle>;
}

/** Stands in for the cards of a list while they load. */
export function LoadingCard({ style }: Props) {
  return (
    <Card style={[styles.centred, style]}>
      <ActivityIndicator size="large" color={DefaultStyle.color.brand} />
    </Card>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: "center", justifyContent: "center" },
});
