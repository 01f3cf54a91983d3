import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;
let origin: string;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
  client = new TestClient(service);
  // Port 0 lets the system choose, so the real port is known only now. logInPage compares the
  // address back as a whole text, so this must be spelled like the service's own origin.
  origin = `http://127.0.0.1:${service.port}`;
});
afterAll(() => service.stop());

// biome-ignore lint/suspicious/noExplicitAny: each test knows the form of its answers.
const read = async (path: string): Promise<any> => (await fetch(origin + path)).json();

interface Found {
  id: string;
  url: string;
}

interface FacebookPhoto {
  id: string;
  images: { height: number; source: string }[];
}

interface InstagramPhoto {
  id: string;
  images: { standard_resolution: { url: string } };
}

const facebook = {
  importer: "FACEBOOK",
  logIn: "/facebook/dialog/oauth",
  back: "/external/app/facebook",
  scope: "email,user_photos",
  account: "premium",
  album: async (token: string, after = ""): Promise<[Found[], string | undefined]> => {
    const query = new URLSearchParams({ access_token: token, fields: "name,images", limit: "25" });
    if (after) {
      query.set("after", after);
    }
    const { data, paging } = await read(`/facebook/me/photos/uploaded?${query}`);
    const photos = data.map(({ id, images }: FacebookPhoto) => ({ id, url: images[0]?.source }));
    return [photos, paging?.cursors.after];
  },
};

const instagram = {
  importer: "INSTAGRAM",
  logIn: "/instagram/oauth/authorize/",
  back: "/external/app/instagram",
  scope: "basic",
  account: "vip",
  album: async (token: string, after = ""): Promise<[Found[], string | undefined]> => {
    const path = "/instagram/v1/users/self/media/recent/";
    // An empty cursor makes the whole expression empty, so the first page is asked for without
    // max_id.
    const more = after && `&max_id=${after}`;
    const { data, pagination } = await read(`${path}?access_token=${token}${more}`);
    const photos = data.map(({ id, images }: InstagramPhoto) => ({
      id,
      url: images.standard_resolution.url,
    }));
    return [photos, pagination.next_max_id];
  },
};

test.each([facebook, instagram])(
  "$importer: after a log-in, the album's photos can be read and imported, each of them once",
  async (at) => {
    const open = async (back: string) => {
      // Repeated 16 times, the two letters give the 32 hex digits that Instagram's log-in demands;
      // Facebook's takes any word characters.
      const query = `client_id=${"0a".repeat(16)}&redirect_uri=${back}&response_type=token`;
      return (await fetch(`${origin}${at.logIn}?${query}&scope=${at.scope}`)).text();
    };
    expect(await open("http://evil.example")).not.toContain("access_token");
    const back = origin + at.back;
    const [, address = ""] = /href="([^"]+#access_token=[^"]+)"/.exec(await open(back)) ?? [];
    const token = address.replace(`${back}#access_token=`, "");
    // fetch doesn't send the part after #, so this asks only whether the page to come back to
    // exists.
    expect((await fetch(address)).status).toBe(200);

    const [first, next] = await at.album(token);
    const [second] = await at.album(token, next);
    const ids = [...first, ...second].map(({ id }) => id);
    // A first page holds at most 25 photos, so more than that proves that the cursor led on.
    expect(ids.length).toBeGreaterThan(25);
    expect(new Set(ids).size).toBe(ids.length);

    await client.signIn(at.account);
    const bring = (photos: Found[], type: string) =>
      client.call("user.importPhotos", {
        importer: at.importer,
        accessToken: token,
        type,
        photos: photos.map(({ id, url }) => ({ photoId: id, fullUrl: url })),
        setFirstAsAvatar: type === "PROFILE" ? 1 : 0,
        immediate: 1,
      });
    await bring(first.slice(0, 1), "PROFILE");
    await bring(first.slice(1), "PUBLIC");
    const { avatar, photos }: Records.User = await client.call("user.self");
    expect(avatar?.fullUrl).toBe(first[0]?.url);
    expect(photos?.photosPublic?.map(({ fullUrl }) => fullUrl)).toEqual(
      expect.arrayContaining(first.slice(1).map(({ url }) => url)),
    );
    // The first photo is by now the profile one and the second a public one; bringing either as
    // PROFILE again must fail, with a code of its own for each case.
    await expect(bring(first.slice(0, 1), "PROFILE")).rejects.toMatchObject({ code: 852 });
    await expect(bring(first.slice(1, 2), "PROFILE")).rejects.toMatchObject({ code: 850 });
  },
);
