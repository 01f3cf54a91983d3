import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import {
  ActivityIndicator,
  Image,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  View,
  type ViewStyle,
} from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { foldWithin } from "../../platform/foldWithin";
import { onKeyboard } from "../../platform/keyboard";
import { ExploreResources } from "../images/ExploreResources";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { whiteFocusRingInside } from "./focusRing";
import { onPhoto } from "./onPhoto";
import { TextareaAutoGrow } from "./TextareaAutoGrow";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, sizes } = DefaultStyle;

const SLIDE_MS = 300;
const PADDING = 16;
const BUTTON = 40;
const GAP = 8;
const LINE = 20;
/** Longer messages scroll: the keyboard may leave no more room above it. */
const MOST_HEIGHT = 160;
/** The space to the right of the text, with a button there and without one. */
const ROOM_WITH_ACTION = 48;
const ROOM = 24;

/** For screens that move the focus to the message, or away from it. */
interface LikeCommentFooterHandle {
  focusTextInput(): void;
  blurTextInput(): void;
}

interface Props {
  readonly ref?: Ref<LikeCommentFooterHandle>;
  readonly message: string;
  readonly messageSending?: boolean;
  readonly liked: boolean;
  readonly superLiked: boolean;
  /** Shows a spinner: it may take a while until the server has told the price of a super-like. */
  readonly isSuperLiking?: boolean;
  /** Whether there is a super-like button at all. */
  readonly hasSuperLike: boolean;
  readonly onPressLike: () => void;
  readonly onPressSuperLike?: () => void;
  readonly onPressSendMessage: () => void;
  /** Called for the keyboard's own send key. */
  readonly onSubmitMessage: () => void;
  readonly onChangeInputMessage: TextInputProps["onChange"];
  readonly onFocusInputMessage: TextInputProps["onFocus"];
  readonly onBlurInputMessage: TextInputProps["onBlur"];
  /** Without it there is no button for more. */
  readonly onPressMoreAction?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

interface RoundButtonProps {
  readonly name: string;
  readonly icon: Picture;
  readonly iconStyle: object;
  readonly isOn: boolean;
  readonly isWaiting?: boolean;
  readonly onStyle: ViewStyle;
  readonly onPress?: () => void;
}

function RoundButton(props: RoundButtonProps) {
  const { name, icon, iconStyle, isOn, isWaiting = false, onStyle, onPress } = props;
  return (
    <TouchableOpacity
      accessibilityLabel={name}
      onPress={onPress}
      style={[styles.button, isOn && onStyle]}
    >
      {isWaiting && !isOn ? (
        <ActivityIndicator size="small" color={color.white} />
      ) : (
        <Image source={icon} tintColor={color.white} style={iconStyle} />
      )}
    </TouchableOpacity>
  );
}

function Action(props: Props) {
  const { message, messageSending, onPressMoreAction, onPressSendMessage } = props;
  const { more, send } = ExploreResources.images;
  if (message !== "") {
    return messageSending ? (
      <ActivityIndicator size="small" color={color.white} style={styles.action} />
    ) : (
      <TouchableOpacity
        accessibilityLabel={Translation.get("messages.send")}
        onPress={onPressSendMessage}
        style={styles.action}
      >
        <Image
          source={send()}
          tintColor={color.white}
          style={[styles.icon, Utils.isRtl() && styles.turned]}
        />
      </TouchableOpacity>
    );
  }
  return (
    onPressMoreAction && (
      <TouchableOpacity
        accessibilityLabel={Translation.get("liveme.more")}
        onPress={onPressMoreAction}
        style={styles.action}
      >
        <Image source={more()} tintColor={color.white} style={[styles.icon, styles.upright]} />
      </TouchableOpacity>
    )
  );
}

/**
 * The bar under a photo of another member: likes, and a message about it. While the member writes,
 * the buttons make room for the text. The owner keeps the text, and what has been liked.
 */
export function LikeCommentFooter(props: Props) {
  const { message, liked, superLiked, hasSuperLike, onPressMoreAction } = props;
  const { get } = Translation;
  const buttonsWidth = PADDING + (BUTTON + GAP) * (hasSuperLike ? 2 : 1);
  const area = useRef<TextareaAutoGrow>(null);
  const [fold, setFold] = useState<ViewStyle | null>(null);
  const [isWriting, setIsWriting] = useState(false);

  const input = () => area.current?.textInput.current;
  const focusTextInput = () => input()?.focus();
  const blurTextInput = () => {
    if (input()?.isFocused()) {
      input()?.blur();
    }
  };
  useImperativeHandle(props.ref, () => ({ focusTextInput, blurTextInput }));
  const leave = useRef(blurTextInput);
  // The back key of a phone closes the keyboard but not the focus: the buttons would stay away.
  useEffect(() => onKeyboard("hide", () => leave.current()), []);

  const slide = (isAway: boolean) => {
    setFold(foldWithin(SLIDE_MS));
    setIsWriting(isAway);
  };

  return (
    <View style={[styles.bar, props.style]}>
      <View style={[styles.buttons, { width: isWriting ? 0 : buttonsWidth }, fold]}>
        <RoundButton
          name={get(`socialprofile.floatingbutton_like${liked ? "d" : "_no_gender"}`)}
          icon={ExploreResources.images.likeIcon()}
          iconStyle={styles.icon}
          isOn={liked}
          onStyle={styles.liked}
          onPress={props.onPressLike}
        />
        {hasSuperLike && (
          <RoundButton
            name={get(`socialprofile.floatingbutton_superlike${superLiked ? "d" : ""}`)}
            icon={ExploreResources.images.superLikeIcon()}
            iconStyle={[styles.heart, superLiked && styles.heartOn]}
            isOn={superLiked}
            isWaiting={props.isSuperLiking}
            onStyle={styles.superLiked}
            onPress={props.onPressSuperLike}
          />
        )}
      </View>
      <View style={[{ width: isWriting ? PADDING : 0 }, fold]} />
      <View style={styles.message}>
        <TextareaAutoGrow
          ref={area}
          aria-label={get("explore.game_messagePlaceholder")}
          value={message}
          initialHeight={BUTTON}
          lineHeight={LINE}
          placeholder={get("explore.game_messagePlaceholder")}
          placeholderTextColor={mixin.color(color.white, 0.8)}
          returnKeyType="send"
          // Browsers know only this older name of `submitBehavior`: Enter would begin a new line.
          blurOnSubmit
          submitBehavior="blurAndSubmit"
          onSubmitEditing={props.onSubmitMessage}
          onChange={props.onChangeInputMessage}
          onFocus={(event) => {
            slide(true);
            props.onFocusInputMessage?.(event);
          }}
          onBlur={(event) => {
            slide(false);
            props.onBlurInputMessage?.(event);
          }}
          style={[
            styles.area,
            { paddingRight: message || onPressMoreAction ? ROOM_WITH_ACTION : ROOM },
          ]}
        />
        <Action {...props} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "flex-end", paddingVertical: PADDING },
  /** Reaches to the edge of the screen, so that the buttons seem to vanish behind it. */
  buttons: {
    flexDirection: "row",
    justifyContent: "flex-end",
    alignSelf: "stretch",
    alignItems: "flex-end",
    overflow: "hidden",
  },
  button: {
    width: BUTTON,
    height: BUTTON,
    marginRight: GAP,
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: BUTTON / 2,
    borderWidth: 1,
    borderColor: color.white,
    ...whiteFocusRingInside,
  },
  liked: { backgroundColor: "#00c812", borderColor: "#00c812" },
  superLiked: { backgroundColor: "#0d3480", borderColor: "#0d3480" },
  icon: { width: 16, height: 16 },
  heart: { width: 18, height: 15.3 },
  heartOn: { tintColor: "#22e271" },
  turned: { transform: [{ rotate: "180deg" }] },
  upright: { transform: [{ rotate: "90deg" }] },
  message: { flex: 1, marginRight: PADDING },
  area: {
    ...font.subheading,
    maxHeight: MOST_HEIGHT,
    alignSelf: "stretch",
    paddingLeft: sizes.x2,
    // With the border, the least height holds one line.
    paddingVertical: 9,
    borderWidth: 1,
    borderColor: color.white,
    borderRadius: BUTTON / 2,
    ...onPhoto,
    backgroundColor: mixin.color(color.black, 0.2),
  },
  action: { position: "absolute", right: PADDING, bottom: 12 },
});
