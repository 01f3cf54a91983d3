/*
 * Exercises list rows and cards with render functions, selection and animated removal. Rows, Marks
 * and Cards each keep their own state, so a change in one doesn't redraw the others. Removal takes
 * a detour: a press or swipe hands a remove callback to the item's animateDelete, and the entry
 * leaves the state when that callback runs. A button under the rows and one under the cards put
 * the full list back.
 */
import { useState } from "react";
import { FlatList, Image, StyleSheet, Text } from "react-native";
import { Person } from "../../../model/members";
import { ApplicationResources } from "../../../ui/images/ApplicationResources";
import { AvatarResources } from "../../../ui/images/AvatarResources";
import { type CardEvent, CardListItem } from "../../../ui/kit/CardListItem";
import { CardListLoadingItem } from "../../../ui/kit/CardListLoadingItem";
import { GenericListItem } from "../../../ui/kit/GenericListItem";
import {
  CheckableListItem,
  ListGenericItem,
  ListItem,
  type ListItemEvent,
} from "../../../ui/kit/ListItem";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

/**
 * The item that a row hands back to its render functions and handlers. The name is its identity:
 * it serves as React key and decides which row is removed, so two entries can't share one.
 */
interface Entry {
  readonly name: string;
  /**
   * Left out by the plain rows; Marks sets it to show a selected row.
   */
  readonly selected?: boolean;
}

const ann = Object.assign(new Person(), { firstName: "Ann", gender: "FEMALE" });
/**
 * The starting list and also what "All rows" restores. Removal filters into a new array, so this
 * one stays whole.
 */
const names = ["Ann", "Bo", "Cornelia", "Daan"];
const questions = ["Do you like to cook?", "Would you move for love?", "Sea or mountains?"];

/**
 * These render functions need nothing from a component's state, so they live outside and stay the
 * same function on every redraw. The item reaches them as an argument.
 */
const drawIcon = () => <Image source={AvatarResources.images.female()} style={styles.face} />;
const drawName = ({ item }: ListItemEvent<Entry>) => <Text style={styles.text}>{item.name}</Text>;
const drawWords = () => (
  <Text numberOfLines={1} style={styles.small}>
    Wollen wir am Wochenende zusammen etwas unternehmen?
  </Text>
);
const drawAction = () => <Text style={styles.link}>Remove</Text>;
const drawQuestion = ({ item }: CardEvent<string>) => <Text style={styles.question}>{item}</Text>;
/**
 * Returns an array, not one element, so each button needs a key of its own.
 */
const drawAnswers = () => [
  <NeutralButton key="no" text="No" />,
  <NeutralButton key="yes" text="Yes" />,
];
const drawSkip = () => <Text style={styles.small}>Skip</Text>;

/**
 * A row that is the first becomes unread by its place, not by its data: once "Ann" is removed,
 * "Bo" is drawn as unread. Handlers pass remove along uncalled, which leaves the moment of removal
 * to animateDelete. The swipe adds two arguments, 0 and "left", that the action press leaves out.
 */
function Rows() {
  const [entries, setEntries] = useState(names);
  const [pressed, setPressed] = useState("nothing yet");
  // Compares names, because the item object is made anew on every redraw. The updater form works
  // on the latest list: if "Bo" and "Daan" are removed shortly after each other, "Ann" and
  // "Cornelia" remain, whereas filtering a list remembered from an earlier render could bring "Bo"
  // back.
  const remove = ({ item }: ListItemEvent<Entry>) =>
    setEntries((now) => now.filter((name) => name !== item.name));
  return (
    <Example name={`Rows, the first unread; a swipe deletes. Pressed: ${pressed}`}>
      {entries.map((name, index) => (
        <ListItem
          key={name}
          item={{ name }}
          unread={index === 0}
          renderIcon={drawIcon}
          renderContent={drawName}
          renderSubContent={drawWords}
          renderAction={drawAction}
          onContentPress={({ item }) => setPressed(item.name)}
          onActionPress={(_, { animateDelete }) => animateDelete(remove)}
          onSwipeoutDelete={({ animateDelete }) => animateDelete(remove, 0, "left")}
        />
      ))}
      <NeutralButton text="All rows" onPress={() => setEntries(names)} style={styles.below} />
    </Example>
  );
}

/**
 * One state drives the first two rows: toggling the check box also changes the look of the plain
 * row above it. The third row takes a list of actions, the middle one of which draws nothing, to
 * show that an action may be empty.
 */
function Marks() {
  const [selected, setSelected] = useState(true);
  // Made anew on each render, so both rows get an object with the current selection.
  const item = { name: "Bo", selected };
  return (
    <Example name="Selected, with a check box, with several actions">
      <ListItem item={item} renderContent={drawName} />
      <CheckableListItem
        item={item}
        name={item.name}
        renderContent={drawName}
        onToggle={setSelected}
      />
      <ListGenericItem
        item={{ name: "Cornelia" }}
        renderContent={drawName}
        renderAction={[drawAction, () => null, drawAction]}
      />
    </Example>
  );
}

/**
 * The question text is item and key at once, so the questions must differ. Either kind of action,
 * an answer or "Skip", removes the card in the same way. The loading card is a footer of the list,
 * so it stays at the end of the strip even when no questions are left.
 */
function Cards() {
  const [entries, setEntries] = useState(questions);
  // Filtering gives a new array, which FlatList needs: it compares its data by reference and
  // wouldn't notice a card taken out of the old one.
  const remove = ({ item }: CardEvent<string>) =>
    setEntries((now) => now.filter((question) => question !== item));
  return (
    <Example name="Cards in a strip">
      <FlatList
        horizontal
        data={entries}
        keyExtractor={(question) => question}
        renderItem={({ item }) => (
          <CardListItem
            horizontal
            width={300}
            item={item}
            renderIcon={drawIcon}
            renderContent={drawQuestion}
            renderAction={drawAnswers}
            renderSubAction={drawSkip}
            onActionPress={(_, { animateDelete }) => animateDelete(remove)}
            onSubActionPress={(_, { animateDelete }) => animateDelete(remove)}
          />
        )}
        ListFooterComponent={<CardListLoadingItem horizontal width={150} />}
      />
      <NeutralButton text="All cards" onPress={() => setEntries(questions)} />
    </Example>
  );
}

/**
 * The card in the upright list has a null item and takes its content as children, in place of the
 * render functions used in the strip.
 */
export default function ListItemsSection() {
  return (
    <>
      <Rows />
      <Marks />
      <Cards />
      <Example name="Cards in a list, as high as what they hold">
        <CardListItem item={null} height="auto">
          <Text style={styles.text}>I would rather have a small garden than a large house.</Text>
        </CardListItem>
        <CardListLoadingItem height="auto" />
      </Example>
      <Example name="Members">
        <GenericListItem user={ann} text="Ann" />
        <GenericListItem
          user={ann}
          text="Ann"
          subText="Amsterdam"
          subIcon={ApplicationResources.images.popupVisits()}
          bottomBorder={false}
        />
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  below: { marginTop: spacing.x2 },
  face: { width: 40, height: 40, marginRight: spacing.x2, borderRadius: 20 },
  text: { ...font.body, color: color.body },
  small: { ...font.caption, color: color.secondaryText },
  link: { ...font.bodyMedium, color: color.link },
  question: { ...font.subheading, textAlign: "center", color: color.body },
});
