/*
 * Draws the city picker: the presenter supplies rows of two kinds, and `isOwnPlace` decides how
 * each is drawn and keyed. The row for the member's own place shows an icon, and a spinner while
 * its city is being found; a city row shows the place with the typed parts marked. Typing and
 * presses go through `PickerPage` to the presenter, which closes the page with the city.
 */
import { ActivityIndicator, Image, StyleSheet, Text } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { IconsResources } from "../../ui/images/IconsResources";
import DefaultStyle from "../../ui/theme";
import { placeText } from "../common/placeText";
import { isOwnPlace, LocationPickerPresenter, type PlaceRow } from "./LocationPickerPresenter";
import { piecesOfEvery } from "./matches";
import { MarkedText, PickerPage } from "./PickerPage";

const { color, font, spacing } = DefaultStyle;

/**
 * Returns a fragment because `PickerPage` already wraps each row in a view that lays its children
 * out side by side.
 */
function OwnPlace({ isBeingFound }: { readonly isBeingFound: boolean }) {
  return (
    <>
      <Image source={IconsResources.images.location()} style={styles.icon} />
      <Text numberOfLines={2} style={styles.text}>
        {Translation.get("shared.get_location")}
      </Text>
      {isBeingFound && <ActivityIndicator color={color.brand} />}
    </>
  );
}

/** The name alone isn't enough: many countries have two cities of the same name. */
const keyOf = (row: PlaceRow) => (isOwnPlace(row) ? "" : `${row.locationId} ${row.name}`);

/** Where somebody chooses a city: a member, or a visitor who is joining. */
export function LocationPicker(given: PageProps<typeof Path.PATH_LOCATION_PICKER>) {
  const picker = usePresenter(() => new LocationPickerPresenter(given));
  const { text } = picker.state;
  return (
    <PickerPage
      title={Translation.get("shared.title_locationpicker")}
      placeholder={Translation.get("registration.your_profile_step_two_city_placeholder")}
      picker={picker}
      keyOf={keyOf}
      renderRow={(row) =>
        isOwnPlace(row) ? (
          <OwnPlace {...row} />
        ) : (
          <MarkedText pieces={piecesOfEvery(placeText(row), text)} />
        )
      }
    />
  );
}

/**
 * `flex: 1` lets the text fill the row, which pushes the spinner to its end.
 */
const styles = StyleSheet.create({
  icon: { width: 24, height: 24, marginEnd: spacing.x2, tintColor: color.grey },
  text: { ...font.subheading, flex: 1, color: color.body },
});
