import { Component } from "react";
import { StyleSheet, View } from "react-native";
import { clipped } from "../../platform/clipped";
import DefaultStyle from "../../ui/theme";
import { type DateField, fieldName, fieldOrder, monthNames } from "./dateFormat";
import { type DateSelection, dateOf, daysIn, selectionOf } from "./dateSelection";
import { ROW_HEIGHT, Wheel } from "./Wheel";

const { color, spacing } = DefaultStyle;

/** The wheels are at rest when none has turned for this long. */
const REST_MS = 200;
const LONGEST_MONTH = 31;
const MOST_YEARS_AHEAD = 100;
const WIDTHS = { day: 60, month: 140, year: 76 };

const numbers = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, place) => String(first + place));

interface Props {
  readonly date: Date;
  readonly earliest: Date;
  /** Called with the date that the wheels show, even while they still turn. */
  readonly onChange: (date: Date) => void;
}

/** Day, month and year, each on a wheel of its own. */
export class DateWheels extends Component<Props, DateSelection> {
  override state = selectionOf(this.props.date);

  /** What the wheels show now. The state is late when two of them turn at the same time. */
  private selection: DateSelection = this.state;
  private readonly order = fieldOrder();
  private readonly firstYear = this.props.earliest.getFullYear();
  private readonly labels = {
    day: numbers(1, LONGEST_MONTH),
    month: monthNames(),
    year: numbers(this.firstYear, new Date().getFullYear() + MOST_YEARS_AHEAD),
  };
  private restTimer: ReturnType<typeof setTimeout> | undefined;

  override componentWillUnmount(): void {
    clearTimeout(this.restTimer);
  }

  private dateOf(selection: DateSelection): Date {
    return dateOf(selection, this.props.date, this.props.earliest);
  }

  private change(field: DateField, value: number): void {
    this.show({ ...this.selection, [field]: value });
    this.props.onChange(this.dateOf(this.selection));
  }

  private show(selection: DateSelection): void {
    this.selection = selection;
    this.setState(selection);
  }

  /** At rest they turn on to the next date that exists: 31 February shows the 28th. */
  private readonly onTurn = () => {
    clearTimeout(this.restTimer);
    this.restTimer = setTimeout(() => this.show(selectionOf(this.dateOf(this.selection))), REST_MS);
  };

  override render() {
    const { year, month, day } = this.state;
    const first = { day: 1, month: 0, year: this.firstYear };
    const value = { day, month, year };
    return (
      <View style={styles.window}>
        <View style={styles.wheels}>
          <View style={styles.middle} />
          {this.order.map((field) => (
            <Wheel
              key={field}
              name={fieldName(field)}
              labels={this.labels[field]}
              index={value[field] - first[field]}
              end={field === "day" ? daysIn(this.state) : undefined}
              width={WIDTHS[field]}
              onChange={(index) => this.change(field, first[field] + index)}
              onTurn={this.onTurn}
            />
          ))}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  /** In a low window the first and the last rows are cut off: what is chosen stays in sight. */
  window: { flexShrink: 1, justifyContent: "center", ...clipped },
  wheels: { flexDirection: "row", justifyContent: "center" },
  middle: {
    position: "absolute",
    left: spacing.x1_5,
    right: spacing.x1_5,
    top: 2 * ROW_HEIGHT,
    height: ROW_HEIGHT,
    borderRadius: 8,
    backgroundColor: color.loadingGrey,
  },
});
