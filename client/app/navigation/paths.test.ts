/*
 * Checks the way from links to pages and from pages back to addresses, mostly against the app's
 * real table of paths and its real tree of routes, so a renamed path or route shows up here. A
 * link is turned into places by the router, each place is opened on top of the state before it,
 * and the final state is read back as the list of places that going back would pass. Each run
 * builds its own state from the splash page, so the tests don't depend on their order.
 */
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { addressesOf, addressOf } from "./addressOf";
import { PathRouter } from "./PathRouter";
import type { Params, Place } from "./Place";
import { getLandingPath } from "./pathTable";
import { router } from "./router";
import { findRoute, openPlace, optionsAt, placesOf, type TreeState } from "./routeState";
import { routeTree } from "./routeTree";

/** Follows the links one after the other, and tells the places on the way back. */
function follow(...links: [link: string, params?: Params][]): Place[] {
  // One link can give several places, the parents before the page itself, and they are opened in
  // that order. Where openPlace has no result, because a place has no route, the state stays as it
  // was. The splash page is only the start and doesn't remain in the expected lists.
  const state = links
    .flatMap(([link, params]) => router.placesTo(link, params))
    .reduce<TreeState>((current, place) => openPlace(routeTree, current, place) ?? current, {
      routes: [{ name: "Splash" }],
    });
  // Farthest page first, so the last place is the page on show; the tests rely on that when they
  // take at(-1).
  return placesOf(routeTree, state);
}

/**
 * Drops the params, so two profiles of different members appear as the same name twice.
 */
const namesOf = (places: readonly Place[]) => places.map(({ pathMapping: place }) => place);

/**
 * Lacks the user's id on purpose: most cases append a query, and the bare link serves as the one
 * with a missing param.
 */
const profile = "vandu://matches/profile";

// A link's keys differ from the names of params: userid=12 becomes userId 12, as a number. Params
// from code win over those in the link, a fragment is cut off, and undeclared keys pass through
// decoded, "b+%C3%A4" as "b ä". Names the app keeps for itself are dropped, so a link can't set
// them.
describe("the params that a screen gets", () => {
  // Shared by the given and the expected params, since Jest holds two functions equal only if they
  // are the same one.
  const onVote = () => {};
  test.each<[what: string, link: string, given: Params | undefined, params: Params]>([
    ["a definition", Path.PATH_THEIRPROFILE, { userId: 12, onVote }, { userId: 12, onVote }],
    ["a link", `${profile}?userid=12`, undefined, { userId: 12 }],
    ["a link of another scheme", "https://matches/profile?userid=-3", undefined, { userId: -3 }],
    ["a fragment", `${profile}?userid=1.5#userid=2`, undefined, { userId: 1.5 }],
    ["a param from code beside a link", `${profile}?userid=12`, { userId: 7 }, { userId: 7 }],
    ["an undeclared key", `${profile}?userid=12&a=b+%C3%A4`, undefined, { userId: 12, a: "b ä" }],
    ["a key named like a param", `${profile}?userid=12&userId=x`, undefined, { userId: 12 }],
    [
      "names that the app needs itself",
      `${profile}?userid=12&navigation=x&deepLinking=y`,
      undefined,
      { userId: 12 },
    ],
    [
      "names of what only the app hands over",
      "vandu://conversation?threadid=12&handleResponse=x&justGiveMeThePhotos=y",
      undefined,
      { threadId: 12 },
    ],
    ["a param that may be missing", "vandu://upload", undefined, {}],
    ["one that is there", "vandu://upload?type=PUBLIC", undefined, { photoType: "PUBLIC" }],
    ["a path that takes none", "vandu://webview?webUrl=http", undefined, {}],
    ["an alias", "vandu://recommendation?id=9", undefined, { userId: 9 }],
    [
      "a broken escape",
      "vandu://live?path=%zz%3D=&r=",
      undefined,
      { path: "%zz%3D=", referrer: "" },
    ],
  ])("are right for %s", (_what, link, given, params) => {
    // Looks at the page on top only. toEqual ignores keys that are undefined, so an optional param
    // may be absent or undefined.
    expect(follow([link, given]).at(-1)?.params).toEqual(params);
  });
});

