import { Session } from "../../../api/Session";
import { AnalyticsController } from "../../../controllers/AnalyticsController";
import { LoginController } from "../../../controllers/LoginController";
import { SignupController } from "../../../controllers/SignupController";
import { readFacebooksBirthDay, writeForFacebook } from "../../../core/birthDay";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import type { FbUser } from "../../../model/signIns";
import { findFirstPage, openFirstPage } from "../openFirstPage";
import { SignupFormPresenter } from "./SignupFormPresenter";

interface Own {
  readonly gender: string | null;
  readonly genderErrors: readonly string[];
}

/** The number that a dialog shows for the help desk, whatever the reason of the refusal. */
const OTHER_REFUSAL = 1;

/**
 * The form for somebody who joins by logging in with Facebook. It begins with what Facebook knows.
 */
export class FacebookRegistrationCompletePresenter extends SignupFormPresenter<Own> {
  constructor(
    navigation: Navigation,
    private readonly fbUser: FbUser | null,
  ) {
    const known = {
      name: fbUser?.first_name ?? "",
      birthDay: readFacebooksBirthDay(fbUser?.birthday ?? null),
      avatar: fbUser?.avatar ?? null,
    };
    super(navigation, known, { gender: fbUser?.gender ?? null, genderErrors: [] });
  }

  protected override onStart(): void {
    if (!this.fbUser) {
      // A link has opened this page, without a log-in at Facebook before.
      this.navigation.goBack();
      return;
    }
    super.onStart();
    this.untilEnd(SignupController.giveUp);
  }

  readonly chooseGender = (gender: string): void => this.change({ gender, genderErrors: [] });

  readonly finish = this.action("register with Facebook", async () => {
    const { gender } = this.state;
    const genderErrors = gender ? [] : [Translation.get("registration.error_blank_gender")];
    this.change({ genderErrors });
    if (this.checkForm("registration.error_blank_birthday") && gender) {
      await this.send(() => this.register());
    }
  });

  private register() {
    const { name, gender, birthDay, avatar, hasChosenAvatar } = this.state;
    const details = {
      first_name: name,
      gender,
      birthday: birthDay && writeForFacebook(birthDay),
      // The server fetches Facebook's picture itself; one from this phone follows later.
      avatar: hasChosenAvatar ? "" : avatar,
    };
    const token = this.fbUser?.access_token ?? "";
    return LoginController.logInByFacebook(token, "all", details, this.hasMarketingConsent);
  }

  protected override numberOf(): number {
    return OTHER_REFUSAL;
  }

  protected async enter(startPage: string): Promise<void> {
    const { avatar, hasChosenAvatar } = this.state;
    if (avatar && hasChosenAvatar) {
      this.sendAvatar(avatar);
    }
    AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_REGISTRATION_FINISHED);
    const page = await Session.during(() => findFirstPage(startPage));
    await openFirstPage(this.navigation, () => this.navigation.navigate(page));
  }
}
