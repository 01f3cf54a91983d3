/*
 * Follows rules from the server's answer to what the member meets: a dialog, a paywall, a page, or
 * nothing at all. The first group sets rules on the test service and asks through `enforceRule`
 * and its siblings; the later ones hand definitions straight to `startRuleFlow`, or to
 * `DialogEnforcer` for the looks. `TestMember` plays the person at the phone: a test sets its
 * answers beforehand, and afterwards reads which dialogs, paywalls and pages it was shown.
 */
import { RuleModule } from "../api/RuleModule";
import { serviceForTests } from "../api/TestService";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { DialogBuilder } from "../dialogs/DialogBuilder";
import { DialogResources } from "../dialogs/DialogResources";
import { Rule, RuleButton, RuleDefinition } from "../model/rules";
import { SessionEndedError } from "../model/SessionEndedError";
import { DialogEnforcer } from "./DialogEnforcer";
import { RuleEngine } from "./RuleEngine";
import { RuleId } from "./RuleId";
import { TestMember } from "./TestMember";

const EMAIL = "member@demo.example";
const OTHER = 105;

const { images } = DialogResources;
const service = serviceForTests();
let member: TestMember;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  // A new one for each test, so that the lists of dialogs, paywalls and pages begin empty and can
  // be compared as a whole.
  member = new TestMember();
});
afterEach(() => member.leave());

/**
 * Its `likes` fill the placeholders of that name in the texts of the definitions below.
 */
const rule = Rule.fromJson({ ruleId: "profile.like", translationParams: { likes: 3 } });
const definitionOf = (json: object) => RuleDefinition.fromJson({ name: "rare", ...json });
/**
 * Maps rule ids to actions, which are names in the rule file. What `RuleModule` holds has to go as
 * well, or a test could still meet the rules of the one before.
 */
async function setRules(rules: object): Promise<void> {
  await service.control("/settings", { email: EMAIL, rules });
  await RuleModule.deleteSelfAndAllPersons();
}

describe("a rule of the server", () => {
  // All three end in `true`, the last two because no definition is found. `constructor` would be
  // found on the prototype of the file's object if the lookup didn't ask for own properties only.
  test.each([
    { name: "that is free lets the member go on", action: "free" },
    { name: "that is missing from the file lets the member go on", action: "nowhere" },
    { name: "named like a part of every object lets the member go on", action: "constructor" },
  ])("$name", async ({ action }) => {
    await setRules({ "profile.like": action });
    expect(await RuleEngine.canDoAction(OTHER, RuleId.ID_PROFILE_LIKE)).toBe(true);
    expect(await RuleEngine.enforceRule(OTHER, RuleId.ID_PROFILE_LIKE)).toBe(true);
    expect(member.dialogs).toEqual([]);
  });

  test("is enforced where there is one, but stops nobody while the rule file can't be read", async () => {
    await setRules({ "inbox.thread": "like.limit" });
    // Only the next request fails. The first call below therefore finds a rule without its
    // definition, which counts as free, while the second reads the file and is stopped.
    await service.fail("user.getRuleFile", { kind: "drop" });
    expect(await RuleEngine.enforceRuleSelf(RuleId.ID_INBOX_THREAD)).toBe(true);
    expect(await RuleEngine.enforceRuleSelf(RuleId.ID_INBOX_THREAD)).toBe(false);
    expect(await RuleEngine.enforceRuleSelf("no.such.rule")).toBe(true);
  });

  test("that can't be read is reported to the caller as a failure", async () => {
    // Unlike a missing rule or an unreadable rule file, a failed request for the rules themselves
    // doesn't count as free.
    await service.fail("user.getRules", { kind: "drop" });
    await expect(RuleEngine.enforceRule(OTHER, RuleId.ID_PROFILE_LIKE)).rejects.toThrow();
  });

  test("that limits the member can be checked silently, and opens a dialog when it is enforced", async () => {
    await setRules({ "profile.like": "comment.limit", "inbox.thread": "comment.limit" });
    expect(await RuleEngine.canDoAction(OTHER, RuleId.ID_PROFILE_LIKE)).toBe(false);
    expect(await RuleEngine.canDoActionSelf(RuleId.ID_INBOX_THREAD)).toBe(false);
    expect(member.dialogs).toEqual([]);

    // One answer for each call below, being the key of the pressed button. The first leads to the
    // paywall, whose `true` becomes the result; the second ends in `false` without another
    // paywall.
    member.answers = ["0", "1"];
    member.atPaywall = () => true;
    expect(await RuleEngine.enforceRule(OTHER, RuleId.ID_PROFILE_LIKE)).toBe(true);
    expect(await RuleEngine.enforceRule(OTHER, RuleId.ID_PROFILE_LIKE)).toBe(false);
    // A placeholder left unfilled would fail here, since `\w` doesn't match braces.
    expect(member.dialogs[0]?.message?.text).toMatch(/to write to \w+, or/);
    expect(member.paywalls).toMatchObject([
      {
        type: "GENERIC_PAYWALL_REQUEST_PREMIUM",
        trigger: "commentlimit",
        productId: null,
        otherUserId: OTHER,
      },
    ]);
  });

  test("is read again after a payment, which may have lifted it", async () => {
    await setRules({ "profile.like": "offer.premium" });
    // The payment frees the action on the server before the paywall closes. Were the old rules
    // still in use, the second `like` would open a second paywall.
    member.atPaywall = async () => {
      await service.control("/settings", { email: EMAIL, rules: { "profile.like": "free" } });
      return true;
    };
    const like = () => RuleEngine.enforceRule(OTHER, RuleId.ID_PROFILE_LIKE);
    expect([await like(), await like()]).toEqual([true, true]);
    expect(member.paywalls).toHaveLength(1);
  });

  test("ends with a failure if another member signs in while its dialog is open", async () => {
    await setRules({ "profile.like": "like.limit" });
    member.answers = ["0"];
    // The sign-in happens while the dialog waits, so the press comes too late: `enforce` runs
    // within `Session.during`, and must neither give a result nor open a paywall for the next
    // member.
    member.beforeAnswer = () => service.signIn("premium");
    await expect(RuleEngine.enforceRule(OTHER, RuleId.ID_PROFILE_LIKE)).rejects.toThrow(
      SessionEndedError,
    );
    expect(member.paywalls).toEqual([]);
  });
});

