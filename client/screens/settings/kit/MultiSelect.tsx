/*
 * Turns a description made of data into a scrolling list with one type of row. `itemType` picks
 * the component from a table, and each entry of `items` becomes the props of one row.
 */
import { type ComponentProps, type ComponentType, useState } from "react";
import { ScrollView } from "react-native";
import { Explanation } from "./Explanation";
import { Label } from "./Label";
import { LabelWithIcon } from "./LabelWithIcon";
import { LabelWithRadio } from "./LabelWithRadio";
import { LabelWithState } from "./LabelWithState";
import { LabelWithSwitch } from "./LabelWithSwitch";
import { LabelWithValue } from "./LabelWithValue";
import { Separator } from "./Separator";
import { SettingsButton } from "./SettingsButton";
import { SubLabel } from "./SubLabel";
import { Textarea } from "./Textarea";

/**
 * A component added here can be named as `itemType` at once, since the types below are derived
 * from this table.
 */
const rowTypes = {
  Label,
  Separator,
  LabelWithIcon,
  LabelWithValue,
  LabelWithState,
  LabelWithRadio,
  SubLabel,
  LabelWithSwitch,
  Explanation,
  Textarea,
  SettingsButton,
};
type RowTypes = typeof rowTypes;

/** A type of row, and the properties of each row. */
type Setting = {
  /**
   * Makes one variant per component and joins them into a union, so "LabelWithRadio" accepts only
   * items with the props of that row.
   */
  readonly [Name in keyof RowTypes]: {
    readonly itemType: Name;
    readonly items: readonly (object & ComponentProps<RowTypes[Name]>)[];
  };
}[keyof RowTypes];

/** A list of rows that are described by data. Later changes of `setting` are ignored. */
export function MultiSelect({ setting }: { readonly setting: Setting }) {
  const [{ itemType, items }] = useState(setting);
  // The cast is needed because TypeScript loses the link between `itemType` and `items` once they
  // are taken apart.
  const Row = rowTypes[itemType] as ComponentType<object>;
  return (
    <ScrollView>
      {items.map((item, index) => (
        <Row key={index} {...item} />
      ))}
    </ScrollView>
  );
}
