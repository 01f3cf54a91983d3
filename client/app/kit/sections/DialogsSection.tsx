/*
 * Offers a button for each popup, picker and dialog, and shows what the last one answered as JSON
 * above them. The samples are tables of functions, so nothing is built until its button is
 * pressed. Ready-made dialogs are found through the keys of DialogFactory, and make looks up their
 * arguments in VALUES. All groups end up as pairs of a name and a function returning a promise,
 * which ask awaits.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { PickerModule } from "../../../core/PickerModule";
import { DialogBuilder } from "../../../dialogs/DialogBuilder";
import { DialogFactory } from "../../../dialogs/DialogFactory";
import { PopupFactory } from "../../../dialogs/PopupFactory";
import { Person, User } from "../../../model/members";
import { Photo } from "../../../model/photos";
import {
  DatePickerDialogRequest,
  MultipleChoiceInputDialogRequest,
  SingleChoiceInputDialogRequest,
} from "../../../model/pickers";
import { ProductPricepoint, ProductUpsell } from "../../../model/products";
import { RuleDefinition } from "../../../model/rules";
import { DialogEnforcer } from "../../../rules/DialogEnforcer";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

/**
 * Taking the type from the factory itself ties the names and argument lists in VALUES to the real
 * signatures: renaming a method or changing its parameters becomes a compile error there.
 */
type Factory = typeof DialogFactory;
type Name = keyof Factory;

/**
 * A drawing within the address needs no network. The hash of a colour is written as %23, because a
 * bare one would begin the fragment and cut the image off.
 */
const PHOTO =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 8 8'%3E%3Cpath fill='%23f9c' d='M0 0h8v8H0z'/%3E%3Ccircle cx='4' cy='3' r='1.6' fill='%23fff'/%3E%3Cpath fill='%23fff' d='M1 8a3 3 0 0 1 6 0z'/%3E%3C/svg%3E";

const RING =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 108 108'%3E%3Ccircle cx='54' cy='54' r='46' fill='none' stroke='%238227FF' stroke-width='8'/%3E%3C/svg%3E";
const ring = { staticImage: RING };

/**
 * A real User instance, with only the fields set that the samples need. It stands in wherever a
 * dialog asks for a member; where a Person is required, its fields are copied onto one.
 */
const ann = Object.assign(new User(), {
  firstName: "Ann",
  gender: "FEMALE",
  avatar: Object.assign(new Photo(), { smallUrl: PHOTO }),
});
/**
 * Shared by the success dialogs that advertise another product. The price is a finished string, so
 * no currency formatting takes place here.
 */
const upsell = new ProductUpsell();
upsell.nativePricepoint = Object.assign(new ProductPricepoint(), {
  priceString: "€ 4.99",
  saving: 40,
});
const products = { boost: 38, spotlight: 2, pickMe: 5, firstInSearch: 26 };
/**
 * Common argument of several respending dialogs. The one for pickMe gets an object with the
 * credits alone.
 */
const again = { credits: 150, peopleCount: 84 };
const here = { firstName: "Ann" };
/**
 * Typed as a tuple of three, since a plain string array would not fit the parameter lists it is
 * used for in VALUES.
 */
const serverTexts: [string, string, string] = ["Get 3 days", "Invite your friends.", "Invite"];

