import type { Member } from "../world/members";
import { type Message, noticeKinds } from "../world/Threads";

/** The words of a notice for the member whom it reached, and for whoever caused it. */
const texts: { readonly [notice: number]: { readonly received: string; readonly sent: string } } = {
  [noticeKinds.askedForPrivatePhotos]: {
    received: "Asks to see your private photos",
    sent: "You asked to see their private photos",
  },
  [noticeKinds.askedForPhoto]: {
    received: "Would love to see more photos of you",
    sent: "You asked for more photos",
  },
  [noticeKinds.match]: { received: "You like each other", sent: "You like each other" },
  [noticeKinds.askedForProfile]: {
    received: "Would like to read more about you",
    sent: "You asked to read more about them",
  },
  [noticeKinds.photoUploaded]: { received: "Added a new photo", sent: "You added a new photo" },
  [noticeKinds.invitation]: { received: "Feels like chatting", sent: "You feel like chatting" },
  [noticeKinds.photoLike]: { received: "Likes your photo", sent: "You like their photo" },
  [noticeKinds.birthday]: { received: "Has a birthday today", sent: "It is your birthday today" },
  [noticeKinds.askedToVerify]: {
    received: "Asks you to confirm your profile",
    sent: "You asked them to confirm their profile",
  },
  [noticeKinds.photoSuperLike]: {
    received: "Super Likes your photo",
    sent: "You Super Like their photo",
  },
};

/** A message as `me` reads it. Notices that aren't told here carry words of their own. */
export function textOf(me: Member, { notice, from, text }: Message): string {
  const told = texts[notice];
  return told ? told[from === me ? "sent" : "received"] : text;
}