// The columns are the rule's type, its options, the end of the request's type, and the product and
// item expected in it. A paywall takes only what it needs: `vip` ignores the product 5 of its
// options for `ProductId.VIP`, and `product` drops the item.
test.each([
  ["unlimited", { productid: 5, itemid: "7" }, "PREMIUM", null, null],
  ["vip", { productid: 5 }, "PRODUCT", 54, null],
  ["product", { productid: 38, itemid: "7" }, "PRODUCT", 38, null],
  ["credits", { productid: 38, itemid: "7" }, "CREDITS", 38, "7"],
  ["tokens", { productid: 11, itemid: "7" }, "TOKENS", 11, "7"],
])(
  "a rule of the type %s opens the right paywall",
  async (type, options, paywall, productId, itemId) => {
    const definition = definitionOf({ type, options: { trigger: "limit", ...options } });
    // Nobody pays here, as `atPaywall` isn't set yet. The request is still noted, without another
    // member because no `userId` was given.
    expect(await RuleEngine.startRuleFlow(rule, definition)).toBe(false);
    member.atPaywall = () => true;
    expect(await RuleEngine.startRuleFlow(rule, definition, OTHER)).toBe(true);
    const request = {
      type: `GENERIC_PAYWALL_REQUEST_${paywall}`,
      trigger: "limit",
      productId,
      itemId,
    };
    expect(member.paywalls).toMatchObject([
      { ...request, otherUserId: null },
      { ...request, otherUserId: OTHER },
    ]);
  },
);

describe("a rule that wants a profile photo", () => {
  const definition = definitionOf({ type: "photoupload", options: { productid: 38 } });

  test("leads to the upload, and lets the member go on with a photo", async () => {
    member.answers = ["upload"];
    member.atPage = ({ params }) => {
      const { onResult } = params as { onResult: (hasAdded: boolean) => void };
      // The first result decides: the `false` after it must not take back the `true`.
      onResult(true);
      onResult(false);
    };
    expect(await RuleEngine.startRuleFlow(rule, definition)).toBe(true);
    expect(member.pages).toMatchObject([
      { url: "vandu://upload?type={?photoType:String}", params: { photoType: "PROFILE" } },
    ]);
  });

  test("opens nothing when the member doesn't want to", async () => {
    // With no answer prepared the question goes unanswered, and the upload page is never reached.
    expect(await RuleEngine.startRuleFlow(rule, definition)).toBe(false);
    expect(member.pages).toEqual([]);
  });
});

test("a rule that leads elsewhere opens that page, and ends there", async () => {
  const definition = definitionOf({ type: "scheme", options: { url: "vandu://discover" } });
  // The page opens, yet the answer is `false`: following the link doesn't permit the action that
  // was asked for.
  expect(await RuleEngine.startRuleFlow(rule, definition)).toBe(false);
  expect(member.pages).toEqual([{ url: "vandu://discover" }]);
});

