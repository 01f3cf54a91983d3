/*
 * Draws the page where a member picks or writes one message for many others. MessageBombPresenter
 * holds the suggestions, the chosen index, the typed text and the sending state; the page renders
 * that state and passes input back to it. Until the suggestions are there it shows loading or a
 * retry, and then the form takes the cost from the stored settings and the audience from the
 * stored search filter.
 */
import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import { ownFilterSlice, settingsSlice } from "../../../api/store/slices";
import { MessageBombController } from "../../../controllers";
import { Translation } from "../../../core";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import type { MessageBombSuggestion } from "../../../model/messageBombs";
import type { Filter } from "../../../model/profiles";
import { AboveKeyboard } from "../../../platform/AboveKeyboard";
import { useWindowSize } from "../../../platform/useWindowSize";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { MainNavigationHeader, NeutralButton, TextareaWithLimit } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PageLoading } from "../../common/PageLoading";
import { Stored } from "../../common/Stored";
import { useEndInSight } from "../../common/useEndInSight";
import { chooseMessage, isTooShort, MessageBombPresenter } from "./MessageBombPresenter";
import { SuggestionPager } from "./SuggestionPager";

const { color, font, mixin, spacing } = DefaultStyle;

const MESSAGE_LIMIT = 140;
/**
 * In a lower window the texts stand closer together. Otherwise the button would be in sight while
 * its price lies below the edge.
 */
const ROOMY_HEIGHT = 640;

/** Tells who gets the message, as the member's search filter has it. */
function audienceText(filter: Filter): string {
  // Without men in the filter the text speaks of women, whatever genderFemale says. With men,
  // genderFemale decides between both and men only. The whole filter is passed along for the
  // placeholders in the text.
  if (!filter.genderMale) {
    return Translation.get("messages.bomb_filter_to_women", filter);
  }
  return Translation.get(
    filter.genderFemale ? "messages.bomb_filter_to_both" : "messages.bomb_filter_to_men",
    filter,
  );
}

interface FormProps {
  readonly form: MessageBombPresenter;
  /**
   * May be empty: the pager and its label are then left out, and the member can still write a
   * message.
   */
  readonly suggestions: readonly MessageBombSuggestion[];
  /** In credits. */
  readonly cost: number;
  readonly filter: Filter;
}

/**
 * Lays out the suggestions, the text field and the send button in one scrolling form. The button
 * is disabled while a message is being sent and as long as chooseMessage finds nothing to send in
 * the state. The price appears only when it is above zero.
 */
function BombForm({ form, suggestions, cost, filter }: FormProps) {
  // The methods of form are handed over as bare functions, such as form.send and form.type, so
  // they have to work without being called on the presenter.
  const { suggestionsIndex, customMessage, isSending } = form.state;
  const { get } = Translation;
  // A height of exactly 640 still counts as roomy; 639 gets the tighter spacing.
  const isLow = useWindowSize().height < ROOMY_HEIGHT;
  // These three belong together: one set of props each for the scroll view, the area around the
  // field and the field itself. The field's set is spread last, so it wins over props of the same
  // name.
  const { scrollView, field, fieldArea } = useEndInSight();
  // Serves as placeholder and as accessible label, because the placeholder disappears once
  // something is typed.
  const hint = get("messages.bomb_custom_Message_placeHolder");
  return (
    <ScrollView
      {...scrollView}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.form}
    >
      <View style={[styles.top, isLow && styles.lowTop]}>
        <Image source={MessagesResources.images.bombIcon()} tintColor={color.messageBombColor} />
        <Text style={styles.title}>{get("messages.bomb_content_title")}</Text>
      </View>
      {suggestions.length > 0 && (
        <>
          <Text style={styles.label}>{get("messages.bomb_label_pick")}</Text>
          <SuggestionPager
            suggestions={suggestions}
            index={suggestionsIndex}
            onTurn={form.turnTo}
          />
        </>
      )}
      <Text style={styles.label}>{get("messages.bomb_label_write")}</Text>
      <View {...fieldArea} style={styles.field}>
        <TextareaWithLimit
          value={customMessage}
          limit={MESSAGE_LIMIT}
          onChange={form.type}
          placeholder={hint}
          aria-label={hint}
          {...field}
        />
        {isTooShort(customMessage) && (
          <Text style={styles.error}>{get("messages.bomb_too_short")}</Text>
        )}
      </View>
      <View style={styles.end}>
        <NeutralButton
          text={get("messages.bomb_submitbutton_text")}
          onPress={form.send}
          disabled={isSending || !chooseMessage(form.state)}
          isLoading={isSending}
          style={styles.button}
        />
        {cost > 0 && (
          <Text style={styles.note}>{`(${get("messages.bomb_cost", { amount: cost })})`}</Text>
        )}
        <Text style={styles.note}>{audienceText(filter)}</Text>
      </View>
    </ScrollView>
  );
}

/** Where members send one message to many others at once. */
export function MessageBomb({ navigation }: PageProps<typeof Path.PATH_INBOX_MESSAGEBOMB>) {
  // The presenter is created in a callback, and its load method is used again for the retry.
  const form = usePresenter(() => new MessageBombPresenter(navigation));
  // An empty list is truthy, so it leads to the form; only missing suggestions lead to
  // PageLoading.
  const { suggestions, hasFailed } = form.state;
  return (
    <View style={styles.page}>
      <AboveKeyboard>
        <MainNavigationHeader
          title={Translation.get("messages.bomb_header_title")}
          onBackPress={navigation.goBack}
        />
        {suggestions ? (
          <Stored slice={settingsSlice}>
            {(settings) => (
              <Stored slice={ownFilterSlice}>
                {(filter) => (
                  <BombForm
                    form={form}
                    suggestions={suggestions}
                    cost={MessageBombController.getCost(settings)}
                    filter={filter}
                  />
                )}
              </Stored>
            )}
          </Stored>
        ) : (
          <PageLoading hasFailed={hasFailed} onRetry={form.load} />
        )}
      </AboveKeyboard>
    </View>
  );
}

/**
 * The footer padding is read once, when the module loads, and not on each render. lowTop follows
 * top in the style array and replaces its gap and vertical margins, while the side margins stay.
 * The button's radius is half its minimum height, which gives it round ends.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  form: { paddingBottom: Utils.getFooterPadding() },
  top: {
    alignItems: "center",
    gap: spacing.x2,
    margin: spacing.x3,
    marginBottom: spacing.x5,
  },
  lowTop: { gap: spacing.x1, marginTop: 0, marginBottom: spacing.x2 },
  title: { ...font.subheading, color: color.black, textAlign: "center" },
  label: {
    ...font.captionMedium,
    marginHorizontal: spacing.x2,
    marginBottom: spacing.x1,
    color: mixin.color(color.black, 0.54),
  },
  field: { marginHorizontal: spacing.x2 },
  error: { ...font.caption, marginTop: spacing.x0_5, color: color.error },
  end: { margin: spacing.x3 },
  button: { minHeight: 40, borderRadius: 20 },
  note: {
    ...font.caption,
    marginTop: spacing.x1,
    color: mixin.color(color.black, 0.38),
    textAlign: "center",
  },
});
