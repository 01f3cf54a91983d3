/*
 * Compares the whole result of `readLink`: for a page of the app the keys leave the start page
 * whether or not they are handed over, while a web address stays whole.
 */
import { RememberToken } from "../model/signIns";
import { readLink } from "./readLink";

const member42 = RememberToken.fromJson({ userId: 42, token: "secret" });
/**
 * Both `a%20b` and `a+b` have to decode to this space.
 */
const keys = { lk: "a b", rk: "c" };

// Accounts are compared as numbers: `0042` is parsed to 42, the remembered member. An empty `rk`
// makes no pair, yet `lk` still goes and `#top` stays.
test.each([
  ["taken if nobody is remembered", "vandu://search?lk=a%20b&rk=c", null, keys, "vandu://search"],
  [
    "taken if another member is remembered",
    "vandu://search?x=1&lk=a+b&rk=c&auid=77",
    member42,
    keys,
    "vandu://search?x=1&auid=77",
  ],
  [
    "left if the same member is remembered",
    "vandu://search?lk=a&rk=c&auid=0042",
    member42,
    null,
    "vandu://search?auid=0042",
  ],
  [
    "left if a member is remembered and the link names no account",
    "vandu://search?lk=a&rk=c",
    member42,
    null,
    "vandu://search",
  ],
  [
    "left if one of them is missing",
    "vandu://search?lk=a&rk=#top",
    null,
    null,
    "vandu://search#top",
  ],
  ["missing if there is no address", null, null, null, null],
])("the keys of a link are %s", (_, url, remembered, expected, startPage) => {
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
