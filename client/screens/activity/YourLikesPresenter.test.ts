/*
 * Runs `YourLikesPresenter` against the test service. The test plays the profile page by calling
 * the response handler that the presenter passes along when it navigates. The starts of the
 * recorded requests show whether paging allows for removed rows and whether a failed list is
 * loaded again just once.
 */
import { PersonModule } from "../../api/PersonModule";
import { serviceForTests } from "../../api/TestService";
import type { ProfileResponse } from "../../core/pageParams";
import type { Person } from "../../model/members";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { YourLikesPresenter } from "./YourLikesPresenter";

const METHOD = "Matches.ilike";

const service = serviceForTests("crowd");

function open() {
  const navigation = fakeNavigation();
  const likes = new YourLikesPresenter(navigation);
  return {
    navigation,
    likes,
    end: likes.start(),
    // Reads the state at the time of the call, so one `ids` serves before and after each change.
    ids: () => likes.state.rows.map(({ userid }) => userid ?? 0),
  };
}

test("members who are disliked on their profile leave the list, and the next page skips nobody", async () => {
  const { navigation, likes, end, ids } = open();
  await waitForState(likes, ({ isLoaded }) => isLoaded);
  expect(ids()).toHaveLength(30);
  const [, person] = likes.state.rows as [Person, Person];
  const userId = person.userid ?? 0;

  likes.openProfile(person);
  const [path, params] = navigation.navigate.mock.lastCall ?? [];
  expect([path, params?.userId]).toEqual([expect.stringContaining("matches/profile"), userId]);
  const respond = params?.handleResponse as (response: ProfileResponse) => void;
  respond({ action: "LIKE", userId });
  expect(ids()).toContain(userId);
  // The service has to know of the dislike too: its own list then gets shorter by one, and the
  // next page has to start one earlier.
  await PersonModule.dislike(userId);
  respond({ action: "DISLIKE", userId });
  // This response carries no user id. The member has already left the list, so the count has to
  // stay at 29 and must not fall to 28.
  respond({ action: "BLOCK" });
  expect(ids()).toHaveLength(29);

  await likes.more();
  // The 29 rows left and a page of 30 give 59 different ids, so nobody is doubled. The second
  // start is 30 - 1 = 29.
  expect(new Set(ids()).size).toBe(59);
  expect((await service.paramsOf(METHOD)).map(({ start }) => start)).toEqual([0, 29]);

  // The member changes their mind before they leave the profile.
  respond({ action: "LIKE", userId });
  // A member liked again returns at the top, not at their old second place.
  expect(ids()[0]).toBe(userId);

  // The block may also come from another page, such as the conversation.
  await PersonModule.block(userId);
  expect(ids()).not.toContain(userId);
  end();
});

test("a list that has failed loads when it is seen again, and then no more", async () => {
  const { navigation, likes, end } = open();
  await service.fail(METHOD, { kind: "drop" });
  await waitForState(likes, ({ hasFailed }) => hasFailed);
  // The first return to the page repeats the failed load; the second finds a loaded list and must
  // leave it alone.
  for (const _visit of [1, 2]) {
    navigation.cover();
    navigation.uncover();
    await waitForState(likes, ({ isLoaded }) => isLoaded);
  }
  // One request is the dropped one, the other the successful repeat.
  expect(await service.paramsOf(METHOD)).toHaveLength(2);
  end();
});
