import { useState } from "react";
import type { Person } from "../../model/members";
import { PressGuard } from "../../ui/kit/PressGuard";
import { type InvitingPlace, inviteToPartner } from "./inviteToPartner";

async function invite(person: Person, place: InvitingPlace): Promise<void> {
  try {
    await inviteToPartner(person, place);
  } catch (error) {
    console.error("Could not invite the member to a sibling service", error);
  }
}

/** Handles a press on another member's ring or badge that does nothing but invite. */
export function usePartnerInvitation(person: Person, place: InvitingPlace): () => void {
  const [guard] = useState(() => new PressGuard());
  return () => guard.run(() => invite(person, place));
}
