import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { Image, StyleSheet, TextInput, type TextInputProps, View } from "react-native";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";

const { color, font, spacing } = DefaultStyle;

const REPORT_AFTER_MS = 400;
const HEIGHT = spacing.x5;
const ICON_COLOR = "#8e8e93";
/**
 * The text grows with the system's text size only up to this factor: larger letters would be cut.
 */
const LARGEST_TEXT = 2;

interface SearchField {
  focus(): void;
}

interface Props extends Omit<TextInputProps, "style"> {
  readonly ref?: Ref<SearchField>;
  readonly value: string;
  readonly placeholder: string;
  readonly onChangeText: (text: string) => void;
  /** Tells the text only once the member has stopped typing. */
  readonly debounce?: boolean;
}

/** A search field. Properties that it doesn't know go to the input. */
export function Search({ ref, value, placeholder, onChangeText, debounce, ...input }: Props) {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }), []);

  /** The text that the owner hasn't been told yet. */
  const [typed, setTyped] = useState<string | null>(null);
  const report = useEffectEvent((text: string) => {
    setTyped(null);
    onChangeText(text);
  });
  useEffect(() => {
    if (typed !== null) {
      const timer = setTimeout(report, REPORT_AFTER_MS, typed);
      return () => clearTimeout(timer);
    }
  }, [typed]);

  return (
    <View style={styles.pill}>
      <TextInput
        clearButtonMode="never"
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={color.lightGrey}
        autoCorrect={false}
        maxFontSizeMultiplier={LARGEST_TEXT}
        returnKeyType="search"
        {...input}
        ref={field}
        value={typed ?? value}
        onChangeText={debounce ? setTyped : onChangeText}
        style={styles.input}
      />
      <Image
        source={IconsResources.images.search()}
        tintColor={ICON_COLOR}
        style={styles.magnifier}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { height: HEIGHT, borderRadius: HEIGHT / 2, backgroundColor: "#f2f3f4" },
  magnifier: {
    position: "absolute",
    pointerEvents: "none",
    top: spacing.x1_5,
    start: spacing.x1_5,
    width: spacing.x2,
    height: spacing.x2,
  },
  input: {
    ...font.subheading,
    height: HEIGHT,
    marginStart: 38,
    marginEnd: spacing.x2,
    paddingVertical: 0,
    color: color.body,
  },
});
