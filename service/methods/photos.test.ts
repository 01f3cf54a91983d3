/*
 * Runs the photo methods against a real service, with two members who act on each other's photos.
 * Each test gets a freshly started service, so uploads, moves and granted access don't carry over
 * to the next one. The tests follow the addresses in the answers and fetch the pictures
 * themselves, because much of what they check, such as sizes and who may see a picture, shows only
 * there.
 */
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";
import { pictureFacts } from "../world/pictureFacts";

let service: RunningService;
let emma: TestClient;
let daniel: TestClient;

beforeEach(async () => {
  // Port 0 lets the system pick a free port, so parallel runs don't collide.
  service = await startService({ port: 0, quiet: true });
  emma = new TestClient(service);
  daniel = new TestClient(service);
  await emma.signIn("member");
  await daniel.signIn("friend");
});
afterEach(() => service.stop());

/**
 * Asks the service anew each time, so a call after a change shows its effect. After another
 * sign-in it describes the member signed in last.
 */
const self = (client = emma): Promise<Records.User> => client.call("user.self");
const download = async (url = "") => (await fetch(url)).blob();
/**
 * The extra fields are spread last, so a test can replace a default, as the one with the type
 * "SECRET" does.
 */
const upload = (file: Blob, more: Record<string, unknown> = {}) =>
  emma.call("photo.upload", { type: "PROFILE", setavatar: 0, isverified: 0, ...more }, file);

test("the next profile photo becomes the avatar when that is deleted, and without any there is none", async () => {
  const first = (await self()).avatar;
  // Daniel's picture serves as the upload, because the service refuses Emma's own as one it
  // already has.
  const portrait = await download((await self(daniel)).avatar?.fullUrl);
  const { photo } = await upload(portrait);
  // The upload came with setavatar 0, so the old avatar has to stay until it is deleted.
  expect((await self()).avatar?.photoId).toBe(first?.photoId);
  await emma.call("photo.delete", { photoid: first?.photoId });
  expect((await self()).avatar).toMatchObject({ photoId: photo.photoId, isAvatar: true });
  expect(await download(photo.fullUrl)).toMatchObject({ size: portrait.size, type: "image/jpeg" });

  // This was the only profile photo left, so making it private leaves Emma without an avatar, and
  // the rule for chatting changes with it.
  await emma.call("photo.move", { photoid: photo.photoId, type: "PRIVATE" });
  expect((await self()).avatar).toBeUndefined();
  const chatRule = (await emma.call("user.getOwnRules")).find(
    ({ ruleId }: Records.Rule) => ruleId === "inbox.thread",
  );
  expect(chatRule.action).toBe("photo.missing");
  // Choosing a private photo as the avatar also brings it back among the profile photos.
  await emma.call("photo.setAsAvatar", { photoid: photo.photoId });
  expect((await self()).avatar).toMatchObject({ photoId: photo.photoId, type: "PROFILE" });
});

test("each address of a photo leads to a picture of the right size, even for an upload", async () => {
  const { avatar } = await self();
  const { photo } = await upload(await download((await self(daniel)).avatar?.fullUrl));
  // Measures the bytes that are served, not the width that the answer claims.
  const widthAt = async (url?: string) => {
    const bytes = await (await download(url)).arrayBuffer();
    return pictureFacts(Buffer.from(bytes))?.width;
  };
  // One photo was there from the start and one was uploaded, and both must give the same four
  // widths. That works because Daniel's portrait is as wide as Emma's avatar.
  for (const { thumbnailUrl, smallUrl, fullUrl, fullBlurUrl } of [avatar, photo]) {
    const urls = [thumbnailUrl, smallUrl, fullUrl, fullBlurUrl];
    expect(await Promise.all(urls.map(widthAt))).toEqual([80, 400, avatar?.fullWidth, 160]);
  }
});

test("an upload that can't be resized is shown as it is, but never where a blurred copy is expected", async () => {
  const broken = Buffer.from(
    await (await download((await self(daniel)).avatar?.fullUrl)).arrayBuffer(),
  );
  // The first 1000 bytes stay, so the file still passes as a photo when it is uploaded. The rest
  // is zeroed, so it can't be resized.
  broken.fill(0, 1000);
  const { photo } = await upload(new Blob([broken]));
  // The same length as the upload shows that the file is served unchanged where a small copy was
  // asked for.
  expect((await download(photo.smallUrl)).size).toBe(broken.length);
  // Falling back to the original here would show a sharp picture in place of a blurred one, so the
  // address must lead nowhere.
  expect((await fetch(photo.smallBlurUrl)).status).toBe(404);
});

test("refuses an upload that is no photo, or that the service already has", async () => {
  const portrait = await download((await self(daniel)).avatar?.fullUrl);
  await upload(portrait);
  await expect(upload(portrait)).rejects.toMatchObject({ code: 850 });
  // Pictures that the service brought along count as known too, not only earlier uploads.
  const own = await download((await self()).avatar?.fullUrl);
  await expect(upload(own)).rejects.toMatchObject({ code: 850 });
  const page = new Blob(["<html><script>alert(1)</script></html>".padEnd(100)]);
  await expect(upload(page)).rejects.toMatchObject({ code: 851 });
  // The portrait is already known by now, so 400 instead of 850 also shows that the type is
  // checked before the duplicates.
  await expect(upload(portrait, { type: "SECRET" })).rejects.toMatchObject({ code: 400 });
});

