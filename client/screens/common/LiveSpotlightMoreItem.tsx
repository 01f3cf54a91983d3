import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { LiveMeResource } from "../../ui/images/LiveMeResource";
import DefaultStyle from "../../ui/theme";
import { LiveTile, liveTileStyles } from "./LiveTile";

/** The last tile in a row of people who are live. It leads to all of them. */
export const LiveSpotlightMoreItem = ({ onPress }: { readonly onPress: () => void }) => (
  <LiveTile name={Translation.get("liveme.more")} isLive={false} onPress={onPress}>
    <View style={[liveTileStyles.ground, styles.ground]}>
      <Image source={LiveMeResource.images.plus()} />
    </View>
  </LiveTile>
);

const styles = StyleSheet.create({
  ground: {
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: DefaultStyle.color.grey,
  },
});
