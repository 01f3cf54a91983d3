import { serviceForTests } from "../api/TestService";
import type { GenericDialogRequest } from "../model/dialogs";

const MIA = 101;
const TEXT = "Who likes long walks by the sea?";

/** Where a member writes; all of it belongs to the run of the app that has opened it. */
interface Place {
  write(text: string): void;
  read(): string | null;
  send(): Promise<unknown>;
}

const service = serviceForTests();
const ends: (() => void)[] = [];
afterEach(() => {
  for (const end of ends.splice(0)) {
    end();
  }
});

const page = () => {
  const { fakeNavigation }: typeof import("./fakeNavigation") = require("./fakeNavigation");
  return fakeNavigation();
};

async function messageToMany(): Promise<Place> {
  const {
    MessageBombPresenter,
  }: typeof import("./conversation/paid/MessageBombPresenter") = require("./conversation/paid/MessageBombPresenter");
  const { TestMember }: typeof import("../rules/TestMember") = require("../rules/TestMember");
  const member = new TestMember();
  ends.push(() => member.leave());
  const form = new MessageBombPresenter(page());
  return { write: form.type, read: () => form.state.customMessage, send: form.send };
}

async function gift(): Promise<Place> {
  const {
    SendGiftsPresenter,
  }: typeof import("./conversation/paid/SendGiftsPresenter") = require("./conversation/paid/SendGiftsPresenter");
  const form = new SendGiftsPresenter({ navigation: page(), receiverId: 1002, giftId: 3 });
  await form.load();
  return { write: form.type, read: () => form.state.message, send: form.send };
}

async function photoComment(): Promise<Place> {
  const {
    PhotoComments,
  }: typeof import("./photos/viewer/PhotoComments") = require("./photos/viewer/PhotoComments");
  const { PersonModule }: typeof import("../api/PersonModule") = require("../api/PersonModule");
  const comments = PhotoComments.of(MIA);
  const [photo] = (await PersonModule.get(MIA))?.photos?.photosPublic ?? [];
  if (!photo) {
    throw new Error("They have no photo");
  }
  return {
    write: (text) => comments.write(photo, text),
    read: () => comments.textFor(photo),
    send: () => comments.send(photo),
  };
}

/** A dialog with a text, which `open` shows sooner or later and ends with. */
async function dialogOf(open: () => Promise<unknown>): Promise<Place> {
  const { EventHandler }: typeof import("../core/EventHandler") = require("../core/EventHandler");
  const { GenericDialogResponse }: typeof import("../model/dialogs") = require("../model/dialogs");
  let ended: Promise<unknown> = Promise.resolve();
  const dialog = await new Promise<GenericDialogRequest>((resolve) => {
    ends.push(EventHandler.addListener("DIALOG_SHOW", (shown) => shown && resolve(shown)));
    ended = open();
  });
  const { input } = dialog;
  return {
    write: (text) => input?.onWrite?.(text),
    read: () => String(input?.data ?? ""),
    send: () => {
      const answer = { action: "ok", input: input?.data };
      dialog.callback?.(Object.assign(new GenericDialogResponse(), answer));
      return ended;
    },
  };
}

function aboutMe(): Promise<Place> {
  const {
    AboutMeEditor,
  }: typeof import("./profile/sections/AboutMeEditor") = require("./profile/sections/AboutMeEditor");
  return dialogOf(() => new AboutMeEditor(page()).edit("", () => {}));
}

async function answerComment(): Promise<Place> {
  const {
    AnswerComments,
  }: typeof import("./questions/theirs/AnswerComments") = require("./questions/theirs/AnswerComments");
  const { QaModule }: typeof import("../api/QaModule") = require("../api/QaModule");
  const { PersonModule }: typeof import("../api/PersonModule") = require("../api/PersonModule");
  const [mia, answers] = await Promise.all([
    PersonModule.get(MIA),
    QaModule.getQuestionsForUserWithFilter(MIA, 0, 1, null),
  ]);
  const [question] = answers?.questions ?? [];
  if (!mia || !question) {
    throw new Error("They have answered nothing");
  }
  const comments = new AnswerComments(page());
  ends.push(comments.start());
  return dialogOf(() => comments.write(mia, question));
}

test.each([
  ["a message to many", messageToMany],
  ["the words with a gift", gift],
  ["a comment on a photo", photoComment],
  ["what the member says about themselves", aboutMe],
  ["a comment on an answer", answerComment],
])("%s is there again after the app has ended, until it is sent", async (_what, open) => {
  const start = async () => {
    service.restartApp();
    const {
      SplashController,
    }: typeof import("../controllers/SplashController") = require("../controllers/SplashController");
    const {
      TranslationHelper,
    }: typeof import("../core/texts/TranslationHelper") = require("../core/texts/TranslationHelper");
    await Promise.all([SplashController.hasLoginToken(), TranslationHelper.start()]);
    return open();
  };
  (await start()).write(TEXT);
  const place = await start();
  expect(place.read()).toBe(TEXT);
  await place.send();
  expect((await start()).read()).toBe("");
});