test("a photo that the moderators have moved goes only where they allow it", async () => {
  // The same client goes on as another member, so self and the calls below no longer concern the
  // account from beforeEach.
  await emma.signIn("photo-moved");
  const { photos } = await self();
  const [moved] = photos?.photosPublic ?? [];
  const [hidden] = photos?.photosPrivate ?? [];
  expect(moved).toMatchObject({ isAllowedProfile: false, isAllowedPublic: true });
  await expect(emma.call("settings.getAlerts")).resolves.toMatchObject({
    name: "photo_warning",
    data: { templateData: { type: 7, photoUrl: moved?.smallUrl } },
  });
  const move = (photo: Records.Photo | undefined, type: string) =>
    emma.call("photo.move", { photoid: photo?.photoId, type });
  // The codes match the flags above: this photo is allowed in public but not as a profile photo.
  // Moving it to the private ones comes last, because that changes where it stands.
  await expect(move(moved, "PROFILE")).rejects.toMatchObject({ code: 851 });
  await expect(move(hidden, "PUBLIC")).rejects.toMatchObject({ code: 851 });
  await expect(move(moved, "PRIVATE")).resolves.toEqual({ success: true });
});

test("private photos can be seen and liked only by members who were given access", async () => {
  const { userid } = await self();
  const { userid: danielId, photos } = await self(daniel);
  const photoid = photos?.photosPrivate?.[0]?.photoId;
  // Emma's view of Daniel, loaded afresh at each step so that it follows the access she has.
  const seen = async () => (await emma.call("user.getprofile", { userid: danielId })).photos;
  // The number of private photos is open to everybody here, but the photos themselves are held
  // back.
  expect(await seen()).toMatchObject({ photoCountPrivate: 1, photosPrivate: [] });
  await expect(emma.call("photo.like", { photoid })).rejects.toMatchObject({ code: 610 });

  await emma.call("photo.requestprivateaccess", { userid: danielId });
  // Asking alone opens nothing: the request is noted, and access waits for Daniel's yes.
  expect(await seen()).toMatchObject({ hasAskedPrivateAccess: true, hasPrivateAccess: false });
  const page = { start: 0, limit: 30, timestamp: 0 };
  const [request] = (await daniel.call("Activitycenter.getmore", page)).data[0].data;
  expect(request).toMatchObject({ userId: userid, type: "askprivate", allowYesAction: true });
  // The yes is given through the activity that the request left with Daniel, so the id must come
  // from his list and not from Emma's answer.
  await daniel.call("Activitycenter.handleYesAction", {
    type: "ACTIVITY_MORE",
    activityId: request.activityId,
  });
  // The list must hold exactly one photo, since toMatchObject compares the lengths of arrays as
  // well.
  expect(await seen()).toMatchObject({ hasPrivateAccess: true, photosPrivate: [{}] });
  // The same like was refused before access was given.
  await emma.call("photo.like", { photoid });
  const [shown] = (await seen()).photosPrivate;
  expect(shown.liked).toBe(true);

  // Emma's addresses serve her alone, and nobody keeps what they serve.
  for (const url of [shown.fullUrl, shown.smallUrl, shown.thumbnailUrl]) {
    const answer = await fetch(url);
    expect([answer.status, answer.headers.get("cache-control")]).toEqual([200, "no-store"]);
  }
  const at = (path: string) => fetch(new URL(`/pictures/${path}`, shown.fullUrl));
  // Puts the next member's id in the place of Emma's, so /12/ becomes /13/ while the rest of the
  // address stays as it was.
  const others = shown.fullUrl.replace(`/${userid}/`, `/${Number(userid) + 1}/`);
  // The second address is Emma's own without its query, which must not be enough either.
  for (const url of [others, shown.fullUrl.split("?")[0]]) {
    expect((await fetch(url)).status).toBe(404);
  }
  // Builds the name of a sharp picture from that of the blurred one. The name must not open it,
  // neither directly nor in the folder for small copies.
  const drawn = shown.fullBlurUrl.split("/").at(-1).replace("blur", "3");
  expect((await at(drawn)).status).toBe(404);
  expect((await at(`small/${drawn}`)).status).toBe(404);
  // The blurred address itself does answer, so the two failures above come from the changed name.
  expect((await fetch(shown.fullBlurUrl)).status).toBe(200);
});

test("a comment on a photo counts as a message, and is refused when the member has none left", async () => {
  const { userid, avatar } = await self(daniel);
  const comment = { userid, photoid: avatar?.photoId, message: "Where is that?" };
  await emma.call("photo.comment", comment);
  // Daniel accepted the same comment from the first account, so the refusal that follows can only
  // come from the new account's lack of messages.
  await emma.signIn("no-messages");
  await expect(emma.call("photo.comment", comment)).rejects.toMatchObject({ code: 604 });
  // The rules must announce the limit as well, so the client can tell before it tries to comment.
  const rules: Records.Rule[] = await emma.call("user.getRules", { userid });
  expect(rules).toContainEqual(
    expect.objectContaining({ ruleId: "profile.photocomment", action: "comment.limit" }),
  );
});
