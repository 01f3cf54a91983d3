/*
 * Connects `YourLikesPresenter` to a paged list: the presenter holds the rows and opens profiles,
 * and this component only draws. `PersonRow` gets neither ring nor subline here, so it shows the
 * plain ring and the city.
 */
import { useCallback } from "react";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { usePresenter } from "../../core/usePresenter";
import type { Person } from "../../model/members";
import { PagedListView } from "../../ui/kit";
import { PERSON_ROW_HEIGHT, PersonRow } from "./PersonRow";
import { YourLikesEmptyView } from "./YourLikesEmptyView";
import { YourLikesPresenter } from "./YourLikesPresenter";

/** The people whom the member has liked. A press on one opens their profile. */
export function YourLikes({ navigation }: PageProps<typeof Path.PATH_YOULIKE>) {
  const likes = usePresenter(() => new YourLikesPresenter(navigation));
  // Depends on the presenter alone, so a render for another reason keeps the same row renderer.
  const renderRow = useCallback(
    (person: Person) => <PersonRow person={person} onPress={() => likes.openProfile(person)} />,
    [likes],
  );
  return (
    <PagedListView
      list={likes}
      renderRow={renderRow}
      rowHeight={PERSON_ROW_HEIGHT}
      empty={<YourLikesEmptyView />}
    />
  );
}
