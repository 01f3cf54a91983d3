/*
 * Builds model objects with much, little or no data when the module loads, then draws the sections
 * of a profile with them in four groups: stats, photos, another member's sections and the member's
 * own. Data flows one way, from the constants through props, since the callbacks handed down do
 * nothing and no group keeps state. The same few objects serve several examples, so changing a
 * field of one changes every example that draws it.
 */
import { StyleSheet, View } from "react-native";
import { PersistentCounters } from "../../../model/badgeCounters";
import { XSellFrame } from "../../../model/crossSells";
import { Person, User } from "../../../model/members";
import { PhotoCollection } from "../../../model/photos";
import { SearchFilter } from "../../../model/searches";
import { AboutMe } from "../../../screens/profile/sections/AboutMe";
import { AboutMeTheirProfile } from "../../../screens/profile/sections/AboutMeTheirProfile";
import { FriendsSection } from "../../../screens/profile/sections/FriendsSection";
import { HereTo } from "../../../screens/profile/sections/HereTo";
import { PhotoGrid } from "../../../screens/profile/sections/PhotoGrid";
import { ProfileDetailsSection } from "../../../screens/profile/sections/ProfileDetailsSection";
import { ProfileErrorHeader } from "../../../screens/profile/sections/ProfileErrorHeader";
import { Questions } from "../../../screens/profile/sections/Questions";
import { QuestionsTheirProfile } from "../../../screens/profile/sections/QuestionsTheirProfile";
import { Seperator } from "../../../screens/profile/sections/Seperator";
import { StatsTheirProfile } from "../../../screens/profile/sections/StatsTheirProfile";
import { Verification } from "../../../screens/profile/sections/Verification";
import { drawnPhoto } from "../drawnPhoto";
import { Example } from "../Example";

const nothing = () => {};

/**
 * Seven colors and five shapes are walked through with separate remainders. As 7 and 5 share no
 * factor, a pair of color and shape comes back only after 35 photos: photo 7 has the color of
 * photo 0 again, but shape 1 instead of 0.46.
 */
const COLORS = ["#8c4fe6", "#01d0af", "#ff3f63", "#fabe43", "#0983e1", "#4caf50", "#3e50b6"];
const SHAPES = [0.46, 0.8, 1, 1.5, 3];

/**
 * Makes a collection of the given number of public photos, with ids counting up from "0" and
 * dateAdded counting down from "1000", so the first photo is the newest. The photo at index 2 is
 * marked as a video, which takes a count of at least 3 to appear. The given fields are spread last
 * and so win over the generated ones; that is how private photos and their count get in. A count
 * of 0 gives an empty list.
 */
const photosOf = (count: number, fields: Partial<PhotoCollection> = {}) =>
  Object.assign(new PhotoCollection(), {
    photosPublic: Array.from({ length: count }, (_, index) =>
      drawnPhoto(COLORS[index % COLORS.length] ?? "", SHAPES[index % SHAPES.length], {
        photoId: String(index),
        dateAdded: String(1000 - index),
        isVideo: index === 2,
      }),
    ),
    photoCountPublic: count,
    ...fields,
  });

/**
 * Object.assign onto a new instance keeps the methods and defaults of the class and sets just the
 * fields named here. The frame goes to marieke and not to stranger, so the two can be compared.
 */
const framed = Object.assign(new XSellFrame(), { enabled: true, id: 1, assets: {} });

const marieke = Object.assign(new Person(), {
  userid: 1,
  firstName: "Marieke",
  gender: "FEMALE",
  avatar: drawnPhoto("#8c4fe6"),
  ispremium: true,
  ispremiumvip: true,
  matchscore: 81,
  hereTo: 3,
  xSellFrame: framed,
});
/**
 * Joins a compound word that offers no space to break at with a passage in Arabic, so one string
 * tests wrapping as well as text that runs from right to left.
 */
const LONG_TEXT =
  "Ich mag lange Spaziergänge, Donaudampfschifffahrtsgesellschaften und Menschen, die zuhören. Am Wochenende findet man mich am See, im Kino oder in der Küche, wo ich für Freunde koche. Sag Hallo, wenn du auch gern draußen bist! أحب القهوة والكتب القديمة والمشي على الشاطئ في الصباح الباكر قبل أن تستيقظ المدينة.";

