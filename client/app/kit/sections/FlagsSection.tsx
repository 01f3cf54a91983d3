/*
 * Draws country flags from two-letter codes, one in capitals and one at a size of its own, and a
 * tile image repeated behind a text. There is no state.
 */
import { Text, View } from "react-native";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { CountryFlag } from "../../../ui/kit/CountryFlag";
import { RepeatedImage } from "../../../ui/kit/RepeatedImage";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

/**
 * The codes in the array double as React keys, so they must differ. The tiled box tests a
 * remainder: five tiles of 23 cover 115 of its 116 points, so a sixth has to start to fill the
 * last one.
 */
export default function FlagsSection() {
  return (
    <>
      <Example name="CountryFlag: BE, nl, de, jp, xk, ch, and 36 wide">
        <View style={{ flexDirection: "row", alignItems: "center", gap: spacing.x1 }}>
          {["BE", "nl", "de", "jp", "xk", "ch"].map((code) => (
            <CountryFlag key={code} code={code} />
          ))}
          <CountryFlag code="us" style={{ width: 36, height: 24 }} />
        </View>
      </Example>
      <Example name="RepeatedImage">
        <RepeatedImage
          source={SocialProfileResources.images.tilePrivate()}
          tileWidth={23}
          tileHeight={23}
          style={{ width: 116, height: 116, alignItems: "center", justifyContent: "center" }}
        >
          <Text style={[font.bodyMedium, { color: color.white }]}>Above it</Text>
        </RepeatedImage>
      </Example>
    </>
  );
}
