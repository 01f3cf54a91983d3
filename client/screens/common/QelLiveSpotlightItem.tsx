import { Image } from "react-native";
import type { Picture } from "../../ui/images/Picture";
import { LiveTile, liveTileStyles } from "./LiveTile";

interface Props {
  readonly picture: Picture;
  readonly onPress: () => void;
  readonly isOneMore: boolean;
}

/** Somebody who streams live on Qel. */
export const QelLiveSpotlightItem = ({ picture, ...tile }: Props) => (
  <LiveTile {...tile}>
    <Image source={picture} style={liveTileStyles.ground} />
  </LiveTile>
);
