import { Session } from "../../../api/Session";
import { ownUserSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import { AboutMeEditor } from "./AboutMeEditor";

const SAVE = "User.saveMyInformation";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

let shown: unknown[];
/** Of the last dialog: whether a tap beside it closes it. */
let isCancelable: boolean | null | undefined;
let end: () => void;
/** What the member does with each dialog: the text that they apply, or null to cancel. */
let answers: (string | null)[];

beforeEach(() => {
  shown = [];
  end = EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
    shown.push(dialog?.input?.data);
    isCancelable = dialog?.cancelable;
    const input = answers.shift() ?? null;
    if (input !== null) {
      dialog?.input?.onWrite?.(input);
    }
    const response = { action: input === null ? null : "ok", input };
    dialog?.callback?.(Object.assign(new GenericDialogResponse(), response));
  });
});
afterEach(() => end());

test("a text that can't be saved is offered again until it is saved", async () => {
  await service.fail(SAVE, { kind: "drop" });
  answers = ["I like rain", "I like rain & wind"];
  const editor = new AboutMeEditor();
  const onSaved = jest.fn();
  await Promise.all([editor.edit("Old", onSaved), editor.edit("Old", onSaved)]);
  expect(shown).toEqual(["Old", "I like rain"]);
  expect(isCancelable).toBe(false);
  expect(onSaved).toHaveBeenCalledTimes(1);
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("I like rain & wind");

  answers = ["", null];
  await editor.edit("I like rain & wind", onSaved);
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("");
  await editor.edit("", onSaved);
  expect(await service.paramsOf(SAVE)).toHaveLength(3);
});

test("a text that was refused is not offered to the next member", async () => {
  answers = ["My secret"];
  await service.control("/session", { email: "member@demo.example", end: "all" });
  await new AboutMeEditor().edit(null, jest.fn());
  expect(shown).toEqual([null]);

  await Session.now();
  await service.signIn();
  answers = [];
  await new AboutMeEditor().edit(null, jest.fn());
  expect(shown).toEqual([null, "My secret"]);
});
