import { AnalyticsController } from "../../../controllers/AnalyticsController";
import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import { type BirthDay, findImpossibleAge } from "../../../core/birthDay";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Admission, PhoneDraft } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { accountDialogs } from "../../../dialogs/accountDialogs";
import { ErrorCode } from "../../../model/ErrorCode";
import { isRefusal } from "../../../model/isRefusal";
import { NativeError } from "../../../model/NativeError";
import { Photo } from "../../../model/photos";
import type { MarketingConsentResponse } from "../../../model/registrations";
import { SessionEndedError } from "../../../model/SessionEndedError";
import { dismissKeyboard } from "../../../platform/keyboard";
import { storePhotos } from "../../common/storePhotos";
import { askForBirthDay } from "./askForBirthDay";
import { showSignupFailure, tellSignupFailure } from "./tellSignupFailure";

type Errors = readonly string[];

interface SignupFormState {
  readonly isSending: boolean;
  readonly name: string;
  readonly birthDay: BirthDay | null;
  /** The address of a picture, or the path of one on the phone. */
  readonly avatar: string | null;
  /** Whether the picture was chosen here: then the server doesn't have it yet. */
  readonly hasChosenAvatar: boolean;
  readonly hasSafeMessageFilters: boolean;
  /** How the server wants the member to be asked for consent; null until that is known. */
  readonly marketing: MarketingConsentResponse | null;
  readonly isMarketingTicked: boolean;
  /**
   * What was typed on the page that checks the phone number, if the member came back from there.
   */
  readonly phoneNumber: PhoneDraft | null;
  readonly nameErrors: Errors;
  readonly birthDayErrors: Errors;
  readonly isSafeMessageFilterMissing: boolean;
}

const BLANK = {
  hasChosenAvatar: false,
  hasSafeMessageFilters: false,
  marketing: null,
  isMarketingTicked: false,
  phoneNumber: null,
};
/** The part of the state that isn't kept when the form is opened again. */
const AT_REST = {
  isSending: false,
  nameErrors: [],
  birthDayErrors: [],
  isSafeMessageFilterMissing: false,
};

/** The number that a dialog shows for the help desk, when the form makes no sense to the server. */
const INVALID_DATA = 2;

const BAD_NAMES: readonly string[] = [
  ErrorCode.ERROR_REGISTRATION_FIRSTNAME_EMPTY,
  ErrorCode.ERROR_REGISTRATION_FIRSTNAME_FORMAT,
  ErrorCode.ERROR_REGISTRATION_FIRSTNAME_SPAM,
  ErrorCode.ERROR_REGISTRATION_FIRSTNAME_CONTAINS_BAD_WORDS,
  ErrorCode.ERROR_REGISTRATION_FIRSTNAME_INVALID_WORDS,
];

/**
 * The form that was sent last. It handles its answer even when its page has closed: the member may
 * have gone back to an earlier page, but has joined all the same.
 */
let lastSent: object | null = null;

/** The form for somebody who joins: all that is the same however they have signed in. */
export abstract class SignupFormPresenter<Own extends object> extends Presenter<
  SignupFormState & Own
