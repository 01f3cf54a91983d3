import type { Gender } from "../world/members";

// People as the outside services know them. Only what stands here is believed: the client merely
// claims who signed in there.

export interface Identity {
  id: string;
  firstName: string;
  email: string;
  gender: Gender;
  /** "MM/DD/YYYY", as Facebook writes it. */
  birthday: string;
}

const ada = { firstName: "Ada", email: "ada@demo.example", birthday: "05/14/1994" };
const bram = { firstName: "Bram", email: "bram@demo.example", birthday: "11/02/1990" };

/** By the access token that the Facebook sign-in gives. "facebook-member" has an account. */
export const facebookIdentities: Record<string, Identity> = {
  "facebook-member": { id: "facebook:1", gender: "FEMALE", ...ada },
  "facebook-new": { id: "facebook:2", gender: "MALE", ...bram },
};

/** By the access token that a log-in at Instagram gives. */
export const instagramIdentities: Record<string, Identity> = {
  "instagram-ada": { id: "instagram:1", gender: "FEMALE", ...ada },
  "instagram-bram": { id: "instagram:2", gender: "MALE", ...bram },
};

/** Tokens that Facebook would want renewed. */
export const staleFacebookTokens = ["facebook-stale"];

/** By the identity token that the Apple sign-in gives. "apple-member" has an account. */
export const appleIdentities: Record<string, Identity> = {
  "apple-member": { id: "apple:1", gender: "FEMALE", ...ada },
  "apple-new": { id: "apple:2", gender: "MALE", ...bram },
};

interface PhoneCheck {
  verificationId: string;
  firebaseUserId: string;
  isTaken: boolean;
}

/** Phone checks that have taken place. */
export const phoneChecks: PhoneCheck[] = [
  { verificationId: "demo-verification", firebaseUserId: "demo-phone", isTaken: false },
  { verificationId: "demo-verification", firebaseUserId: "demo-phone-taken", isTaken: true },
];
