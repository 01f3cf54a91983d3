/*
 * Checks that the results belong to the text in the field, and that tags are cleaned before the
 * owner gets them. `open` builds a presenter with mock callbacks without starting it.
 */
import { serviceForTests } from "../../../api/TestService";
import { InstagramTagSearchPresenter } from "./InstagramTagSearchPresenter";

const SEARCH = "Instagram.searchTags";

const service = serviceForTests();

const open = () => {
  const owner = { onBackClick: jest.fn(), onTagAdd: jest.fn() };
  return { owner, search: new InstagramTagSearchPresenter(owner) };
};

test("shows the tags for the current text, even if the answer for an older one comes late", async () => {
  const { search } = open();
  // The answer for "b" is held back until "s" has its results, so the two answers arrive in
  // reverse order.
  const answer = await service.hold(SEARCH);
  const late = search.type("b");
  await answer.isKept();
  await search.type("s");
  const found = search.state.results.map(({ tag }) => tag);
  expect(found).not.toEqual([]);
  await answer.release();
  await late;
  expect(search.state.results.map(({ tag }) => tag)).toEqual(found);
  await search.type("");
  expect(search.state).toEqual({ tag: "", results: [] });
});

test.each([
  ["#sun", ["sun"]],
  ["  # summer sun ", ["summersun"]],
  ["c#", ["c#"]],
  [" # ", []],
])("the text %j adds the tags %j", async (text, added) => {
  const { owner, search } = open();
  await search.type(text);
  search.add();
  // `flat` turns the argument lists of the calls into a plain list, which is empty without a call.
  expect(owner.onTagAdd.mock.calls.flat()).toEqual(added);
});