/** The fields of a profile with this many details. */
const telling = (count: number, value: string) => ({
  totalQuestions: 24,
  details: [
    {
      details: Object.fromEntries(
        DETAILS.slice(0, count).map((key) => [key, { label: `Label of ${key}`, value }]),
      ),
    },
  ],
});
/**
 * The order matters, as telling takes its keys from the front: a count of 2 gives city and
 * status_job, 3 adds lovestate, and more than 7 gives no more than these seven. The array has to
 * stay above the first call of telling; a call that ran earlier would throw a ReferenceError,
 * because a const can't be read before its line has run.
 */
const DETAILS = ["city", "status_job", "lovestate", "length", "smoking", "children", "new"];

/**
 * The member with much to show. The name carries tags and an ampersand, which reveals whether a
 * view prints markup or interprets it. The stats run over the edges of a percentage: 100, 50, 1, 0
 * and the negative -5.
 */
const talkative = Person.fromJson({
  userid: 3,
  firstName: "<b>Anna & Lotte</b>",
  gender: "FEMALE",
  profileDetails: { myInformation: LONG_TEXT, ...telling(7, "Eine ziemlich lange Antwort darauf") },
  details: {
    matchQuestions: {
      answeredCount: 120,
      answeredMutualCount: 32,
      stats: { LIFESTYLE: 100, ETHICS: 50, SEX: 1, DATING: 0, RELIGION: -5 },
    },
  },
  verified: {
    isverified: true,
    photo: { photoId: "1" },
    services: { creditcard: true, instagram: true, premium: true, phone: true, new: true },
  },
});
/**
 * The member with little to show: two details, and matchQuestions with an answeredCount but
 * neither a mutual count nor stats, so the views have to cope with those being absent.
 */
const quiet = Person.fromJson({
  userid: 4,
  firstName: "Sem",
  gender: "MALE",
  profileDetails: { myInformation: "Hello!", ...telling(2, "Yes") },
  details: { hasAskedMoreInformation: true, matchQuestions: { answeredCount: 3 } },
});
/**
 * Has one question answered of the 24 that telling puts into profileDetails, and three details.
 */
const me = User.fromJson({
  firstName: "Jo",
  gender: "MALE",
  highestMatchPossible: 94,
  questionsAnsweredCount: 1,
  profileDetails: { myInformation: LONG_TEXT, ...telling(3, "") },
});
/**
 * The place name is a single long word, which a row can't wrap at a space.
 */
const filter = SearchFilter.fromJson({
  hereTo: 1,
  genderFemale: true,
  minAge: 25,
  maxAge: 40,
  radius: 50,
  location: {
    name: "Llanfairpwllgwyngyllgogerychwyrndrobwllllantysiliogogogoch",
    country: "Wales",
  },
});

/**
 * Gets no avatar, name or score, so the stats have to draw with what a new Person starts with.
 */
const stranger = Object.assign(new Person(), { userid: 2, gender: "MALE" });

const counters = Object.assign(new PersistentCounters(), {
  formattedLikesCount: "1.2M",
  formattedVisitorCount: "345.6K",
});

/**
 * Goes from full to empty. The last two both have a null user and differ only in isFetchingUser,
 * which is what tells a member who is still on their way from one who isn't there.
 */
function Stats() {
  return (
    <>
      <Example name="Stats: all there is, a member without a photo, one on their way, none">
        <View style={styles.wide}>
          <StatsTheirProfile user={marieke} persistentCounters={counters} onPressAvatar={nothing} />
          <StatsTheirProfile user={stranger} persistentCounters={null} onPressAvatar={nothing} />
          <StatsTheirProfile
            user={null}
            persistentCounters={null}
            isFetchingUser
            onPressAvatar={nothing}
          />
          <StatsTheirProfile user={null} persistentCounters={null} onPressAvatar={nothing} />
        </View>
      </Example>
      <Example name="In place of the header after a failure, and while it tries again">
        <View style={styles.wide}>
          <ProfileErrorHeader onBackPress={nothing} onRetryPress={nothing} />
          <ProfileErrorHeader showBackButton={false} onRetryPress={nothing} isLoading />
        </View>
      </Example>
    </>
  );
}

