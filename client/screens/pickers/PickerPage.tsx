/*
 * Draws the page that the pickers share: a header with a search field, a failure text and the list
 * of suggestions. It keeps no picker state of its own: typing goes to `picker.type`, submitting to
 * `picker.retry` and a chosen row to `picker.choose`, and what the presenter then holds in `state`
 * is drawn. Callers supply the key and the content of each row, for which `MarkedText` can be
 * used.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../core/PageContext";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { AboveKeyboard } from "../../platform/AboveKeyboard";
import { useSuggestionKeys } from "../../platform/suggestionKeys";
import { AlertText, MainNavigationHeader, Search, TouchableHighlight } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { PickerPresenter } from "./PickerPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * A minimum, not a fixed height: two lines of text can make a row taller.
 */
const ROW_HEIGHT = 56;

/**
 * `never` as the result type lets one page take presenters with different results, such as a job
 * or `Location | null`; the page itself doesn't touch the result.
 */
interface Props<Row> {
  readonly title: string;
  readonly placeholder: string;
  readonly picker: PickerPresenter<Row, never>;
  readonly keyOf: (row: Row) => string;
  readonly renderRow: (row: Row) => ReactNode;
}

/** A search field with suggestions below it, of which the member chooses one. */
export function PickerPage<Row>({ title, placeholder, picker, keyOf, renderRow }: Props<Row>) {
  const { goBack } = useNavigation();
  const { text, results, isSearching, hasFailed } = picker.state;
  const keys = useSuggestionKeys(results, (index) => {
    // The index may point at no row, for instance when the list is empty; then nothing is chosen.
    const row = results[index];
    if (row) {
      picker.choose(row);
    }
  });
  // With `keyboardShouldPersistTaps` set to "handled", the first tap on a row chooses it while the
  // keyboard is open, instead of only closing the keyboard.
  return (
    <View style={styles.page}>
      <AboveKeyboard>
        <MainNavigationHeader
          title={title}
          onBackPress={goBack}
          rightIcon={isSearching && <ActivityIndicator color={color.brand} />}
          extraComponent={
            <View style={styles.field}>
              <Search
                {...keys.field}
                autoFocus
                value={text}
                placeholder={placeholder}
                onChangeText={picker.type}
                onSubmitEditing={picker.retry}
              />
            </View>
          }
        />
        {hasFailed && (
          <AlertText style={styles.failure}>
            {Translation.get("shared.error_listview_image_text")}
          </AlertText>
        )}
        <ScrollView
          {...keys.list}
          aria-label={title}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.rows}
        >
          {results.map((row, index) => (
            <TouchableHighlight
              key={keyOf(row)}
              {...keys.suggestion(index)}
              onPress={() => picker.choose(row)}
              style={keys.marked === index && styles.marked}
            >
              <View style={styles.row}>{renderRow(row)}</View>
            </TouchableHighlight>
          ))}
        </ScrollView>
      </AboveKeyboard>
    </View>
  );
}

/** A suggestion. Every second piece of it is what the member has typed, and is bold. */
export function MarkedText({ pieces }: { readonly pieces: readonly string[] }) {
  // The pieces "New ", "Yo" and "rk" put only "Yo", at index 1, in bold. A text that starts with
  // the typed part needs an empty piece first, or the wrong part is bold.
  return (
    <Text numberOfLines={2} style={styles.text}>
      {pieces.map((piece, index) =>
        index % 2 === 1 ? (
          <Text key={index} style={styles.typed}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  field: { marginStart: spacing.x2, marginBottom: spacing.x1 },
  failure: { ...font.subheading, padding: spacing.x2, color: color.body },
  rows: { paddingBottom: Utils.getFooterPadding() },
  row: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: ROW_HEIGHT,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
  },
  marked: { backgroundColor: mixin.color(color.black, 0.05) },
  text: { ...font.subheading, flex: 1, color: color.body },
  typed: { ...font.subheadingBold },
});
