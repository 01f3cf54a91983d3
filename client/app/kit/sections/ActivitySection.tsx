/*
 * Shows the rows of the activity list with made-up data, along with the swipe hints, the error row
 * and the overlay for what must be paid for. Small builders fill model objects with defaults, and
 * each entry overrides only what its state needs. The objects are built once, when the module
 * loads, and the handlers do nothing, so a press or a swipe leaves this data as it is.
 */
import { StyleSheet, View } from "react-native";
import { ActivityActionContent, ActivityItem } from "../../../model/activities";
import { RuleButton, RuleData, RuleDefinition, RuleOptions } from "../../../model/rules";
import { ActivityErrorRow } from "../../../screens/activity/lists/ActivityErrorRow";
import { ActivityListItem } from "../../../screens/activity/lists/ActivityListItem";
import { SwipeInstructions } from "../../../screens/activity/lists/SwipeInstructions";
import { ViewsOverlay } from "../../../screens/activity/lists/ViewsOverlay";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

const nothing = () => {};
/**
 * Ages are counted in seconds, as dateadd is, not in the milliseconds of Date.now().
 */
const HOUR_S = 3600;
const DAY_S = 24 * HOUR_S;

/**
 * The fields are spread last, so an action given there replaces GOTO_YOURPROFILE.
 */
const content = (fields: Partial<ActivityActionContent>) =>
  Object.assign(new ActivityActionContent(), { action: "GOTO_YOURPROFILE", ...fields });

/**
 * Turns an age into a time stamp: with HOUR_S, dateadd is the current second less 3600. The clock
 * is read when the module loads, so the rows grow older while the page stays open. Assigning to a
 * new ActivityItem keeps its class, which a plain object would lack. Later fields win, and an
 * explicit null, as in the last row, replaces a default too.
 */
const item = (agoS: number, fields: Partial<ActivityItem>) =>
  Object.assign(new ActivityItem(), {
    title: "<bold>Marieke</bold>, 28",
    body: "Likes you",
    avatarUrl: drawnFace("#8c4fe6"),
    dateadd: Math.floor(Date.now() / 1000) - agoS,
    displayTime: true,
    allowNoAction: true,
    ...fields,
  });

const photo = drawnFace("#fabe43");

/**
 * Runs from the newest to the oldest, except for the last row, which has age 0 and asks for no
 * time. The rows vary the allowed swipes, the kinds of action content, the length and direction of
 * names, and a missing title and picture.
 */
const items: readonly ActivityItem[] = [
  item(5, { allowYesAction: true, isSuperLike: true, countryIso: "BR" }),
  item(HOUR_S, { allowYesAction: true, read: true }),
  item(HOUR_S, {
    title: "<bold>Wilhelmina-Alexandra Konstantinopoulou</bold>, 41 <online> ● </online>",
    body: "Would like to know your <red>answer</red> to a question that is <grey>rather long</grey>",
    actionContent: content({ type: "ICON", value: "PENCIL" }),
  }),
  item(DAY_S, {
    actionContent: content({ type: "ICON", value: "CHECKMARK", action: "HANDLEYES" }),
  }),
  item(DAY_S, { actionContent: content({ type: "ICON", value: "PHOTO" }) }),
  item(DAY_S, {
    actionContent: content({ type: "ICON", value: "CHAT", action: "GOTO_CONVERSATION" }),
  }),
  item(2 * DAY_S, { actionContent: content({ type: "THUMB", value: photo }) }),
  item(2 * DAY_S, {
    actionContent: content({ type: "THUMB_OVERLAY", value: photo, overlayValue: "Super" }),
  }),
  item(40 * DAY_S, {
    title: "<bold>أميرة الهاشمي</bold>, 33",
    actionContent: content({ type: "BUTTON", value: "Unwrap it now", action: "HANDLENO" }),
  }),
  item(0, { title: null, avatarUrl: null, displayTime: false, body: "Somebody has visited you" }),
];

const premium = Object.assign(new RuleButton(), {
  title: "Get Premium",
  type: "unlimited",
  action: "unlimited",
});
/**
 * The overlay takes the whole nesting: the button sits in the options, and these in the
 * definition.
 */
const rule = Object.assign(new RuleData(), {
  ruleDefinition: Object.assign(new RuleDefinition(), {
    name: "likes.hidden",
    options: Object.assign(new RuleOptions(), {
      title: "Somebody <b>likes</b> you",
      body: "See <b>everybody</b> who does with Premium.",
      buttons: [premium],
    }),
  }),
});

/**
 * The rows can use their place as key because the list is fixed and never reordered.
 */
export default function ActivitySection() {
  return (
    <>
      <Example name="What others have done">
        <View style={styles.list}>
          <SwipeInstructions hasYes />
          {items.map((each, place) => (
            <ActivityListItem
              key={`item${place}`}
              entry={{ item: each, category: "none", heading: "" }}
              onAction={nothing}
              onYes={nothing}
              onNo={nothing}
            />
          ))}
          <ActivityErrorRow onRetry={nothing} />
        </View>
      </Example>
      <Example name="Nothing to like, only to remove">
        <SwipeInstructions hasYes={false} />
      </Example>
      <Example name="Covered until it is paid for">
        <View style={styles.covered}>
          <ViewsOverlay
            ruleData={rule}
            picture={ActivityCenterV2Resources.images.iconWhoLikesMeDialog()}
            onResult={nothing}
          />
        </View>
      </Example>
    </>
  );
}

/**
 * The negative margin lets the rows run 16 points into the page's padding on both sides.
 */
const styles = StyleSheet.create({ list: { marginHorizontal: -16 }, covered: { height: 340 } });