/**
 * The first grid is told of 128 private photos but is given no list of them and no access. The
 * second has access and one photo in photosPrivate, matching its count of 1. In the last, one of
 * three uploads is done and there are no photos yet.
 */
function Photos() {
  return (
    <>
      <Example name="Photos: closed private ones, and more than there is room for">
        <PhotoGrid
          photos={photosOf(12, { photoCountPrivate: 128 })}
          onSelectPhoto={nothing}
          onAskPrivate={nothing}
          onSeeMore={nothing}
          style={styles.wide}
        />
      </Example>
      <Example name="Photos: an open private one">
        <PhotoGrid
          photos={photosOf(1, {
            hasPrivateAccess: true,
            photoCountPrivate: 1,
            photosPrivate: [drawnPhoto("#6d7c85", 0.8, { type: "PRIVATE" })],
          })}
          onSelectPhoto={nothing}
          style={styles.wide}
        />
      </Example>
      <Example name="The member's own photos, and those on their way">
        <PhotoGrid
          photos={photosOf(1)}
          showAddPhoto
          onAddPhoto={nothing}
          onSelectPhoto={nothing}
          style={styles.wide}
        />
        <PhotoGrid
          photos={photosOf(0)}
          showAddPhoto
          photoUploadStatus={{ totalStarted: 3, totalDone: 1, finished: false }}
          style={styles.wide}
        />
      </Example>
    </>
  );
}

/**
 * Runs from much to nothing, the order in which the example names list their cases. Keys are the
 * user ids 3 and 4, with 0 standing in for null, so another person here needs an id other than
 * these.
 */
const PEOPLE = [talkative, quiet, null];

function Theirs() {
  return (
    <>
      <Example name="About another member: a long text, a short one, none">
        <View style={styles.wide}>
          {PEOPLE.map((person) => (
            <AboutMeTheirProfile key={person?.userid ?? 0} user={person} />
          ))}
        </View>
      </Example>
      <Example name="Questions of another member: many in common, none, not there yet">
        <View style={[styles.wide, styles.apart]}>
          {PEOPLE.map((person) => (
            <QuestionsTheirProfile key={person?.userid ?? 0} user={person} updateUser={nothing} />
          ))}
        </View>
      </Example>
      <Example name="Details of another member: many, few, not there yet">
        <View style={styles.apart}>
          {PEOPLE.map((person) => (
            <ProfileDetailsSection key={person?.userid ?? 0} user={person} />
          ))}
        </View>
      </Example>
      <Example name="Verifications">
        <Verification user={talkative} showSeperator />
      </Example>
    </>
  );
}

/**
 * Draws the same sections twice, first for me and then for null. With a null user, user && filter
 * passes null too, so HereTo loses its filter in the same step as the other sections lose their
 * member. The settings are null both times.
 */
function Own() {
  return (
    <>
      {[me, null].map((user) => (
        <Example
          key={user?.firstName ?? ""}
          name={user ? "The member's own sections" : "The same before the member is there"}
        >
          <AboutMe user={user} updatedUser={nothing} />
          <Seperator />
          <Questions user={user} />
          <Seperator />
          <HereTo filter={user && filter} settings={null} />
          <Seperator />
          <ProfileDetailsSection user={user} canEdit />
        </Example>
      ))}
      <Example name="Friends">
        <FriendsSection />
      </Example>
    </>
  );
}

/** The sections of a profile, with much, little and nothing in them. */
export default function ProfileSection() {
  return (
    <View>
      <Stats />
      <Photos />
      <Theirs />
      <Own />
    </View>
  );
}

const styles = StyleSheet.create({
  /** Takes the page's own margin back, so that the section is as wide as in the app. */
  wide: { marginHorizontal: -16, backgroundColor: "#fff" },
  apart: { gap: 24 },
});
