/*
 * Chooses the component for a story and wires it to the presenter. The checks run from the special
 * to the general and the first match wins: offers, then live streams, then the discover design,
 * and the photo card for what is left. Nothing is stored here; what the member does on a card goes
 * straight to handlers of `explore`, which changes the stack.
 */
import { settingsSlice } from "../../api/store/slices";
import { Utils } from "../../core/Utils";
import type { User } from "../../model/members";
import type { Story } from "../../model/stories";
import type { SuperLikeData } from "../../model/superLikes";
import type { MovingValue } from "../../platform/movement";
import { DiscoverStoryCard } from "./cards/DiscoverStoryCard";
import { PhotoStoryCard } from "./cards/PhotoStoryCard";
import type { ExplorePresenter } from "./ExplorePresenter";
import { LiveStreamStoryCard } from "./live/LiveStreamStoryCard";
import { OrnuCountdownCard } from "./offers/OrnuCountdownCard";
import { OrnuXSellCard } from "./offers/OrnuXSellCard";
import { QelXSellCard } from "./offers/QelXSellCard";
import { WomConsentCard } from "./offers/WomConsentCard";
import { YvraXSellCard } from "./offers/YvraXSellCard";
import { isDiscover, isLive } from "./StoryTable";

/** The design of Ornu's advert that has a card of its own. */
const ORNU_DESIGN = 1190;

export interface StoryCardProps {
  readonly explore: ExplorePresenter;
  readonly story: Story;
  /** The card is on top, and nothing covers it. */
  readonly active: boolean;
  readonly user: User;
  /**
   * This may be null while the super-like button shows already, since the button depends on the
   * settings alone.
   */
  readonly superLikeData: SuperLikeData | null;
  readonly containerSize: { readonly height: number; readonly width: number };
  /**
   * Goes to the live and the photo card, the two that also get a handler for sending messages.
   */
  readonly animatedKeyboard: MovingValue;
}

/** Draws the card that fits the kind of story. */
export function StoryCard(props: StoryCardProps) {
  const { explore, story, active, user, containerSize } = props;
  const { xSell, ornuXsell } = story;
  const partner = Utils.toXSellEnum(xSell?.xSellPartner);
  // What all the offer cards share. Skip sends the card off to the left and continue to the right;
  // continue also opens the partner's page, if there is an address and it isn't the consent card.
  const offer = {
    active,
    story,
    containerSize,
    onActivated: explore.onStoryActivated,
    onPressSkip: explore.onXSellSkip,
    onPressContinue: explore.onXSellContinue,
  };
  const countdown = xSell?.showCountdownCard;
  // This has to come before the partners: a story with a consent card may name a partner as well,
  // and would get that partner's advert instead.
  if (xSell?.womConsentCard) {
    return <WomConsentCard {...offer} user={user} />;
  }
  // `ornuXsell` is enough, even without `xSell`. The design is then undefined, which isn't 1190,
  // so the countdown card is drawn.
  if (ornuXsell || partner === "DESTINATION_ORNU") {
    return xSell?.xSellDesignVariation === ORNU_DESIGN ? (
      <OrnuXSellCard {...offer} />
    ) : (
      <OrnuCountdownCard {...offer} user={user} countdown={countdown} />
    );
  }
  if (partner === "DESTINATION_QEL") {
    return <QelXSellCard {...offer} user={user} countdown={countdown} />;
  }
  if (partner === "DESTINATION_YVRA") {
    return <YvraXSellCard {...offer} />;
  }
  // Asked before isDiscover(), so a live stream keeps its own card in that design, too. Until
  // there are settings, `=== true` makes the missing value a plain false.
  if (isLive(story)) {
    return (
      <LiveStreamStoryCard
        active={active}
        story={story}
        hasSuperLike={settingsSlice.last?.hasSuperLike === true}
        superLikeData={props.superLikeData}
        animatedKeyboard={props.animatedKeyboard}
        onActivated={explore.onStoryActivated}
        onPressPerson={explore.visit}
        onPressLike={explore.onPressLike}
        onPressSuperLike={explore.superLike}
        onPressSendMessage={explore.sendMessage}
        onTypingChanged={explore.onTypingChanged}
        onDraftChanged={explore.onDraftChanged}
        onStreamEnded={explore.onStreamEnded}
      />
    );
  }
  // This card gets no handlers for likes: in this design, the screen draws the buttons below the
  // stack. A like can also come from the photos that openPhotobox shows.
  if (isDiscover()) {
    return (
      <DiscoverStoryCard
        story={story}
        containerSize={containerSize}
        onPressPerson={explore.visit}
        onPressPhoto={explore.openPhotobox}
      />
    );
  }
  // The last case also takes a story whose partner none of the checks above knows. Only this card
  // reports holding, a change of photo and the wish for more photos.
  return (
    <PhotoStoryCard
      active={active}
      story={story}
      // Shown before the price is known: a button that came later would push the message field from
      // under a finger.
      hasSuperLike={settingsSlice.last?.hasSuperLike === true}
      superLikeData={props.superLikeData}
      containerSize={containerSize}
      animatedKeyboard={props.animatedKeyboard}
      onActivated={explore.onStoryActivated}
      onHoldStart={explore.onStoryHoldStart}
      onHoldEnd={explore.onStoryHoldEnd}
      onPressPerson={explore.visit}
      onPressLike={explore.onPressLike}
      onPressSuperLike={explore.superLike}
      onPressSendMessage={explore.sendMessage}
      onPressMorePhotos={explore.onPressMorePhotos}
      onPhotoIndexChanged={explore.onPhotoIndexChanged}
      onDraftChanged={explore.onDraftChanged}
    />
  );
}
