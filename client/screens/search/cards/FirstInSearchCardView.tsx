import { memo, useEffect, useSyncExternalStore } from "react";
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from "react-native";
import { ownUserSlice, settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import { FirstInSearchCardData } from "../../../model/firstInSearch";
import type { SearchCard } from "../../../model/searches";
import { FittingText } from "../../../platform/FittingText";
import { AvatarResources } from "../../../ui/images/AvatarResources";
import { NeutralButton, RemotePicture } from "../../../ui/kit";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { CARD_RADIUS } from "./cardStyles";
import { FirstInSearchPresenter } from "./FirstInSearchPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/** On one line, a title of so many letters would be cut off even in the smallest size. */
const LONG_TITLE = 25;
/** On a card as wide as this, all texts have room in their own size. */
const ROOMY_WIDTH = 168;
/** Longer than "23h 59min 59s": whole words, as in Arabic, don't fit on a line. */
const LONG_TIME = 18;

interface Props {
  readonly card: SearchCard;
  /** Called when the member's time in the first place is over. */
  readonly onOver: () => void;
  /** Size and margin. */
  readonly style: StyleProp<ViewStyle>;
}

interface PanelProps {
  readonly data: FirstInSearchCardData;
  readonly presenter: FirstInSearchPresenter;
  /** Whether the texts have to be smaller than usual. */
  readonly isCompact: boolean;
  /** How far they may grow with the member's letters: the card doesn't grow with them. */
  readonly mostGrowth: number;
}

interface OfferProps extends Pick<PanelProps, "isCompact" | "mostGrowth"> {
  readonly text: string;
  readonly isBuying: boolean;
  readonly onPress: () => unknown;
}

/** The button, or a spinner of the same height, so that the card doesn't move. */
function Offer({ text, isBuying, onPress, isCompact, mostGrowth }: OfferProps) {
  return isBuying ? (
    <ActivityIndicator size="small" color={color.fisColor} style={styles.spinner} />
  ) : (
    <NeutralButton
      text={text}
      onPress={onPress}
      maxFontSizeMultiplier={mostGrowth}
      style={styles.button}
      textStyle={isCompact && styles.compactLabel}
    />
  );
}

function Purchase({ data, presenter, ...room }: PanelProps) {
  const title = Translation.get("search.fis_title");
  const isLong = title.length >= LONG_TITLE;
  const isCompact = room.isCompact || isLong;
  return (
    <>
      <View style={styles.texts}>
        <FittingText
          maxFontSizeMultiplier={room.mostGrowth}
          numberOfLines={isLong ? 2 : 1}
          style={[styles.title, isCompact && styles.compactTitle, isLong && styles.longTitle]}
        >
          {title}
        </FittingText>
        <Translation
          get="search.fis_subtitle"
          assigns={{ people: data.countPeople ?? 0 }}
          maxFontSizeMultiplier={room.mostGrowth}
          numberOfLines={6}
          style={{ default: [styles.text, isCompact && styles.compactText], b: styles.bold }}
        />
      </View>
      <Offer
        text={Translation.get("search.fis_button_activate")}
        isBuying={presenter.state.isBuying}
        onPress={presenter.buy}
        {...room}
      />
      <Text maxFontSizeMultiplier={room.mostGrowth} style={styles.price}>
        {Translation.get("search.fis_cost", { credits: data.credits ?? 0 })}
      </Text>
    </>
  );
}

/** A component of its own: only this is drawn anew each second. */
function Audience({ data, presenter, isCompact, mostGrowth }: PanelProps) {
  const { secondsLeft } = useStateOf(presenter.countdown);
  const { value: settings } = useStored(settingsSlice);
  const isAlways = data.isDailyFirstInSearchEnabled && settings?.isdiamondVip;
  const peopleCount = data.countPeople ?? 0;
  const time = Utils.dateDifferenceInHmsFormat(secondsLeft ?? 0, 0);
  // Keeps the time on one line: otherwise it would jump to and fro as the seconds change.
  const durationText = time.length > LONG_TIME ? time : time.replaceAll(" ", "\u00a0");
  // As long as the server's time isn't known, the card tells only how many people there are.
  const isTimed = !isAlways && data.timeEnd && secondsLeft !== null;
  return (
    <View style={styles.texts}>
      <Translation
        get={isTimed ? "search.fis_upgrade_title" : "search.fis_daily_title"}
        assigns={{ peopleCount, durationText }}
        maxFontSizeMultiplier={mostGrowth}
        style={{
          default: [styles.audience, isCompact && styles.compactAudience],
          purple: styles.time,
        }}
      />
    </View>
  );
}

/**
 * Sells the first place in other members' search results. Those who have it see how many people
 * they reach, and for how long.
 */
export const FirstInSearchCardView = memo(function FirstInSearchCardView(props: Props) {
  const { card, onOver, style } = props;
  const navigation = useNavigation();
  const { value: user } = useStored(ownUserSlice);
  const presenter = usePresenter(() => new FirstInSearchPresenter(navigation, onOver));
  const { countdown } = presenter;
  const isOver = useSyncExternalStore(countdown.watch, () => countdown.state.secondsLeft === 0);
  const data = card.data instanceof FirstInSearchCardData ? card.data : null;
  useEffect(() => {
    if (data) {
      presenter.follow(data);
    }
  }, [presenter, data]);
  if (!data) {
    return null;
  }

  const { width, height } = StyleSheet.flatten(style);
  const { male, female } = AvatarResources.images;
  const isDaily = data.isDailyFirstInSearchEnabled;
  const isFirst = data.isFirstInSearch && !(data.timeEnd && isOver);
  const room = {
    isCompact: Number(width) < ROOMY_WIDTH,
    mostGrowth: Math.max(1, Number(width) / ROOMY_WIDTH),
  };
  const panel = { data, presenter, ...room };
  return (
    <View style={[styles.card, style]}>
      {user && (
        <RemotePicture
          picture={user.avatar}
          fallback={placeholderOf(user.gender, male(), female())}
          style={{ width: Number(width), height: Number(height) }}
        />
      )}
      <View style={[styles.panel, room.isCompact && styles.compactPanel]}>
        {isDaily || isFirst ? <Audience {...panel} /> : <Purchase {...panel} />}
        {isFirst && !isDaily && (
          <>
            <Text maxFontSizeMultiplier={room.mostGrowth} numberOfLines={2} style={styles.question}>
              {Translation.get("search.fis_upgrade_subtitle")}
            </Text>
            <Offer
              text={Translation.get("search.fis_upgrade_cta")}
              isBuying={presenter.state.isBuying}
              onPress={presenter.buyDaily}
              {...room}
            />
          </>
        )}
      </View>
    </View>
  );
});

const bold = mixin.fontWeight(font.weight.bold);

const styles = StyleSheet.create({
  card: { overflow: "hidden", borderRadius: CARD_RADIUS, backgroundColor: color.loadingGrey },
  panel: {
    position: "absolute",
    top: spacing.x1,
    left: spacing.x1,
    right: spacing.x1,
    bottom: spacing.x1,
    padding: spacing.x1,
    gap: spacing.x0_5,
    borderRadius: CARD_RADIUS,
    backgroundColor: mixin.color(color.white, 0.85),
  },
  compactPanel: { padding: spacing.x0_5 },
  texts: { flex: 1, justifyContent: "center", gap: spacing.x0_5, overflow: "hidden" },
  title: { ...font.subheadingMedium, textAlign: "center", color: color.body },
  compactTitle: font.bodyMedium,
  longTitle: font.captionMedium,
  text: { ...font.caption, textAlign: "center", color: color.body },
  compactText: { fontSize: 11 },
  bold,
  audience: { ...font.body, textAlign: "center", color: color.body },
  compactAudience: font.caption,
  time: { ...bold, color: color.fisColor, fontVariant: ["tabular-nums"] },
  question: { ...font.verySmall, textAlign: "center", color: color.grey },
  button: { minHeight: 32, paddingHorizontal: spacing.x1, backgroundColor: color.fisColor },
  compactLabel: font.captionMedium,
  spinner: { height: 32 },
  price: { ...font.verySmall, textAlign: "center", color: mixin.color(color.black, 0.5) },
});
