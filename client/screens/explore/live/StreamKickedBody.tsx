import { Text, View } from "react-native";
import { Translation } from "../../../core/Translation";
import { liveStyles } from "./liveStyles";
import { StreamOverBody } from "./StreamOverBody";

/** The moderators have ended the member's stream. */
export const StreamKickedBody = ({ onClose }: { readonly onClose: () => void }) => (
  <StreamOverBody onClose={onClose}>
    <View role="alert" style={liveStyles.middle}>
      <Text style={liveStyles.title}>{Translation.get("explore.live_kicked_title")}</Text>
    </View>
    <Text style={[liveStyles.description, liveStyles.faded]}>
      {Translation.get("explore.live_kicked_blocked")}
    </Text>
  </StreamOverBody>
);
