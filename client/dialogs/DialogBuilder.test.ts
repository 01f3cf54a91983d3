/*
 * Checks the requests that DialogBuilder makes, the buttons and styles it refuses, and the answers
 * that come back from show. No dialog is drawn: the tests listen for DIALOG_SHOW in place of the
 * host and answer through the callback of the request. Such a listener has to be stopped at the
 * end of its test, or it would also get the dialogs of the next one.
 */
import { EventHandler } from "../core/EventHandler";
import { type GenericDialogRequest, GenericDialogResponse } from "../model/dialogs";
import DefaultStyle from "../ui/theme";
import { DialogBuilder } from "./DialogBuilder";

const { color } = DefaultStyle;

/**
 * Answers as the host would. A request that is missing is skipped without an error, and the
 * promise of its dialog would then stay open until the test times out.
 */
function answer(request: GenericDialogRequest | undefined, action: string | null, input?: string) {
  const response = new GenericDialogResponse();
  response.action = action;
  response.input = input ?? null;
  request?.callback?.(response);
}

/** Stands in for the host: keeps what it is asked to show. */
function collectRequests() {
  const requests: GenericDialogRequest[] = [];
  const stop = EventHandler.addListener("DIALOG_SHOW", (request) => {
    if (request) {
      requests.push(request);
    }
  });
  return { requests, stop };
}

test("colours texts and buttons by the dialog's style, or by the one given for a part", () => {
  const { model } = new DialogBuilder(DialogBuilder.STYLE_PREMIUM)
    .setTitle("Title", DialogBuilder.STYLE_BRAND)
    .setSubtitle("Subtitle")
    .setMessage("Message")
    .addHighlightButton("buy", "Buy", "Costs 3 credits")
    .addHighlightButton("end", "End", "", DialogBuilder.STYLE_DESTRUCTIVE, false)
    .addHighlightButton("ok", "OK", null, DialogBuilder.STYLE_DEFAULT)
    .addDefaultButton("more", "More")
    .addCancelButton("", "Cancel");

  expect(model).toMatchObject({ type: "DEFAULT", cancelable: true });
  expect(model.title).toMatchObject({ text: "Title", color: "#1d222a" });
  expect(model.subtitle).toMatchObject({ text: "Subtitle", color: null });
  expect(model.message).toMatchObject({ text: "Message", color: color.secondaryText });
  // What the three highlight buttons share, whatever their style.
  const filled = { textColor: color.white, borderColor: null };
  // The order is that of the calls. An empty text below a button counts as none, STYLE_DEFAULT
  // falls back to the premium style of the dialog, and the empty key of the cancel button becomes
  // null.
  expect(model.buttons).toMatchObject([
    {
      ...filled,
      backgroundColor: color.premiumColor,
      isGradient: true,
      bellowButtonText: { text: "Costs 3 credits", color: color.lightText },
    },
    { ...filled, backgroundColor: color.red, isGradient: false, bellowButtonText: null },
    { ...filled, backgroundColor: color.premiumColor, bellowButtonText: null },
    { textColor: color.azure, backgroundColor: null, borderColor: color.azure, isGradient: false },
    { key: null, textColor: color.azure, backgroundColor: null, borderColor: null },
  ]);
});

test("refuses buttons that an answer could not tell apart, and styles that don't exist", () => {
  const dialog = new DialogBuilder().addHighlightButton("ok", "OK").addCancelButton(null, "No");
  expect(() => dialog.addDefaultButton("ok", "OK")).toThrow(
    'Key "ok" for dialog-button has already been registered',
  );
  // An empty key is the same as the null of the cancel button, so this one is a duplicate too.
  expect(() => dialog.addDefaultButton("", "Also no")).toThrow("has already been registered");
  // The refused buttons have left nothing behind in the model.
  expect(dialog.model.buttons).toHaveLength(2);
  expect(() => new DialogBuilder(18).setTitle("Title")).toThrow("Unknown style 18");
});

test("a dialog that is shown twice gets two answers, and then begins with the text that was typed", async () => {
  const { requests, stop } = collectRequests();
  const dialog = new DialogBuilder().setTextInput(["ok"], "Your comment");
  const [first, second] = [dialog.show(), dialog.show()];
  // The second dialog is answered first, to prove that each promise waits for its own request and
  // not for whichever answer comes next.
  answer(requests[1], "ok", "Hello");
  answer(requests[0], null);
  expect(await first).toMatchObject({ action: null, input: null });
  expect(await second).toMatchObject({ action: "ok", input: "Hello" });

  dialog.show();
  // The requests sent earlier still hold null, so typing doesn't reach back into them. "Hello"
  // also outlives the answer without input that came after it.
  expect(requests.map(({ input }) => input?.data)).toEqual([null, null, "Hello"]);
  stop();
});

test("a dialog that can't be shown fails at once", async () => {
  // Keeps the expected error out of the test's output.
  const log = jest.spyOn(console, "error").mockImplementation();
  const stop = EventHandler.addListener("DIALOG_SHOW", () => {
    throw new Error("No such dialog");
  });
  // An error thrown by a listener has to reach the caller as a rejection; otherwise the caller
  // would wait for an answer that nobody can give.
  await expect(new DialogBuilder().show()).rejects.toThrow("No such dialog");
  stop();
  log.mockRestore();
});
