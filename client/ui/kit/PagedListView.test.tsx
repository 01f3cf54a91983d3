/*
 * Loads one page of four words into a real `PagedList`, renders it with a header and headings, and
 * checks the order of the texts and which of them stick to the top.
 */
import { act, render, screen } from "@testing-library/react-native";
import { FlatList, Text } from "react-native";
import { PagedList } from "../../core/PagedList";
import { PagedListView } from "./PagedListView";

const headings = {
  height: 40,
  // "apple" and "avocado" both give "a", so they share one heading; "-" gives null and stands
  // without one.
  of: (word: string) => (word.startsWith("-") ? null : (word[0] ?? "")),
  render: (word: string) => <Text>{word[0]?.toUpperCase()}</Text>,
};

test("a heading stands above the rows that belong to it, and stays in sight", async () => {
  const rows = ["-", "apple", "avocado", "banana"];
  const list = new PagedList({
    name: "fruit",
    keyOf: (word: string) => word,
    load: async () => ({ rows, hasMore: false }),
  });
  await act(() => list.load());
  render(
    <PagedListView
      list={list}
      renderRow={(word) => <Text>{word}</Text>}
      rowHeight={80}
      headings={headings}
      header={<Text>Fruit</Text>}
    />,
  );
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  expect(texts).toEqual(["Fruit", "-", "A", "apple", "avocado", "B", "banana"]);
  // The header takes a place of its own in the list, so the sticky places match those in `texts`:
  // 2 for "A" and 5 for "B".
  const { stickyHeaderIndices } = screen.UNSAFE_getByType(FlatList).props;
  expect(stickyHeaderIndices?.map((place: number) => texts[place])).toEqual(["A", "B"]);
});
