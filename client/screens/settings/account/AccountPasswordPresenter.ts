import { orWhenTaken } from "../../../api/orWhenTaken";
import { isRefusedWith } from "../../../api/refusals";
import { DialogFactory, SettingsController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { isRefusal } from "../../../model/isRefusal";
import { NativeError } from "../../../model/NativeError";
import { dismissScreenKeyboard } from "../../../platform/keyboard";
import { check } from "../../common/check";
import { tell } from "../../common/tell";
import { tellFailure } from "../../common/tellFailure";

/** The server's own limits. */
const LETTERS = { minChars: 5, maxChars: 20 };

export type PasswordFieldName = "currentPassword" | "newPassword" | "confirmNewPassword";

/** What is wrong with a field. This is also the end of the key of the text that says so. */
type Fault = "empty" | "length" | "incorrect";
type Faults = { readonly [Name in PasswordFieldName]?: Fault };

interface State {
  readonly passwords: { readonly [Name in PasswordFieldName]: string };
  /** What was wrong at the last attempt to save. Typing doesn't remove it. */
  readonly errors: { readonly [Name in PasswordFieldName]: readonly string[] };
  readonly isSaving: boolean;
}

/** The refusals of the server that are about a field, with what is wrong there. */
const REFUSALS: { readonly [code: string]: Faults } = {
  ERROR_CHANGEPASSWORD_INCORRECT_CURRENTPASSWORD: { currentPassword: "incorrect" },
  ERROR_CHANGEPASSWORD_MISMATCH: { confirmNewPassword: "incorrect" },
  ERROR_CHANGEPASSWORD_INCORRECT_LENGTH: { newPassword: "length" },
};

/** The refusals of a wrong old password or code: after the change itself, both are wrong. */
const USED_UP = [
  "ERROR_CHANGEPASSWORD_INCORRECT_CURRENTPASSWORD",
  "ERROR_CHANGEPASSWORD_INVALID_CODE",
] as const;

const errorOf = (name: "current" | "new" | "confirm", fault?: Fault): string[] =>
  fault ? [Translation.get(`settings.password_${name}_error_${fault}`, LETTERS)] : [];

const errorsOf = ({ currentPassword, newPassword, confirmNewPassword }: Faults) => ({
  currentPassword: errorOf("current", currentPassword),
  newPassword: errorOf("new", newPassword),
  confirmNewPassword: errorOf("confirm", confirmNewPassword),
});

function faultOf(password: string): Fault | undefined {
  if (password === "") {
    return "empty";
  }
  const { minChars, maxChars } = LETTERS;
  return password.length < minChars || password.length > maxChars ? "length" : undefined;
}

/** Changes the member's password, proven by the old one or by the code of a mail. */
export class AccountPasswordPresenter extends Presenter<State> {
  /** From the link in an e-mail. The code takes the place of the old password. */
  private readonly proof: { readonly email: string; readonly code: string } | null;
  /** A new password that the server may have taken: its answer was lost, or could not be read. */
  private unanswered: string | null = null;

  constructor(private readonly given: PageProps<typeof Path.PATH_PASSWORD_CHANGE>) {
    super({
      passwords: { currentPassword: "", newPassword: "", confirmNewPassword: "" },
      errors: errorsOf({}),
      isSaving: false,
    });
    const { email, code } = given;
    this.proof = email && code ? { email, code } : null;
  }

  get hasCode(): boolean {
    return this.proof !== null;
  }

  get isTouched(): boolean {
    return Object.values(this.state.passwords).some(Boolean);
  }

  type(name: PasswordFieldName, password: string): void {
    this.change({ passwords: { ...this.state.passwords, [name]: password } });
  }

  readonly save = this.action("change the password", async () => {
    const { passwords } = this.state;
    const { currentPassword, newPassword, confirmNewPassword } = passwords;
    const faults = {
      currentPassword: this.hasCode ? undefined : faultOf(currentPassword),
      newPassword: faultOf(newPassword),
      confirmNewPassword: confirmNewPassword === newPassword ? undefined : ("incorrect" as const),
    };
    this.change({ errors: errorsOf(faults) });
    // `isSaving` stays true after the change: a second press on the closing page would be refused.
    if (this.state.isSaving || Object.values(faults).some(Boolean)) {
      return;
    }
    dismissScreenKeyboard();
    this.change({ isSaving: true });
    try {
      check(await this.send(passwords));
    } catch (error) {
      this.change({ isSaving: false });
      this.explain(error);
      return;
    }
    this.given.navigation.goBack();
    tell("settings.password_updated");
  });

  /**
   * When an answer has been lost, the change is sent again. To try first whether the new
   * password is valid already would be worse: if the server has never heard of it, it
   * counts a wrong password.
   */
  private async send(passwords: State["passwords"]): Promise<boolean> {
    const sendAgain = () => this.sendAgain(passwords);
    if (this.unanswered === passwords.newPassword) {
      return sendAgain();
    }
    const mayBeTaken = async () => {
      this.unanswered = passwords.newPassword;
      return true;
    };
    return orWhenTaken(this.request(passwords), mayBeTaken, sendAgain);
  }

  private async sendAgain(passwords: State["passwords"]): Promise<boolean> {
    try {
      return await this.request(passwords);
    } catch (error) {
      if (!isRefusedWith(error, ...USED_UP)) {
        throw error;
      }
      // The first call may have changed the password. Then the new one is the current one,
      // too, and the server takes it for both. Otherwise members would believe that they
      // have forgotten the old one.
      const { newPassword } = passwords;
      return SettingsController.changePassword(newPassword, newPassword, newPassword).catch(
        (failure) => {
          this.unanswered = isRefusal(failure) ? null : newPassword;
          throw error;
        },
      );
    }
  }

  private request({
    currentPassword,
    newPassword,
    confirmNewPassword,
  }: State["passwords"]): Promise<boolean> {
    return this.proof
      ? SettingsController.changePasswordWithCode(
          this.proof.email,
          this.proof.code,
          newPassword,
          confirmNewPassword,
        )
      : SettingsController.changePassword(currentPassword, newPassword, confirmNewPassword);
  }

  private explain(error: unknown): void {
    const code = error instanceof NativeError ? error.code : "";
    const faults = REFUSALS[code];
    if (code === "ERROR_CHANGEPASSWORD_INVALID_CODE") {
      this.given.navigation.goBack();
      tell("settings.password_invalid_code");
    } else if (faults && this.given.navigation.isFocused()) {
      this.change({ errors: errorsOf(faults) });
    } else {
      console.error("Could not change the password", error);
      tellFailure(error);
    }
  }

  /** One dialog for all attempts, so that it keeps the address that was typed last. */
  private readonly resetDialog = DialogFactory.createResetPasswordDialog();

  /** Asks for an e-mail with which a new password can be set without the old one. */
  readonly reset = this.action("ask for a new password", async () => {
    const { action, input } = await this.resetDialog.show();
    if (action !== "email" || !input) {
      return;
    }
    try {
      check(await SettingsController.forgotPassword(String(input)));
    } catch (error) {
      tell("settings.password_reset_error");
      throw error;
    }
    tell("settings.password_reset_ok");
  });
}
