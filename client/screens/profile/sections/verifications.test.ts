/*
 * Checks which proofs are listed, and in which order, for verifications in different states.
 */
import { Verified } from "../../../model/profiles";
import { verificationsOf } from "./verifications";

/**
 * Three of these must not be listed: `vandu` has no entry in the table, `phone` is not proved, and
 * `toString` is a name that every plain object inherits.
 */
const services = { instagram: true, vandu: true, phone: false, toString: true, facebook: true };

test.each([
  [
    "a checked photo and the connected services are listed",
    { isverified: true, photo: { photoId: "1" }, services },
    "photo instagram facebook",
  ],
  [
    "services are listed without a photo, too",
    { isverified: true, photo: null, services },
    "instagram facebook",
  ],
  [
    "a photo is listed without services, too",
    { isverified: true, photo: { photoId: "1" } },
    "photo",
  ],
  [
    "nothing is listed after the verification was taken back",
    { isverified: false, photo: { photoId: "1" }, services },
    "",
  ],
  ["nothing is listed before the verification is known", null, ""],
])("%s", (_name, verified, keys) => {
  const rows = verificationsOf(verified && Verified.fromJson(verified));
  expect(rows.map(({ key }) => key).join(" ")).toBe(keys);
});