test("a rule to be drawn by the screen comes back with its texts filled", async () => {
  // `{likes}` becomes 3 from the rule's parameters. No value is called `nobody`, and that empties
  // the whole body instead of leaving a gap in the sentence.
  const definition = definitionOf({
    type: "blockingoverlay",
    options: {
      title: "{likes} like you",
      body: "{nobody} is here",
      buttons: [{ title: "See all {likes}", type: "unlimited", action: "unlimited" }],
    },
  });
  expect(await RuleEngine.startRuleFlow(rule, definition, OTHER)).toMatchObject({
    rule,
    person: { userid: OTHER },
    ruleDefinition: {
      options: { title: "3 like you", body: "", buttons: [{ title: "See all 3" }] },
    },
  });
});

test("the name of another member brings no markup into a dialog", async () => {
  const email = "ann@demo.example";
  // The account has to exist on the service, because `startRuleFlow` fetches the person by this id
  // to fill `__user`.
  const { userid } = (await service.control("/account", { email })) as { userid: number };
  await service.control("/change", { email, firstName: "<u>Ann" });
  const text = "{__user.firstName}";
  const definition = definitionOf({ type: "dialog", options: { title: text, body: text } });
  await RuleEngine.startRuleFlow(rule, definition, userid);
  // Only the message is read as markup, so only there is the name escaped. In the title, escaping
  // would show up as stray characters.
  expect(member.dialogs).toMatchObject([
    { title: { text: "<u>Ann" }, message: { text: "&lt;u&gt;Ann" } },
  ]);
});

test.each([
  ["close", false],
  ["credits", true],
])("a button with the action %s answers %s", async (action, result) => {
  member.atPaywall = () => true;
  // The data of a button carries no item, hence the `itemId` of null in the request. For `close`
  // the data is never looked at.
  const button = RuleButton.fromJson({ action, data: { productid: 38, trigger: "x" } });
  expect(await RuleEngine.startRuleFlowWithButton(rule, button)).toBe(result);
  expect(member.paywalls).toMatchObject(
    result ? [{ productId: 38, trigger: "x", itemId: null }] : [],
  );
});

test("a rule or a button of an unknown type is a failure, and lets nobody go on", async () => {
  const start = (json: object) => RuleEngine.startRuleFlow(rule, definitionOf(json));
  await expect(start({ type: "quiz" })).rejects.toThrow("Unknown ruleType quiz");
  // `cancel` is a type of button, not an action; the action that ends a rule is `close`.
  const press = RuleEngine.startRuleFlowWithButton(rule, RuleButton.fromJson({ action: "cancel" }));
  await expect(press).rejects.toThrow("Unknown ruleButtonAction cancel");
  const buttons = [{ title: "Go", type: "quiz" }];
  await expect(start({ type: "dialog", options: { buttons } })).rejects.toThrow(
    "Unknown rule button type quiz",
  );
});

describe("the dialog of a rule", () => {
  const { STYLE_DEFAULT, STYLE_VIP, STYLE_BOOST } = DialogBuilder;
  const boost = { buttons: [{ type: "default", data: { productid: 38 } }] };

  // `vip` is no name of a look, unlike `unlimitedvip`, and so passes for an address. The product 0
  // counts as none, which lets the 38 of the first button decide. An unknown product only logs an
  // error.
  test.each([
    ["a plan's picture", { icon: "unlimitedvip" }, STYLE_VIP, { file: images.vip() }],
    ["a picture by its address", { icon: "vip" }, STYLE_DEFAULT, { url: "vip" }],
    ["no picture for want of a face", { icon: "avatar" }, STYLE_DEFAULT, null],
    [
      "the product of its first button",
      { productid: 0, ...boost },
      STYLE_BOOST,
      { file: images.boost() },
    ],
    ["nothing of an unknown product", { productid: 99 }, STYLE_DEFAULT, null],
  ])("shows %s", (_, options, style, icon) => {
    const dialog = DialogEnforcer.getBuilder(definitionOf({ options }));
    expect(dialog.style).toBe(style);
    // A null is compared as it is; otherwise only the listed field of the icon has to match.
    expect(dialog.model.icon).toEqual(icon && expect.objectContaining(icon));
  });

  test("closes by its buttons, or by itself when it has none", async () => {
    const types = ["credits", "default", "cancel"];
    const buttons = types.map((type) => ({ type, title: type, action: "close" }));
    const { model } = DialogEnforcer.getBuilder(definitionOf({ options: { buttons } }));
    // The keys are places in the definition's list, by which `enforce` finds the pressed button
    // again.
    expect(model.buttons?.map(({ key }) => key)).toEqual(["0", "1", "2"]);
    expect(model.cancelable).toBe(false);

    const empty = definitionOf({ type: "dialog", options: { title: "Sorry" } });
    expect(await RuleEngine.startRuleFlow(rule, empty)).toBe(false);
    expect(member.dialogs).toMatchObject([{ cancelable: true }]);
  });
});
