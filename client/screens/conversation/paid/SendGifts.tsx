/*
 * Draws the page for sending a gift, while SendGiftsPresenter holds the state and does the work.
 * The page shows a loading view, which also offers the retry, until the gifts are there, and then
 * the form. Turning a page and typing go to the presenter, whose changed state comes back as the
 * index and the message. The price comes from the stored settings instead, so the form is drawn
 * inside Stored.
 */
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { settingsSlice } from "../../../api/store/slices";
import { GiftsController } from "../../../controllers";
import { Translation } from "../../../core";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { usePresenter } from "../../../core/usePresenter";
import type { Gift } from "../../../model/giftsAndStickers";
import { AboveKeyboard } from "../../../platform/AboveKeyboard";
import { NavigationHeader, NeutralButton, TextareaWithLimit } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PageLoading } from "../../common/PageLoading";
import { Stored } from "../../common/Stored";
import { useEndInSight } from "../../common/useEndInSight";
import { GiftPager } from "./GiftPager";
import { SendGiftsPresenter } from "./SendGiftsPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The presenter sends the text just as it gets it, so on this page the field alone keeps to the
 * limit.
 */
const MESSAGE_LIMIT = 140;

interface FormProps {
  readonly form: SendGiftsPresenter;
  readonly gifts: readonly Gift[];
}

/**
 * Needs loaded gifts, though the list may be empty: then the button is disabled, and the
 * keyboard's key does nothing either, because send finds no gift at the index.
 */
function GiftForm({ form, gifts }: FormProps) {
  const { index, message, isLoading } = form.state;
  const { get } = Translation;
  const { scrollView, field, fieldArea } = useEndInSight();
  const hint = get("messages.gift_custom_Message_placeHolder");
  // With "handled", a tap on the button or an arrow works while the keyboard is open; by default
  // the first tap would only close the keyboard. The keyboard's key isn't disabled during sending
  // as the button is, so it relies on the check of isLoading in send.
  return (
    <Stored slice={settingsSlice}>
      {(settings) => (
        <ScrollView {...scrollView} keyboardShouldPersistTaps="handled">
          <GiftPager gifts={gifts} index={index} numberOf={form.numberOf} onTurn={form.turnTo} />
          <View {...fieldArea} style={styles.message}>
            <TextareaWithLimit
              value={message}
              limit={MESSAGE_LIMIT}
              onChange={form.type}
              multiline={false}
              placeholder={hint}
              aria-label={hint}
              returnKeyType="send"
              onSubmitEditing={form.send}
              {...field}
            />
          </View>
          <View style={styles.end}>
            <NeutralButton
              text={get("messages.gift_submitbutton_text")}
              onPress={form.send}
              disabled={isLoading || gifts.length === 0}
              isLoading={isLoading}
            />
            <Text style={styles.price}>
              {`(${get("messages.gift_cost", { amount: GiftsController.getCost(settings) })})`}
            </Text>
          </View>
        </ScrollView>
      )}
    </Stored>
  );
}

/** Where members send a gift to another one. */
export function SendGifts(given: PageProps<typeof Path.PATH_INBOX_SEND_GIFT>) {
  const form = usePresenter(() => new SendGiftsPresenter(given));
  // Gifts and person arrive in the same change, so the header gets its name at the moment when the
  // form appears. Until then its label is empty.
  const { gifts, person, hasFailed } = form.state;
  // The header stays outside the choice between form and loading view, so that members can go back
  // while the gifts load or after that has failed. Going back this way reports false to
  // onGiftResult.
  return (
    <View style={styles.page}>
      <AboveKeyboard>
        <NavigationHeader
          label={person ? Translation.get("messages.gifts_header_title", person) : ""}
          onPressBack={form.close}
        />
        {gifts ? (
          <GiftForm form={form} gifts={gifts} />
        ) : (
          <PageLoading hasFailed={hasFailed} onRetry={form.load} />
        )}
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  message: { paddingHorizontal: spacing.x2 },
  end: { padding: spacing.x3 },
  price: {
    ...font.caption,
    marginTop: spacing.x1,
    color: mixin.color(color.black, 0.38),
    textAlign: "center",
  },
});
