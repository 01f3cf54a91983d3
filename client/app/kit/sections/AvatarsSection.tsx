/*
 * Lines up avatars in the states that decide their look: sharp, blurred or anonymous, ringed,
 * without a picture or with one that fails, and with a score. A helper makes each member from a
 * gender and one picture address, so neighbours differ only in these or in their props. The faces
 * and the still ring are drawn in code, while the moving ring is loaded by path.
 */
import { StyleSheet, View } from "react-native";
import { Person } from "../../../model/members";
import { Photo } from "../../../model/photos";
import { AvatarResources } from "../../../ui/images/AvatarResources";
import { UserAvatar } from "../../../ui/kit/UserAvatar";
import { UserAvatarWithMatchScore } from "../../../ui/kit/UserAvatarWithMatchScore";
import DefaultStyle from "../../../ui/theme";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

/**
 * Encoded, since a bare # in the colour would start the address's fragment and cut the picture
 * off. The stroke of 6 is centred on radius 27, so the ring fills the band from 24 to 30 in a box
 * that reaches 36 from its centre.
 */
const ring = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 72"><circle cx="36" cy="36" r="27" fill="none" stroke="#00DCDA" stroke-width="6"/></svg>')}`;

/** The still picture is for phones, and for members who want less movement. */
const movingRing = {
  staticImage: "/pictures/ring-ornu.png",
  rgb: "/pictures/ring-ornu-rgb.mp4",
  alpha: "/pictures/ring-ornu-alpha.mp4",
};

/**
 * One address serves as full, small and thumbnail picture. Through && the blurred ones are drawn
 * only if that address is truthy; otherwise they take over the missing value. The broken address
 * below is truthy, so that member still has blurred pictures that work, and only the sharp ones
 * fail.
 */
function person(gender: string | null, address: string | null): Person {
  const avatar = Object.assign(new Photo(), {
    fullUrl: address,
    smallUrl: address,
    thumbnailUrl: address,
    smallBlurUrl: address && drawnFace("#b6bdc2"),
    thumbnailBlurUrl: address && drawnFace("#b6bdc2"),
  });
  return Object.assign(new Person(), { userid: 42, firstName: "Marieke", gender, avatar });
}

/**
 * Shared by the examples that vary the props and not the member.
 */
const ann = person("FEMALE", drawnFace("#8c4fe6"));

export default function AvatarsSection() {
  return (
    <>
      <Example name="Picture, blurred, anonymous, with a still and a moving ring, pressable">
        <View style={styles.row}>
          <UserAvatar user={ann} />
          <UserAvatar user={ann} blurred />
          <UserAvatar user={ann} anonymous />
          <UserAvatar user={ann} avatarRing={{ staticImage: ring }} />
          <UserAvatar user={ann} avatarRing={movingRing} />
          <UserAvatar user={ann} onPress={() => {}} />
        </View>
      </Example>
      <Example name="Without a picture: female, male, neither, nobody; a picture that fails">
        <View style={styles.row}>
          <UserAvatar user={person("FEMALE", "")} />
          <UserAvatar user={person("MALE", "")} />
          <UserAvatar user={person(null, "")} />
          <UserAvatar user={null} />
          <UserAvatar user={person("MALE", "data:image/png,broken")} />
        </View>
      </Example>
      <Example name="Larger, with placeholders of its own">
        <View style={styles.row}>
          <UserAvatar user={ann} imageStyle={styles.large} />
          <UserAvatar
            user={person("FEMALE", "")}
            imageStyle={styles.large}
            imageFemaleOverride={AvatarResources.images.female()}
          />
        </View>
      </Example>
      <Example name="With a match score">
        <View style={styles.row}>
          <UserAvatarWithMatchScore user={ann} matchScore={0} onPress={() => {}} />
          <UserAvatarWithMatchScore
            user={ann}
            matchScore={100}
            imageStyle={styles.large}
            onPress={() => {}}
          />
        </View>
      </Example>
    </>
  );
}

/**
 * The radius of 48 is half of 96, which makes the larger picture a circle. Change the three
 * numbers together.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: DefaultStyle.spacing.x2,
  },
  large: { width: 96, height: 96, borderRadius: 48 },
});
