import { memo, PureComponent } from "react";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from "react-native";
import { snapping } from "../../platform/snapping";
import DefaultStyle from "../../ui/theme";

const { color, font } = DefaultStyle;

export const ROW_HEIGHT = 44;
const SHOWN_ROWS = 5;
/** Above the first row and below the last, so that they reach the middle too. */
const MARGIN = ((SHOWN_ROWS - 1) / 2) * ROW_HEIGHT;
/** The opacity of a row by its distance from the middle. */
const OPACITIES = [1, 0.6, 0.3] as const;
const MISSING_OPACITY = 0.15;
/** Keys typed within this time belong together, as in "1987". */
const TYPING_MS = 1_000;
/** A step takes about this long. */
const STEP_MS = 400;
const SNAPPING = snapping("y");

interface RowProps {
  readonly label: string;
  readonly index: number;
  readonly opacity: number;
  readonly onPress: (index: number) => void;
}

const Row = memo(function Row({ label, index, opacity, onPress }: RowProps) {
  return (
    <View style={[styles.row, SNAPPING.row]}>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.5}
        suppressHighlighting
        onPress={() => onPress(index)}
        style={[styles.label, { opacity }]}
      >
        {label}
      </Text>
    </View>
  );
});

interface KeyEvent {
  readonly key: string;
  preventDefault(): void;
}

interface Props {
  readonly name: string | undefined;
  readonly labels: readonly string[];
  /** The row in the middle. The wheel turns to it when it comes from elsewhere. */
  readonly index: number;
  /** The first of the rows that can't be chosen now. */
  readonly end?: number;
  readonly width: number;
  /** Called for each row that passes the middle: the one that is there counts, at rest or not. */
  readonly onChange: (index: number) => void;
  /** Called all the while the wheel turns. */
  readonly onTurn: () => void;
}

/** A column of rows that turns under the finger and comes to rest with one in its middle. */
export class Wheel extends PureComponent<Props> {
  private list: ScrollView | null = null;
  private middle = this.props.index;
  private goal = 0;
  private steppedAt = 0;
  private typed = "";
  private typedAt = 0;

  override componentDidUpdate(): void {
    if (this.props.index !== this.middle) {
      this.turnTo(this.props.index);
    }
  }

  private readonly turnTo = (index: number, animated = true) => {
    this.list?.scrollTo({ y: index * ROW_HEIGHT, animated });
  };

  private readonly onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const last = this.props.labels.length - 1;
    const row = Math.round(nativeEvent.contentOffset.y / ROW_HEIGHT);
    const index = Math.min(Math.max(row, 0), last);
    this.props.onTurn();
    if (index !== this.middle) {
      this.middle = index;
      this.props.onChange(index);
    }
  };

  private readonly onStep = (rows: number) => {
    const { index, labels } = this.props;
    const now = Date.now();
    // A key pressed quickly, or held down, counts from where the wheel is turning to.
    const from = now - this.steppedAt < STEP_MS ? this.goal : index;
    this.goal = Math.min(Math.max(from + rows, 0), labels.length - 1);
    this.steppedAt = now;
    this.turnTo(this.goal);
  };

  /** The first row that begins with what was typed. */
  private find(key: string): number {
    const now = Date.now();
    this.typed = now - this.typedAt < TYPING_MS ? this.typed + key : key;
    this.typedAt = now;
    const typed = this.typed.toLocaleLowerCase();
    return this.props.labels.findIndex((label) => label.toLocaleLowerCase().startsWith(typed));
  }

  private readonly onKeyDown = (event: KeyEvent) => {
    const { key } = event;
    const last = this.props.labels.length - 1;
    const steps = new Map([
      ["ArrowUp", -1],
      ["ArrowDown", 1],
      ["PageUp", -SHOWN_ROWS],
      ["PageDown", SHOWN_ROWS],
      ["Home", -last],
      ["End", last],
    ]);
    const step = steps.get(key);
    if (step === undefined && key.length > 1) {
      return;
    }
    event.preventDefault();
    if (step !== undefined) {
      this.onStep(step);
    } else {
      const found = this.find(key);
      if (found >= 0) {
        this.turnTo(found);
      }
    }
  };

  override render() {
    const { name, labels, index, end = labels.length, width } = this.props;
    // Browsers turn it with the keyboard, phones with the gestures of their screen reader.
    const keyboard = { tabIndex: 0 as const, onKeyDown: this.onKeyDown };
    return (
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel={name}
        aria-valuetext={labels[index]}
        aria-valuenow={index}
        aria-valuemin={0}
        aria-valuemax={labels.length - 1}
        accessibilityActions={[{ name: "increment" }, { name: "decrement" }]}
        onAccessibilityAction={({ nativeEvent }) =>
          this.onStep(nativeEvent.actionName === "increment" ? 1 : -1)
        }
        style={{ width }}
        {...keyboard}
      >
        <ScrollView
          ref={(list) => {
            this.list = list;
          }}
          tabIndex={-1}
          showsVerticalScrollIndicator={false}
          snapToInterval={ROW_HEIGHT}
          scrollEventThrottle={16}
          onScroll={this.onScroll}
          onLayout={() => this.turnTo(index, false)}
          style={[styles.list, SNAPPING.list]}
          contentContainerStyle={styles.rows}
        >
          {labels.map((label, row) => (
            <Row
              key={label}
              label={label}
              index={row}
              opacity={row >= end ? MISSING_OPACITY : opacityAt(Math.abs(row - index))}
              onPress={this.turnTo}
            />
          ))}
        </ScrollView>
      </View>
    );
  }
}

function opacityAt(distance: number): number {
  return OPACITIES[distance] ?? OPACITIES[2];
}

const styles = StyleSheet.create({
  list: { height: SHOWN_ROWS * ROW_HEIGHT, flexGrow: 0 },
  rows: { paddingVertical: MARGIN },
  row: { height: ROW_HEIGHT, justifyContent: "center" },
  label: { ...font.title, color: color.primaryText, textAlign: "center" },
});
