/*
 * Builds the page that sums up a finished stream. StreamEndedBody takes a ready summary and splits
 * it: Fans shows the best fans as a choice with a button that opens a conversation, and Others
 * shows a sentence with the amounts and some small pictures. The only state is the place of the
 * chosen fan. StreamOverBody supplies the frame and the ways to close the page.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { Person, User } from "../../../model/members";
import { NeutralAzureButton, TouchableOpacity, UserAvatar } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import type { StreamSummary } from "./FanTally";
import { liveStyles } from "./liveStyles";
import { StreamOverBody } from "./StreamOverBody";

const { color, spacing } = DefaultStyle;

const FAN = 64;
const OTHER = 28;
/**
 * Further people are left out of the row of pictures; the amounts in the sentence above it don't
 * depend on this limit.
 */
const SHOWN_OTHERS = 8;
/** The one in the middle, if there are several. */
const CHOSEN_FIRST = 1;

interface FansProps {
  readonly user: User;
  readonly fans: readonly Person[];
}

function Fans({ user, fans }: FansProps) {
  const navigation = useNavigation();
  // Keeps a place in the list, not a person. Of three fans, place 1 is the middle one.
  const [selectedFan, selectFan] = useState(CHOSEN_FIRST);
  // With a single fan, place 1 is empty and the first one is taken. With none, chosen stays
  // undefined and the whole section is left out, while the page keeps its title.
  const chosen = fans[selectedFan] ?? fans[0];
  if (!chosen) {
    return null;
  }
  const kind = fans.length > 1 ? "multiple" : "single";
  // The amount includes the chosen fan, so a text for several fans gets 3, not 2, when there are
  // three.
  const values = { user, person: chosen, amountFans: fans.length };
  return (
    <>
      <Text style={liveStyles.description}>
        {Translation.get(`explore.live_ended_fan_title_${kind}`, values)}
      </Text>
      <View role="radiogroup" style={styles.fans}>
        {fans.map((fan, place) => (
          <TouchableOpacity
            key={fan.userid}
            role="radio"
            aria-checked={fan === chosen}
            onPress={() => selectFan(place)}
            style={[styles.fan, fan !== chosen && styles.notChosen]}
          >
            <UserAvatar user={fan} imageStyle={styles.fanPicture} />
            <Text numberOfLines={1} style={liveStyles.caption}>
              {fan.firstName}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
      <NeutralAzureButton
        text={ViewHelper.strtoupper(
          Translation.get("explore.live_ended_fan_button", { firstName: chosen.firstName }),
        )}
        onPress={() =>
          navigation.navigate(Path.PATH_CONVERSATION, { threadId: chosen.userid ?? 0 })
        }
      />
    </>
  );
}

/**
 * Picks the sentence by which amounts are above zero: 12 viewers and 3 likers give the text for
 * both, 12 and 0 the one for viewers. Whatever remains, even 0 and 0, gets the one for likers. The
 * pictures are hidden from screen readers.
 */
function Others({ others, amountViewers, amountLikers }: StreamSummary) {
  const both = amountViewers > 0 && amountLikers > 0;
  const kind = both ? "viewers_and_likers" : amountViewers > 0 ? "viewers" : "likers";
  return (
    <>
      <Text style={liveStyles.description}>
        {Translation.get(`explore.live_ended_amount_${kind}`, { amountViewers, amountLikers })}
      </Text>
      <View aria-hidden style={styles.others}>
        {others.slice(0, SHOWN_OTHERS).map((person) => (
          <UserAvatar
            key={person.userid}
            user={person}
            avatarRing={null}
            imageStyle={styles.otherPicture}
            containerStyle={styles.other}
          />
        ))}
      </View>
    </>
  );
}

interface Props {
  /**
   * Needed only for the text above the fans.
   */
  readonly user: User;
  readonly summary: StreamSummary;
  readonly onClose: () => void;
}

/** The summary of the member's stream: above all, the fans to whom they may want to write. */
export const StreamEndedBody = ({ user, summary, onClose }: Props) => (
  <StreamOverBody onClose={onClose}>
    <View style={liveStyles.middle}>
      <Text accessibilityRole="header" style={liveStyles.title}>
        {Translation.get("explore.live_ended_title")}
      </Text>
      <Fans user={user} fans={summary.fans} />
    </View>
    {summary.others.length > 0 && <Others {...summary} />}
    <Text style={[liveStyles.description, liveStyles.faded]}>
      {Translation.get("explore.live_ended_privacy")}
    </Text>
  </StreamOverBody>
);

/**
 * Fans share the width equally. Each has the white line below; half opacity dims the line together
 * with the picture and name of those not chosen.
 */
const styles = StyleSheet.create({
  fans: { flexDirection: "row", alignSelf: "stretch" },
  fan: {
    ...whiteFocusRingInside,
    flex: 1,
    alignItems: "center",
    gap: spacing.x1,
    paddingBottom: spacing.x1,
    borderBottomWidth: 2,
    borderColor: color.white,
  },
  notChosen: { opacity: 0.5 },
  fanPicture: { width: FAN, height: FAN, borderRadius: FAN / 2 },
  others: { flexDirection: "row", justifyContent: "center", marginVertical: spacing.x2 },
  other: { marginHorizontal: 6 },
  otherPicture: { width: OTHER, height: OTHER, borderRadius: OTHER / 2 },
});
