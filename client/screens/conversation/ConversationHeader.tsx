/*
 * Draws the bar above a conversation, once for the time of loading and once for the loaded page,
 * both in the same frame with the back button. The help desk gets a bare title, while other
 * members get their name, their state, a star and a menu. Nothing is kept here: the person, the
 * star's state and the handlers come in as props, and presses go to the presenter. The star
 * therefore changes when the page hands down a new `isFavorite`, not through the press itself.
 */
import { memo, type ReactNode } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../core/PageContext";
import { listed } from "../../core/texts/isolate";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import type { Person } from "../../model/members";
import { FittingText } from "../../platform/FittingText";
import { MessagesResources } from "../../ui/images/MessagesResources";
import { ButtonBack, CountryFlag, OnlineIndicator, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { ConversationPresenter } from "./ConversationPresenter";
import { lastSeenText } from "./lastSeenText";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The bar's least height without the header padding, which the style adds. With a padding of 24
 * the bar is at least 80 high, and the row keeps its 56.
 */
const HEIGHT = 56;

function OnlineState({ person }: { readonly person: Person }) {
  return person.isOnline ? (
    <View style={styles.line}>
      <OnlineIndicator isOnline style={styles.dot} />
      <Text numberOfLines={1} style={styles.state}>
        {Translation.get("messages.conversation_header_onlineNow")}
      </Text>
    </View>
  ) : (
    <FittingText style={styles.state}>{lastSeenText(person)}</FittingText>
  );
}

/**
 * Without a location, or when it asks for no flag, the condition yields a value that React draws
 * as nothing. The name may shrink, so a long one is cut off beside the flag.
 */
function NameAndAge({ person }: { readonly person: Person }) {
  const { firstName, age, location } = person;
  return (
    <View style={styles.line}>
      {location?.showCountryFlag && <CountryFlag code={location.countryiso} />}
      <Text numberOfLines={1} style={styles.name}>
        {listed(firstName, age)}
      </Text>
    </View>
  );
}

/**
 * The children follow the back button in a row. A child with `flex: 1` takes the spare width and
 * so pushes those after it to the far end.
 */
function Bar({ children }: { readonly children: ReactNode }) {
  const { goBack } = useNavigation();
  return (
    <View style={styles.bar}>
      <View>
        <ButtonBack onPressBack={goBack} />
      </View>
      {children}
    </View>
  );
}

/** The header while the conversation loads, with the name if the page before has handed it on. */
export function LoadingHeader({ otherUser }: { readonly otherUser?: Person | null }) {
  // The help desk falls back to the loading title as an absent person does, because its name and
  // age aren't shown on the loaded page either.
  return (
    <Bar>
      <View style={styles.middle}>
        {otherUser && !otherUser.isHelpdesk ? (
          <NameAndAge person={otherUser} />
        ) : (
          <Text style={styles.name}>{Translation.get("messages.title_loading")}</Text>
        )}
        <Text style={styles.state}>...</Text>
      </View>
    </Bar>
  );
}

interface Props {
  readonly presenter: ConversationPresenter;
  readonly otherUser: Person;
  readonly isFavorite: boolean;
}

/** The other member's name, the star and the menu. Memoised: new messages draw the page anew. */
export const ConversationHeader = memo(function ConversationHeader(props: Props) {
  // `memo` compares the three props by identity, so a page that builds a new `otherUser` object at
  // each drawing would lose the saving.
  const { presenter, otherUser, isFavorite } = props;
  const { star, starFilled, moreIos, moreAndroid } = MessagesResources.images;
  // Taken off its object, so `get` has to work without `this`. The same goes for the presenter's
  // handlers below, which are passed on unbound.
  const { get } = Translation;
  // Leaves before the press on the name, the star and the menu are set up: a help desk
  // conversation offers none of them.
  if (otherUser.isHelpdesk) {
    return (
      <Bar>
        <View style={styles.middle}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
            {get("messages.conversation_header_helpdeskName")}
          </Text>
        </View>
      </Bar>
    );
  }
  return (
    <Bar>
      <TouchableOpacity onPress={presenter.onPressHeaderUserInfo} style={styles.middle}>
        <NameAndAge person={otherUser} />
        <OnlineState person={otherUser} />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityLabel={get("messages.FILTER_FAVOURITES")}
        aria-selected={isFavorite}
        onPress={presenter.onToggleFavorite}
        style={styles.button}
      >
        <Image
          source={isFavorite ? starFilled() : star()}
          tintColor={isFavorite ? undefined : color.black}
          style={styles.icon}
        />
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityLabel={get("liveme.more")}
        onPress={presenter.openMoreOptions}
        style={styles.button}
      >
        <Image
          source={Utils.isIos() ? moreIos() : moreAndroid()}
          tintColor={color.body}
          style={styles.icon}
        />
      </TouchableOpacity>
    </Bar>
  );
});

/**
 * The header padding is read once, when the module loads, so a later change of it wouldn't reach
 * the bar.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: HEIGHT + Utils.getHeaderPadding(),
    paddingTop: Utils.getHeaderPadding(),
    flexDirection: "row",
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
    backgroundColor: color.white,
  },
  // The name stays beside the back button, also where text runs from right to left.
  middle: { flex: 1, alignItems: "flex-start", justifyContent: "center" },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  name: { ...font.subheadingMedium, flexShrink: 1, color: color.body },
  state: { ...font.caption, color: mixin.color(color.black, 0.54) },
  dot: { width: 10, height: 10 },
  button: { justifyContent: "center", paddingHorizontal: spacing.x1_5 },
  icon: { width: 24, height: 24 },
});
