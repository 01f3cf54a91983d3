/*
 * Draws the page on which the member changes the search filter. SearchOptions reads the filter,
 * the further filters and the settings from their slices and decides between the form and the
 * loading page. SearchForm then shows these values and hands each change to the presenter. The
 * form holds no copy of the filter, so a control shows a new choice for good only when a changed
 * filter comes down from the slice.
 */
import { useState } from "react";
import { StyleSheet, Text } from "react-native";
import { advancedFilterSlice, searchFilterSlice, settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { Settings } from "../../../model/memberSettings";
import type { FilterEntry, SearchFilter } from "../../../model/searches";
import { TabSelector, TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { PageLoading } from "../../common/PageLoading";
import { placeText } from "../../common/placeText";
import { ScreenFrame } from "../../common/ScreenFrame";
import { AdvancedFilterRow } from "./AdvancedFilterRow";
import { AgeRange } from "./AgeRange";
import { DistanceSlider } from "./DistanceSlider";
import { distanceKey, findDistance } from "./distances";
import { FilterControlRow } from "./FilterControlRow";
import { FilterValueRow } from "./FilterValueRow";
import { offeredGenders } from "./genders";
import { hereToText, SearchOptionsPresenter } from "./SearchOptionsPresenter";
import { findOwnLanguage, searchLanguages } from "./searchLanguages";
import { WorldwideHintBubble } from "./WorldwideHintBubble";

const { color, font, spacing } = DefaultStyle;

/**
 * Adds the beginning that most keys of this page share: "location_title" becomes
 * "socialprofile.profile_searchoptions_location_title".
 */
const titleOf = (part: string) => Translation.get(`socialprofile.profile_searchoptions_${part}`);

interface FormProps {
  readonly options: SearchOptionsPresenter;
  /**
   * Never null here, like the further filters: SearchOptions draws the form only when both are
   * there.
   */
  readonly filter: SearchFilter;
  readonly advancedFilters: readonly FilterEntry[];
  /** Null until they are loaded: the form doesn't wait for them. */
  readonly settings: Settings | null;
}

function SearchForm({ options, filter, advancedFilters, settings }: FormProps) {
  // Passed as a function, so the language is looked up on the first render only and stays the same
  // while the form is open.
  const [ownLanguage] = useState(findOwnLanguage);
  const { minAge, maxAge, location, language } = filter;
  // Serves both the heading above the slider and the slider's own values, so the two agree on the
  // unit. While the settings are null the comparison is false, and the texts may change once the
  // settings arrive.
  const distanceText = (distance: number) =>
    Translation.get(distanceKey(distance, settings?.lenghtUnit === "cm"));
  // Missing settings count as false, so the hint and the highlighted slider appear only when the
  // settings ask for them.
  const isNewlyWorldwide = settings?.hasFriendsAlgoOnboarding === true;
  const genderTitle = Translation.get("socialprofile.title_wanttomeet");
  // The presenter's methods are handed over as bare functions, so they have to work without being
  // called on the presenter. A filter without a language leaves onPress undefined, which makes
  // that row a faded one that can't be pressed. Further filters without a choice draw nothing,
  // though they are in the list.
  return (
    <>
      <FilterValueRow
        translation={titleOf("hereto_title")}
        value={hereToText(filter.hereTo)}
        onPress={options.chooseHereTo}
      />
      <FilterControlRow translation={genderTitle}>
        <TabSelector
          accessibilityLabel={genderTitle}
          options={offeredGenders(settings)}
          value={String(filter.genderOrientation)}
          onChange={options.chooseGender}
        />
      </FilterControlRow>
      <FilterControlRow translation={titleOf("agerange_title")}>
        <AgeRange minAge={minAge} maxAge={maxAge} onChoose={options.chooseAges} />
      </FilterControlRow>
      <FilterValueRow
        translation={titleOf("location_title")}
        value={placeText(location)}
        onPress={options.openLocationPicker}
      />
      {isNewlyWorldwide && <WorldwideHintBubble />}
      <FilterControlRow translation={distanceText(findDistance(filter))}>
        <DistanceSlider
          filter={filter}
          isHighlighted={isNewlyWorldwide}
          textOf={distanceText}
          onChoose={options.chooseDistance}
        />
      </FilterControlRow>
      <FilterValueRow
        translation={titleOf("preferred_languages_title")}
        value={searchLanguages(language, ownLanguage)}
        onPress={language ? options.chooseLanguages : undefined}
      />
      {advancedFilters.map((entry) => (
        <AdvancedFilterRow key={entry.id} entry={entry} onRemove={options.removeAdvancedFilter} />
      ))}
      <TouchableOpacity onPress={options.openAdvancedFilters} style={styles.add}>
        <Text style={[styles.addText, styles.addLabel]}>{titleOf("advanced_filter")}</Text>
        <Text style={styles.addText}>+</Text>
      </TouchableOpacity>
    </>
  );
}

/** The page with the search filter, which also holds for the explore game. */
export function SearchOptions({ navigation }: PageProps<typeof Path.PATH_SEARCH_OPTIONS>) {
  const options = usePresenter(() => new SearchOptionsPresenter(navigation));
  const filter = useStored(searchFilterSlice);
  const advancedFilters = useStored(advancedFilterSlice);
  const settings = useStored(settingsSlice);
  // Settings that are still loading don't hold the form back, but settings that failed do: an
  // error in any of the three slices replaces the form with the failed page. Retrying asks only
  // for those that failed, so if just the settings are missing, the two filters aren't loaded
  // again.
  const failed = [filter, advancedFilters, settings].filter(({ error }) => error);
  // An empty list of further filters is truthy and counts as loaded; only a missing value keeps
  // the page waiting.
  return (
    <ScreenFrame
      title={Translation.get("socialprofile.screen_searchoptions_title")}
      onBackPress={navigation.goBack}
    >
      {failed.length === 0 && filter.value && advancedFilters.value ? (
        <SearchForm
          options={options}
          filter={filter.value}
          advancedFilters={advancedFilters.value}
          settings={settings.value}
        />
      ) : (
        <PageLoading
          hasFailed={failed.length > 0}
          onRetry={() => Promise.all(failed.map(({ retry }) => retry()))}
        />
      )}
    </ScreenFrame>
  );
}

/**
 * Both texts of the last row share addText; addLabel lets the first one take the free width, which
 * pushes the plus sign to the end.
 */
const styles = StyleSheet.create({
  add: {
    ...focusRingInside,
    flexDirection: "row",
    alignItems: "center",
    minHeight: spacing.x9,
    paddingHorizontal: spacing.x2,
  },
  addLabel: { flex: 1 },
  addText: { ...font.subheadingMedium, color: color.brand },
});
