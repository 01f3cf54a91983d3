import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { InboxThread } from "../../../model/inboxes";
import type { Person } from "../../../model/members";
import { TouchableOpacity } from "../../../ui/kit";
import { usePartnerInvitation } from "../../common/usePartnerInvitation";
import { InboxThreadAvatar } from "./InboxThreadAvatar";

interface Props {
  readonly thread: InboxThread;
  readonly wearer: Person;
}

/**
 * The face of a member who wears the ring of a sibling service. A press invites to that service.
 */
export function XSellAvatarFrame({ thread, wearer }: Props) {
  const invite = usePartnerInvitation(wearer, "inbox");
  const xsellName = ViewHelper.ucfirst(wearer.xSellFrame?.name ?? "");
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("socialprofile.profile_find_move", { xsellName })}
      onPress={invite}
    >
      <InboxThreadAvatar thread={thread} />
    </TouchableOpacity>
  );
}
