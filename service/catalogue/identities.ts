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
  /** Tells Facebook neither birthday nor gender. */
  isSilent?: boolean;
  /** A hint about this person, for whoever tries the log-in. */
  note?: string;
}

/** Counted from today: somebody with a fixed birthday would be grown up one day. */
const YEAR_OF_CHILDREN = new Date().getUTCFullYear() - 13;

const ada = { firstName: "Ada", email: "ada@demo.example", birthday: "05/14/1994" };
const bram = { firstName: "Bram", email: "bram@demo.example", birthday: "11/02/1990" };

/** People by the access token that the Facebook sign-in gives. */
export const facebookIdentities: Record<string, Identity> = {
  "facebook-member": { id: "facebook:1", gender: "FEMALE", ...ada, note: "has an account" },
  "facebook-new": { id: "facebook:2", gender: "MALE", ...bram, note: "is new here" },
  "facebook-phone": {
    id: "facebook:3",
    firstName: "Cleo",
    email: "phone-cleo@demo.example",
    gender: "FEMALE",
    birthday: "02/29/1996",
    note: "is new and has to prove a phone number, with a code that the terminal shows",
  },
  "facebook-silent": {
    id: "facebook:4",
    firstName: "Dirk",
    email: "dirk@demo.example",
    gender: "MALE",
    birthday: "08/21/1988",
    isSilent: true,
    note: "is new and hides birthday and gender",
  },
  "facebook-young": {
    id: "facebook:5",
    firstName: "Finn",
    email: "finn@demo.example",
    gender: "MALE",
    birthday: `03/07/${YEAR_OF_CHILDREN}`,
    note: "is too young",
  },
  "facebook-taken": {
    id: "facebook:6",
    firstName: "Emma",
    email: "member@demo.example",
    gender: "FEMALE",
    birthday: "06/11/1997",
    note: "is new, but her e-mail address has an account",
  },
};

/** People by the access token that a log-in at Instagram gives. */
export const instagramIdentities: Record<string, Identity> = {
  "instagram-ada": { id: "instagram:1", gender: "FEMALE", ...ada },
  "instagram-bram": { id: "instagram:2", gender: "MALE", ...bram },
};

/** Tokens that Facebook would want renewed. */
export const staleFacebookTokens = ["facebook-stale"];

/** People by the identity token that the Apple sign-in gives. "apple-member" has an account. */
export const appleIdentities: Record<string, Identity> = {
  "apple-member": { id: "apple:1", gender: "FEMALE", ...ada },
  "apple-new": { id: "apple:2", gender: "MALE", ...bram },
};
