import { useContext, useRef } from "react";
import { Image, StyleSheet, View } from "react-native";
import { ActivityCenterConstants } from "../../../api/ActivityCenterConstants";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { textScale } from "../../../platform/textScale";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import {
  CountryFlag,
  RemotePicture,
  SwipeableListItem,
  ThemeContext,
  TouchableWithoutFeedback,
} from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import type { SwipeableHandle } from "../../../ui/kit/SwipeableRow";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { ActionContent } from "./ActionContent";
import type { ActivityEntry } from "./ActivityListPresenter";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = ActivityCenterV2Resources;
const { ACTION_HANDLENO, ACTION_HANDLEYES, ACTIONCONTENT_TYPE_BUTTON } = ActivityCenterConstants;

const LEAST_HEIGHT = 88;
const GAP = 8;
const RING = 72;
const AVATAR = 64;
/** How far an entry has to be swiped, in percent of the window's width. */
const SWIPED_AT = 20;
const MOST_LINES = 3;
/** In multiples of the letters' size. */
const LINE_HEIGHT = 1.2;
/** The height of the name and of all lines below it. */
const TEXT_HEIGHT =
  LINE_HEIGHT * (font.subheadingMedium.fontSize + MOST_LINES * font.body.fontSize);

const contentHeight = () => Math.max(LEAST_HEIGHT, Math.ceil(TEXT_HEIGHT * textScale()));

/** Leaves room for an entry's texts, however large the member has their letters. */
export const activityRowHeight = () => contentHeight() + GAP;

/**
 * Marks the text as running from left to right: after a name in Arabic the age would stand on its
 * other side.
 */
const keepOrder = (text: string | null) =>
  text && !Utils.isRtl() ? `\u200e${text.replaceAll("</bold>", "</bold>\u200e")}` : text;

interface Props {
  readonly entry: ActivityEntry;
  /** `action` is that of the entry, or of the button or picture at its end. */
  readonly onAction: (entry: ActivityEntry, action: string | null) => void;
  /** Called by a swipe. When its promise has settled, an entry that is still listed slides back. */
  readonly onYes: (entry: ActivityEntry) => unknown;
  readonly onNo: (entry: ActivityEntry) => unknown;
}

/**
 * Something that another member has done. The member answers by a swipe: to the right for yes, to
 * the left for no.
 */
export function ActivityListItem({ entry, onAction, onYes, onNo }: Props) {
  const { item } = entry;
  const { allowYesAction, allowNoAction, actionContent } = item;
  const { theme } = useContext(ThemeContext);
  const row = useRef<SwipeableHandle>(null);
  const words = { ...item, title: keepOrder(item.title), body: keepOrder(item.body) };

  const act = (action: string | null) => {
    if (action === ACTION_HANDLEYES) {
      row.current?.swipeRight();
    } else if (action === ACTION_HANDLENO) {
      row.current?.swipeLeft();
    } else {
      onAction(entry, action);
    }
  };

  const tone = { color: mixin.color(color.black, item.read ? 0.54 : 0.87) };
  const quiet = { color: mixin.color(color.black, 0.28) };
  const tags = {
    bold: mixin.fontWeight("700"),
    red: { color: theme.color.matchRed },
    grey: quiet,
    time: quiet,
    online: styles.online,
  };
  const no = allowYesAction
    ? "socialprofile.floatingbutton_declinelike"
    : "notificationcenter.delete";
  /**
   * The name of the button that stands in for a swipe, unless the entry's own button does the same.
   */
  const nameSwipe = (isAllowed: boolean | null, action: string, key: string) =>
    isAllowed &&
    !(actionContent?.type === ACTIONCONTENT_TYPE_BUTTON && actionContent.action === action)
      ? Translation.get(key)
      : undefined;
  return (
    <SwipeableListItem
      ref={row}
      item={entry}
      height={activityRowHeight()}
      responsiveness={SWIPED_AT}
      swipeEnabled={allowYesAction === true || allowNoAction === true}
      swipeRightEnabled={allowYesAction === true}
      swipeLeftEnabled={allowNoAction === true}
      swipeRightLabel={nameSwipe(
        allowYesAction,
        ACTION_HANDLEYES,
        "socialprofile.floatingbutton_acceptlike",
      )}
      swipeLeftLabel={nameSwipe(allowNoAction, ACTION_HANDLENO, no)}
      onSwipeRightEnd={onYes}
      onSwipeLeftEnd={onNo}
      iconLeft={
        allowYesAction && (
          <Image source={images.iconYes()} tintColor={theme.color.green} style={styles.yes} />
        )
      }
      iconRight={
        allowNoAction && (
          <Image source={images.iconNo()} tintColor={theme.color.coralRed} style={styles.no} />
        )
      }
    >
      <View style={[styles.row, { height: contentHeight() }]}>
        <TouchableWithoutFeedback onPress={() => act(item.action)}>
          <View style={styles.target}>
            <View style={styles.ring}>
              <Image
                source={item.read ? images.avatarWrapperRead() : images.avatarWrapperUnread()}
              />
              <RemotePicture
                picture={item.avatarUrl}
                fallback={placeholderOf()}
                style={styles.avatar}
              />
              {item.isSuperLike && (
                <Image source={images.iconSuperLikeWithBorder()} style={styles.badge} />
              )}
            </View>
            <View style={styles.texts}>
              {!!item.title && (
                <View style={styles.titleRow}>
                  {item.countryIso !== null && <CountryFlag code={item.countryIso} />}
                  <View style={styles.titlePlace}>
                    <Translation
                      get="activitycenter.listitem_title"
                      assigns={words}
                      numberOfLines={1}
                      ellipsizeMode="middle"
                      style={{ ...tags, default: [styles.title, tone] }}
                    />
                  </View>
                </View>
              )}
              {!!item.body && (
                <Translation
                  get={`activitycenter.listitem_body_with${item.displayTime ? "" : "out"}time`}
                  assigns={words}
                  numberOfLines={MOST_LINES}
                  style={{ ...tags, default: [styles.body, tone] }}
                />
              )}
            </View>
          </View>
        </TouchableWithoutFeedback>
        {actionContent && (
          <ActionContent content={actionContent} onPress={() => act(actionContent.action)} />
        )}
      </View>
    </SwipeableListItem>
  );
}

const icon = { width: 24, height: 24, marginVertical: "auto" } as const;

const styles = StyleSheet.create({
  yes: { ...icon, marginLeft: spacing.x3 },
  no: { ...icon, marginLeft: "auto", marginRight: spacing.x3 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    paddingRight: spacing.x2,
    backgroundColor: color.white,
  },
  target: {
    ...focusRingInside,
    flex: 1,
    alignSelf: "stretch",
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: spacing.x2,
    paddingRight: spacing.x1,
  },
  ring: { width: RING, height: RING },
  avatar: {
    position: "absolute",
    top: (RING - AVATAR) / 2,
    left: (RING - AVATAR) / 2,
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
  },
  badge: { position: "absolute", bottom: 0, left: 48 },
  // Cuts a long text at its end, not the name above it.
  texts: { flex: 1, maxHeight: "100%", marginLeft: spacing.x1_5 },
  titleRow: { flexDirection: "row", alignItems: "center", gap: spacing.x0_5 },
  titlePlace: { flexShrink: 1 },
  title: font.subheadingMedium,
  body: { ...font.body, flexShrink: 1 },
  online: { fontSize: 7, backgroundColor: "red", color: color.online },
});
