import type { ReactElement } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useStateOf } from "../../core/usePresenter";
import type { QaQuestion } from "../../model/questions";
import { ListErrorView, LoadingCard, MainNavigationHeader } from "../../ui/kit";
import { LoadMoreErrorRow } from "../../ui/kit/LoadMoreErrorRow";
import DefaultStyle from "../../ui/theme";
import { PageLoading } from "../common/PageLoading";
import { NoQuestions } from "./cards/NoQuestions";
import { idOf, type QuestionList } from "./QuestionList";

const { color, spacing } = DefaultStyle;

interface Props {
  readonly onBackPress: () => void;
  /** What stands above the answers; null until everything that the page needs is loaded. */
  readonly above: ReactElement | null;
  readonly hasFailed: boolean;
  readonly onRetry: () => unknown;
  readonly list: QuestionList<unknown>;
  /** Has to stay the same function: a new one would draw every row anew. */
  readonly renderRow: (question: QaQuestion) => ReactElement;
}

/**
 * The frame of both pages of questions: a deck of questions, and below it those that were answered.
 */
export function QuestionsPage(props: Props) {
  const { onBackPress, above, hasFailed, onRetry, list, renderRow } = props;
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={Translation.get("socialprofile.screen_qa_title")}
        onBackPress={onBackPress}
      />
      {above ? (
        <Answers above={above} list={list} renderRow={renderRow} />
      ) : (
        <PageLoading hasFailed={hasFailed} onRetry={onRetry} />
      )}
    </View>
  );
}

function Answers({ above, list, renderRow }: Pick<Props, "above" | "list" | "renderRow">) {
  const { rows, isLoaded, hasMore, hasFailed, hasMoreFailed } = useStateOf(list);
  const loading = <LoadingCard style={styles.loading} />;
  // Stands in place of the answers only: what is above them stays.
  const none = hasFailed ? (
    <ListErrorView onPress={list.load} />
  ) : isLoaded ? (
    <NoQuestions text={Translation.get("questions.no_answers_filter")} />
  ) : (
    loading
  );
  return (
    <FlatList
      data={rows}
      keyExtractor={(question) => String(idOf(question))}
      renderItem={({ item }) => <View style={styles.row}>{renderRow(item)}</View>}
      ListHeaderComponent={above}
      ListEmptyComponent={none}
      ListFooterComponent={
        hasMoreFailed ? <LoadMoreErrorRow onRetry={list.retryMore} /> : hasMore ? loading : null
      }
      onEndReached={list.more}
      contentContainerStyle={styles.rows}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  rows: { paddingBottom: Utils.getFooterPadding() + spacing.x2 },
  row: { flexDirection: "row", paddingHorizontal: spacing.x1_5 },
  loading: { flex: 0, height: 72 },
});
