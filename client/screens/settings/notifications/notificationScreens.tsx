/*
 * Builds the pages for push messages and e-mails, each with a switch for every notification that
 * the settings list. A Kind says where its list is and which field holds the id; readWith uses
 * both to turn the settings into a map from id to wish. SavedWhenLeft holds the member's changes
 * to that map, and its send turns the map into YES and NO answers for the controller.
 */
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { Settings, SettingsNotification } from "../../../model/memberSettings";
import { LabelWithSwitch } from "../kit";
import { type SavedTogether, SavedWhenLeft } from "../SavedWhenLeft";
import { SettingsPage } from "../SettingsPage";

/** Whether the member wants a notification, by the server's id for it. */
interface Wishes {
  readonly [id: string]: boolean;
}

/**
 * The ids from idOf link everything together: they are the keys of what read returns, of the
 * changes and of the answers sent. The read of a kind must therefore use the same idOf as its
 * switches.
 */
interface Kind extends SavedTogether<Wishes> {
  readonly title: string;
  readonly list: (settings: Settings) => readonly SettingsNotification[];
  readonly idOf: (notification: SettingsNotification) => string;
}

/** The wishes as the server wants them: all notifications of a kind in one call. */
const answersOf = (wishes: Wishes) =>
  Object.fromEntries(
    Object.entries(wishes).map(([id, isWanted]) => [id, isWanted ? "YES" : "NO"] as const),
  );

/**
 * Turns notifications with the ids 7 and 9, of which only 7 is selected, into { "7": true, "9":
 * false }. A missing "selected" counts as not wanted, so each listed notification gets a definite
 * answer.
 */
const readWith =
  ({ list, idOf }: Pick<Kind, "list" | "idOf">) =>
  (settings: Settings): Wishes =>
    Object.fromEntries(list(settings).map((each) => [idOf(each), each.selected === true]));

/** A page with a switch for each notification. The server gives their names. */
function screenFor({ title, list, idOf, ...saved }: Kind) {
  return function NotificationSwitches({ navigation }: { readonly navigation: Navigation }) {
    const wishes = usePresenter(() => new SavedWhenLeft(navigation, saved));
    return (
      <SettingsPage title={Translation.get(title)} navigation={navigation}>
        {(settings) => {
          // The rows come from the list in the settings and only their values from the changes, so
          // switching one off doesn't remove its row.
          const values = wishes.withChanges(settings);
          return list(settings).map((notification) => {
            const id = idOf(notification);
            return (
              <LabelWithSwitch
                key={id}
                translation={notification.translation ?? ""}
                value={values[id] === true}
                onSettingChanged={(isWanted) => wishes.set({ [id]: isWanted })}
              />
            );
          });
        }}
      </SettingsPage>
    );
  };
}

/**
 * Kept apart from the call below because list and idOf are needed twice: by the page itself and by
 * readWith.
 */
const pushes = {
  // Without a list in the settings the page simply has no switches.
  list: ({ pushnotifications }: Settings) => pushnotifications?.notifications ?? [],
  // Made a string because it serves as an object key and as the React key of the row.
  idOf: ({ notificationid }: SettingsNotification) => String(notificationid),
};

export const NotificationsPushScreen = screenFor({
  ...pushes,
  title: "settings.title_pushnotifications",
  read: readWith(pushes),
  // For the wishes { "7": true, "9": false } the controller gets { "7": "YES", "9": "NO" }.
  send: (wishes) => SettingsController.updatePushNotificationSettings(answersOf(wishes)),
});

const mails = {
  list: ({ emailnotifications }: Settings) => emailnotifications?.notifications ?? [],
  // E-mails carry their id in mailid, not in notificationid as push messages do.
  idOf: ({ mailid }: SettingsNotification) => String(mailid),
};

export const NotificationsMailScreen = screenFor({
  ...mails,
  title: "settings.title_mailnotifications",
  read: readWith(mails),
  send: (wishes) => SettingsController.updateEmailSettings(answersOf(wishes)),
});
