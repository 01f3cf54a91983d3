import { Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { AlertText } from "../../../ui/kit";
import { liveStyles } from "./liveStyles";
import { StreamOverBody } from "./StreamOverBody";

/** The moderators have ended the member's stream. */
export const StreamKickedBody = ({ onClose }: { readonly onClose: () => void }) => (
  <StreamOverBody onClose={onClose}>
    <View style={liveStyles.middle}>
      <AlertText style={liveStyles.title}>{Translation.get("explore.live_kicked_title")}</AlertText>
    </View>
    <Text style={[liveStyles.description, liveStyles.faded]}>
      {Translation.get("explore.live_kicked_blocked")}
    </Text>
  </StreamOverBody>
);
