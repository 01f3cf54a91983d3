import { isRefusedWith } from "../../../api/refusals";
import { SignupController } from "../../../controllers/SignupController";
import { VerificationController } from "../../../controllers/VerificationController";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { Country } from "../../../model/configuration";
import { enterVerified } from "./enterVerified";
import { loadPhoneNumbers, readPhoneNumber } from "./phoneNumbers";
import { tellSignupFailure } from "./tellSignupFailure";

interface State {
  readonly country: Country;
  /** The member has chosen the country, or typed its calling code. */
  readonly isCountryChosen: boolean;
  /** The text in the field, without the calling code. */
  readonly typed: string;
  readonly isSending: boolean;
  readonly isTaken: boolean;
}

type Props = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_PHONE_NUMBER>;

const UNITED_STATES = Object.assign(new Country(), {
  code: "US",
  name: "United States",
  callingCode: 1,
});

/** The shortest numbers have this many characters after the calling code, blanks included. */
const LEAST_LETTERS = 6;

/** Has a code sent to the phone of somebody who registers. */
export class SignupVerificationPhoneNumberPresenter extends Presenter<State> {
  private countries: readonly Country[] = [];

  constructor(private readonly props: Props) {
    const draft = props.draft ?? { country: UNITED_STATES, isCountryChosen: false, typed: "" };
    super({ ...draft, isSending: false, isTaken: false });
  }

  protected override onStart(): void {
    this.loadCountries();
    loadPhoneNumbers().catch((error) => {
      console.error("Could not load how phone numbers are written", error);
    });
    this.untilEnd(() => this.props.onLeave?.(this.state));
  }

  private async loadCountries(): Promise<void> {
    try {
      const config = await SignupController.getConfig();
      this.countries = config?.supportedPhoneCountries ?? [];
      if (config?.defaultPhoneCountry && !this.state.isCountryChosen) {
        this.change({ country: config.defaultPhoneCountry });
      }
    } catch (error) {
      console.error("Could not load the countries of phone numbers", error);
    }
  }

  /** The number with the calling code of the chosen country, as it is sent. */
  get phoneNumber(): string {
    return readPhoneNumber(this.state.typed, this.state.country).full;
  }

  get isValid(): boolean {
    const { length } = String(this.state.country.callingCode);
    return this.phoneNumber.length > LEAST_LETTERS + length;
  }

  readonly type = (text: string): void => {
    const { typed, country, isCountryChosen } = this.state;
    const number = readPhoneNumber(text, country);
    // A number from an address book brings its own calling code.
    const own = [country, ...this.countries].find(
      ({ callingCode }) => callingCode === number.callingCode,
    );
    // A country that isn't offered can't be chosen. So the text keeps its calling code: without
    // that, the number would be somebody else's in the chosen country.
    const grouped = own ? number.national : number.full;
    this.change({
      country: own ?? country,
      isCountryChosen: isCountryChosen || text.trim().startsWith("+"),
      // Only what grows at its end is grouped: in the middle the cursor would jump.
      typed: text.startsWith(typed) ? grouped : text,
      isTaken: false,
    });
  };

  private readonly chooseCountry = (country: Country): void => {
    this.change({ country, isCountryChosen: true, isTaken: false });
  };

  readonly openCountries = (): void =>
    this.props.navigation.navigate(Path.PATH_SIGNUP_VERIFICATION_COUNTRY, {
      selectedCountry: this.state.country,
      onSelectedCountry: this.chooseCountry,
    });

  readonly goOn = this.action("send a code to the phone", async () => {
    if (!this.isValid) {
      return;
    }
    const { navigation, onVerified } = this.props;
    this.change({ isSending: true });
    try {
      // On a slow line the number may be typed before the code has loaded that reads it.
      await this.whileHere(loadPhoneNumbers());
      const { phoneNumber } = this;
      const { isVerified, verificationId } = await this.whileHere(
        VerificationController.verifyPhoneNumber(phoneNumber, false),
      );
      if (isVerified !== false && isVerified.success) {
        await enterVerified(this.props, isVerified);
      } else {
        navigation.navigate(Path.PATH_SIGNUP_VERIFICATION_PHONE_CODE, {
          verificationId,
          phoneNumber,
          onVerified,
          onTaken: this.showTaken,
        });
      }
    } catch (error) {
      console.error("Could not send a code to the phone", error);
      if (isRefusedWith(error, "ERROR_REGISTRATION_DUPLICATE")) {
        this.showTaken();
      } else {
        await tellSignupFailure(error);
      }
    }
    this.change({ isSending: false });
  });

  private readonly showTaken = (): void => this.change({ isTaken: true });

  readonly contactHelpdesk = this.action("open the help desk", () =>
    VerificationController.contactHelpdesk(),
  );
}
