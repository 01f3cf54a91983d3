import { record } from "./BaseModel";
import { listOf, mapOf } from "./fieldTypes";
import { User } from "./members";
import { Gender, Location } from "./profiles";

export class LookingToMeetOption extends record("LookingToMeetOption", () => ({
  /** Gender of those who are offered the choice. */
  gender: Gender,
  /** Sent as `searchorientation`. */
  id: Number,
  string: String,
})) {}

export class RegistrationStepDetails extends record("RegistrationStepDetails", () => ({
  /** Labels by the value to send. */
  genderOptions: mapOf(String),
  /** Labels by the value to send. */
  hereToOptions: mapOf(String),
  lookingToMeetOptions: listOf(LookingToMeetOption),
})) {}

/** What the server knows already of a member who registers. */
export class RegistrationCompleteProfile extends record("RegistrationCompleteProfile", () => ({
  gender: String,
  firstName: String,
  birthDay: String,
  birthMonth: String,
  birthYear: String,
  /** Unix seconds. */
  dateOfBirth: Number,
  location: Location,
  hereFor: String,
  lookingFor: Number,
  avatar: String,
})) {}

export class RegistrationSignupResponse extends record("RegistrationSignupResponse", () => ({
  success: Boolean,
  /** The login token, or the one to go on with when `success` is false. */
  token: String,
  user: User,
  /** When `success` is false, the page that completes the registration. */
  startPage: String,
  rememberToken: String,
})) {}

export class VerificationVerifyPhoneNumberResponse extends record(
  "VerificationVerifyPhoneNumberResponse",
  () => ({
    success: Boolean,
    token: String,
    startPage: String,
    rememberToken: String,
    user: User,
  }),
) {}

export class MarketingConsentResponse extends record("MarketingConsentResponse", () => ({
  /** "optin" asks for consent, any other value lets the member object. */
  version: String,
  hasConsent: Boolean,
  visible: Boolean,
})) {}
