/*
 * Maps the route names of the section before the log-in to screens and their options. Login and
 * Signup are imported directly, so the first pages need no further loading; the registration steps
 * come through later from the same piece as the members' screens, and the password and legal pages
 * have imports of their own. Options and titles are imported at the start throughout, so a page's
 * title doesn't wait for its screen. The keys become parts of places such as
 * "Landing/LoginRegistration/Login", so a renamed key has to be renamed in the paths that lead
 * there too.
 */
import { forgotPasswordOptions } from "../../screens/landing/forgotPasswordOptions";
import { LandingTabBar } from "../../screens/landing/LandingTabBar";
import { Login } from "../../screens/landing/Login";
import { loginOptions } from "../../screens/landing/loginOptions";
import { Signup } from "../../screens/landing/Signup";
import { signupOptions } from "../../screens/landing/signupOptions";
import { cookieOptions, privacyOptions, termsOptions } from "../../screens/settings/aboutOptions";
import { later } from "./later";
import { type Routes, screen, tabs } from "./routeEntries";
import { titled } from "./titled";
import { uploadScreens } from "./uploadScreens";

/**
 * A function and not a promise, so nothing loads until one of the three legal pages is opened.
 * Each entry picks its own screen from the same module, and a repeated import gives the module
 * already loaded, so the second page opens without another download. Going through later instead
 * would make a visitor who only wants to read the terms wait for all the members' screens.
 */
const aboutScreens = () => import("../../screens/settings/aboutScreens");

/** The pages before the log-in. */
export const landingRoutes: Routes = {
  LoginRegistration: tabs(
    {
      Login: screen(() => Login, loginOptions),
      Signup: screen(() => Signup, signupOptions),
    },
    { bars: () => ({ top: LandingTabBar }), mountsAll: true },
  ),
  FacebookLoginRegistration: screen(
    later((all) => all.FacebookLoginRegistration),
    { ...titled("landing.continue_with_facebook"), statusBar: { style: "light-content" } },
  ),
  FacebookRegistrationComplete: screen(
    later((all) => all.FacebookRegistrationComplete),
    titled("registration.facebook_complete_title"),
  ),
  ForgotPassword: screen(
    async () => (await import("../../screens/landing/ForgotPassword")).ForgotPassword,
    forgotPasswordOptions,
  ),
  LandingPrivacyPolicy: screen(
    async () => (await aboutScreens()).PrivacyPolicyScreen,
    privacyOptions,
  ),
  LandingTerms: screen(async () => (await aboutScreens()).TermsConditionsScreen, termsOptions),
  LandingCookie: screen(async () => (await aboutScreens()).SettingsCookie, cookieOptions),
  LocationPicker: screen(
    later((all) => all.LocationPicker),
    titled("shared.title_locationpicker"),
  ),
  SignupOrnuStep: screen(
    later((all) => all.SignupOrnuStep),
    {
      ...titled("registration.xsell_say_hello_to_the_world"),
      statusBar: { style: "light-content" },
    },
  ),
  SignupEmailStep: screen(
    later((all) => all.SignupEmailStep),
    titled("registration.email_required"),
  ),
  SignupProfileStepOne: screen(
    later((all) => all.SignupProfileStepOne),
    titled("registration.your_profile_step_one_title"),
  ),
  SignupProfileStepTwo: screen(
    later((all) => all.SignupProfileStepTwo),
    titled("registration.your_profile_step_two_title"),
  ),
  LiveMeConfirmScreen: screen(
    later((all) => all.LiveMeConfirmScreen),
    titled("liveme.dialog_title_consent"),
  ),
  Underaged: screen(
    later((all) => all.Underaged),
    titled("landing.underaged_title"),
  ),
  AgeMistake: screen(
    later((all) => all.AgeMistake),
    titled("landing.agemistake_title"),
  ),
  AccessBlocked: screen(
    later((all) => all.AccessBlocked),
    titled("landing.blocked"),
  ),
  SignupVerificationPhoneNumber: screen(
    later((all) => all.SignupVerificationPhoneNumber),
    titled("registration.verification_phone_number"),
  ),
  SignupVerificationPhoneCode: screen(
    later((all) => all.SignupVerificationPhoneCode),
    titled("registration.verification_phone_code"),
  ),
  SignupVerificationCountry: screen(
    later((all) => all.SignupVerificationCountry),
    {
      ...titled("registration.verification_phone_number"),
      statusBar: { style: "light-content" },
    },
  ),
  LandingUploadMethodSelector: uploadScreens.methodSelector,
  LandingUploadProgress: uploadScreens.progress,
  LandingUploadServiceLogin: uploadScreens.serviceLogin,
  LandingUploadServiceSelector: uploadScreens.serviceSelector,
};
