import { type ReactElement, useCallback, useLayoutEffect, useRef } from "react";
import { FlatList, StyleSheet, Text, View } from "react-native";
import { Utils } from "../../../core/Utils";
import type { QaQuestion } from "../../../model/questions";
import { snapping } from "../../../platform/snapping";
import { noteFocus, passFocusOn } from "../../../platform/takeLostFocus";
import { useWindowSize } from "../../../platform/useWindowSize";
import { CardListItem, GradientButton, LoadingCard } from "../../../ui/kit";
import type { CardEvent } from "../../../ui/kit/CardListItem";
import DefaultStyle from "../../../ui/theme";
import { idOf } from "../QuestionList";
import { QuestionCardContent } from "./QuestionCardContent";

const { color, font, spacing } = DefaultStyle;

const SIDE = spacing.x1_5;
const CARD_MARGIN = spacing.x0_5;
const LOADING_HEIGHT = 166;
const SNAPPING = snapping("x");

type Event = CardEvent<QaQuestion>;

interface Props {
  /** Null while they load. */
  readonly questions: readonly QaQuestion[] | null;
  /** The functions have to stay the same: new ones would draw every card anew. */
  readonly renderIcon?: (event: Event) => ReactElement;
  readonly buttonsOf: (question: QaQuestion) => readonly string[];
  readonly skipText: string;
  /** `button` is counted from 0. */
  readonly onPress: (button: number, event: Event) => void;
  readonly onSkip: (event: Event) => void;
  /** Stands in place of the cards when there are none. */
  readonly empty?: ReactElement;
}

const renderContent = ({ item }: Event) => <QuestionCardContent question={item} />;

/** Cards with questions beside each other. Each has its buttons, and a way to skip it. */
export function CardStrip(props: Props) {
  const { questions, renderIcon, buttonsOf, skipText, onPress, onSkip, empty } = props;
  const width = useWindowSize().width - 2 * (SIDE + CARD_MARGIN);
  const cards = useRef(new Map<number, View>());
  const before = useRef(questions);
  useLayoutEffect(() => {
    // After an answer by key, the focus goes to the card that takes the place of the answered one.
    const now = questions ?? [];
    const place = (before.current ?? []).findIndex((card, index) => card !== now[index]);
    before.current = questions;
    const next = now[Math.min(place, now.length - 1)];
    if (next) {
      passFocusOn(cards.current.get(idOf(next)) ?? null);
    }
  }, [questions]);

  const renderCard = useCallback(
    ({ item }: { readonly item: QaQuestion }) => (
      <View
        ref={(view) => {
          view ? cards.current.set(idOf(item), view) : cards.current.delete(idOf(item));
        }}
        tabIndex={-1}
        onFocus={noteFocus}
        style={[styles.card, SNAPPING.row]}
      >
        <CardListItem
          horizontal
          width={width}
          item={item}
          renderIcon={renderIcon}
          renderContent={renderContent}
          renderAction={buttonsOf(item).map((text) => () => (
            <GradientButton text={text} numberOfLines={2} onPress={null} />
          ))}
          renderSubAction={() => <Text style={styles.skip}>{skipText}</Text>}
          onActionPress={onPress}
          onSubActionPress={(_, event) => onSkip(event)}
        />
      </View>
    ),
    [width, renderIcon, buttonsOf, skipText, onPress, onSkip],
  );
  if (questions?.length === 0) {
    return empty ?? null;
  }
  return (
    <FlatList
      horizontal
      inverted={Utils.isRtl()}
      showsHorizontalScrollIndicator={false}
      // The member sees one card, and the edge of the next.
      initialNumToRender={2}
      data={questions}
      keyExtractor={(question) => String(idOf(question))}
      renderItem={renderCard}
      ListEmptyComponent={
        <LoadingCard style={[styles.loading, { flexBasis: width - 2 * CARD_MARGIN }]} />
      }
      snapToInterval={width}
      decelerationRate="fast"
      style={SNAPPING.list}
      contentContainerStyle={styles.cards}
    />
  );
}

const styles = StyleSheet.create({
  cards: { paddingHorizontal: SIDE },
  card: { flexDirection: "row" },
  loading: { flexGrow: 0, flexShrink: 0, height: LOADING_HEIGHT },
  skip: { ...font.bodyMedium, color: color.brand },
});
