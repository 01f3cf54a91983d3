/*
 * Follows the selection through the reports of `onChange`, and compares it with the check marks,
 * which `selectAll` doesn't touch.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { TagList } from "./TagList";

/**
 * Both tests reuse these objects, since `TagList` compares items by identity, not by `id`.
 */
const [hiking, food, cats] = ["hiking", "food", "cats"].map((tag, id) => ({ id, tag })) as [
  { id: number; tag: string },
  { id: number; tag: string },
  { id: number; tag: string },
];

test("reports the selected tags in the order of choosing", () => {
  const onChange = jest.fn();
  const list = createRef<TagList<typeof hiking>>();
  render(
    <TagList
      ref={list}
      data={[hiking, food, cats]}
      selectable
      defaultSelected
      onChange={onChange}
    />,
  );
  const press = (name: string) => fireEvent.press(screen.getByRole("checkbox", { name }));
  press("#food");
  press("#food");
  press("#hiking");
  list.current?.selectAll();
  press("#cats");
  // Food, taken out and chosen again, moves to the end. `selectAll` makes no call of its own, but
  // the last report shows its effect: hiking is back.
  expect(onChange.mock.calls).toEqual([
    [[hiking, cats]],
    [[hiking, cats, food]],
    [[cats, food]],
    [[hiking, food]],
  ]);
  // Only food is still ticked: hiking lost its mark before `selectAll`, and cats was pressed last.
  expect(screen.getAllByRole("checkbox", { checked: true })).toHaveLength(1);
});

test("a tag that comes later is selected too, and the others stay as they were chosen", () => {
  const onChange = jest.fn();
  const list = (data: (typeof hiking)[]) => (
    <TagList data={data} selectable defaultSelected onChange={onChange} />
  );
  const press = (name: string) => fireEvent.press(screen.getByRole("checkbox", { name }));
  render(list([hiking, food]));
  press("#hiking");
  screen.rerender(list([hiking, food, cats]));
  press("#food");
  // Pressing hiking leaves [food], the new data makes it [food, cats], and pressing food leaves
  // [cats]. Hiking isn't new, so it stays out.
  expect(onChange).toHaveBeenLastCalledWith([cats]);
});