// A required param is missed in the same way whether the page is asked for by link or by
// definition. A value that is no number, such as "abc", is refused instead of being handed on as
// NaN.
test.each([
  [profile, "Cannot navigate to matches/profile as params are missing: userId"],
  [Path.PATH_THEIRPROFILE, "Cannot navigate to matches/profile as params are missing: userId"],
  [`${profile}?userid=abc`, "Number"],
])("opens nothing for %s", (link, message) => {
  // The error comes from placesTo, before any place is opened, so a bad link can't leave half of
  // its pages behind.
  expect(() => router.placesTo(link)).toThrow(message);
});

// Upper and lower case count, and so does an extra slash: of these four only plain "discover" is
// found. An unknown link gives no definition here and throws nothing.
test.each(["vandu://Discover", "vandu:///discover", "discover", Path.PATH_GUEST_START])(
  "says whether it knows %s",
  (link) => {
    expect(router.find(link)?.definition).toBe(link === "discover" ? Path.PATH_GAME : undefined);
  },
);

test.each([
  [{ "vandu://a?id={id}": "Home" }, 'Type not given for "id" in "vandu://a?id={id}"'],
  [
    { "vandu://a?id={id:Date}": "Home" },
    'Unsupported type "Date" used in "vandu://a?id={id:Date}"',
  ],
  [{ "vandu://a": "Home", "vandu://a?b={c:String}": "Home" }, '"a" seems to be defined multiple'],
])("refuses a table of paths with a mistake: %j", (table, message) => {
  // The table is checked while the router is being built, so a mistake shows at the start and not
  // when somebody follows the link.
  expect(() => new PathRouter(table)).toThrow(message);
});

