import { useEffect } from "react";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { TimeoutWarningView } from "../common/TimeoutWarningView";

/** Says what the moderators have decided, and leads to the helpdesk. */
export function AccountBlockedScreen({ navigation, timeout }: PageProps<typeof Path.PATH_TIMEOUT>) {
  const { value: settings } = useStored(settingsSlice);
  useEffect(() => {
    // A link can open this page, but doesn't say what was decided.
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
