/*
 * Draws another member's profile from the state of its presenter, and sends presses back to that
 * presenter's methods. A first read of the stored copy leaves the page blank. After that the
 * header and the figures take whatever is known of the member, while the detailed sections get
 * null until the whole record is there. The bar of buttons, the super-like hint and the menu lie
 * outside the scrolled content.
 */
import { useCallback, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { usePresenter, useStateOf } from "../../core/usePresenter";
import { chooseFromSheet } from "../../platform/actionSheet";
import { CoveredView } from "../../platform/CoveredView";
import { useWindowSize } from "../../platform/useWindowSize";
import { AnchoredMessageTooltip } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { CornerMenu } from "../common/CornerMenu";
import { superLikeHint } from "./barButtons";
import { FloatingButtons } from "./FloatingButtons";
import { profileMenu } from "./profileMenu";
import { AboutMeTheirProfile } from "./sections/AboutMeTheirProfile";
import { ProfileDetailsSection } from "./sections/ProfileDetailsSection";
import { ProfileErrorHeader } from "./sections/ProfileErrorHeader";
import { QuestionsTheirProfile } from "./sections/QuestionsTheirProfile";
import { Seperator } from "./sections/Seperator";
import { StatsTheirProfile } from "./sections/StatsTheirProfile";
import { Verification } from "./sections/Verification";
import { TheirPhotos } from "./TheirPhotos";
import { TheirProfileHeader } from "./TheirProfileHeader";
import { TheirProfilePresenter } from "./TheirProfilePresenter";

const { color, spacing } = DefaultStyle;

/** The place of the button for super-likes, from the middle of the window and from its foot. */
const HINT_ASIDE = 62;
/**
 * In a window 390 wide the hint points at x = 195 + 62 = 257. With a footer padding of 34, y is
 * -(34 + 80) = -114, where the minus sign counts upwards from the foot.
 */
const HINT_ABOVE = 80;

/** Room at the end of the page, so that the bar hides nothing there. */
const ROOM_FOR_BAR = 110;

/** The profile of another member. */
export function TheirProfileScreen(given: PageProps<typeof Path.PATH_THEIRPROFILE>) {
  const { navigation, shouldVote = false, fromFriends = false, photoCounts = null } = given;
  const profile = usePresenter(() => new TheirProfilePresenter(given));
  const { isOpening, user, isWhole, isFetchingUser, hasUserError } = profile.state;
  // Sections given this must cope with null: a member known just from a card or a row has too few
  // facts for them.
  const whole = isWhole ? user : null;
  const { persistentCounters, isSuperLiking } = profile.state;
  // The super-like offer keeps a state of its own, apart from the profile's, so the page has to
  // follow both.
  const { hasSuperLike, data } = useStateOf(profile.superLikes);
  const { width } = useWindowSize();

  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const closeMenu = useCallback(() => setIsMenuOpen(false), []);
  // Worked out at each drawing, so the entries follow the member's present relation. Someone
  // opened from the friends passes false here.
  const entries = profileMenu(profile, !fromFriends);
  const openMenu = async () => {
    // A second press while the menu is open does nothing, and neither does a press when there is
    // no entry to offer.
    if (isMenuOpen || entries.length === 0) {
      return;
    }
    // Elsewhere than on iOS this alone brings up the corner menu, which is drawn at the end of the
    // page and closes itself through closeMenu.
    setIsMenuOpen(true);
    if (Utils.isIos()) {
      const cancel = Translation.get("socialprofile.actionsheet_cancel");
      const texts = entries.map(({ text }) => text);
      const place = await chooseFromSheet(texts, cancel);
      // Closed before the entry runs, so the menu can be opened again while a slow request is
      // still under way.
      closeMenu();
      // The place counts within the same array that gave the texts, even if the page has been
      // drawn anew meanwhile: 1 runs the second entry. Without a choice the place is null, -1
      // finds no entry, and nothing runs.
      entries[place ?? -1]?.run();
    }
  };

  // This return has to stay below all the hooks, which must run in the same order at every
  // drawing.
  if (isOpening) {
    return <View style={styles.page} />;
  }

  const offer = { shouldVote, hasSuperLike };
  // The buttons wait until it is known whether the two have voted on each other: otherwise they
  // would change under a finger.
  const known = isWhole || given.user?.details ? user : null;
  // Gets the same offer as the bar, so that the hint and the button it points at are decided from
  // the same facts. A member without a relation counts as one with an empty list.
  const hint = known && superLikeHint(known.details?.relation ?? [], data, offer);
  return (
    <View style={styles.page}>
      <CoveredView style={styles.page}>
        {hasUserError ? (
          <ProfileErrorHeader
            onBackPress={navigation.goBack}
            onRetryPress={profile.load}
            isLoading={isFetchingUser}
          />
        ) : (
          <TheirProfileHeader
            user={user}
            onBackPress={navigation.goBack}
            onControlsPress={openMenu}
          />
        )}
        <ScrollView contentContainerStyle={styles.content}>
          <StatsTheirProfile
            user={user}
            persistentCounters={persistentCounters}
            onPressAvatar={profile.openAvatar}
            isFetchingUser={isFetchingUser}
          />
          <AboutMeTheirProfile user={whole} />
          <TheirPhotos user={whole} counts={photoCounts} profile={profile} />
          <QuestionsTheirProfile user={whole} updateUser={profile.reload} />
          <Seperator />
          <ProfileDetailsSection user={whole} style={styles.section} />
          <Verification user={whole} showSeperator style={styles.section} />
        </ScrollView>
        {known && (
          <FloatingButtons
            {...offer}
            user={known}
            isSuperLiking={isSuperLiking}
            profile={profile}
          />
        )}
        {hint && (
          <AnchoredMessageTooltip
            text={Translation.get(`superlike.${hint}`, { count: 1 })}
            onPress={() => profile.superLikes.closeHint(hint)}
            anchor={{
              x: width / 2 + HINT_ASIDE,
              y: -(Utils.getFooterPadding() + HINT_ABOVE),
            }}
          />
        )}
      </CoveredView>
      {isMenuOpen && !Utils.isIos() && <CornerMenu entries={entries} onClosed={closeMenu} />}
    </View>
  );
}

/**
 * The blank opening page shares the page style, so the background stays the same when the profile
 * appears.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { paddingBottom: ROOM_FOR_BAR },
  section: { marginHorizontal: spacing.x2 },
});
