/*
 * Lays out the buttons that have a look of their own, with a video player at the end, grouped by
 * kind and repeated for states such as loading, disabled and long text. Nothing here keeps state:
 * the buttons get a handler that does nothing, so a loading button stays loading and a press
 * leaves the section as it was. Rule and dialog buttons are drawn from model objects, which are
 * filled here with just the fields needed.
 */
import { View } from "react-native";
import { GenericDialogRequestButton } from "../../../model/dialogs";
import { RuleButton, RuleData } from "../../../model/rules";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { IconsResources } from "../../../ui/images/IconsResources";
import { AddButtonWithIcon } from "../../../ui/kit/AddButtonWithIcon";
import { ArrowButton } from "../../../ui/kit/ArrowButton";
import { BombButton } from "../../../ui/kit/BombButton";
import { CancelButton } from "../../../ui/kit/CancelButton";
import { DiscoverButton } from "../../../ui/kit/DiscoverButton";
import { GenericRuleDialogButton } from "../../../ui/kit/GenericRuleDialogButton";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { PhotoButton } from "../../../ui/kit/PhotoButton";
import { PremiumButtonWithIcon } from "../../../ui/kit/PremiumButtonWithIcon";
import { RuleButtonView } from "../../../ui/kit/RuleButtonView";
import { FacebookButton, LoginButton, SignInWithAppleButton } from "../../../ui/kit/signInButtons";
import { TransparentButton } from "../../../ui/kit/TransparentButton";
import { VideoButton } from "../../../ui/kit/VideoButton";
import { VideoPlayer } from "../../../ui/kit/VideoPlayer";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, spacing } = DefaultStyle;

/**
 * One long German line for the buttons that have to show how they wrap, shrink or cut their text,
 * in some cases together with a loading state.
 */
const LONG_TEXT = "Benachrichtigungen in den Systemeinstellungen einschalten";
/**
 * The ground for buttons with light text or a transparent face, which would be hard to see on a
 * white page.
 */
const DARK = color.overlay;
const doNothing = () => {};
const column = { gap: spacing.x1 };
/**
 * Without "as const" TypeScript would widen "row" and "center" to string, and the style prop of
 * View accepts only the literal values. The column above holds just a number and needs no such
 * help.
 */
const row = { flexDirection: "row", alignItems: "center", gap: spacing.x2 } as const;

/**
 * Object.assign keeps the methods and defaults of RuleButton and sets two fields. The title is the
 * same for every type, so differences between the three buttons come from type alone. The type is
 * also their React key and has to be unique in the list.
 */
const ruleButton = (type: string) =>
  Object.assign(new RuleButton(), { type, title: "Unlimited messages" });

/**
 * Text and border are both white, so this button depends on the dark ground of its example; moved
 * to a white one, it would vanish.
 */
const dialogButton = Object.assign(new GenericDialogRequestButton(), {
  key: "0",
  text: "Upload a photo",
  textColor: "#fff",
  borderColor: "#fff",
});

/**
 * A new case belongs in the example of its kind, with its state added to the example's name, as
 * the names are the only legend to what is seen. GenericRuleDialogButton gets an empty RuleData
 * and a startFlow that resolves to true at once, so no real flow starts from here. Each
 * VideoButton wraps a plain view of 100 by 100 in a box of the same size, which gives it something
 * to lie over without loading a video. The player's source is a path without a host, which a
 * browser resolves against the page's own origin.
 */
export default function SpecialButtonsSection() {
  return (
    <>
      <Example name="GradientButton: loading, disabled, purple, long">
        <View style={column}>
          <GradientButton text="Continue" onPress={doNothing} />
          <GradientButton text="Continue" onPress={doNothing} isLoading />
          <GradientButton text="Continue" onPress={doNothing} disabled />
          <GradientButton text="Continue" onPress={doNothing} type={GradientButton.TYPE_PURPLE} />
          <GradientButton text={LONG_TEXT} onPress={doNothing} isLoading />
        </View>
      </Example>
      <Example name="ArrowButton: loading, long">
        <View style={column}>
          <ArrowButton text="See all questions" onPress={doNothing} />
          <ArrowButton text="See all questions" onPress={doNothing} isLoading />
          <ArrowButton text={LONG_TEXT} onPress={doNothing} />
        </View>
      </Example>
      <Example name="LoginButton, FacebookButton, SignInWithAppleButton">
        <View style={column}>
          <LoginButton text="Log in" onPress={doNothing} />
          <LoginButton text="Log in" onPress={doNothing} isLoading />
          <FacebookButton text="Continue with Facebook" onPress={doNothing} />
          <FacebookButton text="Continue with Facebook" onPress={doNothing} isLoading />
          <SignInWithAppleButton text="Sign in with Apple" onPress={doNothing} />
          <SignInWithAppleButton text={LONG_TEXT} onPress={doNothing} isLoading />
        </View>
      </Example>
      <Example
        name="RuleButtonView: unlimited, default, credits; GenericRuleDialogButton"
        ground={DARK}
      >
        <View style={column}>
          {["unlimited", "default", "credits"].map((type) => (
            <RuleButtonView
              key={type}
              ruleData={ruleButton(type)}
              translationParams={{}}
              onPress={doNothing}
            />
          ))}
          <GenericRuleDialogButton
            buttonData={dialogButton}
            ruleData={new RuleData()}
            startFlow={async () => true}
          />
        </View>
      </Example>
      <Example
        name="TransparentButton, PremiumButtonWithIcon with long text, CancelButton"
        ground={DARK}
      >
        <View style={column}>
          <TransparentButton text={LONG_TEXT} onPress={doNothing} />
          <PremiumButtonWithIcon text={LONG_TEXT} onPress={doNothing} />
          <CancelButton text="Not now" onPress={doNothing} />
        </View>
      </Example>
      <Example name="PhotoButton, BombButton, DiscoverButton" ground={color.borderGrey}>
        <View style={row}>
          <PhotoButton onPress={doNothing} />
          <BombButton onPress={doNothing} />
          <DiscoverButton
            accessibilityLabel="Like"
            imageSource={ExploreResources.images.discoverButtonYes()}
            onPress={doNothing}
          />
        </View>
      </Example>
      <Example name="AddButtonWithIcon">
        <View style={row}>
          <AddButtonWithIcon
            text="Add location"
            icon={IconsResources.images.add()}
            onPress={doNothing}
          />
          <AddButtonWithIcon text="Add" onPress={doNothing} />
        </View>
      </Example>
      <Example name="VideoButton: play, replay, pause">
        <View style={row}>
          {["play", "replay", "pause"].map((action) => (
            <View key={action} style={{ width: 100, height: 100 }}>
              <VideoButton accessibilityLabel={action} action={action} onPress={doNothing}>
                <View
                  style={{ width: 100, height: 100, backgroundColor: color.twilightLavender }}
                />
              </VideoButton>
            </View>
          ))}
        </View>
      </Example>
      <Example name="VideoPlayer">
        <View style={{ height: 240 }}>
          <VideoPlayer source={{ uri: "/pictures/evening.mp4" }} muted />
        </View>
      </Example>
    </>
  );
}
