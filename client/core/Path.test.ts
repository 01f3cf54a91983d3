import { Path, type PathParams } from "./Path";

const definitions = Object.values(Path);

describe("the table of paths", () => {
  test("holds only definitions that the router can read", () => {
    // Backslashes are doubled because this text goes into a `RegExp`. A placeholder type outside
    // these three puts its definition in the failing list.
    const placeholder = "\\w+=\\{\\??\\w+:(String|Number|Boolean)\\}";
    const readable = new RegExp(`^vandu://[a-zA-Z_/]+(\\?${placeholder}(&${placeholder})*)?$`);
    expect(definitions.filter((definition) => !readable.test(definition))).toEqual([]);
    // Old mails and push messages may still lead to any of these.
    expect(definitions.length).toBeGreaterThanOrEqual(125);
  });

  test("names each page once, but for the mail settings", () => {
    const pages = definitions.map((definition) => definition.split("?")[0]);
    expect(pages.filter((page, index) => pages.indexOf(page) !== index)).toEqual([
      Path.PATH_SETTINGS_MAILS,
    ]);
    expect(Path.PATH_SETTINGS_NOTIFICATIONS_MAIL).toBe(Path.PATH_SETTINGS_MAILS);
  });

  test("tells the compiler what each page needs", () => {
    const photo: PathParams<typeof Path.PATH_THEIRPROFILE_PHOTOS> = { userId: 12 };
    const gift: PathParams<typeof Path.PATH_INBOX_SEND_GIFT> = { receiverId: 5, giftId: 7 };
    // @ts-expect-error the thread is missing
    const conversation: PathParams<typeof Path.PATH_CONVERSATION> = {};
    // @ts-expect-error a photo is named by a text
    photo.currentPhotoId = 3;
    expect([photo, gift, conversation]).toHaveLength(3);
  });
});
