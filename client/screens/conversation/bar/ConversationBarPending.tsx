/*
 * Tells the member that a message is held back, counts down to its release and offers the ways to
 * unlock it sooner. The text key comes from the delayed data and the person, and `Description`
 * fills it with the time left. Liking and buying both lead to `onUnlocked`, while a countdown that
 * reaches zero leads to `onExpired`.
 */
import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { ConversationController } from "../../../controllers";
import { Countdown } from "../../../core/Countdown";
import { escapeValues } from "../../../core/texts/markup";
import { Translation } from "../../../core/texts/Translation";
import { useStateOf } from "../../../core/usePresenter";
import type { ConversationDelayedMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import { NeutralButton, PremiumButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { BarFrame } from "./BarFrame";
import { formatTimeLeft } from "./formatTimeLeft";
import { noticeStyles } from "./noticeStyles";
import { useUnlocking } from "./useUnlocking";

/**
 * Built once outside the component, so the redraw each second passes the same object.
 */
const TEXT_STYLES = {
  default: noticeStyles.text,
  timer: { ...DefaultStyle.font.bodyMedium, color: "#0D81FF" },
};

/** The text that tells how to have the held message delivered at once. */
export function pendingText(delayedData: ConversationDelayedMessage, person: Person): string {
  // Only an explicit false leaves the first key. With `unlockWithLike` false, `islike` true and
  // `isReply` false, the whole key is
  // `messages.dms_description_noUnlockWithLike_alreadyLike_first`.
  const way =
    delayedData.unlockWithLike !== false
      ? "unlockWithLike"
      : `noUnlockWithLike_${person.islike ? "alreadyLike" : "noLike"}`;
  return `messages.dms_description_${way}_${delayedData.isReply ? "replay" : "first"}`;
}

interface DescriptionProps {
  readonly get: string;
  readonly person: Person;
  /** Unix seconds. */
  readonly endTime: number;
  readonly onExpired: () => void;
}

/** A component of its own: only this is drawn anew each second. */
function Description({ get, person, endTime, onExpired }: DescriptionProps) {
  // The initialiser runs once, so one countdown lives through all the redraws that it causes
  // itself.
  const [countdown] = useState(() => new Countdown());
  const { secondsLeft } = useStateOf(countdown);
  useEffect(() => {
    // The end is set before the run begins. What `run` returns is the effect's cleanup, called on
    // unmount and before a changed `endTime` is set.
    countdown.setEnd(endTime);
    return countdown.run();
  }, [countdown, endTime]);
  // Null means that no time is known yet, and must not count as expired.
  const isOver = secondsLeft === 0;
  // Depends on the boolean and not on the seconds, so a tick from 9 to 8 doesn't run it. A new
  // `onExpired` function while the time is over would call it again, so the parent should keep
  // that function stable.
  useEffect(() => {
    if (isOver) {
      onExpired();
    }
  }, [isOver, onExpired]);

  const timer = secondsLeft === null ? "…" : formatTimeLeft(secondsLeft);
  // Escaped because the values go into a text with markup, where characters in a first name could
  // otherwise be read as part of it.
  const values = escapeValues({ timer, firstName: person.firstName, gender: person.gender });
  return <Translation get={get} assigns={values} style={TEXT_STYLES} />;
}

interface Props {
  readonly person: Person;
  readonly delayedData: ConversationDelayedMessage;
  readonly like: () => Promise<boolean>;
  readonly onUnlocked: () => Promise<void>;
  readonly onExpired: () => void;
}

/** Stands in place of the field while the server holds back what the member has written. */
export function ConversationBarPending(props: Props) {
  const { person, delayedData, like, onUnlocked, onExpired } = props;
  const { get } = Translation;
  // Each button has its own unlocking, so the props spread over one don't come from the other's
  // action.
  const liking = useUnlocking(like, onUnlocked);
  const buying = useUnlocking(ConversationController.buyPremiumToUnlockConversation, onUnlocked);
  return (
    <BarFrame>
      <View style={noticeStyles.notice}>
        <Text style={noticeStyles.title}>{get("messages.dms_title")}</Text>
        <Description
          get={pendingText(delayedData, person)}
          person={person}
          endTime={Number(delayedData.time)}
          onExpired={onExpired}
        />
        <View style={noticeStyles.buttons}>
          {delayedData.unlockWithLike === true && (
            <NeutralButton
              text={get("messages.dms_action_like", { gender: person.gender })}
              {...liking}
            />
          )}
          <PremiumButton text={get("messages.dms_action_buy")} {...buying} />
        </View>
      </View>
    </BarFrame>
  );
}