> {
  constructor(
    protected readonly navigation: Navigation,
    known: Pick<SignupFormState, "name" | "birthDay" | "avatar"> & Partial<SignupFormState>,
    own: Own,
  ) {
    super({ ...BLANK, ...known, ...AT_REST, ...own });
  }

  protected override onStart(): void {
    if (!this.state.marketing) {
      this.loadMarketing();
    }
  }

  /** Without an answer the member isn't asked, and counts as not having agreed. */
  private async loadMarketing(): Promise<void> {
    try {
      this.set({ marketing: await SignupController.getMarketingConsentSettings() });
    } catch (error) {
      console.error("Could not load how to ask for consent", error);
    }
  }

  /** Changes fields that all forms have. */
  protected set(part: Partial<SignupFormState>): void {
    this.change(part as Partial<SignupFormState & Own>);
  }

  readonly typeName = (name: string): void => this.set({ name, nameErrors: [] });

  readonly chooseBirthDay = this.action("choose a birth date", async () => {
    dismissKeyboard();
    const birthDay = await this.whileHere(askForBirthDay(this.state.birthDay));
    if (birthDay) {
      this.set({ birthDay, birthDayErrors: this.checkBirthDay(birthDay) });
    }
  });

  /** For an impossible age it also opens a page that tells the member about their slip. */
  private checkBirthDay(birthDay: BirthDay): Errors {
    const age = findImpossibleAge(birthDay);
    if (age === null) {
      return [];
    }
    this.navigation.navigate(Path.PATH_AGEMISTAKE, { age });
    return [Translation.get("registration.error_blank_selection")];
  }

  readonly chooseAvatar = (): void => {
    dismissKeyboard();
    this.navigation.navigate(Path.PATH_UPLOAD, {
      photoType: "PROFILE",
      justGiveMeThePhotos: ([photo]) => {
        if (photo) {
          const avatar = photo instanceof Photo ? photo.fullUrl : photo.path;
          this.set({ avatar, hasChosenAvatar: true });
        }
      },
    });
  };

  readonly toggleSafeMessageFilters = (): void => {
    const hasSafeMessageFilters = !this.state.hasSafeMessageFilters;
    const isSafeMessageFilterMissing =
      !hasSafeMessageFilters && this.state.isSafeMessageFilterMissing;
    this.set({ hasSafeMessageFilters, isSafeMessageFilterMissing });
  };

  readonly toggleMarketing = (): void =>
    this.set({ isMarketingTicked: !this.state.isMarketingTicked });

  /**
   * A tick means yes or no, by the text beside it: some texts ask for
   * consent, others for a refusal.
   */
  protected get hasMarketingConsent(): boolean {
    const { marketing, isMarketingTicked } = this.state;
    return marketing !== null && (marketing.hasConsent === true) !== isMarketingTicked;
  }

  /** Shows what is missing, and answers whether the form is complete. */
  protected checkForm(birthDayMissing: string): boolean {
    const { name, birthDay, hasSafeMessageFilters } = this.state;
    const nameErrors = name.trim() ? [] : [Translation.get("registration.error_blank_first_name")];
    const birthDayErrors = birthDay
      ? this.checkBirthDay(birthDay)
      : [Translation.get(birthDayMissing)];
    this.set({ nameErrors, birthDayErrors, isSafeMessageFilterMissing: !hasSafeMessageFilters });
    return hasSafeMessageFilters && nameErrors.length + birthDayErrors.length === 0;
  }

  /** The member is told of a failure, and all that they have typed stays. */
  protected async send(register: () => Promise<Admission | null>): Promise<void> {
    lastSent = this;
    this.set({ isSending: true });
    try {
      const answer = await register();
      if (lastSent === this) {
        await this.goOn(answer);
      }
      this.set({ isSending: false });
    } catch (error) {
      this.set({ isSending: false });
      if (error instanceof SessionEndedError) {
        // The member has left the registration, or has logged in another way.
        return;
      }
      console.error("Could not register", error);
      await this.untilInFront(this.navigation);
      await this.tellRefusal(error);
    }
  }

  private async goOn(answer: Admission | null): Promise<void> {
    if (answer?.success) {
      await this.enter(answer.startPage ?? Path.PATH_GAME);
    } else if (answer?.startPage) {
      await this.stillHere();
      // The phone number has to be checked first. Then `outcome` takes the place of this answer.
      this.navigation.navigate(answer.startPage, {
        onVerified: (outcome: Admission | null) => this.send(async () => outcome),
        draft: this.state.phoneNumber,
        onLeave: (phoneNumber: PhoneDraft) => this.set({ phoneNumber }),
      });
    } else {
      throw new NativeError(ErrorCode.ERROR_REGISTRATION_FAILED, "Refused without a reason");
    }
  }

  /** The member has an account by now: no failure here may look like a failed registration. */
  protected abstract enter(startPage: string): Promise<void>;

  /**
   * Nobody waits for the upload, which may take a minute on a slow line. If the photo can't be
   * stored, the member is told.
   */
  protected sendAvatar(path: string): void {
    storePhotos(SignupController.uploadAvatar(path));
    AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_REGISTRATION_AVATAR_UPLOAD);
  }

  private async tellRefusal(error: unknown): Promise<void> {
    if (!isRefusal(error)) {
      await tellSignupFailure(error);
      return;
    }
    const { code, errorCodes = [] } = error;
    switch (code) {
      case ErrorCode.ERROR_MULTIPLE_ERRORS:
        await this.tellFault(errorCodes[0]);
        break;
      case ErrorCode.ERROR_REGISTRATION_UNDERAGED:
        await this.turnAway();
        break;
      case ErrorCode.ERROR_REGISTRATION_INVALIDDATA:
        await showSignupFailure(INVALID_DATA);
        break;
      default:
        await showSignupFailure(this.numberOf(code));
    }
  }

  /** The number or code that a dialog shows for the help desk. */
  protected numberOf(code: string): string | number {
    return code;
  }

  /** The server names all faults at once. The member is told of one at a time. */
  private async tellFault(code: string | undefined): Promise<void> {
    if (code === ErrorCode.ERROR_REGISTRATION_FIRSTNAME_TOOLONG) {
      this.set({ nameErrors: [Translation.get("landing.error_signup_firstname_toolong")] });
    } else if (code && BAD_NAMES.includes(code)) {
      this.set({ nameErrors: [Translation.get("landing.error_signup_firstname_invalid")] });
    } else if (code === ErrorCode.ERROR_REGISTRATION_PASSWORD_COMMON) {
      const text = Translation.get("landing.error_password_common");
      await accountDialogs.createRegistrationFailedDialogWithMessage(text).show();
    } else if (code === ErrorCode.ERROR_REGISTRATION_BIRTHDATE_TOOYOUNG) {
      await this.turnAway();
    } else if (code) {
      await showSignupFailure(code);
    }
  }

  /** Never uses `whileHere`: signing out closes this page, and the steps after it would not run. */
  private async turnAway(): Promise<void> {
    await SignupController.clearLoginTokens();
    await LoginController.setIsUnderAged();
    this.navigation.navigate(Path.PATH_UNDERAGED);
  }
}