/** The arguments of those dialogs that need some. */
const VALUES: { readonly [Of in Name]?: Parameters<Factory[Of]> } = {
  createProfileDetailsInputDialog: ["Occupation", "Gardener"],
  createMyInformationInputDialog: ["I like long walks.\nAnd rain."],
  createCommentOnQuestionInputDialog: [ann],
  createEditPhotoDescriptionInputDialog: [null],
  createForgotPasswordUnansweredDialog: [true],
  createLoginFailedDialog: [102],
  createRegistrationFailedDialog: [204],
  createRegistrationFailedDialogWithMessage: ["Please choose another password."],
  createGDPRConsentDialog: ["FEMALE"],
  createUserSegmentationDialog: [here],
  createUserSegmentationMakeFriendsDialog: [here],
  createUserSegmentationChatDialog: [here],
  createPhotoRejectedDialog: [PHOTO, 5],
  createVideoRejectedDialog: [PHOTO],
  createSuperLikeBuyDialog: [ann, 25],
  createSuperPhotoLikeBuyDialog: [ann],
  createConfirmDisablePremiumRecurringDialog: [ann],
  createConfirmDisablePremiumVipRecurringDialog: [ann],
  createConfirmDisableProductRecurringDialog: [38, products, ann],
  createRecurringDisableFailedDialog: ["The store didn’t answer."],
  createPaymentMethodDeleteConfirmDialog: ["paypal"],
  createSecretMessagesDialog: [{ messageCount: 3 }],
  createDeleteSecretMessagesDialog: [{ messageCount: 3 }],
  createSegmentBasedPremiumViralityDialog: serverTexts,
  createSegmentBasedCreditViralityDialog: serverTexts,
  createMatchDialog: ["Ann", "FEMALE", PHOTO],
  createVirirErivaDialog: ["Ann", "FEMALE", PHOTO],
  createPlaywallInfoDialog: [12],
  createSpotlightConfirmDialog: [150],
  createFirstInSearchConfirmDialog: [150],
  createBoostConfirmDialog: [150],
  createPickMeConfirmDialog: [true, 150],
  createBoostExtendConfirmDialog: [150, 84],
  createSpotlightSuccessDialog: [upsell],
  createFirstInSearchSuccessDialog: [upsell],
  createBoostSuccessDialog: [],
  createPickMeSuccessDialog: [true, upsell],
  createSpotlightRespendingDialog: [again],
  createPickMeRespendingDialog: [{ credits: 150 }],
  createBoostRespendingDialog: [again],
  createFirstInSearchRespendingDialog: [again],
  createMessageBombRespendingDialog: [again],
  createMessageBombWaitingTimeLeftDialog: [3_725],
  createGenericTextDialog: ["Title", "Some text"],
  createAutoRenewCancelledDialog: ["FEMALE"],
  createQelMigrationIntroDialog: ["FEMALE"],
  createXsellFeedbackDialog: [ann, "DESTINATION_ORNU"],
  createXsellFeedbackDialogRetry: ["DESTINATION_QEL"],
  createXsellWOMDialog: [ann, "DESTINATION_ORNU", ring],
  createXsellAvatarDialog: [Object.assign(new Person(), ann), "DESTINATION_QEL", ring],
  createOrnuLiveDialog: [ann],
  createSunsetDialogRetry: [ann, "DESTINATION_ORNU"],
  createSunsetCountdownDialog: [ann, "DESTINATION_QEL"],
  createLiveMeExitDialog: ["FEMALE", false],
  createLiveMeAnnouncementDialog: ["/pictures/evening.mp4"],
};

/**
 * Reflect.apply takes the arguments as a list, which spares a typed call for each signature. A
 * name without an entry in VALUES is called with no arguments. As the entries are optional in the
 * type, the compiler won't ask for one when a method with parameters is added to the factory, so
 * it has to be entered by hand. The method runs with this undefined and must not rely on it.
 */
function make(name: Name): DialogBuilder {
  return Reflect.apply(DialogFactory[name], undefined, VALUES[name] ?? []);
}

/**
 * Thirty repetitions make the message long enough to test scrolling, and the tag shows whether
 * markup is applied throughout. The space at the end keeps the sentences apart.
 */
const LONG_TEXT = "Donaudampfschifffahrtsgesellschaften fahren <b>heute</b> nicht. ".repeat(30);

/**
 * Goes through the JSON form and the enforcer, the way a rule becomes a dialog, instead of calling
 * DialogBuilder directly. This tries out the parsing as well as the looks.
 */
const ruleOf = (options: object) => DialogEnforcer.getBuilder(RuleDefinition.fromJson({ options }));
/**
 * The type doubles as the title, so each button in the sample with all types tells which one it
 * is.
 */
const ruleButton = (type: string) => ({ type, title: type });

/** Looks that none of the ready-made dialogs has. */
const OTHER_DIALOGS: { readonly [name: string]: () => DialogBuilder } = {
  "Long text": () =>
    new DialogBuilder()
      .setTitle("Nutzungsbedingungen und Datenschutzerklärung")
      .setMessage(LONG_TEXT)
      .addHighlightButton("ok", "Datenschutzerklärung annehmen")
      .addCancelButton(null, "Vielleicht ein andermal"),
  "Tick and plain buttons": () =>
    new DialogBuilder(DialogBuilder.STYLE_VIP)
      .setTitle("Block Ann?")
      .setMessage("You won’t see each other any more.")
      .setCheckboxInput(false, "Tell the team what happened")
      .addHighlightButton("ok", "Block", null, undefined, false)
      .addDefaultButton("more", "More about this")
      .addCancelButton(null, "Cancel"),
  "Must be answered": () =>
    new DialogBuilder()
      .setMessage("Only the button closes this.")
      .setCancelable(false)
      .addHighlightButton("ok", "OK"),
  "Rule for members": () =>
    ruleOf({
      icon: "unlimited",
      title: "You have no likes left today",
      body: "New likes arrive tomorrow. With Premium you never run out.",
      buttons: [
        { type: "unlimited", title: "Get Premium" },
        { type: "cancel", title: "Later" },
      ],
    }),
  "Rule with all buttons": () =>
    ruleOf({
      productid: 38,
      title: "Every type",
      buttons: "highlight,unlimited,vip,credits,destructive,default,cancel"
        .split(",")
        .map(ruleButton),
    }),
};

/**
 * Each entry only creates its popup; show is called where the groups are put together. The two
 * samples for likes and visits differ in their counts, one of them zero, and in the last flag.
 */
