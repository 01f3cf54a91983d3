/*
 * Runs `PersonRequest` against the test service, once for each kind of request. The steps build on
 * each other: one request object and one count of popups go through refusals, an accepted case, a
 * double press and a leave.
 */
import { serviceForTests } from "../../../api/TestService";
import { SocialProfileController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { PersonRequest } from "./PersonRequest";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

/**
 * The names that the server methods go by; the double press below expects the sender to call
 * exactly this one.
 */
const PHOTO = "Photo.requestUploadProfilePhoto";
const DETAILS = "user.requestMoreInformation";
const SOMEBODY = 101;
/** A refusal would have been told before that. */
const LATE_MS = 100;

const refusal = { kind: "code", code: 1 } as const;

test.each([
  ["for a photo", PHOTO, SocialProfileController.askToUploadProfilePhoto],
  ["for more details", DETAILS, SocialProfileController.requestMoreInformation],
])(
  "a request %s is sent once for two presses, and taken back with a notice if the server refuses it",
  async (_name, method, send) => {
    const told = jest.fn();
    const end = EventHandler.addListener("POPUP_SHOW", told);
    const request = new PersonRequest(send);
    const leave = request.start();
    // The same member can be asked in both rounds only because a failure sets `askedId` back to
    // null.
    for (const failure of [refusal, { kind: "lost" } as const]) {
      await service.fail(method, failure);
      const answer = request.ask(SOMEBODY);
      expect(request.state.askedId).toBe(SOMEBODY);
      await answer;
      expect(request.state.askedId).toBeNull();
    }
    expect(told).toHaveBeenCalledTimes(2);

    // An error page doesn't take the request back, and the final count of two shows that it isn't
    // told either.
    await service.fail(method, { kind: "errorPage" });
    await request.ask(SOMEBODY);
    expect(request.state.askedId).toBe(SOMEBODY);

    // The first press marks 102 before anything is awaited, so the second returns without a call.
    const calls = await service.callsOf(() =>
      Promise.all([request.ask(SOMEBODY + 1), request.ask(SOMEBODY + 1)]),
    );
    expect(calls).toEqual([method]);
    expect(request.state.askedId).toBe(SOMEBODY + 1);

    // After leaving, a refusal must stay silent. The answer isn't awaited; a fixed wait gives a
    // popup time to appear.
    leave();
    await service.fail(method, refusal);
    request.ask(SOMEBODY + 2);
    await new Promise((resolve) => setTimeout(resolve, LATE_MS));
    expect(told).toHaveBeenCalledTimes(2);
    end();
  },
);
