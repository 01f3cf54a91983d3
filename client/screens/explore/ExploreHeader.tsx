/*
 * Draws the bar above the stories, with an add button, a logo, and buttons for the filter and for
 * a report. Three parts of equal width keep the logo in the middle, whether or not the report
 * button is there. The component is memoised: callbacks that stay the same between two drawings of
 * the page spare the bar a new one.
 */
import { memo, useContext } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import { FittingText } from "../../platform/FittingText";
import { ExploreResources } from "../../ui/images/ExploreResources";
import type { Picture } from "../../ui/images/Picture";
import { currentTheme, ThemeContext, TouchableOpacity } from "../../ui/kit";

const { images } = ExploreResources;

export const HEADER_HEIGHT = 48;
/**
 * Goes for the visible text; the accessibility label of the button gets the whole word.
 */
const LONGEST_LABEL = 10;
const ICON_SIZE = 24;

interface Props {
  readonly onPressAdd: () => void;
  readonly onPressFilter: () => void;
  readonly onPressReport: () => void;
  /** Whether the card on top shows somebody who can be reported. */
  readonly hasStories: boolean;
}

interface IconButtonProps {
  readonly name: string;
  readonly icon: Picture;
  readonly onPress: () => void;
}

/**
 * The picture gets its colour from the theme in the context, so one picture serves light and dark
 * themes alike.
 */
function IconButton({ name, icon, onPress }: IconButtonProps) {
  const { theme } = useContext(ThemeContext);
  return (
    <TouchableOpacity accessibilityLabel={name} onPress={onPress} style={styles.button}>
      <Image source={icon} tintColor={theme.color.lighterBlack} style={styles.icon} />
    </TouchableOpacity>
  );
}

/** The bar above the stories. */
export const ExploreHeader = memo(function ExploreHeader(props: Props) {
  const { theme } = useContext(ThemeContext);
  const { orange } = theme.color;
  const label = Translation.get("explore.header_add");
  // The logo isn't tinted as the icons are, so this theme needs a picture of its own.
  const isWithQel = currentTheme.getName() === "THEME_QEL";
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        accessibilityLabel={label}
        onPress={props.onPressAdd}
        style={[styles.part, styles.add]}
      >
        <Image source={images.add()} tintColor={orange} style={styles.addIcon} />
        <FittingText style={[theme.font.bodyMedium, styles.label, { color: orange }]}>
          {ViewHelper.ellipse(label, LONGEST_LABEL)}
        </FittingText>
      </TouchableOpacity>
      <View style={[styles.part, styles.middle]}>
        <Image source={isWithQel ? images.vanduQelLogo() : images.logo()} style={styles.logo} />
      </View>
      <View style={[styles.part, styles.end]}>
        <IconButton
          name={Translation.get("shared.filterrow_filter")}
          icon={images.filter()}
          onPress={props.onPressFilter}
        />
        {props.hasStories && (
          <IconButton
            name={Translation.get("abuse.report")}
            icon={images.report()}
            onPress={props.onPressReport}
          />
        )}
      </View>
    </View>
  );
});

/**
 * The parts and the buttons fill the height of the bar, which makes the area for a finger larger
 * than the icon: 24 + 2 × 8 = 40 wide and 48 high.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "center", height: HEADER_HEIGHT },
  part: { flex: 1, flexDirection: "row", alignItems: "center", height: "100%" },
  add: { paddingStart: 4 },
  addIcon: { width: 24, height: 21, marginEnd: 4 },
  /** Large letters would run into the logo. */
  label: { flexShrink: 1 },
  middle: { justifyContent: "center" },
  logo: { width: 91, height: 24 },
  end: { justifyContent: "flex-end" },
  button: { height: "100%", justifyContent: "center", paddingHorizontal: 8 },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
});
