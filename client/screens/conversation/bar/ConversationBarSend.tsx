import { memo, useEffect, useRef, useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/Translation";
import { Utils } from "../../../core/Utils";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TextareaAutoGrow, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { ConversationPresenter } from "../ConversationPresenter";
import { BarFrame } from "./BarFrame";

const { color, font, mixin, spacing } = DefaultStyle;

const FIELD = { initialHeight: 48, lineHeight: 24 };
const MOST_HEIGHT = 110;

interface Props {
  readonly presenter: ConversationPresenter;
}

/** Where the member writes. A typed letter draws nothing but this. */
export const ConversationBarSend = memo(function ConversationBarSend({ presenter }: Props) {
  const [text, setText] = useState(presenter.draft.message);
  const area = useRef<TextareaAutoGrow>(null);

  const isTyping = text !== "";
  useEffect(() => {
    if (!isTyping) {
      return;
    }
    presenter.tellTyping(true);
    return () => presenter.tellTyping(false);
  }, [presenter, isTyping]);

  const write = (written: string) => {
    const kept = written.trim() === "" ? "" : written;
    setText(kept);
    presenter.keepDraft(kept);
  };
  const send = () => {
    const { source } = presenter.draft;
    area.current?.clear();
    write("");
    presenter.sendMessage(text, source);
  };

  const label = Translation.get("messages.barSend_placeholder");
  return (
    <BarFrame>
      <View style={styles.row}>
        <TextareaAutoGrow
          ref={area}
          {...FIELD}
          value={text}
          onChangeText={write}
          aria-label={label}
          placeholder={label}
          placeholderTextColor={color.lightGrey}
          autoCorrect={Utils.isIos()}
          style={styles.field}
        />
        <TouchableOpacity
          {...KEEP_FOCUS}
          accessibilityLabel={Translation.get("messages.send")}
          disabled={!isTyping}
          onPress={send}
          style={styles.send}
        >
          <Image
            source={MessagesResources.images.send()}
            style={[styles.icon, isTyping && styles.ready, Utils.isRtl() && styles.turned]}
          />
        </TouchableOpacity>
      </View>
    </BarFrame>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-end" },
  field: {
    ...font.subheading,
    flex: 1,
    maxHeight: MOST_HEIGHT,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1_5,
    color: color.body,
  },
  send: { height: 48, justifyContent: "center", paddingHorizontal: spacing.x2 },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.38) },
  ready: { tintColor: color.brand },
  turned: { transform: [{ scaleX: -1 }] },
});
