/*
 * Tests uploading, importing and changing photos while the service refuses, holds or loses
 * answers. Failures are queued before the call that is to meet them and are used up in order. The
 * outcome is then read from the requests that the service got (`paramsOf`), the progress counters
 * in the Redux store (`counts`) and the member's own profile.
 */
import { Photo, type PhotoMultiUploadAttempt } from "../model/photos";
import { photosIn } from "../model/photosIn";
import { UserCache } from "./cache/UserCache";
import { PhotoModule } from "./PhotoModule";
import { ReduxStore } from "./store/ReduxStore";
import { ownUserSlice } from "./store/slices";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

const UPLOAD = "photo.upload";
/**
 * A function, so that each check reads the store as it is at that moment.
 */
const counts = () => ReduxStore.getState().CACHE_PHOTO_UPLOAD_IMPORT;

const newPhotos = (count: number) =>
  Promise.all(
    Array.from({ length: count }, async () => {
      // Each photo gets a new picture, because one that the member already has would be refused.
      return { path: await service.newPicture(), type: "PROFILE", source: "LIBRARY" } as const;
    }),
  );

const service = serviceForTests();

test("the first profile photo that is stored becomes the avatar, even if the reload after it fails", async () => {
  await service.fail(UPLOAD, { kind: "code", code: 851 });
  // Dropped twice, so that repeating the read once doesn't rescue the reload.
  await service.fail("user.self", { kind: "drop" }, 2);
  const result = await PhotoModule.uploadMultiple(await newPhotos(3));

  const error = { code: "ERROR_UPLOAD_PHOTOBLOCKED" };
  expect(result).toMatchObject({ success: true, photos: [{}, {}], error });
  // The flag stays 1 until a photo is stored. The first is refused, so the second carries it too,
  // and the third goes with 0.
  expect(await service.paramsOf(UPLOAD)).toMatchObject([
    { setavatar: 1 },
    { setavatar: 1 },
    { setavatar: 0 },
  ]);
  expect(counts()).toMatchObject({ uploadSuccess: 2, uploadFailed: 1, finished: true });
  // The refused photo is missing from `photos`, so index 0 is the second one sent.
  expect((await UserModule.getSelf())?.avatar?.photoId).toBe(result.photos?.[0]?.photoId);
});

test("a photo that the member already has ends the whole upload, and no photo counts as still under way", async () => {
  const [first, ...others] = await newPhotos(4);
  if (!first) {
    throw new Error("No photo");
  }
  // Five photos go in: the first is stored, its repetition is refused and the other three are
  // never sent. That makes two requests, one success and four failures.
  await expect(PhotoModule.uploadMultiple([first, first, ...others])).rejects.toMatchObject({
    code: "ERROR_UPLOAD_ALREADYUPLOADED",
  });
  expect(await service.paramsOf(UPLOAD)).toHaveLength(2);
  expect(counts()).toMatchObject({ uploadSuccess: 1, uploadFailed: 4, finished: true });
});

test("a photo counts as stored if the server has it, even if its answer was lost", async () => {
  const idOf = ({ photos }: PhotoMultiUploadAttempt) => photos?.[0]?.photoId;
  const avatar = async () => (await UserModule.getSelf())?.avatar?.photoId;
  for (const code of [850, 852]) {
    const photos = await newPhotos(1);
    // The first try is stored but answered unreadably, and the second is refused with the code.
    // The upload still has to end with the stored photo's id.
    await service.fail(UPLOAD, { kind: "errorPage" });
    await service.fail(UPLOAD, { kind: "code", code });
    expect(idOf(await PhotoModule.uploadMultiple(photos))).toBe(await avatar());
  }

  const before = await avatar();
  const second = await newPhotos(1);
  await service.fail(UPLOAD, { kind: "drop" });
  // With the reload lost too, nothing can confirm the photo, so this upload ends without success.
  // Uploading it again finds it, and after that it is a plain duplicate, which rejects.
  await service.fail("user.self", { kind: "lost" });
  expect(await PhotoModule.uploadMultiple(second)).toMatchObject({ success: false });
  expect(idOf(await PhotoModule.uploadMultiple(second))).toBe(await avatar());
  expect(await avatar()).not.toBe(before);
  await expect(PhotoModule.uploadMultiple(second)).rejects.toThrow("already");
});

test("a photo that is sent again after a lost answer stands in the profile only once", async () => {
  // Forced, so that a photo stored twice on the server would be counted twice.
  const count = async () => photosIn((await UserModule.getSelf(true))?.photos).length;
  const before = await count();
  await service.fail(UPLOAD, { kind: "drop" });
  expect(await PhotoModule.uploadMultiple(await newPhotos(1))).toMatchObject({ success: true });
  expect(await service.paramsOf(UPLOAD)).toHaveLength(2);
  expect(await count()).toBe(before + 1);
});