const POPUPS = {
  Toast: () => PopupFactory.createToastPopup("Copied to the clipboard"),
  "Long toast": () =>
    PopupFactory.createToastPopup(
      "We have changed our privacy policy, and you should know. <u>Read more</u>",
      10_000,
    ),
  "Centre toast": () => PopupFactory.createCenterToastPopup("Message sent"),
  "Likes and visits": () => PopupFactory.createLikeAndVisitPopup(5, 1_500, false),
  "Visits with live tab": () => PopupFactory.createLikeAndVisitPopup(0, 12, true),
};

/**
 * Merged into each picker request before its own fields, so a request could still override a
 * label.
 */
const buttons = { okButton: "APPLY", cancelButton: "CANCEL" };
const LANGUAGES = ["Deutsch", "English", "Español", "Français", "Italiano", "Nederlands", "Polski"];
/**
 * Sixty entries from "150 cm" to "209 cm", enough to need scrolling. The entry at index 34, the
 * number given as value in the picker, is "184 cm", well down the list.
 */
const HEIGHTS = Array.from({ length: 60 }, (_, step) => `${150 + step} cm`);

/**
 * Unlike the popups and dialogs, these functions open the picker themselves and return its
 * promise, so they fit the groups without a wrapper.
 */
const PICKERS = {
  "Single choice": () =>
    PickerModule.showSingleChoiceInputDialog(
      Object.assign(new SingleChoiceInputDialogRequest(), buttons, {
        title: "I’m here to",
        options: ["Make new friends", "Chat", "Date"],
        value: 1,
      }),
    ),
  "Long single choice": () =>
    PickerModule.showSingleChoiceInputDialog(
      Object.assign(new SingleChoiceInputDialogRequest(), buttons, {
        title: "Height",
        options: HEIGHTS,
        value: 34,
      }),
    ),
  "Multiple choice": () =>
    PickerModule.showMultipleChoiceInputDialog(
      Object.assign(new MultipleChoiceInputDialogRequest(), buttons, {
        title: "Languages",
        options: LANGUAGES,
        selectedOptions: [1],
        maxOptions: 3,
      }),
    ),
  // Months count from zero, so this is 31 January, at noon local time. Noon leaves the day
  // unchanged if the time is read with a shift of a few hours. The division turns milliseconds
  // into the seconds of the timestamp.
  Date: () =>
    PickerModule.showDatePickerDialog(
      Object.assign(new DatePickerDialogRequest(), buttons, {
        initialTimestamp: new Date(1991, 0, 31, 12).getTime() / 1000,
      }),
    ),
};

/**
 * Strips "create" at the start and "Dialog" wherever it occurs: createXsellFeedbackDialogRetry
 * becomes XsellFeedbackRetry. The results are used as React keys too, so two methods must not
 * shrink to the same title.
 */
const titleOf = (name: string) => name.replace(/^create|Dialog/g, "");

/**
 * The answer is the only state; everything else is derived from the tables when rendering.
 */
export default function DialogsSection() {
  const [answer, setAnswer] = useState("none yet");
  // Shows "waiting" from the press until the promise resolves, then the result. JSON.stringify
  // leaves out properties that are undefined, so these don't appear in the answer. If two
  // questions are open together, the one resolved last determines the text.
  const ask = async (question: () => Promise<object>) => {
    setAnswer("waiting");
    setAnswer(JSON.stringify(await question()));
  };
  // The const assertions make each entry a pair instead of an array of mixed types, which the
  // destructuring below depends on. Factory keys are sorted by their full method name, before
  // titleOf shortens them. The cast is needed because Object.keys returns plain strings. A new key
  // of the factory gets its button here without further work.
  const groups = {
    Popups: Object.entries(POPUPS).map(([name, popup]) => [name, () => popup().show()] as const),
    Pickers: Object.entries(PICKERS),
    Dialogs: Object.entries(OTHER_DIALOGS).map(([name, of]) => [name, () => of().show()] as const),
    "Ready-made": (Object.keys(DialogFactory) as Name[])
      .sort()
      .map((name) => [titleOf(name), () => make(name).show()] as const),
  };
  return (
    <>
      <Text style={styles.answer}>Answer: {answer}</Text>
      {Object.entries(groups).map(([group, questions]) => (
        <Example key={group} name={group}>
          <View style={styles.buttons}>
            {questions.map(([name, question]) => (
              <TouchableOpacity key={name} onPress={() => ask(question)} style={styles.button}>
                <Text style={styles.name}>{name}</Text>
              </TouchableOpacity>
            ))}
          </View>
        </Example>
      ))}
    </>
  );
}

/**
 * The buttons wrap, as the ready-made group alone has far more of them than fit in one row.
 */
const styles = StyleSheet.create({
  answer: { ...font.bodyMedium, color: color.body, marginBottom: spacing.x2 },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: spacing.x1 },
  button: { padding: spacing.x1, borderRadius: spacing.x0_5, backgroundColor: color.white },
  name: { ...font.caption, color: color.body },
});
