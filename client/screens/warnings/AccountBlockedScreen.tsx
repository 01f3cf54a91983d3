import { useEffect } from "react";
import { ReduxStore } from "../../api/store/ReduxStore";
import { settingsSlice } from "../../api/store/slices";
import { WarningController } from "../../controllers/WarningController";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import type { Timeout } from "../../model/members";
import { TimeoutWarningView } from "./TimeoutWarningView";

interface Props {
  readonly navigation: Navigation;
  /** Missing when a link outside the app has opened the screen. */
  readonly timeout?: Timeout | null;
}

/** Tells the member what the moderators have decided, and leads to the helpdesk. */
export function AccountBlockedScreen({ navigation, timeout }: Props) {
  useEffect(() => {
    if (!timeout) {
      navigation.goBack();
    } else if (!ReduxStore.getState().CACHE_SETTINGS.initiated) {
      WarningController.getSettings().catch((error) =>
        console.error("Could not read who the helpdesk is", error),
      );
    }
  }, [navigation, timeout]);

  const contactHelpdesk = () => {
    const threadId = settingsSlice.value?.helpdeskUserId;
    if (threadId) {
      navigation.navigate(Path.PATH_CONVERSATION, { threadId });
    } else {
      console.error("The helpdesk isn't known yet");
      navigation.goBack();
    }
  };

  return timeout ? (
    <TimeoutWarningView
      type={timeout.type ?? ""}
      hoursBlocked={timeout.hoursblocked}
      onPressQuit={navigation.goBack}
      onPressHelpdesk={contactHelpdesk}
    />
  ) : null;
}
