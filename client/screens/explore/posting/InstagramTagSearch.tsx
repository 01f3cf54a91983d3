/*
 * Draws a modal layer with a text field and a list of matching hashtags below it. Each edit goes
 * to the presenter's `type`, and the presenter's state comes back as `tag` and `results`. A tag
 * leaves through `onTagAdd` by one of two ways: the typed text passes through `search.add`, which
 * cleans it, while a pressed result is handed over directly. The layer doesn't close itself; the
 * parent has to stop rendering it.
 */
import { ScrollView, StyleSheet, Text, TextInput, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import type { InstagramTag } from "../../../model/stories";
import { ModalLayer } from "../../../platform/ModalLayer";
import { ButtonBack, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { InstagramTagSearchPresenter } from "./InstagramTagSearchPresenter";

const { color, font, spacing } = DefaultStyle;

/**
 * Beginning of the translation keys used here: "_posts", "_add" and "_add_your_hashtag" are put
 * behind it.
 */
const TEXTS = "explore.photopicker_confirm_boost_instagram";

interface Props {
  readonly onBackClick: () => void;
  /**
   * Gets the cleaned text of the field, or the tag of a pressed result as it is. A result whose
   * tag is null gives an empty string.
   */
  readonly onTagAdd: (tag: string) => void;
}

/**
 * The "#" is added for display alone; the press handler passes the tag on without it.
 */
function Result({ result, onPress }: { result: InstagramTag; onPress: () => void }) {
  const { tag, popularity } = result;
  // Null means that the popularity isn't known, and the row then has no count. A popularity of 0
  // is still formatted and shown, because the check is for null and not for a falsy value.
  const count = popularity === null ? null : ViewHelper.numberformat(popularity, ",", ".", false);
  return (
    <TouchableOpacity onPress={onPress} style={styles.result}>
      <Text numberOfLines={1} style={styles.tag}>{`#${tag ?? ""}`}</Text>
      {count !== null && (
        <Text style={styles.count}>{`${count} ${Translation.get(`${TEXTS}_posts`)}`}</Text>
      )}
    </TouchableOpacity>
  );
}

/** Where the member looks for a hashtag, or writes one of their own. */
export function InstagramTagSearch(props: Props) {
  // The props double as the presenter's owner, so the back key and the back button end in the same
  // `onBackClick`.
  const search = usePresenter(() => new InstagramTagSearchPresenter(props));
  // `tag` is the raw text, with spaces and "#". The button goes by this text: " # " enables it,
  // but `add` then finds nothing left to add.
  const { tag, results } = search.state;
  const placeholder = Translation.get(`${TEXTS}_add_your_hashtag`);
  return (
    <ModalLayer name={placeholder} contentsId={0} onEscape={props.onBackClick} style={styles.layer}>
      <View style={styles.bar}>
        <View style={styles.side}>
          <ButtonBack colorAndroid={color.grey} onPressBack={props.onBackClick} />
        </View>
        <TextInput
          autoFocus
          autoCapitalize="none"
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          placeholderTextColor={color.grey}
          value={tag}
          onChangeText={search.type}
          onSubmitEditing={search.add}
          submitBehavior="submit"
          style={styles.input}
        />
        <View style={[styles.side, styles.end]}>
          <TouchableOpacity
            aria-disabled={tag === ""}
            onPress={tag === "" ? undefined : search.add}
            style={styles.add}
          >
            <Text style={[styles.addText, tag !== "" && styles.ready]}>
              {Translation.get(`${TEXTS}_add`)}
            </Text>
          </TouchableOpacity>
        </View>
      </View>
      {results.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.results}>
          {results.map((result) => (
            <Result
              key={result.id}
              result={result}
              onPress={() => props.onTagAdd(result.tag ?? "")}
            />
          ))}
        </ScrollView>
      )}
    </ModalLayer>
  );
}

/**
 * `side` gives both ends of the bar the same minimum width. `results` sets `flexGrow` to 0 because
 * a ScrollView otherwise fills the free height; this way a short list ends after its last row and
 * the overlay colour shows below it.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    paddingTop: Utils.getHeaderPadding(),
    backgroundColor: color.colorOverlay,
  },
  bar: {
    flexDirection: "row",
    height: 60,
    borderBottomWidth: 1,
    borderBottomColor: color.lighterGrey,
    backgroundColor: color.white,
  },
  side: { minWidth: "20%" },
  end: { justifyContent: "center", alignItems: "flex-end" },
  input: { ...font.subheading, flex: 1, minWidth: 0, color: color.body },
  add: { justifyContent: "center", minHeight: 44, paddingHorizontal: spacing.x2 },
  addText: { ...font.bodyBold, color: color.lightGrey },
  ready: { color: color.brand },
  results: { flexGrow: 0, backgroundColor: color.white },
  result: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 48,
    paddingHorizontal: spacing.x2,
    gap: spacing.x1,
  },
  tag: { ...font.body, flex: 1, color: color.body },
  count: { ...font.caption, color: color.grey },
});
