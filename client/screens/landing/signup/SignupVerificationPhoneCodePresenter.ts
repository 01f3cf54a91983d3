import { isRefusedWith } from "../../../api/refusals";
import { VerificationController } from "../../../controllers/VerificationController";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { enterVerified } from "./enterVerified";
import { tellSignupFailure } from "./tellSignupFailure";

export const CODE_LENGTH = 6;

/** The error code of the service that sends and checks the codes. */
const WRONG_CODE = "auth/invalid-verification-code";

interface State {
  readonly code: string;
  readonly isWrong: boolean;
  readonly isSending: boolean;
  /** The member may ask for a new code once; after that the help desk helps. */
  readonly hasResent: boolean;
}

type Props = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_PHONE_CODE>;

/** Checks the code that was sent to the phone of somebody who registers. */
export class SignupVerificationPhoneCodePresenter extends Presenter<State> {
  private verificationId: string;

  constructor(private readonly props: Props) {
    super({ code: "", isWrong: false, isSending: false, hasResent: false });
    this.verificationId = props.verificationId ?? "";
  }

  /** After a reload `verificationId` is lost, and a new code has to be sent. */
  protected override onStart(): void {
    if (!this.verificationId) {
      this.props.navigation.navigate(Path.PATH_SIGNUP_VERIFICATION_PHONE_NUMBER);
    }
  }

  get isValid(): boolean {
    return this.state.code.length === CODE_LENGTH;
  }

  readonly type = (text: string): void => {
    const { code, isWrong } = this.state;
    // The message may write the code in groups.
    const typed = text.replace(/[\s-]/g, "");
    // All places are taken by the wrong code: what is typed after it begins the next one.
    const isNext = isWrong && typed.length > code.length && typed.startsWith(code);
    const next = isNext ? typed.slice(code.length) : typed;
    this.change({ code: next.slice(0, CODE_LENGTH), isWrong: false });
  };

  readonly verify = this.action("check the code", async () => {
    if (!this.isValid) {
      return;
    }
    this.change({ isSending: true });
    try {
      await this.whileHere(this.check());
    } catch (error) {
      console.error("Could not check the code", error);
      await this.tellFailure(error);
    }
    this.change({ isSending: false });
  });

  /** Goes on also when the member has left the page: a number can't be verified a second time. */
  private async check(): Promise<void> {
    const answer = await VerificationController.verifyCode(this.verificationId, this.state.code);
    if (!answer?.success) {
      throw new Error("The server doesn't take the phone number");
    }
    await enterVerified(this.props, answer);
  }

  private async tellFailure(error: unknown): Promise<void> {
    if (error instanceof Error && "code" in error && error.code === WRONG_CODE) {
      this.change({ isWrong: true });
    } else if (isRefusedWith(error, "ERROR_REGISTRATION_DUPLICATE")) {
      this.props.onTaken?.();
      this.props.navigation.goBack();
    } else {
      await tellSignupFailure(error);
    }
  }

  readonly resend = this.action("send a new code", async () => {
    try {
      const { isVerified, verificationId } = await this.whileHere(
        VerificationController.verifyPhoneNumber(this.props.phoneNumber ?? "", true),
      );
      this.verificationId = verificationId || this.verificationId;
      // The old code is no longer valid.
      this.change({ hasResent: true, code: "", isWrong: false });
      if (isVerified !== false && isVerified.success) {
        await enterVerified(this.props, isVerified);
      }
    } catch (error) {
      console.error("Could not send a new code", error);
      await tellSignupFailure(error);
    }
  });

  readonly contactHelpdesk = this.action("open the help desk", () =>
    VerificationController.contactHelpdesk(),
  );
}
