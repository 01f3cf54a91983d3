import { useCallback } from "react";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { usePresenter } from "../../core/usePresenter";
import type { Person } from "../../model/members";
import { PagedListView } from "../../ui/kit";
import { YourLikesEmptyView } from "./YourLikesEmptyView";
import { YourLikesPresenter } from "./YourLikesPresenter";
import { YOUR_LIKES_ROW_HEIGHT, YourLikesRow } from "./YourLikesRow";

/** Whom the member liked, each a way to their profile. */
export function YourLikes({ navigation }: PageProps<typeof Path.PATH_YOULIKE>) {
  const likes = usePresenter(() => new YourLikesPresenter(navigation));
  const renderRow = useCallback(
    (person: Person) => <YourLikesRow user={person} onPress={likes.openProfile} />,
    [likes],
  );
  return (
    <PagedListView
      list={likes}
      renderRow={renderRow}
      rowHeight={YOUR_LIKES_ROW_HEIGHT}
      empty={<YourLikesEmptyView />}
    />
  );
}
