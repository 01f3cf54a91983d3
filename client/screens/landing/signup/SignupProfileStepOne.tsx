/*
 * Draws the first page of questions from the presenter's state: a loading view until the choices
 * have arrived, then a field for each question and the button to go on. The rows come from
 * form.fields, and a press on one returns to the presenter through form.choose with its question.
 * The same form.load that fetches the choices serves as the retry.
 */
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { PageLoading } from "../../common/PageLoading";
import { ScreenFrame } from "../../common/ScreenFrame";
import { SelectInput } from "./SelectInput";
import { SignupProfileStepOnePresenter } from "./SignupProfileStepOnePresenter";
import { signupStyles } from "./signupStyles";

/** Asks who somebody is, and whom they want to meet. */
export function SignupProfileStepOne(props: PageProps<typeof Path.PATH_SIGNUP_PROFILE_STEP_ONE>) {
  const form = usePresenter(() => new SignupProfileStepOnePresenter(props.navigation, props));
  // While details is null the page has neither fields nor the form's style; hasFailed matters just
  // then, since PageLoading alone receives it.
  const { details, hasFailed } = form.state;
  return (
    <ScreenFrame
      title={Translation.get("registration.your_profile_step_one_title")}
      onBackPress={form.leave}
      style={details && signupStyles.form}
    >
      {details ? (
        <>
          {form.fields.map(({ question, title, text, errors }) => (
            <SelectInput
              key={question}
              label={title}
              text={text}
              errors={errors}
              onPress={() => form.choose(question)}
            />
          ))}
          <GradientButton
            text={Translation.get("registration.next")}
            onPress={form.goOn}
            style={signupStyles.button}
          />
        </>
      ) : (
        <PageLoading hasFailed={hasFailed} onRetry={form.load} />
      )}
    </ScreenFrame>
  );
}
