/*
 * Shows the result of a boost under a coloured header and offers a button that opens the purchase
 * of another. Everything it displays comes from the presenter's state, except the avatar, which is
 * read from the store. One moving value, entrance, drives both halves of the page: the header
 * block slides down while the list and the button fade in. The count of viewers chooses the texts,
 * and the activity, if there is some, takes the place of the grid of faces.
 */
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { ownUserSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { useNavigation } from "../../core/PageContext";
import { Translation } from "../../core/texts/Translation";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import { BoostButton, MainNavigationHeader, RemotePicture } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { NOBODY } from "./Audience";
import { BoostActivityScreen } from "./BoostActivityScreen";
import type { BoostProgressPresenter } from "./BoostProgressPresenter";
import { BoostSeeingYouScreen } from "./BoostSeeingYouScreen";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Half of this, 40, is the corner radius of both the picture and its holder, which makes them
 * circles. Change the size here only, so that the two stay in step.
 */
const AVATAR_SIZE = 80;
/**
 * Half of this, 18, lifts the button over the lower edge of the coloured block and is also the top
 * margin of the list. The number isn't passed to BoostButton, so it has to match the height that
 * the button really has.
 */
const BUTTON_HEIGHT = 36;

/** How long the summary slides in when the boost ends while the member is looking. */
const ENTRANCE_MS = 400;
/**
 * At 0 the block is 300 points above its place, at 1 it rests there. A block taller than 300 would
 * still show its lower end at the start.
 */
const FROM_ABOVE: Look = { at: [0, 1], translateY: [-300, 0] };
const APPEARING: Look = { at: [0, 1], opacity: [0, 1] };

/** What a boost has brought, and the way to the next one. */
export function BoostSummaryScreen({ boost }: { readonly boost: BoostProgressPresenter }) {
  const { goBack } = useNavigation();
  const { value: user } = useStored(ownUserSlice);
  const { hasEndedHere, isLoaded, seeingMeCount, audience, activity, isBuying } = boost.state;
  // Starting at 1 means that nothing moves: the run below then goes from 1 to 1, and the page is
  // complete from its first frame.
  const entrance = useMovingValue(hasEndedHere ? 0 : 1);
  useEffect(() => run(entrance, { to: 1, ms: ENTRANCE_MS }), [entrance]);
  // Here get is called detached from Translation, so it must not depend on `this`. The same
  // Translation is also used as a component below, for the description with its highlighted count.
  const { get } = Translation;
  // If nobody has seen the member, the text says what a boost does instead.
  const [title, description, button] = seeingMeCount
    ? ["boost.boost_summary", "boost.boost_summary_description", "boost.boost_again"]
    : ["boost.boost_progress", "shared.boost_confirm_message", "shared.boost_confirm_positive"];
  // The content comes after the coloured block so that the button, which sticks out 18 points
  // above the content, is drawn over that block. Until isLoaded the list's space stays empty,
  // because an empty list would already claim that nobody came.
  return (
    <View style={styles.screen}>
      <MovingView follows={entrance} look={FROM_ABOVE} style={styles.top}>
        <MainNavigationHeader
          title={get(title)}
          onBackPress={goBack}
          titleStyle={styles.title}
          iconStyle={styles.arrow}
        />
        <View style={styles.block}>
          {user?.avatar && (
            <View style={styles.holder}>
              <RemotePicture picture={user.avatar} style={styles.avatar} />
            </View>
          )}
          <Translation
            get={description}
            assigns={{ count: seeingMeCount }}
            style={{ default: styles.text, b: styles.count }}
          />
        </View>
      </MovingView>
      <MovingView follows={entrance} look={APPEARING} style={styles.content}>
        <View style={styles.list}>
          {isLoaded &&
            (activity.length > 0 ? (
              <BoostActivityScreen activity={activity} onClickUser={boost.openProfile} />
            ) : (
              <BoostSeeingYouScreen
                seeingMeUsers={audience?.shown ?? NOBODY.shown}
                onClickUser={boost.openProfile}
              />
            ))}
        </View>
        <View style={styles.button}>
          <BoostButton
            text={get(button)}
            textStyle={styles.again}
            isLoading={isBuying}
            onPress={boost.openBuyBoostDialog}
          />
        </View>
      </MovingView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: color.white },
  top: { backgroundColor: color.boostColorDark },
  title: { color: color.white },
  arrow: { tintColor: color.white },
  block: {
    alignItems: "center",
    paddingTop: spacing.x2,
    paddingHorizontal: spacing.x3,
    paddingBottom: spacing.x5,
  },
  holder: {
    marginBottom: spacing.x3,
    borderRadius: AVATAR_SIZE / 2,
    backgroundColor: color.backgroundColor,
    boxShadow: `0px 1px 4px ${mixin.color(color.black, 0.3)}`,
  },
  avatar: {
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderWidth: 2,
    borderColor: color.white,
    borderRadius: AVATAR_SIZE / 2,
  },
  text: { ...font.body, color: color.white, textAlign: "center" },
  count: { ...font.bodyMedium, color: color.amber },
  content: { flex: 1 },
  /** Replaces the label's wide margins, so that it fits in one line on a small phone. */
  again: { color: color.white },
  /** The list begins below the middle of the button, which overlaps it. */
  list: { flex: 1, marginTop: BUTTON_HEIGHT / 2 },
  button: {
    position: "absolute",
    top: -BUTTON_HEIGHT / 2,
    left: spacing.x8,
    right: spacing.x8,
  },
});
