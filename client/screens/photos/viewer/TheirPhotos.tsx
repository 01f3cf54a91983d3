/*
 * Shows another member's photos in a `Box` and ties its presses to a single
 * `TheirPhotosPresenter`. The pager, the likes and the comments keep states of their own, so the
 * page listens to each of them beside the presenter. Until the person is known, a waiting page
 * with a retry stands in. After that the current page decides what is drawn: a photo gets a
 * footer, and the other kinds get a trigger for private access or for a super-like.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { PersonRelation } from "../../../controllers";
import { type Path, Translation } from "../../../core";
import type { PageProps } from "../../../core/pageParams";
import { useBackKey } from "../../../core/useBackKey";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import type { Photo } from "../../../model/photos";
import { dismissKeyboard } from "../../../platform/keyboard";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { IconsResources } from "../../../ui/images/IconsResources";
import { Toast } from "../../../ui/kit";
import { Box } from "./Box";
import { BoxPrivateTrigger } from "./BoxPrivateTrigger";
import { BoxSuperLikeTrigger } from "./BoxSuperLikeTrigger";
import { BoxWaiting } from "./BoxWaiting";
import { SuperLikeHeart } from "./SuperLikeHeart";
import { TheirPhotoFooter } from "./TheirPhotoFooter";
import { TheirPhotosPresenter } from "./TheirPhotosPresenter";
import { VoteButtons } from "./VoteButtons";
import { photosOf } from "./viewerPages";

const FOCUS_MS = 300;

const { hide, block, report } = IconsResources.images;

/** The photos of another member, which can be liked and commented on. */
export function TheirPhotos(given: PageProps<typeof Path.PATH_THEIRPROFILE_PHOTOS>) {
  const page = usePresenter(() => new TheirPhotosPresenter(given));
  // The result isn't used, but the listening is needed: `page.pager.photo` is read below, and
  // turning a page has to draw this component again.
  useStateOf(page.pager);
  const { hearts } = useStateOf(page.likes);
  const { isSent } = useStateOf(page.comments);
  const typing = useMovingValue(0);
  // Holds the id of the photo whose field has the focus rather than a mere flag, so turning to
  // another photo ends the writing without a blur.
  const [writtenAbout, setWrittenAbout] = useState<string | null>(null);
  // The photo may disappear while the member writes, and its text field with it.
  const isTyping = writtenAbout !== null && writtenAbout === page.pager.photo?.photoId;
  // Runs when `isTyping` flips, whether through focus or because the photo went away. What `run`
  // returns becomes the cleanup of the effect.
  useEffect(() => run(typing, { to: isTyping ? 1 : 0, ms: FOCUS_MS }), [typing, isTyping]);
  // The back key ends the writing: it would close the page otherwise, and the text with it.
  useBackKey(dismissKeyboard, isTyping);
  const { person: user, hasFailed, isAskingAccess, superLikeCost, isSuperLiking } = page.state;
  // The hooks stand above this return because React needs the same ones in the same order at each
  // drawing, also while there is no person.
  if (!user) {
    return (
      <BoxWaiting hasFailed={hasFailed} onRetry={() => page.load()} onPressClose={page.close} />
    );
  }

  const { get } = Translation;
  const { photo } = page.pager;
  const isBlocked = PersonRelation.iBlockedUser(user.details?.relation);
  // `closesPage` has to agree with the presenter: hiding and blocking leave the page, while
  // unblocking loads the member again and stays. For a blocked member the second text is thus
  // `socialprofile.useraction_unblock`, with `closesPage` false.
  const options = [
    {
      text: get("socialprofile.screen_photohox_action_hide"),
      icon: hide(),
      run: page.hide,
      closesPage: true,
    },
    {
      text: get(`socialprofile.useraction_${isBlocked ? "un" : ""}block`, { user }),
      icon: block(),
      run: page.block,
      closesPage: !isBlocked,
    },
    {
      text: get("socialprofile.screen_photohox_action_report"),
      icon: report(),
      // On a page without a photo this passes null, and the report is then about the member.
      run: () => page.report(photo),
    },
  ];

  const drawFooter = (shown: Photo) => {
    if (given.boxStyle === "DISCOVER") {
      return <VoteButtons onPressDislike={page.voteNo} onPressLike={page.voteYes} />;
    }
    return (
      user.details?.canContact && (
        <TheirPhotoFooter
          page={page}
          user={user}
          photo={shown}
          typing={typing}
          isTyping={isTyping}
          onType={(isWriting) => setWrittenAbout(isWriting ? shown.photoId : null)}
        />
      )
    );
  };

  // The count of hearts serves as the key, so a further super-like mounts a new heart instead of
  // keeping the old one. The notice of a sent comment stays until the toast calls `forgetSent`.
  return (
    <Box
      pager={page.pager}
      actions={[]}
      options={options}
      onPressPhoto={page.likes.like}
      onPressClose={page.close}
      drawFooter={drawFooter}
      drawOther={(kind) =>
        kind === "private" ? (
          <BoxPrivateTrigger
            user={user}
            isRequesting={isAskingAccess}
            onPressRequestPrivatePhotoAccess={page.askForAccess}
            onPressChatTrigger={page.startChat}
          />
        ) : (
          <BoxSuperLikeTrigger
            user={user}
            superLikeCost={superLikeCost}
            bgImage={photosOf(user).at(-1)?.fullBlurUrl ?? null}
            loading={isSuperLiking}
            onPressSuperLike={page.superLikePerson}
          />
        )
      }
      typing={typing}
      isTyping={isTyping}
    >
      {hearts > 0 && <SuperLikeHeart key={hearts} />}
      {isSent && (
        <View style={styles.notice}>
          <Toast
            message={get("socialprofile.screen_photobox_messageSent")}
            onGone={page.comments.forgetSent}
          />
        </View>
      )}
    </Box>
  );
}

/**
 * The notice covers the whole box to centre its toast, and would keep presses from the photos
 * below if it took them.
 */
const styles = StyleSheet.create({
  notice: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
});
