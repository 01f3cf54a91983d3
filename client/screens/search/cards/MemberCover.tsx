/*
 * Draws the menu or a notice over a member's card, and keeps it drawn while it fades out. The
 * parent owns `cover`; `MemberCover` copies it to `drawn`, which outlives a `cover` of null until
 * `Fading` reports that the movement has ended. Each change of `drawn` then moves the focus and,
 * for a notice, speaks its text. Menu and notice buttons only call back to the parent, which
 * answers with another `cover`.
 */
import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { useIsInFront } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { useBackKey } from "../../../core/useBackKey";
import type { FoundMember } from "../../../model/searches";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { usePageKeys } from "../../../platform/pageKeys";
import { announce } from "../../../platform/screenReader";
import { takeLostFocus } from "../../../platform/takeLostFocus";
import { useMovingValue } from "../../../platform/useMovingValue";
import type { Picture } from "../../../ui/images/Picture";
import { SearchResources } from "../../../ui/images/SearchResources";
import { TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import { GradientButton } from "../../../ui/kit/GradientButton";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const FADE_MS = 300;
const FADING: Look = { at: [0, 1], opacity: [0, 1] };

/** What covers a member's card: the menu, or the notice that they are hidden or blocked. */
export type Cover = "actions" | "hidden" | "blocked";

interface Props {
  readonly cover: Cover | null;
  readonly member: FoundMember;
  /** The card, which takes the focus when the cover has gone. */
  readonly around: RefObject<View | null>;
  readonly onCloseMenu: () => void;
  readonly onHide: () => void;
  readonly onUndoHide: () => void;
  readonly onBlock: () => void;
  readonly onUnblock: () => void;
  readonly onReport: () => void;
}

interface ActionProps {
  readonly name: string;
  readonly icon: Picture;
  readonly isLast?: boolean;
  readonly onPress: () => void;
}

/**
 * The four actions share the height of the card equally and touch each other, so a larger press
 * area would reach into the neighbour. `name` completes the key of the text: "hide" gives
 * `search.overlay_hide`.
 */
function Action({ name, icon, isLast = false, onPress }: ActionProps) {
  return (
    <TouchableOpacity
      hitSlop={0}
      onPress={onPress}
      style={[styles.action, !isLast && styles.underlined]}
    >
      <Image source={icon} tintColor={isLast ? color.coralRed : color.body} style={styles.icon} />
      <Text numberOfLines={1} style={styles.name}>
        {Translation.get(`search.overlay_${name}`)}
      </Text>
    </TouchableOpacity>
  );
}

function Actions({ onCloseMenu, onHide, onBlock, onReport }: Props) {
  const view = useRef<View>(null);
  useBackKey(onCloseMenu, useIsInFront());
  // Escape closes the menu just as the back key does. Steps to another page do nothing here.
  usePageKeys(view, { onStep: () => {}, onEscape: onCloseMenu });

  // Closes first, then acts: an action such as hiding may set a cover of its own, which closing
  // afterwards could take away again.
  const closeAnd = (act: () => void) => () => {
    onCloseMenu();
    act();
  };
  const { images } = SearchResources;
  return (
    <View ref={view} style={styles.actions}>
      <Action name="hide" icon={images.hideUser()} onPress={closeAnd(onHide)} />
      <Action name="block" icon={images.blockUser()} onPress={closeAnd(onBlock)} />
      <Action name="report" icon={images.reportUser()} onPress={closeAnd(onReport)} />
      <Action name="cancel" icon={images.cancel()} isLast onPress={onCloseMenu} />
    </View>
  );
}

interface NoticeProps {
  readonly text: string;
  readonly button: string;
  readonly onPress: () => void;
}

function Notice({ text, button, onPress }: NoticeProps) {
  // Neither this view nor the text takes presses, so that they reach what lies below. Only the
  // button catches them.
  return (
    <View pointerEvents="box-none" style={styles.notice}>
      <View pointerEvents="none">
        <Text numberOfLines={3} style={styles.text}>
          {text}
        </Text>
      </View>
      <GradientButton
        text={Translation.get(button)}
        onPress={onPress}
        numberOfLines={2}
        style={styles.button}
        textStyle={styles.label}
      />
    </View>
  );
}

/**
 * The cover's name is part of the key: "hidden" gives `search.overlay_userisnowhidden`. Callers
 * must not pass "actions", which is a menu and has no such sentence.
 */
const noticeOf = (cover: Cover, { firstName, gender }: FoundMember) =>
  Translation.get(`search.overlay_userisnow${cover}`, {
    firstname: firstName ?? "",
    gender: gender ?? "UNKNOWN",
  });

interface FadingProps {
  readonly isShown: boolean;
  /** The cover was there when the card appeared: it doesn't fade in. */
  readonly wasThere: boolean;
  readonly onGone: () => void;
  readonly children: ReactNode;
}

function Fading({ isShown, wasThere, onGone, children }: FadingProps) {
  const opacity = useMovingValue(wasThere ? 1 : 0);
  // Calls the newest `onGone` without being a dependency of the effect. The parent passes a new
  // function at each drawing, which would otherwise start the movement again.
  const tell = useEffectEvent(onGone);
  useEffect(() => {
    // Only fading out has a callback. It removes the cover, so it must not be given when fading
    // in.
    run(opacity, { to: isShown ? 1 : 0, ms: FADE_MS }, isShown ? undefined : () => tell());
  }, [opacity, isShown]);
  return (
    <MovingView
      follows={opacity}
      look={FADING}
      // A press beside the buttons goes to the card.
      pointerEvents={isShown ? "box-none" : "none"}
      style={styles.ground}
    >
      {children}
    </MovingView>
  );
}

/**
 * The cover over a member's card. It fades in and out, takes the focus, and tells screen readers
 * what has been done.
 */
export function MemberCover(props: Props) {
  // A card that appears already hidden or blocked shows its notice at once, without taking the
  // focus or speaking. With no cover at first, `wasThere` is true as well, which keeps a mere
  // appearance of the card silent.
  const { cover, member, around } = props;
  // The cover that is drawn: it stays until it has faded out.
  const [drawn, setDrawn] = useState({ cover, wasThere: cover !== "actions" });
  // Set while drawing, so that the new cover replaces the old one without a frame in between. It
  // can't loop, since `drawn.cover` equals `cover` afterwards. A `cover` of null is passed over
  // here, because the old content is still needed for fading out.
  if (cover && cover !== drawn.cover) {
    setDrawn({ cover, wasThere: false });
  }
  const view = useRef<View>(null);
  const tell = useEffectEvent(() => {
    if (drawn.wasThere) {
      return;
    }
    // With the cover gone, `view` is empty and the card itself is the target. Otherwise it is the
    // new cover.
    takeLostFocus(view.current ?? around.current);
    if (drawn.cover && drawn.cover !== "actions") {
      announce(noticeOf(drawn.cover, member));
    }
  });
  // Depends on the `drawn` object, not on `cover`: it runs after the new view is mounted, and once
  // more when the cover has faded out.
  useEffect(() => tell(), [drawn]);

  if (!drawn.cover) {
    return null;
  }
  // From menu to notice, `Fading` stays mounted and keeps its opacity, while the key on the inner
  // view makes a new one that can take the focus.
  return (
    <Fading
      isShown={cover !== null}
      wasThere={drawn.wasThere}
      onGone={() => setDrawn({ cover: null, wasThere: false })}
    >
      <View ref={view} key={drawn.cover} tabIndex={-1} pointerEvents="box-none" style={styles.fill}>
        {drawn.cover === "actions" ? (
          <Actions {...props} />
        ) : (
          <Notice
            text={noticeOf(drawn.cover, member)}
            {...(drawn.cover === "hidden"
              ? { button: "search.button_undohide", onPress: props.onUndoHide }
              : { button: "search.overlay_unblock_user", onPress: props.onUnblock })}
          />
        )}
      </View>
    </Fading>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.white, 0.94) },
  fill: { flex: 1, outlineWidth: 0 },
  actions: { flex: 1 },
  action: {
    ...focusRingInside,
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: spacing.x2,
    gap: spacing.x1_5,
  },
  underlined: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: mixin.color(color.black, 0.12),
  },
  icon: { width: 16, height: 16 },
  name: { ...font.body, flexShrink: 1, color: color.body },
  notice: { flex: 1, justifyContent: "center", padding: spacing.x1_5, gap: spacing.x1_5 },
  text: { ...font.bodyMedium, textAlign: "center", color: color.body },
  button: { minHeight: 32, paddingHorizontal: spacing.x1 },
  label: { ...font.bodyMedium },
});
