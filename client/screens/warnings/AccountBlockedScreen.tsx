import { useEffect } from "react";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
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
  const { value: settings } = useStored(settingsSlice);
  useEffect(() => {
    if (!timeout) {
      navigation.goBack();
    }
  }, [navigation, timeout]);

  const contactHelpdesk = () => {
    const threadId = settings?.helpdeskUserId;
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
