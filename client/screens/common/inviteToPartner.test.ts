/*
 * Checks the three ways through inviteToPartner: no enabled frame, a dialog not answered with
 * "ok", and a dialog answered with "ok". A DIALOG_SHOW listener plays the member: it counts the
 * questions and calls the dialog back with the current answer. openOutside is replaced by a mock
 * that resolves to true, so the last step shows the composed address without opening anything.
 */
import { serviceForTests } from "../../api/TestService";
import { EventHandler } from "../../core/EventHandler";
import { openOutside } from "../../core/openOutside";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { XSellFrame } from "../../model/crossSells";
import { type GenericDialogRequest, GenericDialogResponse } from "../../model/dialogs";
import { Person } from "../../model/members";
import { inviteToPartner } from "./inviteToPartner";

jest.mock("../../core/openOutside", () => ({ openOutside: jest.fn(async () => true) }));

beforeAll(() => TranslationHelper.start());
serviceForTests("member");

const wearing = (enabled: boolean) => {
  const frame = { enabled, id: 2, url: "https://partner.example/?a=1", assets: {} };
  const xSellFrame = Object.assign(new XSellFrame(), frame);
  return Object.assign(new Person(), { userid: 7, firstName: "Tom", gender: "MALE", xSellFrame });
};

test("only members who say yes leave for the sibling service, and all others go on as they wanted", async () => {
  // The listener reads this at the moment a dialog is shown, so changing it between calls changes
  // what the member says next.
  let answer: string | null = null;
  let questions = 0;
  const end = EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
    questions += 1;
    dialog?.callback?.(Object.assign(new GenericDialogResponse(), { action: answer }));
  });
  expect(await inviteToPartner(wearing(false), "contactWall")).toBe(false);
  expect(questions).toBe(0);
  expect(await inviteToPartner(wearing(true), "contactWall")).toBe(false);
  expect(questions).toBe(1);
  expect(openOutside).not.toHaveBeenCalled();
  answer = "ok";
  expect(await inviteToPartner(wearing(true), "contactWall")).toBe(true);
  // The address already has a query, so the campaign follows with "&"; 7 is the number for
  // "contactWall".
  expect(openOutside).toHaveBeenCalledWith("https://partner.example/?a=1&campaign=7");
  end();
});
