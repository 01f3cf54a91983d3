/*
 * Runs ClipsController against the test service and reads back which calls arrived there, for
 * clips that are sent and for a video noted as begun.
 */
import { serviceForTests } from "../api/TestService";
import { FileHelper } from "../core/FileHelper";
import { ClipsController } from "./ClipsController";

const service = serviceForTests();

test("a clip that can't be made smaller is sent as it was recorded", async () => {
  // compress catches this failure and gives the original path, so sending goes on.
  jest.spyOn(FileHelper, "compressVideo").mockRejectedValue(new Error("No room left"));
  expect(await ClipsController.sendClip(105, await service.newVideo(), true)).toBe(true);
  expect(await service.paramsOf("Clip.uploadVideo")).toMatchObject([{ toId: 105, sound: true }]);
});

test("a clip isn't sent from the account of a member who signs in while it is made smaller", async () => {
  const path = await service.newVideo();
  // The other member signs in while Session.during waits for the compression, so compress rejects
  // and sendClip never gets to the upload.
  jest.spyOn(FileHelper, "compressVideo").mockImplementation(async () => {
    await service.signIn("friend");
    return { path, uri: path };
  });
  await expect(ClipsController.sendClip(105, path, true)).rejects.toThrow("signed out");
  expect(await service.paramsOf("Clip.uploadVideo")).toEqual([]);
});

test("a video that was begun counts as seen, even if the session had ended by then", async () => {
  ClipsController.noteBegun(105, 1);
  await service.control("/session", { email: "member@demo.example", end: "all" });
  // The failure leaves the note in place, which is why the second tellBegun still has something to
  // report.
  await expect(ClipsController.tellBegun()).rejects.toThrow();
  await service.signIn();
  expect(await service.callsOf(ClipsController.tellBegun)).toEqual(["clip.setClipSeen"]);
});
