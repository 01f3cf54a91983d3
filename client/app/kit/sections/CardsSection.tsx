/*
 * Shows the small parts that go with cards: the card itself and its loading form, online dots,
 * match scores, a promotion, progress bars and the error button. Nearly everything is fixed sample
 * data. The one state is the progress, which both bars read and the text below them moves on, so
 * that a change of value can be watched.
 */
import { useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { IconsResources } from "../../../ui/images/IconsResources";
import { Card } from "../../../ui/kit/Card";
import { ErrorButton } from "../../../ui/kit/ErrorButton";
import { LoadingCard } from "../../../ui/kit/LoadingCard";
import { MatchScore } from "../../../ui/kit/MatchScore";
import { OnlineIndicator } from "../../../ui/kit/OnlineIndicator";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { StickyNotificationPromo } from "../../../ui/kit/StickyNotificationPromo";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;
/**
 * Both bars take this width and the same progress, so the bordered one can be compared with the
 * plain one.
 */
const BAR_WIDTH = 200;

export default function CardsSection() {
  // A press on More adds 0.35 while the value is below 1, and otherwise returns it to 0. From 0
  // the steps are 0.35, 0.7, 1.05 and 0 again, so the bars are also given a value above 1.
  const [progress, setProgress] = useState(0.3);
  // The scores take both ends of the scale and the neighbours 80 and 81, where a difference in
  // look between the two would show side by side.
  return (
    <>
      <Example name="Card">
        <Card>
          <Text style={styles.text}>
            Was zusammengehört, steht auf einer Karte, auch wenn es etwas länger wird.
          </Text>
        </Card>
      </Example>
      <Example name="Loading card">
        <LoadingCard />
      </Example>
      <Example name="Online, online and larger, offline">
        <View style={styles.row}>
          <Text style={styles.text}>Marieke</Text>
          <OnlineIndicator isOnline />
          <OnlineIndicator isOnline style={styles.large} />
          <OnlineIndicator isOnline={false} />
          <Text style={styles.text}>Sem</Text>
        </View>
      </Example>
      <Example name="Match scores: 0, 80, 81, 100">
        <View style={styles.row}>
          <MatchScore score={0} />
          <MatchScore score={80} />
          <MatchScore score={81} />
          <MatchScore score={100} />
        </View>
      </Example>
      <Example name="Sticky promotion">
        <StickyNotificationPromo
          promoId="boost"
          onPressed={() => {}}
          displayComponent={<Image source={IconsResources.images.location()} />}
          descriptionComponent={
            <Text style={styles.text}>
              Erhalte heute bis zu zehnmal mehr Besuche auf deinem Profil als gewöhnlich.
            </Text>
          }
        />
      </Example>
      <Example name="Progress, by script and with a border" ground={color.body}>
        <View style={styles.column}>
          <ProgressBar width={BAR_WIDTH} progress={progress} />
          <ProgressBar
            width={BAR_WIDTH}
            height={8}
            borderWidth={1}
            style={styles.border}
            color={color.progressBarFilled}
            progress={progress}
          />
          <Text
            style={styles.light}
            onPress={() => setProgress(progress < 1 ? progress + 0.35 : 0)}
          >
            More
          </Text>
        </View>
      </Example>
      <Example name="Error button">
        <View style={styles.corner}>
          <ErrorButton />
        </View>
      </Example>
    </>
  );
}

/**
 * The progress example has the usual text colour as its ground, so its text needs the light style
 * to be readable. The bordered bar's width of 1 stands both here and in its borderWidth prop; keep
 * the two equal.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x1 },
  column: { gap: spacing.x2 },
  text: { ...font.body, color: color.body },
  light: { ...font.body, color: color.white },
  large: { width: 12, height: 12 },
  border: { borderWidth: 1, borderColor: color.white, borderRadius: 5 },
  corner: { height: spacing.x6 },
});
