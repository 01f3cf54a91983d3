/*
 * Draws the chosen filter as a pill and, on a press, asks for another one in a dialog. The press
 * goes through a guard to `pick`, which builds the request from the present props, waits for the
 * answer and hands the key of the chosen filter to the owner. The row keeps no choice of its own:
 * its text changes only when the owner passes another `selectedFilter`.
 */
import { Component } from "react";
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { PickerModule } from "../../core/PickerModule";
import { Translation } from "../../core/texts/Translation";
import { DialogAction, SingleChoiceInputDialogRequest } from "../../model/pickers";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { type FilterOption, findFilterText } from "./filters";
import { PressGuard } from "./PressGuard";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly filters: readonly FilterOption[];
  /**
   * A key, not a label. One that no filter has makes the dialog open without a choice.
   */
  readonly selectedFilter: string;
  /** `isOpen` is always null. It is there because `FilterTop` takes the same handler. */
  readonly onFilterToggle: (isOpen: null, key: string) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** Shows the chosen filter and lets the member pick another one. */
export class FilterRow extends Component<Props> {
  /** A second picker would replace the first one, which would then never be answered. */
  private readonly guard = new PressGuard();

  override render() {
    const { filters, selectedFilter, style } = this.props;
    return (
      <View style={style}>
        <TouchableOpacity
          aria-expanded={false}
          onPress={() => this.guard.run(this.pick)}
          style={styles.pill}
        >
          <Text style={styles.text}>{findFilterText(filters, selectedFilter)}</Text>
          <Image
            source={IconsResources.images.arrowDown()}
            tintColor={color.shadesofblack}
            style={styles.arrow}
          />
        </TouchableOpacity>
      </View>
    );
  }

  /**
   * An arrow function, because the guard gets it as a bare value and `this` must still be the row.
   * It catches its own errors, so a failed dialog ends the run like an answered one.
   */
  private readonly pick = async () => {
    // The answer is a place in this list: the owner may have other filters by then.
    const { filters, selectedFilter, onFilterToggle } = this.props;
    // The dialog knows only labels and places, so the key is turned into its index: with the keys
    // "all" and "new", "new" gives 1, and an unknown key gives -1.
    const request = Object.assign(new SingleChoiceInputDialogRequest(), {
      title: Translation.get("shared.filterrow_filter"),
      options: filters.map(({ translation }) => translation),
      value: filters.findIndex(({ key }) => key === selectedFilter),
      okButton: Translation.get("shared.filterrow_apply"),
      cancelButton: Translation.get("shared.filterrow_cancel"),
    });
    try {
      // An answer without a value, as on cancel, counts as -1.
      const { action, value = -1 } = await PickerModule.showSingleChoiceInputDialog(request);
      // A place outside the list gives undefined: with two filters, 1 finds the second, while -1
      // and 2 find nothing and are dropped below.
      const chosen = filters[value];
      // Choosing the filter that is already selected is reported as well.
      if (action === DialogAction.POSITIVE && chosen) {
        onFilterToggle(null, chosen.key);
      }
    } catch (error) {
      // An error thrown by the owner's `onFilterToggle` ends here too, since it is called inside
      // the `try`.
      console.error("The filter could not be picked", error);
    }
  };
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: spacing.x5,
    paddingVertical: spacing.x0_5,
    borderRadius: spacing.x3,
    backgroundColor: color.borderGrey,
  },
  text: {
    ...font.subheadingMedium,
    flex: 1,
    marginLeft: spacing.x2,
    marginRight: spacing.x1,
    color: color.grey,
  },
  arrow: {
    width: spacing.x3,
    height: spacing.x3,
    marginLeft: spacing.x1,
    marginRight: spacing.x2,
  },
});
