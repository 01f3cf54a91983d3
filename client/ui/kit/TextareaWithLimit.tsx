import { Component, createRef } from "react";
import { StyleSheet, Text, TextInput, type TextInputProps, View } from "react-native";
import { cutText } from "../../core/texts/cutText";
import { fitHint, fitText, measureTextHeight } from "../../platform/textFields";
import DefaultStyle from "../theme";

const { color, font, mixin, spacing } = DefaultStyle;
const LEAST_HEIGHT = 30;

interface Props extends Omit<TextInputProps, "value" | "onChange"> {
  /** The first text. Later it replaces what was typed only when it changes. */
  readonly value?: string | null;
  /** In 16-bit units, as text inputs count. Later changes are ignored. */
  readonly limit: number;
  /** Called with the text, cut to the limit. */
  readonly onChange?: (text: string) => void;
  /** Greys the text; it can still be changed. */
  readonly disabled?: boolean;
}

interface State {
  readonly text: string;
  readonly height: number;
}

/** A rounded text box with a limit, and a counter under it. */
export class TextareaWithLimit extends Component<Props, State> {
  override state: State = { text: this.props.value ?? "", height: LEAST_HEIGHT };

  private readonly input = createRef<TextInput>();
  private readonly limit = this.props.limit;

  focus(): void {
    this.input.current?.focus();
  }

  override componentDidMount() {
    this.fitHeight();
  }

  override componentDidUpdate(previous: Props, { text }: State) {
    const { value } = this.props;
    if (value !== previous.value) {
      this.setState({ text: value ?? "" });
    }
    if (text !== this.state.text) {
      this.fitHeight();
    }
  }

  override render() {
    const { value: _value, onChange: _onChange, disabled, ...input } = this.props;
    const { text, height } = this.state;
    const isFull = text.length === this.limit;
    return (
      <View style={styles.area}>
        <View style={styles.box}>
          <TextInput
            multiline
            maxLength={this.limit}
            placeholderTextColor={color.secondaryText}
            style={[
              styles.input,
              disabled && styles.disabled,
              text ? fitText(height, LEAST_HEIGHT) : fitHint(LEAST_HEIGHT),
            ]}
            {...input}
            ref={this.input}
            value={text}
            onChangeText={this.changeText}
            onContentSizeChange={(event) => this.fitHeight(event.nativeEvent.contentSize.height)}
          />
        </View>
        <Text
          accessibilityLiveRegion={isFull ? "polite" : "none"}
          style={[styles.counter, disabled && styles.disabled]}
        >
          {`${text.length} / ${this.limit}`}
        </Text>
      </View>
    );
  }

  private readonly changeText = (typed: string) => {
    const text = cutText(typed, this.limit);
    this.setState({ text });
    this.props.onChange?.(text);
  };

  private fitHeight(reported?: number): void {
    const input = this.input.current;
    const textHeight = (input && measureTextHeight(input)) ?? reported;
    if (textHeight !== undefined) {
      this.setState({ height: Math.max(LEAST_HEIGHT, textHeight) });
    }
  }
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  box: {
    flex: 1,
    justifyContent: "center",
    paddingTop: spacing.x1,
    paddingBottom: 3,
    paddingHorizontal: 14,
    borderRadius: 20,
    backgroundColor: color.borderGrey,
  },
  input: {
    ...font.subheading,
    flexGrow: 1,
    lineHeight: 20,
    // Makes up for the uneven margins of the box, so that a single line stands in its middle.
    paddingTop: 3,
    paddingBottom: 7,
    color: color.black,
  },
  counter: {
    ...font.caption,
    alignSelf: "flex-end",
    marginTop: spacing.x1,
    color: mixin.color(color.black, 0.38),
  },
  disabled: { color: color.lightGrey },
});
