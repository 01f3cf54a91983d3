/*
 * Looks up the gift named in the options of the notice in the list of known gifts, and shows its
 * picture above the text of a `BalloonNotice`. While the list is empty, a spinner takes the place
 * of the picture.
 */
import { ActivityIndicator, StyleSheet } from "react-native";
import { optionsOf } from "../../../model/noticeOptions";
import { RemotePicture } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { BalloonNotice } from "./BalloonNotice";
import type { NoticeProps } from "./ThreadItemProps";
import { useFault } from "./useFault";

const SIZE = 56;

/** A gift with the text that came with it. The text stays when the gift is no longer known. */
export function GiftThreadItem({ threadItem, person, onPressAvatar, gifts }: NoticeProps) {
  const { gift: sent, message } = optionsOf(threadItem);
  // An empty list counts as not loaded yet, so no fault is reported until there are gifts to
  // search.
  const isLoading = gifts.length === 0;
  const gift = gifts.find(({ giftid }) => giftid === sent?.id);
  useFault(isLoading || gift ? null : `Gift[${sent?.id}] not found`);
  return (
    <BalloonNotice
      {...{ threadItem, person, onPressAvatar }}
      text={message === "" ? threadItem.message : message}
    >
      {isLoading && <ActivityIndicator size="small" style={styles.picture} />}
      {gift && (
        <RemotePicture picture={gift.imageURL} resizeMode="contain" style={styles.picture} />
      )}
    </BalloonNotice>
  );
}

/**
 * Spinner and picture share one size, so the balloon doesn't jump when the gift appears.
 */
const styles = StyleSheet.create({
  picture: {
    width: SIZE,
    height: SIZE,
    alignSelf: "center",
    backgroundColor: DefaultStyle.color.transparent,
  },
});
