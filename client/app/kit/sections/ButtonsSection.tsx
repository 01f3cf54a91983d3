/*
 * Shows the kit's buttons at rest, loading and disabled, then cases of long text, a caller's own
 * colours and match scores. The styled ones come from one table, which is walked to give each the
 * same three states. Only the first example does any work: its press starts a pretended call, so
 * that the hold on the button can be tried by hand.
 */
import { useState } from "react";
import { View } from "react-native";
import { Utils } from "../../../core/Utils";
import { Button } from "../../../ui/kit/Button";
import { MatchScoreButton } from "../../../ui/kit/MatchScoreButton";
import {
  BoostButton,
  CreditsButton,
  ExploreButton,
  InvertedBrandButton,
  NeutralAzureButton,
  NeutralBlueButton,
  NeutralButton,
  PickMeButton,
  PremiumButton,
  PremiumVipButton,
} from "../../../ui/kit/styledButtons";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, spacing } = DefaultStyle;

const WAIT_MS = 2_000;
const LONG_TEXT = "Benachrichtigungen in den Systemeinstellungen einschalten";

/**
 * The property's name becomes both the React key and the caption, and the brand-coloured ground is
 * chosen by it. Renaming InvertedBrandButton therefore needs the same change in that comparison. A
 * button added here gets its example without further code.
 */
const roles = {
  NeutralButton,
  NeutralAzureButton,
  NeutralBlueButton,
  PremiumButton,
  PremiumVipButton,
  CreditsButton,
  ExploreButton,
  InvertedBrandButton,
  PickMeButton,
  BoostButton,
};

function GuardedButton() {
  const [calls, setCalls] = useState(0);
  const [isLoading, setIsLoading] = useState(false);
  // Being async, it hands onPress a promise that stays pending for the two seconds of the wait.
  // The count rises before the wait, so a further press that got through meanwhile would show in
  // the text.
  const call = async () => {
    setCalls(calls + 1);
    setIsLoading(true);
    await Utils.sleep(WAIT_MS);
    setIsLoading(false);
  };
  // In a row the button isn't stretched to the page's width, so a change in its own size would be
  // seen.
  return (
    <View style={{ flexDirection: "row" }}>
      <NeutralButton text={`Calls: ${calls}`} isLoading={isLoading} onPress={call} />
    </View>
  );
}

const doNothing = () => {};

export default function ButtonsSection() {
  return (
    <>
      <Example name="A press holds the button until its call has ended; its size stays">
        <GuardedButton />
      </Example>
      {Object.entries(roles).map(([name, Role]) => (
        <Example
          key={name}
          name={name}
          ground={name === "InvertedBrandButton" ? color.brand : undefined}
        >
          <View style={{ gap: spacing.x1 }}>
            <Role text="Send" onPress={doNothing} />
            <Role text="Send" onPress={doNothing} isLoading />
            <Role text="Send" onPress={doNothing} disabled />
          </View>
        </Example>
      ))}
      <Example name="Long text, loading; in a row">
        <View style={{ gap: spacing.x1 }}>
          <NeutralButton text={LONG_TEXT} onPress={doNothing} isLoading />
          <View style={{ flexDirection: "row", flexWrap: "wrap", gap: spacing.x1 }}>
            <PremiumButton text="Premium" onPress={doNothing} isLoading />
            <CreditsButton text="120 Credits" onPress={doNothing} />
          </View>
        </View>
      </Example>
      <Example name="Button without a handler, in a caller's colours">
        <Button text="Still" style={{ backgroundColor: color.grey }} />
      </Example>
      <Example name="MatchScoreButton: 79, 80, disabled" ground={color.borderGrey}>
        <View style={{ flexDirection: "row", flexWrap: "wrap", gap: spacing.x1 }}>
          <MatchScoreButton score={79} onPress={doNothing} />
          <MatchScoreButton score={80} onPress={doNothing} />
          <MatchScoreButton score={80} onPress={doNothing} disabled />
        </View>
      </Example>
    </>
  );
}
