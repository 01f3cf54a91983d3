/*
 * Gathers the second half of a registration and sends it together with the answers of the first
 * step. The finish action checks the form and passes register to send; register returns the
 * server's admission, and enter opens the first page from a start page. The state's sent keeps the
 * latest call with the details it carried, and onLeave receives the whole state, so a later visit
 * can take up the fields and that call.
 */
import { Session } from "../../../api/Session";
import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import { isSame } from "../../../core/isSame";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import type { Admission, ParamsFor, SignupDraft } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import type { Location } from "../../../model/profiles";
import { findFirstPage, openFirstPage } from "../openFirstPage";
import { SignupFormPresenter } from "./SignupFormPresenter";

interface Own {
  readonly city: Location | null;
  readonly cityErrors: readonly string[];
  readonly sent: SignupDraft["sent"];
}

type Answers = ParamsFor<typeof Path.PATH_SIGNUP_PROFILE_STEP_TWO>;

/** Asks for the rest of the profile, and sends the registration. */
export class SignupProfileStepTwoPresenter extends SignupFormPresenter<Own> {
  constructor(
    navigation: Navigation,
    private readonly answers: Answers,
  ) {
    // A draft wins over the other parameters: it is spread last, and its city is taken even when
    // null.
    const { name, dateOfBirth = null, city = null, avatar = null, draft } = answers;
    super(
      navigation,
      { name: name ?? "", birthDay: dateOfBirth, avatar, ...draft },
      { city: draft ? draft.city : city, cityErrors: [], sent: draft?.sent ?? null },
    );
  }

  protected override onStart(): void {
    if (!this.answers.gender) {
      // A link has opened this page, without the answers of the first step.
      this.navigation.goBack();
      return;
    }
    super.onStart();
    this.untilEnd(() => this.answers.onLeave?.(this.state));
  }

  readonly chooseCity = (): void =>
    this.navigation.navigate(Path.PATH_LOCATION_PICKER_LANDING, {
      onResult: (city) => {
        // A result without a town leaves the present town and its errors alone.
        if (city) {
          this.change({ city, cityErrors: [] });
        }
      },
    });

  readonly finish = this.action("register", async () => {
    const { birthDay, city } = this.state;
    const cityErrors = city ? [] : [Translation.get("registration.error_blank_selection")];
    this.change({ cityErrors });
    // Runs even if the town is missing, so one press shows the errors of the town and of the other
    // fields together.
    const isComplete = this.checkForm("registration.error_blank_selection");
    if (isComplete && birthDay && city) {
      await this.send(() => this.register());
    }
  });

  /**
   * Waits for the call before, and doesn't repeat one that has led on to the check of the phone:
   * with a second call somebody would join twice.
   */
  private async register(): Promise<Admission | null> {
    // Read once before the wait, so that the details compared, sent and stored are the same even
    // if a field changes meanwhile.
    const { details } = this;
    const { sent } = this.state;
    // An earlier call that failed counts like none at all: both give null and lead to a new
    // signup.
    let answer = (await sent?.answer.catch(() => null)) ?? null;
    if (!answer?.startPage || !isSame(details, sent?.details)) {
      const next = SignupController.signup(details);
      // Stored before it is awaited, so a draft handed over during the call already carries it.
      this.change({ sent: { details, answer: next } });
      answer = await next;
    }
    return answer;
  }

  /**
   * The picture is included only if hasChosenAvatar is set; otherwise it is null, and enter sends
   * none.
   */
  private get details() {
    const { name, birthDay, city, avatar, hasChosenAvatar } = this.state;
    const { gender, hereFor, searchOrientation, email, password } = this.answers;
    return {
      firstname: name,
      gender: gender ?? "",
      birthyear: birthDay?.year ?? 0,
      birthmonth: birthDay?.month ?? 0,
      birthday: birthDay?.day ?? 0,
      hereFor: hereFor ?? "",
      email: email ?? "",
      password: password ?? "",
      locationid: city?.locationId ?? 0,
      searchorientation: searchOrientation ?? 0,
      avatar: hasChosenAvatar ? avatar : null,
      hasGivenGdprConsent: this.hasMarketingConsent,
      appleId: this.answers.appleId ?? null,
      appleRefreshToken: this.answers.appleRefreshToken ?? null,
    };
  }

  protected async enter(startPage: string): Promise<void> {
    const { avatar } = this.details;
    if (avatar) {
      this.sendAvatar(avatar);
    }
    const page = await Session.during(() => findFirstPage(startPage));
    await openFirstPage(this.navigation, () =>
      LoginController.navigateAfterLogin(this.navigation, page),
    );
  }
}
