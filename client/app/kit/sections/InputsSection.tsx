/*
 * Puts the text inputs side by side, most of them controlled: each edit goes to state and returns
 * as the value. Some states are shared on purpose or by convenience, so typing in one example also
 * changes another. The last example adds a button that empties its field through a ref as well as
 * through the state.
 */
import { useRef, useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { IconsResources } from "../../../ui/images/IconsResources";
import { InputField } from "../../../ui/kit/InputField";
import { InputFieldRow } from "../../../ui/kit/InputFieldRow";
import { InputWithLabel } from "../../../ui/kit/InputWithLabel";
import { Search } from "../../../ui/kit/Search";
import { TextareaAutoGrow } from "../../../ui/kit/TextareaAutoGrow";
import { TextareaWithLimit } from "../../../ui/kit/TextareaWithLimit";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

export default function InputsSection() {
  // Feeds both the e-mail field and the labelled row below it, so what is typed in one appears in
  // the other.
  const [text, setText] = useState("");
  const [job, setJob] = useState("Gärtnerin");
  // Shared by the text area with a limit and the one that grows. The growing one is given no
  // limit, so a text longer than 140 characters can reach the limited one from outside, as a value
  // and not by typing.
  const [message, setMessage] = useState("");
  // Shown in the title of the search example, which makes visible when Search reports: with
  // debounce set, the title should lag behind the typing.
  const [city, setCity] = useState("");
  // Null until the text area is mounted, hence the optional call in the clear button.
  const area = useRef<TextareaAutoGrow>(null);
  // The disabled area holds 24 characters against a limit of 25, so it stands one below its limit.
  // It has no change handler, as its value is constant.
  return (
    <>
      <Example name="Input field, empty and filled">
        <InputField
          aria-label="E-mail"
          autoComplete="email"
          keyboardType="email-address"
          placeholder="E-Mail-Adresse"
          value={text}
          onValueChange={setText}
        />
        <InputField aria-label="Name" value="Marieke" />
      </Example>
      <Example name="Input field row">
        <InputFieldRow label="Warum ist dir das wichtig?" value={text} onValueChange={setText} />
      </Example>
      <Example name="Input with label">
        <InputWithLabel label="Beruf" value={job} onChangeText={setJob} />
      </Example>
      <Example name={`Search, told when the typing has stopped: ${city}`}>
        <Search debounce placeholder="Wo wohnst du?" value={city} onChangeText={setCity} />
      </Example>
      <Example name="Text area with a limit">
        <TextareaWithLimit
          aria-label="Message"
          limit={140}
          placeholder="Schreib eine Nachricht (freiwillig)"
          value={message}
          onChange={setMessage}
        />
      </Example>
      <Example name="Disabled">
        <TextareaWithLimit
          aria-label="Disabled"
          limit={25}
          disabled
          value="Das ist schon vergeben ☺"
        />
      </Example>
      <Example name="Text area that grows">
        <View style={styles.bar}>
          <TextareaAutoGrow
            ref={area}
            aria-label="Growing message"
            initialHeight={40}
            lineHeight={20}
            placeholder="Nachricht"
            placeholderTextColor={color.secondaryText}
            value={message}
            onChangeText={setMessage}
            style={styles.area}
          />
          <TouchableOpacity
            accessibilityLabel="Clear"
            style={styles.clear}
            onPress={() => {
              // Empties the field itself, by its own method, while the next line empties the
              // state. Both are needed: with clear() alone, message would still hold the old text,
              // and the next redraw would hand it back as the value.
              area.current?.clear();
              // Also empties the limited text area above, which reads the same state.
              setMessage("");
            }}
          >
            <Image source={IconsResources.images.close()} tintColor={color.white} />
          </TouchableOpacity>
        </View>
      </Example>
    </>
  );
}

/**
 * The bar aligns its children to the bottom, so the clear button stays beside the last line as the
 * text area gets higher. The area's flex of 1 leaves the button its own width and takes the rest.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "flex-end", gap: spacing.x1 },
  area: { ...font.subheading, flex: 1, padding: 10, backgroundColor: color.white },
  clear: { padding: spacing.x1, borderRadius: spacing.x2_5, backgroundColor: color.brand },
});
