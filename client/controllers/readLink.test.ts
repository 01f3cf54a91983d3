import { RememberToken } from "../model/signIns";
import { readLink } from "./readLink";

const member42 = RememberToken.fromJson({ userId: 42, token: "secret" });
const keys = { lk: "a b", rk: "c" };

test.each([
  ["nobody is remembered", "vandu://search?lk=a%20b&rk=c", null, keys, "vandu://search"],
  [
    "another member is",
    "vandu://search?x=1&lk=a+b&rk=c&auid=77",
    member42,
    keys,
    "vandu://search?x=1&auid=77",
  ],
  [
    "the same member is",
    "vandu://search?lk=a&rk=c&auid=0042",
    member42,
    null,
    "vandu://search?auid=0042",
  ],
  ["the link names no account", "vandu://search?lk=a&rk=c", member42, null, "vandu://search"],
  ["a key is missing", "vandu://search?lk=a&rk=#top", null, null, "vandu://search#top"],
  ["there is no address", null, null, null, null],
])("takes the keys of a link when it should: %s", (_, url, remembered, expected, startPage) => {
  expect(readLink(url, remembered)).toEqual({ keys: expected, startPage, params: {} });
});

test("opens a page of the web in the app", () => {
  const webUrl = "https://vandu.example/news?id=7";
  expect(readLink(webUrl, member42)).toEqual({
    keys: null,
    startPage: "vandu://webview",
    params: { webUrl },
  });
});
