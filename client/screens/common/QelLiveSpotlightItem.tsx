import { Image } from "react-native";
import type { Picture } from "../../ui/images/Picture";
import { LiveTile, liveTileStyles } from "./LiveTile";

interface Props {
  readonly picture: Picture;
  readonly onPress: () => void;
  readonly isDuplicate: boolean;
}

/** The tile of somebody who streams live on the sibling service Qel. */
export const QelLiveSpotlightItem = ({ picture, ...tile }: Props) => (
  <LiveTile {...tile}>
    <Image source={picture} style={liveTileStyles.ground} />
  </LiveTile>
);
