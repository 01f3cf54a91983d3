import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { StorySwipeCard } from "../../../screens/explore/StorySwipeCard";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import { Example } from "../Example";

const COLORS = ["#7b5ea7", "#2d7d6f", "#b0563b", "#32608f"];
const CARDS_TO_RENDER = 3;

/** A stack that never ends. */
function Stack() {
  const [first, setFirst] = useState(0);
  const [log, setLog] = useState("at rest");
  const cards = Array.from({ length: CARDS_TO_RENDER }, (_, place) => first + place).reverse();
  return (
    <Example name={`Stack: ${log}`}>
      <View style={styles.stack}>
        {cards.map((card) => (
          <View key={card} style={styles.holder}>
            <StorySwipeCard
              id={card}
              isOnTop={card === first}
              mayDrag
              onTouch={() => {}}
              onStartDragging={() => {}}
              onSwiped={(_id, isReset, direction) => setLog(isReset ? "back" : direction)}
              onConfirmEnded={() => setFirst((now) => now + 1)}
              onResetEnded={() => setLog("at rest")}
            >
              <View style={[styles.card, { backgroundColor: COLORS[card % COLORS.length] }]}>
                <NeutralButton text={`Card ${card}`} onPress={() => setLog(`pressed ${card}`)} />
              </View>
            </StorySwipeCard>
          </View>
        ))}
      </View>
    </Example>
  );
}

export default function StoryCardsSection() {
  return <Stack />;
}

const styles = StyleSheet.create({
  stack: { height: 560 },
  holder: StyleSheet.absoluteFill,
  card: { flex: 1, margin: 8, borderRadius: 12, alignItems: "center", justifyContent: "center" },
});
