/*
 * Draws the member's own profile from five stored slices and two presenters. The header, boost
 * banner, counters and products come first; below them stands a spinner, an offer or the profile's
 * sections, depending on what has loaded, on the member's premium flags and on whether they are
 * editing. Taps go to the presenters, and a new value in a slice or in a presenter's state brings
 * the next render. If a slice or the persistent counters fail, the header gives way to one with a
 * retry, while parts whose data is there stay on the page.
 */
import { useEffect, useRef } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import {
  boostSlice,
  countersSlice,
  ownUserSlice,
  searchFilterSlice,
  settingsSlice,
} from "../../../api/store/slices";
import { useStored, useStoreEntry } from "../../../api/store/useStored";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import type { Settings } from "../../../model/memberSettings";
import type { User } from "../../../model/members";
import type { SearchFilter } from "../../../model/searches";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { PhotoButton } from "../../../ui/kit";
import { PageSpinner } from "../../../ui/kit/PageSpinner";
import DefaultStyle from "../../../ui/theme";
import { AboutMe } from "../sections/AboutMe";
import { FriendsSection } from "../sections/FriendsSection";
import { HereTo } from "../sections/HereTo";
import { PhotoGrid } from "../sections/PhotoGrid";
import { ProfileDetailsSection } from "../sections/ProfileDetailsSection";
import { ProfileErrorHeader } from "../sections/ProfileErrorHeader";
import { Questions } from "../sections/Questions";
import { Seperator } from "../sections/Seperator";
import { BoostCountdownBanner } from "./BoostCountdownBanner";
import { Interstitial } from "./Interstitial";
import { Products } from "./Products";
import { ProductsPresenter } from "./ProductsPresenter";
import { Stats } from "./Stats";
import { YourProfileHeader } from "./YourProfileHeader";
import { YourProfilePresenter } from "./YourProfilePresenter";

const { color, spacing } = DefaultStyle;

const ARRIVE_MS = 350;
/**
 * At 0 the sections are transparent and stand 50 too low; at 1 they are opaque and in place.
 */
const ARRIVING: Look = { at: [0, 1], opacity: [0, 1], translateY: [50, 0] };

interface SectionsProps {
  readonly user: User;
  readonly settings: Settings;
  /**
   * May be null while the sections show, because the screen waits only for the user and the
   * settings before it draws them.
   */
  readonly filter: SearchFilter | null;
  readonly profile: YourProfilePresenter;
}

/** The profile as others see it, each part with the way to change it. */
function Sections({ user, settings, filter, profile }: SectionsProps) {
  // Because the entry is read here, a change in the uploads renders the sections anew without
  // touching the header or the counters above.
  const uploads = useStoreEntry("CACHE_PHOTO_UPLOAD_IMPORT");
  return (
    <>
      <AboutMe user={user} updatedUser={profile.reloadUser} style={styles.section} />
      {user.photos && (
        <PhotoGrid
          photos={user.photos}
          photoUploadStatus={uploads}
          showAddPhoto
          showPrivatePhotos
          onAddPhoto={profile.addPhoto}
          onSelectPhoto={profile.openPhoto}
          onSeeMore={profile.openAllPhotos}
          style={styles.photos}
        />
      )}
      <Seperator />
      <Questions user={user} style={styles.section} />
      <Seperator />
      <HereTo filter={filter} settings={settings} style={styles.section} />
      <Seperator />
      <ProfileDetailsSection user={user} canEdit style={styles.section} />
      {settings.hasInvite && (
        <>
          <Seperator />
          <FriendsSection style={styles.section} />
        </>
      )}
    </>
  );
}

