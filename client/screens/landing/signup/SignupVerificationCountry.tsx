/*
 * Lists the countries of the stored configuration as a radio group and reports the chosen one to
 * whoever opened the page. Stored passes the configuration to the list, and a press on a row calls
 * onSelectedCountry and goes back. The page keeps no choice of its own: the tick follows the
 * selectedCountry parameter.
 */
import { FlatList, Image, StyleSheet, Text, View } from "react-native";
import { configSlice } from "../../../api/store/slices";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import type { Country } from "../../../model/configuration";
import { IconsResources } from "../../../ui/images/IconsResources";
import { CountryFlag } from "../../../ui/kit/CountryFlag";
import { TouchableHighlight } from "../../../ui/kit/TouchableHighlight";
import DefaultStyle from "../../../ui/theme";
import { Stored } from "../../common/Stored";
import { SignupHeader } from "./SignupHeader";
import { signupStyles } from "./signupStyles";

const { color, font, spacing } = DefaultStyle;

type Props = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_COUNTRY>;

/** The countries to whose phones a code can be sent. */
export function SignupVerificationCountry(props: Props) {
  const { navigation, selectedCountry, onSelectedCountry } = props;
  const choose = (country: Country) => {
    // Called before goBack, so the choice is reported before the page is left. Without a callback
    // a press just goes back.
    onSelectedCountry?.(country);
    navigation.goBack();
  };
  const renderCountry = ({ item }: { readonly item: Country }) => {
    // Compares codes rather than objects, so the parameter need not be the very object that is in
    // the list.
    const isSelected = item.code === selectedCountry?.code;
    return (
      <TouchableHighlight
        accessibilityRole="radio"
        aria-checked={isSelected}
        onPress={() => choose(item)}
      >
        <View style={styles.row}>
          <CountryFlag code={item.code} />
          <Text numberOfLines={1} style={styles.name}>
            {item.name}
          </Text>
          {isSelected && <Image source={IconsResources.images.check()} style={styles.check} />}
        </View>
      </TouchableHighlight>
    );
  };
  // With "handled" the first tap on a row chooses its country even if the keyboard is open; by
  // default that tap would merely close the keyboard. The code is also the row's key, so it has to
  // be unique in the list.
  return (
    <View style={signupStyles.page}>
      <SignupHeader
        title={Translation.get("registration.verification_phone_number")}
        onBackPress={navigation.goBack}
      />
      <Stored slice={configSlice}>
        {(config) => (
          <FlatList
            role="radiogroup"
            aria-label={Translation.get("registration.verification_phone_number")}
            data={config.supportedPhoneCountries}
            keyExtractor={({ code }) => String(code)}
            // The field for the number may still have the keyboard.
            keyboardShouldPersistTaps="handled"
            renderItem={renderCountry}
          />
        )}
      </Stored>
    </View>
  );
}

/**
 * The name's flex takes the room between flag and tick, so a long name is cut to one line instead
 * of pushing the tick out. The row has a minimum height, not a fixed one, and can grow with larger
 * text.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: "row", alignItems: "center", paddingHorizontal: spacing.x2 },
  name: { ...font.subheading, flex: 1, marginHorizontal: spacing.x2, color: color.body },
  check: { width: 24, height: 24, tintColor: color.brand },
});
