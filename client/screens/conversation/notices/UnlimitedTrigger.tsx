/*
 * Draws an offer of premium under the avatar, with a title and a reason that the caller supplies.
 * useUnlocking ties the purchase to onBoughtPremium and returns the props that drive the button.
 */
import { Text, View } from "react-native";
import { ConversationController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import { PremiumButton } from "../../../ui/kit";
import { useUnlocking } from "../bar/useUnlocking";
import { NoticeAvatar, type NoticeProps } from "./NoticeAvatar";
import { NotificationScreenContainer } from "./NotificationScreenContainer";
import { NotificationScreenStyles as look } from "./NotificationScreenStyles";

interface Props extends NoticeProps {
  readonly titleText: string;
  readonly descriptionText: string;
  readonly onBoughtPremium: () => Promise<void>;
}

/** Tells why the member needs premium to write here, and offers it. */
export function UnlimitedTrigger(props: Props) {
  const { toUser, onPressAvatar, titleText, descriptionText, onBoughtPremium } = props;
  // Wrapped in a function so that rendering doesn't start a purchase. A missing userid is passed
  // on as 0.
  const buy = () => ConversationController.buyPremiumToChat(toUser.userid ?? 0);
  // These props are spread after text on the button, so a text among them would replace the
  // translated label.
  const buying = useUnlocking(buy, onBoughtPremium);
  return (
    <NotificationScreenContainer>
      <NoticeAvatar toUser={toUser} onPressAvatar={onPressAvatar} />
      <Text accessibilityRole="header" style={look.title}>
        {titleText}
      </Text>
      <Text style={look.description}>{descriptionText}</Text>
      <View style={look.action}>
        <PremiumButton
          text={Translation.get("messages.notificationscreen_unlimited_trigger_premium_trigger")}
          {...buying}
        />
      </View>
    </NotificationScreenContainer>
  );
}
