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

/** What a press on the ring or badge of another member does where nothing else follows from it. */
export function usePartnerInvitation(person: Person, place: InvitingPlace): () => void {
  const [guard] = useState(() => new PressGuard());
  return () => guard.run(() => invite(person, place));
}
