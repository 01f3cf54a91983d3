import { placeholder } from "./placeholder";
import { type Routes, tabs } from "./routeEntries";

/** What a visitor sees before the log-in. */
export const landingRoutes: Routes = {
  LoginRegistration: tabs({ Login: placeholder, Signup: placeholder }, { mountsAll: true }),
  FacebookLoginRegistration: placeholder,
  FacebookRegistrationComplete: placeholder,
  ForgotPassword: placeholder,
  LandingPrivacyPolicy: placeholder,
  LandingTerms: placeholder,
  LandingCookie: placeholder,
  SignupOrnuStep: placeholder,
  SignupEmailStep: placeholder,
  LocationPicker: placeholder,
  SignupProfileStepOne: placeholder,
  SignupProfileStepTwo: placeholder,
  LiveMeConfirmScreen: placeholder,
  Underaged: placeholder,
  AgeMistake: placeholder,
  AccessBlocked: placeholder,
  SignupVerificationPhoneNumber: placeholder,
  SignupVerificationPhoneCode: placeholder,
  SignupVerificationCountry: placeholder,
  LandingUploadMethodSelector: placeholder,
  LandingUploadProgress: placeholder,
  LandingUploadServiceLogin: placeholder,
  LandingUploadServiceSelector: placeholder,
};
