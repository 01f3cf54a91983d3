/*
 * Shows the member's details as a list in sections, or a loading view that also offers a retry
 * after a failure. The presenter owns the data: rows hand a pressed entry to its `edit`, and the
 * retry calls its `load`. A change comes back through the presenter's state, which renders the
 * list again.
 */
import { SectionList, StyleSheet, View } from "react-native";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import { MainNavigationHeader } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PageLoading } from "../../common/PageLoading";
import { ProfileDetailRow } from "./ProfileDetailRow";
import { ProfileDetailsSectionHeader } from "./ProfileDetailsSectionHeader";
import { YourProfileDetailsPresenter } from "./YourProfileDetailsPresenter";

/**
 * Passed as initialNumToRender: the list builds this many items at first and adds the others in
 * later batches.
 */
const FIRST_ROWS = 14;

/** Where the member edits the details of their profile. */
export function YourProfileDetails({ navigation }: PageProps<typeof Path.PATH_MYPROFILE_DETAILS>) {
  const details = usePresenter(() => new YourProfileDetailsPresenter(navigation));
  // This `sections` only tells whether loading is over: an empty array passes, null doesn't. The
  // list itself takes `details.sections`, which puts changes still on their way to the server over
  // the loaded values.
  const { sections, hasFailed } = details.state;
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={Translation.get("socialprofile.screen_profiledetails_title")}
        onBackPress={navigation.goBack}
      />
      {sections && !hasFailed ? (
        <SectionList
          sections={details.sections}
          initialNumToRender={FIRST_ROWS}
          keyExtractor={({ id }) => id ?? ""}
          renderSectionHeader={({ section }) => (
            <ProfileDetailsSectionHeader sectionId={section.id} />
          )}
          renderItem={({ item }) => <ProfileDetailRow rowData={item} onPress={details.edit} />}
          contentContainerStyle={styles.rows}
        />
      ) : (
        <PageLoading hasFailed={hasFailed} onRetry={details.load} />
      )}
    </View>
  );
}

/**
 * The footer padding is read once, when the module loads, and not at each render.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DefaultStyle.color.white },
  rows: { paddingBottom: Utils.getFooterPadding() },
});
