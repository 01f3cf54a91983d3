/*
 * Runs the list of liked people against a test service, beside an empty list of conversations. The
 * steps build on each other: two pages are loaded, a refresh of the conversations brings the
 * people back to their first page, and a block then takes one of them out.
 */
import { PersonModule } from "../../../api/PersonModule";
import { serviceForTests } from "../../../api/TestService";
import { PagedList } from "../../../core/PagedList";
import type { InboxThread } from "../../../model/inboxes";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { PeopleYouLiked } from "./PeopleYouLiked";

const METHOD = "Matches.ilike";

const service = serviceForTests("crowd");

class FewConversations extends PagedList<InboxThread> {
  readonly openWhen = jest.fn(async () => {});

  constructor() {
    const load = async () => ({ rows: [], hasMore: false });
    super({ name: "conversations", keyOf: ({ threadid }) => threadid ?? 0, load });
  }
}

test("nobody is listed twice, and pulling the list down loads everybody again", async () => {
  const conversations = new FewConversations();
  const people = new PeopleYouLiked(fakeNavigation(), conversations);
  const end = people.start();
  await waitForState(people, ({ isLoaded }) => isLoaded);
  // Three calls at once must lead to a single request for offset 30. The starts checked below
  // would otherwise hold more than 0, 30 and the 0 of the refresh.
  await Promise.all([people.more(), people.more(), people.more()]);
  const ids = people.state.rows.map(({ userid }) => userid);
  expect(new Set(ids).size).toBe(60);
  expect(ids).toHaveLength(60);

  await conversations.refresh();
  // The 60 rows fall back to one page of 30, which shows that the refresh is through.
  await waitForState(people, ({ rows }) => rows.length === 30);
  expect((await service.paramsOf(METHOD)).map(({ start }) => start)).toEqual([0, 30, 0]);
  const blocked = people.state.rows[0]?.userid ?? 0;
  await PersonModule.block(blocked);
  expect(people.state.rows.map(({ userid }) => userid)).not.toContain(blocked);
  end();
});
