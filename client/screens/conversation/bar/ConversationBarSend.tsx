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
  /** Whether photos and videos may be sent in this conversation. */
  readonly mediaSharingEnabled: boolean;
  readonly selectedSendType: SendType;
  readonly wantedStickerPack: WantedPack | null;
}

/**
 * Where the member writes, or chooses what else to send. Memoised: typing draws nothing else anew,
 * and new messages don't draw this.
 */
export const ConversationBarSend = memo(function ConversationBarSend(props: Props) {
  const { presenter, mediaSharingEnabled, selectedSendType, wantedStickerPack } = props;
  const navigation = useNavigation();
  const [bar] = useState(() => new SendBar(presenter, navigation));
  const { sendingStickerId, isKeyboardComing } = useStateOf(bar);

  const [hasMediaSharing, setHasMediaSharing] = useState(mediaSharingEnabled);
  if (mediaSharingEnabled && !hasMediaSharing) {
    // Once shown as allowed, it stays so until the page closes: an icon that is switched off under
    // the finger helps nobody.
    setHasMediaSharing(true);
  }

  const [text, setText] = useState(() => presenter.draft.message);
  // A draft alone is no typing: the member may have come back only to read.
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
    // The member may have changed or sent the text on another page of the same conversation.
    const read = () => setText(presenter.draft.message);
    read();
    // A text that the server refuses comes back into the field.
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
    // The back key closes the panel, as it closes the keyboard that stands there otherwise.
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