test("a change to a photo is shown if the server has it, even if its answer was lost", async () => {
  // Reads the slice rather than the server, for the change has to show without a forced reload.
  // `id` is declared below, before the first call of this function.
  const shown = () => photosIn(ownUserSlice.last?.photos).find(({ photoId }) => photoId === id);
  const user = await UserModule.getSelf();
  // Any type but PROFILE, so that the move to PROFILE is a real change.
  const id = photosIn(user?.photos).find(({ type }) => type !== "PROFILE")?.photoId;
  const photoid = Number(id);
  // The spaces around the description are there on purpose: " The sea " has to show as "The sea".
  const changes = {
    "photo.move": () => PhotoModule.move(photoid, "PROFILE"),
    "photo.setAsAvatar": () => PhotoModule.setAvatar(photoid),
    "Photo.updatedescription": () => PhotoModule.setDescription(photoid, " The sea "),
  };
  for (const [method, change] of Object.entries(changes)) {
    await service.fail(method, { kind: "lost" });
    await expect(change()).rejects.toThrow();
    await service.fail(method, { kind: "errorPage" });
    expect(await change()).toMatchObject({ success: true });
  }
  expect(shown()).toMatchObject({ type: "PROFILE", photoDescription: "The sea" });
  expect(ownUserSlice.last?.avatar?.photoId).toBe(id);

  await service.fail("photo.delete", { kind: "drop" });
  expect(await PhotoModule.delete(photoid)).toMatchObject({ success: true });
  expect(shown()).toBeUndefined();
});

test("photos that wait are not sent to the account of the next member", async () => {
  // Keeps the first upload open, so that the other two are still waiting when the member changes.
  const answer = await service.hold(UPLOAD);
  // The expectation is attached before the sign-in, so the rejection finds a handler whenever it
  // comes.
  const batch = expect(PhotoModule.uploadMultiple(await newPhotos(3))).rejects.toMatchObject({
    code: "ERROR_UNAUTHORIZED",
  });
  await answer.isKept();
  await service.signIn("vip");
  await answer.release();
  await batch;
  expect(await service.paramsOf(UPLOAD)).toHaveLength(1);
  // The next member must not see the progress of a batch that isn't theirs.
  expect(counts()).toMatchObject({ totalStarted: 0, totalDone: 0 });
});

test("a photo whose upload is only being prepared isn't sent to the account of the next member either", async () => {
  const photos = await newPhotos(1);
  // Without the stored profile the upload has to read "user.self" first, which is where the hold
  // below catches it.
  await UserCache.self.delete();
  const answer = await service.hold("user.self");
  const upload = PhotoModule.uploadMultiple(photos);
  await answer.isKept();
  await service.signIn("premium");
  await answer.release();
  await expect(upload).rejects.toThrow();
  expect(await service.paramsOf(UPLOAD)).toEqual([]);
});

test("imported photos are counted one by one, even if one is refused and another's answer is lost", async () => {
  await service.fail("user.importPhotos", { kind: "code", code: 850 });
  await service.fail("user.importPhotos", { kind: "drop" });
  const importer = { name: "INSTAGRAM", accessToken: "x" } as const;
  const photos = ["a", "b", "c"].map((name) =>
    Photo.fromJson({ fullUrl: `http://elsewhere/${name}` }),
  );
  expect(await PhotoModule.importOneByOne(importer, "PROFILE", photos)).toMatchObject({
    success: true,
  });
  // "a" is refused and leaves the flag at 1. The answer for "b" is dropped, so the same request
  // goes out again. Then "b" is stored, and "c" goes with 0.
  expect(await service.paramsOf("user.importPhotos")).toMatchObject([
    { setFirstAsAvatar: 1, immediate: 1, photos: [{ fullUrl: "http://elsewhere/a" }] },
    { setFirstAsAvatar: 1, immediate: 1, photos: [{ fullUrl: "http://elsewhere/b" }] },
    { setFirstAsAvatar: 1, immediate: 1, photos: [{ fullUrl: "http://elsewhere/b" }] },
    { setFirstAsAvatar: 0, immediate: 1, photos: [{ fullUrl: "http://elsewhere/c" }] },
  ]);
  // "b" counts once in spite of its two requests: "b" and "c" are the successes, "a" the failure.
  expect(counts()).toMatchObject({ importSuccess: 2, importFailed: 1, finished: true });
});