// Opening a page that is already in the stack goes back to it: profiles 1, 2 and again 1 leave
// just one profile, as the second is dropped on the way. Functions, null values and the order of
// keys don't make a page a different one, but another user's id does. Moving to another section
// clears the pages of the one before.
describe("going back leads through", () => {
  // The tab is part of the place, so the first entry of a list also tells which tab lies beneath
  // the pages.
  const home = "LoggedIn/Home";
  test.each<[what: string, links: [string, Params?][], places: string[]]>([
    [
      "the parents of a page, farthest first",
      [[Path.PATH_INBOX], [Path.PATH_SETTINGS_MESSAGES_HIREPLY]],
      [
        `${home}/Inbox`,
        "LoggedIn/Settings",
        "LoggedIn/SettingsMessages",
        "LoggedIn/SettingsHiReply",
      ],
    ],
    [
      "the tab that a page asks for, instead of what lay there",
      [[`${profile}?userid=1`], ["vandu://inbox/conversation?threadid=5"]],
      [`${home}/Inbox`, "LoggedIn/Conversation"],
    ],
    [
      "the page of each member only once",
      [[`${profile}?userid=1`], [`${profile}?userid=2`], [Path.PATH_THEIRPROFILE, { userId: 1 }]],
      [`${home}/Explore`, "LoggedIn/TheirProfile"],
    ],
    [
      "the profiles of two members",
      [[`${profile}?userid=1`], [`${profile}?userid=2`]],
      [`${home}/Explore`, "LoggedIn/TheirProfile", "LoggedIn/TheirProfile"],
    ],
    [
      "a page only once, even if each caller hands over another function",
      [
        [Path.PATH_THEIRPROFILE, { userId: 1, onVote: () => {}, lk: null }],
        [Path.PATH_THEIRPROFILE, { onVote: () => {}, userId: 1 }],
      ],
      [`${home}/Explore`, "LoggedIn/TheirProfile"],
    ],
    [
      "the page from which another was opened, whatever else it was given",
      [
        [Path.PATH_THEIRPROFILE, { userId: 1, visitSource: "VS_SEARCH" }],
        [Path.PATH_THEIRPROFILE_QA, { userId: 1 }],
      ],
      [`${home}/Explore`, "LoggedIn/TheirProfile", "LoggedIn/TheirProfileQuestions"],
    ],
    [
      "another member's photos and the member's own",
      [
        [Path.PATH_THEIRPROFILE_DETAILS_PHOTOS, { personId: 1 }],
        [Path.PATH_THEIRPROFILE_PHOTOS, { userId: 1, currentPhotoId: "5" }],
        [Path.PATH_MYPROFILE_DETAILS_PHOTOS],
        [Path.PATH_MYPROFILE_PHOTOS],
        ["vandu://myprofile/about/photos"],
      ],
      [
        `${home}/Explore`,
        "LoggedIn/ProfilePhotos",
        "LoggedIn/PhotoBox",
        "LoggedIn/ProfilePhotos",
        "LoggedIn/PhotoBox",
      ],
    ],
    [
      "the steps of a flow",
      [
        [Path.PATH_UPLOAD, { photoType: "PROFILE" }],
        [Path.PATH_UPLOAD_SERVICE_LOGIN, { photoType: "PROFILE" }],
        [Path.PATH_UPLOAD_SERVICE_SELECTOR, { importer: "INSTAGRAM", photoType: "PROFILE" }],
      ],
      [
        `${home}/Explore`,
        "LoggedIn/UploadMethodSelector",
        "LoggedIn/UploadServiceLogin",
        "LoggedIn/UploadServiceSelector",
      ],
    ],
    [
      "tabs within tabs",
      [[Path.PATH_VISITORS], [Path.PATH_SEARCH], [Path.PATH_REQUESTS]],
      [`${home}/Activity/More`],
    ],
    [
      "no page of a section that the member has left",
      [[Path.PATH_SETTINGS], [Path.PATH_LOGIN], [Path.PATH_GAME]],
      [`${home}/Explore`],
    ],
    [
      "the same pages as before, when a path leads nowhere",
      [[Path.PATH_MATCHES], [Path.PATH_VIRALITY]],
      [`${home}/Explore`, "LoggedIn/MatchesAndYourLikes/Matches"],
    ],
    [
      "the copies of pages that visitors get",
      [[getLandingPath("vandu://upload/service/selector?importer=a&type=b")]],
      [
        "Landing/LoginRegistration/Login",
        "Landing/LandingUploadMethodSelector",
        "Landing/LandingUploadServiceSelector",
      ],
    ],
  ])("%s", (_what, links, places) => {
    // Compares the whole list in order, so a page too many fails as well as one that is missing.
    expect(namesOf(follow(...links))).toEqual(places);
  });
});

// Holds the table of paths, the tree of routes and the constants in Path against each other, so
// that an entry added to one and forgotten in another is noticed.
test("every path leads to a page, except those of pages that no longer exist", () => {
  // The params are empty because only the route matters here; each place is tried from a fresh
  // splash page, so no earlier one can help it.
  const lost = router.all.filter(
    ({ pathMapping: place }) =>
      !openPlace(routeTree, { routes: [{ name: "Splash" }] }, { pathMapping: place, params: {} }),
  );
  // An exact list: a path that newly leads nowhere fails the test, and so does one of these if it
  // gets a page again.
  expect(lost.map(({ path }) => path)).toEqual([
    "virality",
    "incentivisedinvite",
    "virality/info",
    "virality/sms",
    "virality/email",
  ]);
  // The other direction: constants that the router has no path for.
  expect(Object.values(Path).filter((path) => !router.find(path))).toEqual([
    Path.PATH_GUEST_START,
    Path.PATH_MYPROFILE_ACTIVITY,
    Path.PATH_MYPROFILE_ACTIVITY_HASLIVESTREAMING,
  ]);
  // A bare name is found however deep it lies in nested tabs, and comes back as the full place.
  expect(findRoute(routeTree, "Signup")).toBe("Landing/LoginRegistration/Signup");
  expect(findRoute(routeTree, "Nowhere")).toBeNull();
});

