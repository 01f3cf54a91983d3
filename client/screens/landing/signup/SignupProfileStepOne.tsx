import { View } from "react-native";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { GradientButton } from "../../../ui/kit/GradientButton";
import { MainNavigationHeader } from "../../../ui/kit/MainNavigationHeader";
import { FormScrollView } from "../../common/FormScrollView";
import { PageLoading } from "../../common/PageLoading";
import { SelectInput } from "./SelectInput";
import { SignupProfileStepOnePresenter } from "./SignupProfileStepOnePresenter";
import { signupStyles } from "./signupStyles";

/** Asks who somebody is, and whom they want to meet. */
export function SignupProfileStepOne(props: PageProps<typeof Path.PATH_SIGNUP_PROFILE_STEP_ONE>) {
  const form = usePresenter(() => new SignupProfileStepOnePresenter(props.navigation, props));
  const { details, hasFailed } = form.state;
  const blank = [Translation.get("registration.error_blank_selection")];
  return (
    <View style={signupStyles.page}>
      <MainNavigationHeader
        title={Translation.get("registration.your_profile_step_one_title")}
        onBackPress={form.leave}
      />
      {details ? (
        <FormScrollView style={signupStyles.form}>
          {form.fields.map(({ question, title, text, isMissing }) => (
            <SelectInput
              key={question}
              label={title}
              text={text}
              errors={isMissing ? blank : undefined}
              onPress={() => form.choose(question)}
            />
          ))}
          <GradientButton
            text={Translation.get("registration.next")}
            onPress={form.goOn}
            style={signupStyles.button}
          />
        </FormScrollView>
      ) : (
        <PageLoading hasFailed={hasFailed} onRetry={form.load} />
      )}
    </View>
  );
}
