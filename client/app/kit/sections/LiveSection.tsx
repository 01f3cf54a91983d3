/*
 * Brings together the parts around live streams: a row of people, a share sheet and a dialog drawn
 * inside the page. All three report to one state, so an event in any of them changes all three
 * titles.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { DialogFactory } from "../../../dialogs/DialogFactory";
import { InlineDialogView } from "../../../dialogs/InlineDialogView";
import { LiveShareSheet } from "../../../screens/common/LiveShareSheet";
import { LiveSpotlightItem } from "../../../screens/common/LiveSpotlightItem";
import { LiveSpotlightMoreItem } from "../../../screens/common/LiveSpotlightMoreItem";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

/**
 * The null entry shows the spotlight without a person. It gets the empty string as its React key,
 * so one such entry fits in the list; a second would repeat that key.
 */
const PEOPLE = [
  { name: "Marieke", avatarUrl: drawnFace("#8c4fe6") },
  { name: "Maximiliane-Friederike", avatarUrl: drawnFace("#01d0af") },
  null,
];

export default function LiveSection() {
  const [told, setTold] = useState("nothing yet");
  // The function form makes the dialog once, on the first render, and keeps the same model after
  // that. Called directly in the body, the factory would make another dialog at every redraw, and
  // each event reported here causes one.
  const [blocked] = useState(() => DialogFactory.createLiveMeBlockedDialog().model);
  return (
    <>
      <Example name={`Who is live: ${told}`}>
        <View style={styles.row}>
          {PEOPLE.map((person) => (
            <LiveSpotlightItem
              key={person?.name ?? ""}
              person={person}
              onPress={() => setTold(`to ${person?.name}`)}
            />
          ))}
          <LiveSpotlightMoreItem onPress={() => setTold("to all")} />
        </View>
      </Example>
      <Example name={`Shared: ${told}`}>
        <LiveShareSheet
          shareUrl="https://vandu.example/live/5?ref=7&id=1"
          shareDescription="Marieke is live"
          onShared={setTold}
        />
      </Example>
      <Example name={`Blocked: ${told}`}>
        <View style={styles.page}>
          <InlineDialogView
            dialog={blocked}
            onDialogResolve={({ action }) => setTold(`pressed ${action}`)}
          />
        </View>
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  page: { height: 360 },
  row: { flexDirection: "row", flexWrap: "wrap", rowGap: 8 },
});
