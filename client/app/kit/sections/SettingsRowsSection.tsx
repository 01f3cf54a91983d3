/*
 * Draws a whole settings screen with one or more of each kind of row, from plain labels to a text
 * field. Three pieces of state stand in for stored settings: the title of the last press, one
 * boolean and one text. Most rows report a press through the same handler, which puts their title
 * into the heading of the example.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import {
  Explanation,
  Label,
  LabelWithIcon,
  LabelWithRadio,
  LabelWithState,
  LabelWithSwitch,
  LabelWithValue,
  MultiSelect,
  Separator,
  SettingsButton,
  type SettingsRowPress,
  SettingsScreenFrame,
  SubLabel,
  Textarea,
} from "../../../screens/settings/kit";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color } = DefaultStyle;
const SERVER_MS = 3000;
/**
 * Fills a row with an icon, a switch and, twice over, the explanation, to show how each handles
 * text longer than a line.
 */
const LONG_TEXT = "Wer mich nicht kennt, darf mir nur mit einem bestätigten Profil schreiben";

export default function SettingsRowsSection() {
  const [pressed, setPressed] = useState("none");
  // Shared by the credits row, both radio rows and the first two switches, so changing one moves
  // the others. Visible is checked when this is true and Hidden when it is false, which keeps
  // exactly one of the pair checked. The disabled switch has a fixed value and doesn't follow.
  const [isOn, setIsOn] = useState(true);
  const [text, setText] = useState("Hello, I'm on holiday.");
  const press = ({ translationTitle }: SettingsRowPress) => setPressed(translationTitle);
  // Reports the press first, so the heading changes at once, and then keeps its promise pending
  // for three seconds. A row that awaits its handler can show that it is busy in the meantime.
  const pressAndWait = async (row: SettingsRowPress) => {
    press(row);
    await Utils.sleep(SERVER_MS);
  };
  return (
    <Example name={`A screen of the settings. Last press: ${pressed}`}>
      <View style={styles.screen}>
        <SettingsScreenFrame title="Settings" onBackPress={() => setPressed("Back")}>
          <LabelWithIcon
            translation="Account"
            icon="account"
            iconColor={color.brand}
            onPress={press}
          />
          <LabelWithIcon
            translation="Waits for the server"
            icon="credits"
            iconColor={color.yellow}
            onPress={pressAndWait}
          />
          <LabelWithIcon
            translation={LONG_TEXT}
            icon="premiumvip"
            iconColor={null}
            onPress={press}
          />
          <Separator />
          <SubLabel translation="Rows without an icon" />
          <Label translation="Leads somewhere" onPress={press} />
          <LabelWithValue translation="Gender" value="Woman" />
          <LabelWithValue translation="E-mail" value="me@example.org" enabled onPress={press} />
          <LabelWithValue translation="Still loading" value="Soon" loading />
          <LabelWithState translation="Top up credits" value={isOn} enabled onPress={press} />
          <LabelWithState translation="Can't be changed" value={false} />
          <Separator />
          <SubLabel translation="Choices" />
          <LabelWithRadio translation="Visible" checked={isOn} onPress={() => setIsOn(true)} />
          <LabelWithRadio translation="Hidden" checked={!isOn} onPress={() => setIsOn(false)} />
          <LabelWithSwitch translation="News" value={isOn} onSettingChanged={setIsOn} />
          <LabelWithSwitch
            translation={LONG_TEXT}
            subTitleTranslation="Everybody else is told so"
            value={isOn}
            onSettingChanged={setIsOn}
          />
          <LabelWithSwitch translation="Waits for data" value disabled onSettingChanged={setIsOn} />
          <MultiSelect
            setting={{
              itemType: "Label",
              items: ["Told", "by data"].map((translation) => ({ translation, onPress: press })),
            }}
          />
          <Explanation translation={`${LONG_TEXT}. ${LONG_TEXT}.`} />
          <Textarea label="Your answer" value={text} limit={250} onSettingChanged={setText} />
          <SettingsButton
            translation="Sign out"
            textStyle={{ color: color.red }}
            onPress={() => setPressed("Sign out")}
          />
        </SettingsScreenFrame>
      </View>
    </Example>
  );
}

const styles = StyleSheet.create({ screen: { marginHorizontal: -DefaultStyle.spacing.x2 } });