test("every page has a title for the browser's tabs and history", async () => {
  // Titles are translated texts, so these have to be loaded before the first title is asked for.
  await TranslationHelper.start();
  // Collects the paths whose page exists but has no title.
  const nameless = router.all.filter(({ pathMapping: place }) => {
    const options = optionsAt(routeTree, place);
    // The last part of a place names the page: "LoggedIn/Home/Explore" gives "Explore". Paths
    // without a page are left out, as they have nothing to name.
    const isThere = findRoute(routeTree, place.split("/").at(-1) ?? "") !== null;
    // Asks with empty params, so a page titled after a member has to fall back on a general title.
    // An empty text counts as no title.
    return isThere && !options.title?.({});
  });
  // The first page is shown before there are any texts, the next two get their
  // titles from whoever opens them, and the last one is for phones only.
  expect(nameless.map(({ path }) => path)).toEqual([
    "splash",
    "paywall/addon",
    "webview",
    "permissions",
  ]);
});

// An address carries only what its path declares, so visitSource, lk and accessToken don't get
// into it. Where several paths lead to one page, the params decide: PhotoBox without any gives the
// member's own photos, with a userId and a photo those of the other member. The result is null if
// no path can express the place, as with the paywall for credits.
describe("the address in a browser", () => {
  test.each<[place: string, params: Params, address: string | null]>([
    [
      "LoggedIn/TheirProfile",
      { userId: 12, visitSource: "search", lk: "key" },
      "matches/profile?userid=12",
    ],
    ["LoggedIn/Home/Explore", { userId: 12, lk: "key", rk: "key" }, "discover"],
    ["LoggedIn/Home/Live", {}, "live?path="],
    ["LoggedIn/Conversation", { threadId: 5 }, "conversation?threadid=5"],
    ["LoggedIn/PhotoBox", {}, "myprofile/about/photos"],
    [
      "LoggedIn/PhotoBox",
      { userId: 5, currentPhotoId: "a b" },
      "matches/profile/photos?userid=5&photoId=a%20b",
    ],
    ["LoggedIn/SettingsAccountPassword", { email: "a@b.c", code: "key" }, null],
    ["LoggedIn/Paywall", { type: "GENERIC_PAYWALL_REQUEST_PREMIUM" }, "paywall"],
    ["LoggedIn/Paywall", { type: "GENERIC_PAYWALL_REQUEST_CREDITS" }, null],
    [
      "LoggedIn/UploadServiceSelector",
      { importer: "a", photoType: "b", accessToken: "key" },
      "upload/service/selector?importer=a&type=b",
    ],
  ])("of %s with %j", (place, params, address) => {
    // The address has no scheme; that has to be put in front before it can be followed as a link.
    expect(addressOf(router, { pathMapping: place, params })).toBe(address);
  });

  test("leads back to the same place", () => {
    // Goes through the pages underneath as well as the question page on top.
    for (const place of follow([Path.PATH_THEIRPROFILE_QA, { userId: 3, questionId: 4 }])) {
      const address = addressOf(router, place);
      // Compares params too, so 3 and 4 have to come back as numbers and not as text.
      expect(follow([`vandu://${address}`]).at(-1)).toEqual(place);
    }
  });

  // addressOf gives null for the password page, since its address would have to contain the code.
  // addressesOf fills that gap with the address of the page below.
  test("stays that of the page below if the page needs a secret to be opened", () => {
    const places = follow([Path.PATH_PASSWORD_CHANGE, { email: "a@b.c", code: "key" }]);
    // The last two places are the account page and the password page above it, hence the same
    // address twice.
    expect(addressesOf(router, places).slice(-2)).toEqual(["settings/account", "settings/account"]);
  });
});
