import { View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { useStateOf } from "../../../core/usePresenter";
import type { Settings } from "../../../model/memberSettings";
import { LoadMoreErrorRow } from "../../../ui/kit/LoadMoreErrorRow";
import { QuestionCards } from "../cards/QuestionCards";
import { RequestCards } from "../cards/RequestCards";
import { useCards } from "../QuestionDeck";
import { filtersFrom, QuestionFilter } from "../QuestionFilter";
import type { YourQuestionsPresenter } from "./YourQuestionsPresenter";

interface Props {
  readonly page: YourQuestionsPresenter;
  readonly settings: Settings;
}

/**
 * The questions that the member can answer: first those that other members have asked, then all
 * others of a category.
 */
export function YourDeck({ page, settings }: Props) {
  const requests = useCards(page.requests);
  const areRequestsMissing = useStateOf(page.requests).hasFailed;
  const open = useCards(page.open);
  const isOpenMissing = useStateOf(page.open).hasFailed && !open;
  const { category } = page.state;
  if (requests?.length) {
    return (
      <RequestCards
        requests={requests}
        onAnswerPress={page.answerRequest}
        onIgnorePress={page.ignore}
      />
    );
  }
  if (open?.length === 0 && category === "") {
    return null;
  }
  const all = { key: "", translation: Translation.get("questions.all_question_types") };
  return (
    <View>
      <QuestionFilter
        filters={[all, ...filtersFrom(settings.qaCategories)]}
        selected={category}
        onSelect={page.selectCategory}
      />
      {isOpenMissing ? (
        <LoadMoreErrorRow onRetry={page.open.load} />
      ) : (
        <QuestionCards
          // Null until it is known whether somebody has asked: the deck of requests would take the
          // place of cards in use.
          questions={requests || areRequestsMissing ? open : null}
          onAnswerPress={page.answer}
          onSkipPress={page.skip}
        />
      )}
    </View>
  );
}
