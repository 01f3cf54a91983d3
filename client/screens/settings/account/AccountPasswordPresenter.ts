import { orWhenTaken } from "../../../api/orWhenTaken";
import { isRefusedWith } from "../../../api/refusals";
import { DialogFactory, SettingsController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { isRefusal } from "../../../model/isRefusal";
import { NativeError } from "../../../model/NativeError";
import { dismissKeyboard } from "../../../platform/keyboard";
import { check } from "../../common/check";
import { tell } from "../../common/tell";
import { tellFailure } from "../../common/tellFailure";

/** The server's own limits. */
const LETTERS = { minChars: 5, maxChars: 20 };

export type PasswordFieldName = "currentPassword" | "newPassword" | "confirmNewPassword";

/** What is wrong with a field: the end of the text that tells it. */
type Fault = "empty" | "length" | "incorrect";
type Faults = { readonly [Name in PasswordFieldName]?: Fault };

interface State {
  readonly passwords: { readonly [Name in PasswordFieldName]: string };
  /** As found by the last attempt to save: typing leaves them. */
  readonly errors: { readonly [Name in PasswordFieldName]: readonly string[] };
  readonly isSaving: boolean;
}

/** What the server refuses, by the field that the member has to look at. */
const REFUSALS: { readonly [code: string]: Faults } = {
  ERROR_CHANGEPASSWORD_INCORRECT_CURRENTPASSWORD: { currentPassword: "incorrect" },
  ERROR_CHANGEPASSWORD_MISMATCH: { confirmNewPassword: "incorrect" },
  ERROR_CHANGEPASSWORD_INCORRECT_LENGTH: { newPassword: "length" },
};

/** What proves the member no longer once the password is changed. */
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
  /** From the link of the mail. Nobody has to remember the old password with it. */
  private readonly proof: { readonly email: string; readonly code: string } | null;
  /** Sent last without an answer that can be read: the server may have taken it. */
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
    // It stays set once the password is changed: a code that was used would be refused.
    if (this.state.isSaving || Object.values(faults).some(Boolean)) {
      return;
    }
    dismissKeyboard();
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
   * Sent again, a change that got lost is done. Asked whether the new password holds, a server that hasn't heard
   * of it would count a wrong one.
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
      // Nobody may believe that they have forgotten it: once it is taken, it is the old one, too.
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

  /** Opened again, it holds the address that was typed last. */
  private readonly resetDialog = DialogFactory.createResetPasswordDialog();

  /** Has a mail sent with which a new password can be set without the old one. */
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
