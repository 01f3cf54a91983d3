import { View } from "react-native";
import type { LiveMeSpotlightPerson } from "../../model/liveStreams";
import { RemotePicture } from "../../ui/kit/RemotePicture";
import DefaultStyle from "../../ui/theme";
import { LiveTile, liveTileStyles } from "./LiveTile";

interface Props {
  /** Null while it isn't known yet who is live: then the tile is grey. */
  readonly person: Pick<LiveMeSpotlightPerson, "avatarUrl" | "name"> | null;
  readonly onPress: () => void;
}

/** Somebody who streams live with the partner for live video. */
export const LiveSpotlightItem = ({ person, onPress }: Props) =>
  person ? (
    <LiveTile name={person.name} onPress={onPress}>
      <RemotePicture picture={person.avatarUrl} style={liveTileStyles.ground} />
    </LiveTile>
  ) : (
    <View style={liveTileStyles.tile}>
      <View style={[liveTileStyles.ground, { backgroundColor: DefaultStyle.color.loadingGrey }]} />
    </View>
  );
