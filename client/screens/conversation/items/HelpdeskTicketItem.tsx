/*
 * Draws one message of a talk with the help desk in a `ConversationBalloon` and makes its links
 * work. The text becomes markup first, by a different way for each writer, and `Translation` then
 * hands a pressed link to one of two handlers: `openAddress` leaves the app, `openPath` moves
 * within it.
 */
import { memo } from "react";
import { View } from "react-native";
import { ConversationController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { openOutside } from "../../../core/openOutside";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { parseUrls } from "../../../core/texts/parseUrls";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { BuildSettings } from "../../../platform/constants";
import { ConversationBalloon } from "./ConversationBalloon";
import { darkText, itemStyles, lightText } from "./itemStyles";
import { sideOf, type WrittenItemProps } from "./ThreadItemProps";
import { ticketMarkup } from "./ticketMarkup";

/** Addresses without an origin lead to pages of Vandu's web site. */
const openAddress = (address: string) =>
  openOutside(address.startsWith("/") ? BuildSettings.webOrigin + address : address);

async function openPath(navigation: Navigation, path: string): Promise<void> {
  try {
    // This one address stands for a conversation whose id isn't known in advance. Other paths go
    // to the navigation as they are.
    if (path !== "vandu://helpdesk") {
      navigation.navigate(path);
      return;
    }
    // The id of the help desk comes from the settings, so the page opens after they have arrived.
    // Without settings or an id, the press has no effect.
    const threadId = (await ConversationController.getSettings())?.helpdeskUserId;
    if (threadId) {
      navigation.navigate(Path.PATH_CONVERSATION, { threadId });
    }
  } catch (error) {
    // Covers both the request for the settings and the navigation, so the promise handed to the
    // link doesn't reject.
    console.error("Could not follow a link of the help desk", error);
  }
}

/** A message of the help desk, with its markup, or one that the member has written to it. */
export const HelpdeskTicketItem = memo(function HelpdeskTicketItem(props: WrittenItemProps) {
  const { threadItem, person, writer, onPressAvatar } = props;
  const { message, isPremium, isLastInGroup } = threadItem;
  const navigation = useNavigation();
  const side = sideOf(threadItem);
  // Decides how the text is read: in the member's own words addresses become links, while
  // `ticketMarkup` handles what the help desk has sent. It also picks light letters for the
  // member's darker ground, as premium does.
  const isOwn = side === "Owner";
  return (
    <View
      role="group"
      aria-label={writer}
      style={isLastInGroup ? itemStyles.last : itemStyles.item}
    >
      <ConversationBalloon {...{ threadItem, person, side, onPressAvatar }}>
        <Translation
          selectable
          process={
            isOwn ? parseUrls(ViewHelper.formatConversationMessage(message)) : ticketMarkup(message)
          }
          link={{ parse: { href: openAddress, path: (path) => openPath(navigation, path) } }}
          style={isOwn || isPremium ? lightText : darkText}
        />
      </ConversationBalloon>
    </View>
  );
});
