import { SignupController } from "../../../controllers/SignupController";
import { readServersBirthDay } from "../../../core/birthDay";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { ParamsFor, SignupDraft } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { isRefusal } from "../../../model/isRefusal";
import { Gender } from "../../../model/profiles";
import type { RegistrationStepDetails } from "../../../model/registrations";
import { pickOption } from "../../common/pickValue";
import { leaveSignup } from "./leaveSignup";

/** The questions on this page. */
type Question = "gender" | "hereFor" | "searchOrientation";

interface Option {
  readonly key: string | number;
  readonly text: string;
}

interface State {
  readonly gender: string | null;
  readonly hereFor: string | null;
  readonly searchOrientation: number | null;
  /** The choices for each question; null until they are loaded. */
  readonly details: RegistrationStepDetails | null;
  /** Whether the choices could not be loaded because there was no connection. */
  readonly hasFailed: boolean;
  readonly missing: readonly Question[];
}

const TITLES: Readonly<Record<Question, string>> = {
  gender: "registration.your_profile_step_one_gender_label",
  hereFor: "registration.your_profile_step_one_here_to_label",
  searchOrientation: "registration.your_profile_step_one_looking_to_meet_label",
};
const QUESTIONS = Object.keys(TITLES) as Question[];

const optionsOf = (labels: Readonly<Record<string, string>> | null | undefined): Option[] =>
  Object.entries(labels ?? {}).map(([key, text]) => ({ key, text }));

/** Any value but the two that the form offers counts as "FEMALE". */
function readGender(gender: string): string {
  const isKnown = ["MALE", "FEMALE"].includes(gender.toUpperCase());
  return isKnown ? gender : "FEMALE";
}

/** The server may write a gender in small letters, so keys are compared in capitals. */
const toComparable = (key: string | number | null) => String(key).toUpperCase();

type Known = ParamsFor<typeof Path.PATH_SIGNUP_PROFILE_STEP_ONE>;

/** Asks who the member is and whom they want to meet. The second step sends it with the rest. */
export class SignupProfileStepOnePresenter extends Presenter<State> {
  /** What is known already of the fields in the second step. */
  private known: ParamsFor<typeof Path.PATH_SIGNUP_PROFILE_STEP_TWO>;
  /** What the member has typed in the second step, if they have come back from there. */
  private draft: SignupDraft | null = null;

  constructor(
    private readonly navigation: Navigation,
    { email, password, firstName, avatar, appleId, appleRefreshToken }: Known,
  ) {
    super({
      gender: null,
      hereFor: null,
      searchOrientation: null,
      details: null,
      hasFailed: false,
      missing: [],
    });
    this.known = { email, password, name: firstName, avatar, appleId, appleRefreshToken };
  }

  protected override onStart(): void {
    this.load();
    this.fillIn();
    this.untilEnd(SignupController.giveUp);
  }

  readonly load = this.action("load the choices of the registration", async () => {
    this.change({ hasFailed: false });
    try {
      const details = await this.whileHere(SignupController.getRegistrationStepDetails());
      this.change({ details });
    } catch (error) {
      if (isRefusal(error)) {
        await this.leave();
        throw error;
      }
      this.change({ hasFailed: true });
    }
  });

  /** Fills in what the server knows of a member who has an account. Choices made meanwhile stay. */
  private async fillIn(): Promise<void> {
    const profile = await SignupController.getCompleteProfileDetails().catch(() => null);
    if (!profile) {
      return;
    }
    const { gender, hereFor, searchOrientation } = this.state;
    this.change({
      gender: gender ?? (profile.gender && readGender(profile.gender)),
      hereFor: hereFor ?? profile.hereFor,
      searchOrientation: searchOrientation ?? profile.lookingFor,
    });
    // If the member has pressed "Next" before, answers that are known by now no
    // longer count as missing.
    this.change({ missing: this.state.missing.filter(this.isMissing) });
    this.known = {
      ...this.known,
      name: profile.firstName ?? this.known.name,
      city: profile.location,
      dateOfBirth: readServersBirthDay(profile),
      avatar: profile.avatar ?? this.known.avatar,
    };
  }

  /** Whom a member can look for depends on their gender. */
  private optionsFor(question: Question): readonly Option[] {
    const { details, gender } = this.state;
    switch (question) {
      case "gender":
        return optionsOf(details?.genderOptions);
      case "hereFor":
        return optionsOf(details?.hereToOptions);
      case "searchOrientation": {
        const asked = gender?.toUpperCase() ?? Gender.BOTH;
        return (details?.lookingToMeetOptions ?? [])
          .filter((option) => option.gender === asked)
          .map(({ id, string }) => ({ key: id ?? 0, text: string ?? "" }));
      }
    }
  }

  /**
   * What stands below each question without an answer. It is a new list at each press of "Next",
   * and only then: a phone reads a new list aloud.
   */
  private blank: readonly string[] = [];

  /** The questions as they stand on the page. */
  get fields() {
    const { missing } = this.state;
    return QUESTIONS.map((question) => ({
      question,
      title: Translation.get(TITLES[question]),
      text: this.findChosen(question)?.text ?? null,
      errors: missing.includes(question) ? this.blank : undefined,
    }));
  }

  /** Undefined also when the choice is only for people of another gender. */
  private findChosen(question: Question): Option | undefined {
    const chosen = toComparable(this.state[question]);
    return this.optionsFor(question).find(({ key }) => toComparable(key) === chosen);
  }

  readonly choose = this.action("choose an answer", async (question: Question) => {
    const options = this.optionsFor(question);
    const chosen = this.findChosen(question) ?? options[0];
    const picked = await this.whileHere(
      pickOption({
        title: Translation.get(TITLES[question]),
        options: options.map(({ key, text }) => ({ key: String(key), value: text })),
        chosen: [String(chosen?.key)],
      }),
    );
    const option = options.find(({ key }) => String(key) === picked);
    if (option) {
      const missing = this.state.missing.filter((other) => other !== question);
      this.change({ [question]: option.key, missing });
    }
  });

  private readonly isMissing = (question: Question): boolean =>
    !this.findChosen(question) || this.state[question] === Gender.BOTH;

  readonly goOn = (): void => {
    const { gender, hereFor, searchOrientation } = this.state;
    this.blank = [Translation.get("registration.error_blank_selection")];
    const missing = QUESTIONS.filter(this.isMissing);
    this.change({ missing });
    if (missing.length === 0) {
      this.navigation.navigate(Path.PATH_SIGNUP_PROFILE_STEP_TWO, {
        ...this.known,
        gender,
        hereFor,
        searchOrientation,
        draft: this.draft,
        onLeave: (draft) => {
          this.draft = draft;
        },
      });
    }
  };

  readonly leave = this.action("leave the registration", () => leaveSignup(this.navigation));
}
