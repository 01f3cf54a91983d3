/*
 * Shows a text file through Webpage, in a box of fixed height, by a path that names no host.
 */
import { StyleSheet, View } from "react-native";
import { Webpage } from "../../../ui/kit/Webpage";
import { Example } from "../Example";

export default function WebpagesSection() {
  return (
    <Example name="A page of the address that serves this one">
      <View style={styles.page}>
        <Webpage uri="/fonts/LICENSE.txt" />
      </View>
    </Example>
  );
}

const styles = StyleSheet.create({
  page: { height: 200 },
});
