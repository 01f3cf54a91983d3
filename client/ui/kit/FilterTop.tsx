/*
 * Shows the chosen filter in a row and, while open, a list of all filters over a dark shade. It
 * holds both the choice and whether the list is open in its own state, which the props start off.
 * A press on the row opens the list; a press on an option or on the shade closes it, and both ways
 * tell the owner. Afterwards the owner can still open or close the list through `showList`, but
 * can't change the choice.
 */
import { Component } from "react";
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { type FilterOption, findFilterText } from "./filters";
import { TouchableOpacity } from "./TouchableOpacity";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, font, mixin, spacing } = DefaultStyle;
/**
 * This and the padding are used both in the list's style and in the sum for its height, so the two
 * have to stay in step.
 */
const LIST_BORDER = 1;
const LIST_PADDING = 8;

interface Props {
  readonly filters: readonly FilterOption[];
  /** The first choice. Later changes are ignored: the list keeps its own choice. */
  readonly selectedFilter?: string | null;
  /**
   * The least height of the closed row and of each option; larger text may still make them grow.
   */
  readonly optionHeight: number;
  /**
   * Opens or closes the list when it changes. Such a change isn't reported through
   * `onFilterToggle`, as the owner made it.
   */
  readonly showList: boolean;
  readonly style?: StyleProp<ViewStyle>;
  /** Called whenever the list opens or closes, with the key of the choice. */
  readonly onFilterToggle: (isOpen: boolean, key: string | null) => void;
}

interface State {
  readonly selectedKey: string | null;
  readonly isOpen: boolean;
}

/** A choice at the top of its parent, whose list drops down over the parent. */
export class FilterTop extends Component<Props, State> {
  /**
   * Owners may leave these two out, and the code below can still read them as always set.
   */
  static readonly defaultProps = { optionHeight: 48, showList: false };

  override state: State = {
    selectedKey: this.props.selectedFilter ?? null,
    isOpen: this.props.showList,
  };

  /**
   * Compares with the previous props, so only a real change counts. If `showList` stays false
   * while the member has opened the list, a new render of the owner doesn't close it.
   */
  override componentDidUpdate({ showList }: Props) {
    if (this.props.showList !== showList) {
      this.setState({ isOpen: this.props.showList });
    }
  }

  override render() {
    const { filters, optionHeight, style } = this.props;
    const { selectedKey, isOpen } = this.state;
    // Room for all options plus border and padding on both sides: three filters of 48 need 3 * 48
    // + 2 * (1 + 8) = 162.
    const listHeight = filters.length * optionHeight + 2 * (LIST_BORDER + LIST_PADDING);
    // A fragment, not a view: the layer fills the nearest view around it, which has to be the
    // parent. A view wrapped around both would shrink the shade and list to the size of the row.
    return (
      <>
        <View style={style}>
          <TouchableOpacity
            aria-expanded={isOpen}
            onPress={this.open}
            style={[styles.selected, { minHeight: optionHeight }]}
          >
            <Text style={styles.selectedText}>{findFilterText(filters, selectedKey)}</Text>
            <Image
              source={IconsResources.images.arrowDown()}
              tintColor="black"
              style={styles.arrow}
            />
          </TouchableOpacity>
        </View>
        {isOpen && (
          <View style={styles.layer}>
            <TouchableWithoutFeedback
              accessibilityLabel={Translation.get("shared.filterrow_cancel")}
              onPress={() => this.close(selectedKey)}
            >
              <View style={styles.shade} />
            </TouchableWithoutFeedback>
            <View style={[style, styles.box, { minHeight: listHeight }]}>
              <View style={styles.list}>
                {filters.map(({ key, translation }) => (
                  <TouchableOpacity
                    key={key}
                    accessibilityRole="radio"
                    aria-checked={key === selectedKey}
                    onPress={() => this.close(key)}
                    style={[styles.option, { minHeight: optionHeight }]}
                  >
                    <Text style={[styles.optionText, key === selectedKey && styles.chosen]}>
                      {translation}
                    </Text>
                  </TouchableOpacity>
                ))}
              </View>
            </View>
          </View>
        )}
      </>
    );
  }

  /**
   * Opening leaves the choice as it is and reports it along with the new state.
   */
  private readonly open = () => {
    this.setState({ isOpen: true });
    this.props.onFilterToggle(true, this.state.selectedKey);
  };

  /**
   * The one way out for options and shade. The shade passes the key that is already selected, so
   * closing without a choice reports the old one, which is null if there was none.
   */
  private close(selectedKey: string | null): void {
    this.setState({ selectedKey, isOpen: false });
    this.props.onFilterToggle(false, selectedKey);
  }
}

/**
 * Shared by the closed row and the options, so that a filter has the same colour in both places.
 */
const text = { color: mixin.color(color.black, 0.87) };

const styles = StyleSheet.create({
  selected: { flexDirection: "row", alignItems: "center" },
  selectedText: {
    ...text,
    ...mixin.fontWeight(font.weight.medium),
    fontSize: 20,
    lineHeight: 24,
    marginLeft: spacing.x2,
    marginRight: 7,
  },
  arrow: { width: spacing.x3, height: spacing.x3, marginTop: 5 },
  // Reversed: the shade comes first, so that the list's shadow falls on it, but stands below.
  layer: { ...StyleSheet.absoluteFill, zIndex: 3, flexDirection: "column-reverse" },
  shade: { flex: 1, backgroundColor: "rgba(0, 0, 0, 0.5)" },
  box: { borderBottomWidth: 1, borderBottomColor: color.lightGrey },
  list: {
    flex: 1,
    paddingVertical: LIST_PADDING,
    borderWidth: LIST_BORDER,
    borderColor: color.veryLightGrey,
    backgroundColor: color.alabaster,
    boxShadow: `0px 2px 4px ${mixin.color(color.black, 0.2)}`,
  },
  option: { justifyContent: "center" },
  chosen: mixin.fontWeight(font.weight.medium),
  optionText: { ...text, fontSize: 16, marginLeft: spacing.x2 },
});
