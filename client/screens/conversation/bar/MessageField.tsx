import { useLayoutEffect, useRef } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { onEnter } from "../../../platform/enterKey";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TextareaAutoGrow, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const FIELD = { initialHeight: 48, lineHeight: 24 };
const MOST_HEIGHT = 110;

interface Props {
  readonly text: string;
  readonly onWrite: (text: string) => void;
  readonly onSend: () => void;
  /** Read once, when the field appears, before `onShown`. */
  readonly autoFocus: boolean;
  readonly onShown: () => void;
}

/** Where the member writes, and the button that sends it. */
export function MessageField(props: Props) {
  const { text, onWrite, onSend, autoFocus, onShown } = props;
  const area = useRef<TextareaAutoGrow>(null);
  const isOnButton = useRef(false);
  // A layout effect: what `onShown` changes is there before the page is painted.
  useLayoutEffect(() => {
    onShown();
  }, [onShown]);
  const isEmpty = text === "";
  const send = () => {
    if (!isEmpty) {
      area.current?.clear();
      onSend();
    }
  };
  const press = () => {
    if (isOnButton.current) {
      // After a press by key the focus is on this button, which the empty field disables: it goes
      // back to the field. After a touch it hasn't moved, and a hidden keyboard stays down.
      area.current?.textInput.current?.focus();
    }
    send();
  };
  const label = Translation.get("messages.barSend_placeholder");
  return (
    <View style={styles.row}>
      <TextareaAutoGrow
        ref={area}
        {...FIELD}
        {...onEnter(send)}
        value={text}
        onChangeText={onWrite}
        autoFocus={autoFocus}
        aria-label={label}
        placeholder={label}
        placeholderTextColor={color.lightGrey}
        autoCorrect={Utils.isIos()}
        style={styles.field}
      />
      <View {...KEEP_FOCUS}>
        <TouchableOpacity
          accessibilityLabel={Translation.get("messages.send")}
          disabled={isEmpty}
          onFocus={() => {
            isOnButton.current = true;
          }}
          onBlur={() => {
            isOnButton.current = false;
          }}
          onPress={press}
          style={styles.send}
        >
          <Image
            source={MessagesResources.images.send()}
            style={[styles.icon, !isEmpty && styles.ready, Utils.isRtl() && styles.turned]}
          />
        </TouchableOpacity>
      </View>
    </View>
  );
}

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
  icon: {
    width: 24,
    height: 24,
    tintColor: mixin.color(color.black, 0.38),
    // Browsers tell nobody of a press on a disabled button. Without the icon in its way, the press
    // reaches the view that keeps the focus in the field.
    pointerEvents: "none",
  },
  ready: { tintColor: color.brand },
  turned: { transform: [{ scaleX: -1 }] },
});
