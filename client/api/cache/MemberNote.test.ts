/*
 * Checks who can read a note, and for how long, as two members sign in by turns.
 */
import { AuthApiModule } from "../AuthApiModule";
import { Session } from "../Session";
import { serviceForTests } from "../TestService";
import { FIVE_MINUTES } from "./lifetimes";
import { BegunClip, clipNote, offerNote, paymentNote } from "./MemberNote";

const service = serviceForTests();

/**
 * Makes new notes at each call, since a note belongs to the member it was made for.
 */
const noted = () => [
  paymentNote("boost").get(),
  offerNote("spring").get(),
  clipNote().get()?.clipId ?? null,
];

test("notes about payments, offers and videos wait for their member, and those about money even after a sign-out", async () => {
  paymentNote("boost").set(0);
  offerNote("spring").set(true);
  clipNote().set(Object.assign(new BegunClip(), { threadId: 105, clipId: 7 }));
  await Session.leave();
  await service.signIn("friend");
  expect(noted()).toEqual([null, null, null]);
  await Session.leave();
  await service.signIn();
  expect(noted()).toEqual([0, true, 7]);

  // By now the whole lifetime has passed, and `get` wants less; the video's note lasts for ever.
  const later = Date.now() + FIVE_MINUTES * 1000;
  const clock = jest.spyOn(Date, "now").mockReturnValue(later);
  expect(noted()).toEqual([null, null, 7]);
  clock.mockRestore();

  await AuthApiModule.logout();
  await service.signIn();
  // `get` deletes no expired note, so under the real clock both purchase notes count again.
  expect(noted()).toEqual([0, true, null]);
});
