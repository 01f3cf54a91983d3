import { StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { Story } from "../../model/stories";
import { SpokenNews } from "../../platform/SpokenNews";
import { ExploreResources } from "../../ui/images/ExploreResources";
import { AnchoredMessageTooltip } from "../../ui/kit/AnchoredMessageTooltip";
import { Toast } from "../../ui/kit/Toast";
import type { ExplorePresenter } from "./ExplorePresenter";
import { ExploreTutorial } from "./ExploreTutorial";
import type { Hint } from "./hints";
import type { Notice } from "./StoryTable";
import { SuperLikeHeartAnimation } from "./SuperLikeHeartAnimation";

/** Where the tips point to: the buttons of the card on top, counted from the lower left. */
const LIKE_BUTTON = { x: 36, y: -56 };
const SUPER_LIKE_BUTTON = { x: 84, y: -56 };

const TIPS: {
  readonly [Name in Exclude<Hint, "tutorial">]: { text: string; anchor: typeof LIKE_BUTTON };
} = {
  like: { text: "explore.like_onboarding", anchor: LIKE_BUTTON },
  superLike: { text: "superlike.onboarding", anchor: SUPER_LIKE_BUTTON },
  freeSuperLike: { text: "superlike.onboarding_free", anchor: SUPER_LIKE_BUTTON },
};

interface Props {
  readonly explore: ExplorePresenter;
}

function NoticeView({ notice, onGone }: { readonly notice: Notice; readonly onGone: () => void }) {
  switch (notice.kind) {
    case "superLiked":
      return (
        <SuperLikeHeartAnimation
          source={ExploreResources.images.heartAnimation()}
          // The heart stays until the server has answered.
          onAnimatedIn={() => false}
          onAnimatedOut={onGone}
        />
      );
    case "visitorsUnlocked":
      return (
        <Toast message={Translation.get("explore.toast_visitorsUnlocked")} onDisplayed={onGone} />
      );
    default:
      return <Toast message={Translation.get("explore.toast_messageSent")} onGone={onGone} />;
  }
}

/** The notice that is shown for a moment in the middle of the page. */
export function ExploreNotice({ explore }: Props) {
  const { notice } = explore.state;
  const isSuperLike = notice?.kind === "superLiked";
  const superLiked = Translation.get("socialprofile.floatingbutton_superliked");
  return (
    <>
      {/* For screen readers: others see the heart. */}
      <SpokenNews text={isSuperLike ? superLiked : ""} id="superLiked" />
      {notice && (
        <View
          // The heart takes all presses: nobody is to vote on the member whom they are
          // super-liking. With `collapsable`, a phone would leave out this view, which draws nothing.
          collapsable={false}
          pointerEvents={isSuperLike ? "auto" : "none"}
          style={styles.middle}
        >
          <NoticeView key={notice.kind} notice={notice} onGone={explore.onNoticeGone} />
        </View>
      )}
    </>
  );
}

/** Explains something to new members over their first stories. */
export function ExploreHint({ explore, story }: Props & { readonly story: Story }) {
  const { hint } = explore.state;
  if (hint === "tutorial") {
    return (
      <ExploreTutorial
        photoUri={story.photos?.[0]?.fullUrl ?? story.avatarUrl}
        onClose={explore.closeHint}
        style={StyleSheet.absoluteFill}
      />
    );
  }
  if (!hint) {
    return null;
  }
  const { text, anchor } = TIPS[hint];
  return (
    <AnchoredMessageTooltip
      key={hint}
      text={Translation.get(text, { count: 1 })}
      anchor={anchor}
      onPress={explore.closeHint}
    />
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
});
