import { memo, useCallback, useEffect, useState } from "react";
import { View } from "react-native";
import { EventHandler } from "../../../core/EventHandler";
import { useIsInFront, useNavigation } from "../../../core/PageContext";
import { useStateOf } from "../../../core/usePresenter";
import type { ConversationPresenter } from "../ConversationPresenter";
import type { SendType, WantedPack } from "../LiveConversation";
import { BarFrame } from "./BarFrame";
import { MessageField } from "./MessageField";
import { panelStyles } from "./panelStyles";
import { SelectorCameraRoll } from "./SelectorCameraRoll";
import { SelectorGifts } from "./SelectorGifts";
import { SelectorStickers } from "./SelectorStickers";
import { SendBar } from "./SendBar";
import { SendTypeIcons } from "./SendTypeIcons";
import { PANELS } from "./sendTypes";

interface Props {
  readonly presenter: ConversationPresenter;
  /** The other member may be sent photos. */
  readonly mediaSharingEnabled: boolean;
  readonly selectedSendType: SendType;
  readonly wantedStickerPack: WantedPack | null;
}

/** Where the member writes, or chooses what else to send. A typed letter draws nothing but this. */
export const ConversationBarSend = memo(function ConversationBarSend(props: Props) {
  const { presenter, mediaSharingEnabled, selectedSendType, wantedStickerPack } = props;
  const navigation = useNavigation();
  const [bar] = useState(() => new SendBar(presenter, navigation));
  const { sendingStickerId, isKeyboardComing } = useStateOf(bar);

  const [hasMediaSharing, setHasMediaSharing] = useState(mediaSharingEnabled);
  if (mediaSharingEnabled && !hasMediaSharing) {
    // For as long as the member is here: an icon that goes out under the finger helps nobody.
    setHasMediaSharing(true);
  }

  const [text, setText] = useState(() => presenter.draft.message);
  // Whoever comes back to read doesn't type, whatever they had left half written.
  const [isTyping, setIsTyping] = useState(false);
  useEffect(() => {
    if (!isTyping) {
      return;
    }
    presenter.tellTyping(true);
    return () => presenter.tellTyping(false);
  }, [presenter, isTyping]);
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) {
      setIsTyping(false);
      return;
    }
    // The member may have gone on with it on another page of the same conversation, or sent it there.
    const read = () => setText(presenter.draft.message);
    read();
    // A text that the server doesn't want comes back.
    return presenter.watch(read);
  }, [presenter, isInFront]);
  const write = (written: string) => {
    const kept = written.trim() === "" ? "" : written;
    setText(kept);
    setIsTyping(kept !== "");
    presenter.keepDraft(kept);
  };
  const send = () => {
    const { source } = presenter.draft;
    write("");
    presenter.sendMessage(text, source);
  };

  const onBoughtPack = useCallback(
    (packId: number | null) => {
      if (packId !== null) {
        presenter.openStickerPack(packId);
      }
      presenter.reload();
    },
    [presenter],
  );

  const isPanel = PANELS.has(selectedSendType);
  useEffect(() => {
    if (!isPanel) {
      return;
    }
    // As it closes the keyboard, which stood there before.
    return EventHandler.addBackAndroidListener(() => {
      const isReached = navigation.isFocused() && !presenter.state.hasError;
      if (isReached) {
        presenter.closePanels();
      }
      return isReached;
    });
  }, [isPanel, navigation, presenter]);

  return (
    <BarFrame>
      {!isPanel && (
        <MessageField
          text={text}
          onWrite={write}
          onSend={send}
          autoFocus={bar.wantsKeyboard}
          onShown={bar.onFieldShown}
        />
      )}
      <SendTypeIcons
        selected={selectedSendType}
        hasMediaSharing={hasMediaSharing}
        onPress={bar.onPress}
      />
      {selectedSendType === "stickers" && (
        <SelectorStickers
          wantedPack={wantedStickerPack}
          sendingStickerId={sendingStickerId}
          onStickerPress={bar.onSendSticker}
          onBoughtPack={onBoughtPack}
        />
      )}
      {selectedSendType === "photos" && (
        <SelectorCameraRoll
          threadId={presenter.threadId}
          onShareMediaClose={bar.onShareMediaClose}
          onSendMedia={bar.onSendMedia}
        />
      )}
      {selectedSendType === "gifts" && (
        <SelectorGifts receiverId={presenter.threadId} onSendGift={bar.onSendGift} />
      )}
      {isKeyboardComing && !isPanel && <View style={panelStyles.panel} />}
    </BarFrame>
  );
});
