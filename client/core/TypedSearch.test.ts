/*
 * Drives a search with fake timers and a `find` whose promises the tests settle by hand, so
 * typing, pauses and answers come in an exact order. Each test starts a new search, and `leave`
 * ends it.
 */
import { TypedSearch } from "./TypedSearch";

/**
 * Keyed by the text: a new search for the same text replaces the functions of the one before.
 */
const answers = new Map<string, { give: (found: string[]) => void; fail: () => void }>();
const find = jest.fn(
  (text: string) =>
    new Promise<string[]>((resolve, reject) => {
      answers.set(text, { give: resolve, fail: () => reject(new Error("no network")) });
    }),
);
/**
 * As long as the typing pause of the search. The async variant also lets promise callbacks run.
 */
const pause = (ms = 500) => jest.advanceTimersByTimeAsync(ms);
const settle = () => pause(0);

let search: TypedSearch<string>;
let leave: () => void;
beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, "error").mockImplementation();
  find.mockClear();
  search = new TypedSearch({ name: "things", find });
  leave = search.start();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("the search begins when the typing pauses, and only for the text of that moment", async () => {
  for (const text of ["a", "an", "ann"]) {
    search.type(text);
    // One millisecond short. Each letter starts the wait anew, so even 1497 ms of typing trigger
    // nothing.
    await pause(499);
  }
  expect(find).not.toHaveBeenCalled();
  expect(search.state.isSearching).toBe(true);
  await pause(1);
  expect(find.mock.calls).toEqual([["ann"]]);
});

test("only the answer for the current text is shown", async () => {
  search.type("ann");
  await pause();
  search.type("anna");
  // Comes when the text is already "anna", so it is dropped.
  answers.get("ann")?.give(["Ann"]);
  await settle();
  expect(search.state).toMatchObject({ results: [], isSearching: true });
  await pause();
  answers.get("anna")?.give(["Anna"]);
  await settle();
  expect(search.state).toMatchObject({ results: ["Anna"], isSearching: false });

  search.type("annab");
  await pause();
  // Empties text and results at once; "Annabel" then answers a text that is gone.
  search.clear();
  answers.get("annab")?.give(["Annabel"]);
  await settle();
  expect(search.state).toEqual({ text: "", results: [], isSearching: false, hasFailed: false });
});

test("a failure is shown only for the current text, and the search can be tried again", async () => {
  search.type("ben");
  await pause();
  search.type("bent");
  // Logged, but the state belongs to "bent" by now.
  answers.get("ben")?.fail();
  await settle();
  expect(search.state).toMatchObject({ isSearching: true, hasFailed: false });
  await pause();
  answers.get("bent")?.fail();
  await settle();
  expect(search.state).toMatchObject({ isSearching: false, hasFailed: true });
  // Types the same text again, so the full pause has to pass before `find` runs.
  search.retry();
  expect(search.state).toMatchObject({ isSearching: true, hasFailed: false });
  await pause();
  answers.get("bent")?.give(["Bent"]);
  await settle();
  expect(search.state).toMatchObject({ results: ["Bent"], isSearching: false });
  // Does nothing, since the last search didn't fail.
  search.retry();
  expect(search.state).toMatchObject({ isSearching: false });
});

test("no search begins once the member has left the page", async () => {
  search.type("ann");
  // Clears the timer that is already waiting for "ann".
  leave();
  await pause();
  expect(find).not.toHaveBeenCalled();
});