/** The member's own profile. */
export function YourProfileScreen({ navigation }: PageProps<typeof Path.PATH_MYPROFILE>) {
  const profile = usePresenter(() => new YourProfilePresenter(navigation));
  const products = usePresenter(() => new ProductsPresenter());
  const { persistentCounters, haveCountersFailed, isRetrying, isEditing } = profile.state;
  const { value: user, error: userError } = useStored(ownUserSlice);
  const { value: settings, error: settingsError } = useStored(settingsSlice);
  const { value: counters, error: countersError } = useStored(countersSlice);
  const { value: filter, error: filterError } = useStored(searchFilterSlice);
  const { value: boost, error: boostError } = useStored(boostSlice);
  // One failed source is enough. The persistent counters load through the presenter and feed
  // Stats; countersSlice is separate and feeds the offer, so both have to be asked.
  const hasFailed =
    haveCountersFailed ||
    [userError, settingsError, countersError, filterError, boostError].some(Boolean);

  // The sections come in anew when premium has just been bought or has ended.
  const arrival = useMovingValue(1);
  // Joins both flags in one string, so that a change in either shows in one comparison: "true
  // false" becomes "true true" when VIP is added. It stays empty until the settings are there.
  const rank = settings && `${settings.isdiamond} ${settings.isdiamondVip}`;
  // A ref, since remembering the last rank must not cause a render of its own.
  const lastRank = useRef(rank);
  useEffect(() => {
    // Both ranks must be known. The first arrival of the settings is no change of rank, so the
    // sections then simply stand in place, as the value starts at 1.
    if (lastRank.current && rank && rank !== lastRank.current) {
      // The jump to 0 takes no time, and the way back to 1 starts from its callback. Started side
      // by side, the two runs would compete for the same value.
      run(arrival, { to: 0, ms: 0 }, () => run(arrival, { to: 1, ms: ARRIVE_MS }));
    }
    // An empty rank is remembered too, so settings that go away and come back don't set off the
    // movement.
    lastRank.current = rank;
  }, [arrival, rank]);

  const header = hasFailed ? (
    <ProfileErrorHeader
      onRetryPress={profile.retry}
      // Without live streaming, the page is one of the home tabs: there is nothing to go back to.
      showBackButton={settings?.hasLiveStreaming === true}
      onBackPress={navigation.goBack}
      isLoading={isRetrying}
    />
  ) : (
    <YourProfileHeader user={user} settings={settings} navigation={navigation} />
  );
  // The banner needs a boost that runs or has run, and a seenYouCounter above nothing. With a
  // counter of 0 the chain ends in 0, which Boolean turns into false; a bare 0 in the JSX below
  // would be rendered as text outside a Text, which React Native refuses.
  const hasBanner = Boolean(
    boost?.isEnabled && (boost.isBoost || boost.wasBoost) && boost.seenYouCounter,
  );
  const isThere = user && settings;
  // Editing opens the sections to any member; otherwise both flags are needed. With isdiamond
  // alone the member gets the offer, which is then told hasPremium is true.
  const seesSections = isThere && (isEditing || (settings.isdiamond && settings.isdiamondVip));
  // The offer also waits for the counters, which the sections don't need. Until they come, neither
  // of the two shows and the spinner stands in their place, unless something has failed.
  const seesOffer = isThere && counters && !seesSections;

  return (
    <View style={styles.page}>
      {header}
      <ScrollView contentContainerStyle={styles.content}>
        {hasBanner && (
          <BoostCountdownBanner
            countdown={profile.countdown}
            seeingYouCount={boost?.seenYouCounter ?? 0}
            onPress={profile.openBoost}
          />
        )}
        <Stats
          user={user}
          persistentCounters={persistentCounters}
          isFetchingUser={!userError}
          onPressEditAvatar={profile.chooseAvatar}
        />
        <Products settings={settings} products={products} />
        {!seesSections && !seesOffer && !hasFailed && <PageSpinner style={styles.spinner} />}
        {seesOffer && (
          <Interstitial
            user={user}
            counters={counters}
            hasPremium={settings.isdiamond === true}
            hasBanner={hasBanner}
            products={products}
            onEdit={profile.edit}
          />
        )}
        {seesSections && (
          <MovingView follows={arrival} look={ARRIVING} style={styles.sections}>
            <Sections user={user} settings={settings} filter={filter} profile={profile} />
          </MovingView>
        )}
      </ScrollView>
      {seesSections && (
        <PhotoButton
          onPress={profile.addPhoto}
          style={[styles.photoButton, settings.hasLiveStreaming && styles.aboveFooter]}
        />
      )}
    </View>
  );
}

/**
 * The photo button lies over the scrolled page, so the sections end in 90 of padding that lets the
 * last of them be scrolled clear of it. aboveFooter comes after photoButton in the button's style
 * list and so replaces its bottom.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  /** Fills the window, and scrolls only where that is too small. */
  content: { flexGrow: 1 },
  spinner: { flexGrow: 1 },
  sections: { paddingTop: spacing.x3, paddingBottom: 90 },
  section: { marginHorizontal: spacing.x3 },
  photos: { marginTop: spacing.x3 },
  photoButton: { position: "absolute", right: spacing.x2, bottom: spacing.x2 },
  aboveFooter: { bottom: spacing.x2 + Utils.getFooterPadding() },
});
