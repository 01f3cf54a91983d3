/*
 * Runs the presenter against a test service and a TestMember, whose picks, words and answers are
 * set before a question is asked. A test opens a page, edits a detail, waits until the change
 * shows and then until nothing is pending, and compares the page with what was sent. Opening a
 * page again stands for the next visit, with a new presenter that has to load everything anew.
 */
import { SettingsModule } from "../../../api/SettingsModule";
import { ownUserSlice, settingsSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { PickerModule } from "../../../core/PickerModule";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { textOfDetail } from "../../../core/texts/textOfDetail";
import { Job, Location, ProfileDetailEditEntry } from "../../../model/profiles";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { YourProfileDetailsPresenter } from "./YourProfileDetailsPresenter";

const SAVE = "User.saveProfileDetailEntry";
/** Born in 1990, in the seconds that the date wheels answer. */
const BIRTHDAY = 631_195_200;

const service = serviceForTests("new");
beforeAll(() => TranslationHelper.start());

let member: TestMember;
let navigation: ReturnType<typeof fakeNavigation>;
/**
 * Does nothing at first, so that `open` can call it before any page exists.
 */
let end = () => {};
beforeEach(async () => {
  member = new TestMember();
  // `edit` refuses a detail that can be changed once as long as settingsSlice holds nothing, so
  // the settings are fetched before a page opens.
  await SettingsModule.get();
});
afterEach(() => {
  end();
  member.leave();
});

async function open() {
  // Ends the page before, so that a second call within a test is a new visit and not a second page
  // beside the first.
  end();
  navigation = fakeNavigation();
  const page = new YourProfileDetailsPresenter(navigation);
  end = page.start();
  await waitForState(page, ({ sections }) => sections !== null);
  return page;
}

/**
 * Looks in the presenter's `sections`, which include changes not saved yet. An unknown id gives a
 * blank entry, so the helpers below needn't deal with undefined.
 */
const entryOf = (page: YourProfileDetailsPresenter, id: string) =>
  page.sections.flatMap(({ data }) => data).find((entry) => entry.id === id) ??
  new ProfileDetailEditEntry();
const textOf = (page: YourProfileDetailsPresenter, id: string) => textOfDetail(entryOf(page, id));
const edit = (page: YourProfileDetailsPresenter, id: string) => page.edit(entryOf(page, id));
const changeTo = (page: YourProfileDetailsPresenter, id: string, text: string) =>
  waitForState(page, () => textOf(page, id) === text);
/** Waits until the last question is over, and the next one can be asked. */
const isAnswered = () => new Promise(setImmediate);
/**
 * Ends at once if nothing is pending. After a question, tests therefore wait for the new text
 * first: until the answer is in, `changed` is still empty.
 */
const settle = (page: YourProfileDetailsPresenter) =>
  waitForState(page, ({ changed }) => changed.size === 0);
/**
 * Holds refused saves too, in the order they went out.
 */
const sent = async () => (await service.paramsOf(SAVE)).map(({ entry }) => entry);

/** The value of a detail in the member's own profile. */
const ownDetail = (id: string) =>
  ownUserSlice.last?.profileDetails?.details?.find(({ details }) => details?.[id])?.details?.[id]
    ?.value;

/** Chooses a city or a job on its page. */
function bringBack(value: Location | Job): void {
  // Takes the first recorded navigation, so a test that goes to two pages must clear the mock in
  // between.
  const [[, given] = []] = navigation.navigate.mock.calls;
  (given as { onResult: (value: Location | Job) => void }).onResult(value);
}

// The options are keyed by their keys and not by their position: Running and Yoga have the keys 1
// and 4, and their texts are joined to "Running, Yoga".
test.each<[string, readonly string[], string, object]>([
  ["smoking", ["Sometimes"], "Sometimes", { "2": "Sometimes" }],
  ["sports", ["Running", "Yoga"], "Running, Yoga", { "1": "Running", "4": "Yoga" }],
])(
  "the choice for %s is saved, and is there at the next visit",
  async (id, picks, text, options) => {
    const page = await open();
    member.picks = [picks];
    edit(page, id);
    await changeTo(page, id, text);
    await settle(page);
    expect(await sent()).toEqual([
      expect.objectContaining({ id, value: text, selectedOptions: options }),
    ]);
    expect(ownDetail(id)).toBe(text);
    // The second visit reads the details again, so this compares what the service kept and not
    // what the first page remembered.
    expect(entryOf(await open(), id).selectedOptions).toEqual(options);
  },
);

test("the picker begins with the first option, and a list of choices can be emptied again", async () => {
  const page = await open();
  edit(page, "smoking");
  // Nothing is chosen yet, so the picker falls back to the first key, at index 0.
  expect(member.pickers).toMatchObject([{ title: "Smoking", value: 0 }]);
  // Only one question runs at a time, so the first must be over before sports can be asked.
  await isAnswered();
  member.picks = [["Running"], []];
  edit(page, "sports");
  await changeTo(page, "sports", "Running");
  await settle(page);
  edit(page, "sports");
  await changeTo(page, "sports", "");
  await settle(page);
  // An empty list is an answer, unlike null: joined it gives "", and the change is sent.
  expect((await sent()).at(-1)).toMatchObject({ value: "", selectedOptions: {} });
});

test("a city and a job are chosen on pages of their own, and then saved", async () => {
  const page = await open();
  edit(page, "city");
  const city = { locationId: 4, name: "Antwerp" };
  bringBack(Object.assign(new Location(), city));
  // Needs no waiting: `onResult` puts the change into the state before the save is first awaited.
  expect(textOf(page, "city")).toBe("Antwerp");
  navigation.navigate.mockClear();
  edit(page, "status_job");
  bringBack(Object.assign(new Job(), { jobId: "1", job: "Pilot" }));
  await settle(page);
  expect(await sent()).toMatchObject([
    { value: city, selectedOptions: {} },
    { value: { jobId: "1", job: "Pilot" }, selectedOptions: {} },
  ]);
  const next = await open();
  expect([textOf(next, "city"), textOf(next, "status_job")]).toEqual(["Antwerp", "Pilot"]);
});

test("the birth date can be changed once, and neither a look at it nor a failure counts", async () => {
  const page = await open();
  const before = textOf(page, "birthdate");
  const same = Number(entryOf(page, "birthdate").value);
  // The value given once comes first although it stands last: the first dialog answers the old
  // date, later ones BIRTHDAY, which is noon UTC on January 1, 1990 (631_152_000 + 43_200).
  const pick = jest
    .spyOn(PickerModule, "showDatePickerDialog")
    .mockResolvedValue({ action: "POSITIVE", value: BIRTHDAY })
    .mockResolvedValueOnce({ action: "POSITIVE", value: same });
  edit(page, "birthdate");
  // An unchanged date alters nothing in the state that could be waited for.
  await isAnswered();
  expect(await sent()).toEqual([]);

  await service.fail(SAVE, { kind: "notDone" });
  edit(page, "birthdate");
  await changeTo(page, "birthdate", "January 1, 1990");
  await settle(page);
  expect(textOf(page, "birthdate")).toBe(before);
  expect(member.toasts).toHaveLength(1);

  // Allowed again, because the failed save took the id out of `changedHere`.
  edit(page, "birthdate");
  await changeTo(page, "birthdate", "January 1, 1990");
  await settle(page);
  expect((await sent()).at(-1)).toMatchObject({ value: BIRTHDAY, selectedOptions: {} });
  // Refused by `changedHere`, without a dialog. The slice below drops the toast of the failed
  // save.
  edit(page, "birthdate");
  const refusal = expect.objectContaining({ text: "You've already changed your birthdate" });
  expect(member.toasts.slice(1)).toEqual([refusal]);

  // At the next visit only the settings know.
  await settingsSlice.load();
  edit(await open(), "birthdate");
  expect(member.toasts.slice(1)).toEqual([refusal, refusal]);
  // The unchanged date, the failed one and the saved one; the two refusals opened no dialog.
  expect(pick).toHaveBeenCalledTimes(3);
});

test("a text that can't be saved is offered to the member again, but not to the next one", async () => {
  const offered = () => member.dialogs.map(({ input }) => input?.data ?? "");
  const page = await open();
  await service.fail(SAVE, { kind: "lost" }, 2);
  member.words = "Dumplings";
  member.answers = ["ok", "ok"];
  edit(page, "favoFood");
  await changeTo(page, "favoFood", "Dumplings");
  await settle(page);
  // The second try fails only when the member has left.
  await changeTo(page, "favoFood", "Dumplings");
  // With another page in front, the presenter waits before it asks again, so the second failure
  // brings no third dialog.
  navigation.cover();
  await settle(page);
  expect(textOf(page, "favoFood")).toBe("");
  expect(offered()).toEqual(["", "Dumplings"]);

  edit(await open(), "favoFood");
  expect(offered()).toEqual(["", "Dumplings", "Dumplings"]);
  // Text left unsaved makes the dialog one that a tap beside it can't close.
  expect(member.dialogs.at(-1)?.cancelable).toBe(false);

  await service.signIn("friend");
  edit(await open(), "favoFood");
  expect(offered().at(-1)).toBe("");
});

test("a detail counts as saved if the server has it, even if its answer can't be read", async () => {
  const page = await open();
  await service.fail(SAVE, { kind: "errorPage" }, 2);
  member.picks = [["Sometimes"]];
  edit(page, "smoking");
  await changeTo(page, "smoking", "Sometimes");
  await settle(page);
  // The value must stand on the page and in the member's own profile; a failed save would have put
  // the old one back.
  expect([textOf(page, "smoking"), ownDetail("smoking")]).toEqual(["Sometimes", "Sometimes"]);

  jest
    .spyOn(PickerModule, "showDatePickerDialog")
    .mockResolvedValue({ action: "POSITIVE", value: BIRTHDAY });
  edit(page, "birthdate");
  await changeTo(page, "birthdate", "January 1, 1990");
  await settle(page);
  expect(textOf(page, "birthdate")).toBe("January 1, 1990");
  expect(member.toasts).toEqual([]);
});

test("after two quick changes, the last one that the server accepts stays", async () => {
  const page = await open();
  member.picks = [["Never"], ["Sometimes"]];
  const first = await service.hold(SAVE);
  edit(page, "smoking");
  await changeTo(page, "smoking", "Never");
  // The first question must be over, though its save is still held, or the second one wouldn't be
  // asked.
  await isAnswered();
  edit(page, "smoking");
  await changeTo(page, "smoking", "Sometimes");
  await first.isKept();
  // Set once the first save has arrived, so it meets the second, which waits its turn until the
  // first is answered.
  await service.fail(SAVE, { kind: "code", code: 700 });
  await first.release();
  await settle(page);
  // The first save made "Never" the loaded value, although a newer change covered it. When the
  // second fails, its cover goes and "Never" shows.
  expect(textOf(page, "smoking")).toBe("Never");
  expect(await sent()).toMatchObject([{ value: "Never" }, { value: "Sometimes" }]);
});
