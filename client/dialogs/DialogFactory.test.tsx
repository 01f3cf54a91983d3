/*
 * Checks what the factory writes into a dialog's model: texts, button keys, style, icons and
 * input. No dialog is shown here; a test makes a builder and reads its `model` or `style`
 * directly. The texts come from the translations started once before the tests, because the
 * factory looks them up while it makes a dialog. `ann` is shared by several tests, and her name
 * holds markup so that missing escaping would show.
 */
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { User } from "../model/members";
import { ProductPricepoint, ProductUpsell } from "../model/products";
import DefaultStyle from "../ui/theme";
import { DialogBuilder } from "./DialogBuilder";
import { DialogFactory } from "./DialogFactory";
import { DialogResources } from "./DialogResources";

const { color } = DefaultStyle;

const ann = new User();
ann.firstName = "<b>Ann</b>";
ann.gender = "FEMALE";

beforeAll(() => TranslationHelper.start());

/**
 * Gives pairs of key and text in the order of the buttons, or undefined for a dialog that got
 * none. A null key means that a press is answered like a dismissal.
 */
const buttonsOf = ({ model }: DialogBuilder) => model.buttons?.map(({ key, text }) => [key, text]);

test("a bought product is offered for every day, when there is such an offer", () => {
  const upsell = new ProductUpsell();
  const plain = DialogFactory.createBoostSuccessDialog(upsell);
  expect(plain.model.deal).toBeNull();
  expect(buttonsOf(plain)).toEqual([["ok", "OK"]]);

  // The same upsell now gets a price, and that alone adds the deal. The space in "€ 5" must come
  // out as a non-breaking one, so that no line ends between sign and number.
  upsell.nativePricepoint = new ProductPricepoint();
  Object.assign(upsell.nativePricepoint, { priceString: "€ 5", saving: 40 });
  const offer = DialogFactory.createBoostSuccessDialog(upsell);
  expect(offer.model.deal?.message).toContain("for €\u00a05, saving you 40%");
  expect(buttonsOf(offer)).toEqual([
    ["upsell", "Get this deal"],
    [null, "No thanks"],
  ]);
});

// Hours don't roll over into days and may take three digits: 3,725 is 1 × 3,600 + 2 × 60 + 5,
// while 90,000 stays 25 hours.
test.each([
  [0, "00:00:00"],
  [59, "00:00:59"],
  [3_725, "01:02:05"],
  [90_000, "25:00:00"],
  [360_000, "100:00:00"],
])("%d seconds until the next message bomb read %s", (seconds, time) => {
  const { model } = DialogFactory.createMessageBombWaitingTimeLeftDialog(seconds);
  expect(model.message?.text).toContain(`in ${time}.`);
});

test("a super like tells its price only when it has one, and shows the name as written", () => {
  const costs = (credits?: number) =>
    DialogFactory.createSuperLikeBuyDialog(ann, credits).model.buttons?.[0]?.bellowButtonText?.text;
  // A price of 0 counts as none, so nothing is written below the button.
  expect([costs(), costs(0), costs(3)]).toEqual([undefined, undefined, "Costs 3 Credits"]);
  const { title, message } = DialogFactory.createSuperLikeBuyDialog(ann).model;
  // The title keeps the name as it is, while the message may hold markup and therefore needs the
  // name escaped.
  expect(title?.text).toBe("Super Like <b>Ann</b>");
  expect(message?.text).toContain("&lt;b&gt;Ann&lt;/b&gt;");
});

test("the dialog that ends a daily product has the colours and words of that product", () => {
  const products = { boost: 38, spotlight: 2, pickMe: 5, firstInSearch: 26 };
  const styleOf = (id: number | string) =>
    DialogFactory.createConfirmDisableProductRecurringDialog(id, products, ann).style;
  // The id is compared with the ids in `products`, and the text "38" must find the same product as
  // the number 38.
  expect([38, "38", 2, 5, "26"].map(styleOf)).toEqual([
    DialogBuilder.STYLE_BOOST,
    DialogBuilder.STYLE_BOOST,
    DialogBuilder.STYLE_SPOTLIGHT,
    DialogBuilder.STYLE_PICK_ME,
    DialogBuilder.STYLE_FIRST_IN_SEARCH,
  ]);
  // An id that belongs to no product is logged and then throws. The spy also keeps the expected
  // error out of the test output.
  const log = jest.spyOn(console, "error").mockImplementation();
  expect(() => styleOf(7)).toThrow("Translation");
  expect(log).toHaveBeenCalledWith("Unknown productId[7] for dialog");
  log.mockRestore();
});

test("a warning about a photo offers what can still be done", () => {
  const warning = (type: number) => DialogFactory.createPhotoRejectedDialog("http://a/b.jpg", type);
  expect(buttonsOf(warning(5))).toEqual([
    ["add", "Add a new photo"],
    ["skip", "I'll do this later"],
  ]);
  expect(buttonsOf(warning(3))?.[0]).toEqual(["add", "Add a profile photo"]);
  expect([5, 3].map((type) => warning(type).model.buttons?.[1]?.isGradient)).toEqual([true, false]);
  for (const type of [6, 7, 8]) {
    expect(buttonsOf(warning(type))).toEqual([[null, "Got it"]]);
  }
  // The rejected photo comes as a url, so the icon holds no file.
  expect(warning(7).model).toMatchObject({ icon: { url: "http://a/b.jpg", file: null } });
});

test("an unknown e-mail address can sign up, unless nobody can", () => {
  expect(buttonsOf(DialogFactory.createLoginUnknownEmailDialog())).toHaveLength(2);
  const closed = DialogFactory.createLoginUnknownEmailDialog(true);
  expect(closed.model.message).toBeNull();
  expect(buttonsOf(closed)).toEqual([[null, "cancel"]]);
});

test("a match shows the photo in its frame and waits for a message", () => {
  // Photo and frame share one icon record: the url is the photo, the file its frame.
  const { model } = DialogFactory.createMatchDialog("Ann", "FEMALE", "http://a/b.jpg");
  const { matchFrame, matchHeart } = DialogResources.images;
  expect(model).toMatchObject({
    icon: { url: "http://a/b.jpg", file: matchFrame() },
    subIcon: { file: matchHeart() },
    title: { text: "You connect with Ann!", color: color.primaryText },
    message: { text: "Now send her a message." },
    input: { type: "TEXT", data: null, buttonKeysThatRequireInput: ["message"] },
  });
});

test("the photo guidelines stand in lines of their own", () => {
  const text = DialogFactory.createPhotoGuidelinesDialog().model.message?.text;
  // Four line breaks make five pieces, the last of them empty because the text ends with a break.
  expect(text?.split("\n")).toHaveLength(5);
  expect(text?.endsWith("\n")).toBe(true);
});
