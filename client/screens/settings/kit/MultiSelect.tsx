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

/** Rows of one type, each told by what it is given. */
type Setting = {
  readonly [Name in keyof RowTypes]: {
    readonly itemType: Name;
    readonly items: readonly (object & ComponentProps<RowTypes[Name]>)[];
  };
}[keyof RowTypes];

/** A list of rows that is told by data. It stays as it was when it was first shown. */
export function MultiSelect({ setting }: { readonly setting: Setting }) {
  const [{ itemType, items }] = useState(setting);
  const Row = rowTypes[itemType] as ComponentType<object>;
  return (
    <ScrollView>
      {items.map((item, index) => (
        <Row key={index} {...item} />
      ))}
    </ScrollView>
  );
}
