import { View } from "react-native";
import { choiceGroup, choiceStop } from "../../platform/choiceGroups";
import { RadioButtonRow, type RadioButtonRowProps } from "./RadioButtonRow";

interface Props {
  readonly radioButtonRowProps?: readonly RadioButtonRowProps[];
  /** The index of the chosen row; null, or an index without a row, for none. */
  readonly value?: number | null;
  readonly onValueChange?: ((index: number) => void) | null;
  /** What is asked, for screen readers. */
  readonly accessibilityLabel?: string;
}

/** Rows of which one can be chosen. */
export function RadioButtonRowGroup(props: Props) {
  const { radioButtonRowProps = [], value = null, onValueChange, accessibilityLabel } = props;
  const stop = radioButtonRowProps[value ?? 0] ? (value ?? 0) : 0;
  return (
    <View {...choiceGroup} aria-label={accessibilityLabel}>
      {radioButtonRowProps.map((row, index) => (
        <RadioButtonRow
          // Two answers may read alike.
          key={index}
          {...choiceStop(index === stop)}
          value={value === index}
          onValueChange={onValueChange && (() => onValueChange(index))}
          {...row}
        />
      ))}
    </View>
  );
}
