import { Component, createRef } from "react";
import {
  type LayoutChangeEvent,
  PixelRatio,
  TextInput,
  type TextInputContentSizeChangeEvent,
  type TextInputProps,
} from "react-native";
import { Utils } from "../../core/Utils";
import {
  dropComposedText,
  fitHint,
  fitText,
  measureTextHeight,
  putCaretAtEnd,
  tellsTextHeight,
} from "../../platform/textFields";

interface Props extends Omit<TextInputProps, "value"> {
  /** The least height. The empty field has it, too, unless its placeholder needs more. */
  readonly initialHeight: number;
  /** The field grows in steps of this height. Without it, it is as high as its text. */
  readonly lineHeight?: number;
  readonly value?: string | null;
}

interface State {
  readonly height: number;
}

/** The height for a text that takes `textHeight`, in whole lines. */
function heightInLines(textHeight: number, initialHeight: number, line: number): number {
  return Math.max(initialHeight, Math.ceil(textHeight / line) * line);
}

/** The field for a message: it grows with what is typed. */
export class TextareaAutoGrow extends Component<Props, State> {
  override state: State = { height: this.props.initialHeight };

  readonly textInput = createRef<TextInput>();
  private width = 0;

  /** Empties only the input: the owner also has to empty `value`. */
  clear(): void {
    const input = this.textInput.current;
    if (!input) {
      return;
    }
    dropComposedText(input);
    input.clear();
  }

  override componentDidMount() {
    if (this.textInput.current) {
      putCaretAtEnd(this.textInput.current);
    }
    this.fitHeight();
  }

  override componentDidUpdate({ value }: Props) {
    if (value !== this.props.value) {
      this.fitHeight();
    }
  }

  override render() {
    const { initialHeight, lineHeight, value, style, ...input } = this.props;
    const textAlign = Utils.isRtl() ? "right" : "left";
    return (
      <TextInput
        multiline
        {...input}
        ref={this.textInput}
        value={value === null ? "" : value}
        onLayout={this.onLayout}
        onContentSizeChange={tellsTextHeight ? this.onContentSizeChange : undefined}
        style={[
          style,
          { textAlign, lineHeight },
          value ? fitText(this.state.height, initialHeight) : fitHint(initialHeight),
        ]}
      />
    );
  }

  private readonly onContentSizeChange = (event: TextInputContentSizeChangeEvent) =>
    this.fitHeight(event.nativeEvent.contentSize.height);

  /** A narrower field needs more lines for the same text. */
  private readonly onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width } = nativeEvent.layout;
    if (width !== this.width) {
      this.width = width;
      this.fitHeight();
    }
  };

  private fitHeight(reported?: number): void {
    const { value, initialHeight, lineHeight = 1 } = this.props;
    if (!value && reported === undefined) {
      // Measuring would have the browser lay out the whole page for nothing.
      return;
    }
    const input = this.textInput.current;
    const textHeight = (input && measureTextHeight(input)) ?? reported;
    if (textHeight !== undefined) {
      // The system's text size makes the lines higher, too.
      const line = lineHeight * PixelRatio.getFontScale();
      this.setState({ height: heightInLines(textHeight, initialHeight, line) });
    }
  }
}
