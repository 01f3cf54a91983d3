/*
 * Shows the photo header with its close button over either a spinner or an error view that can
 * retry. The parent decides between the two through hasFailed and replaces this page once it has
 * the data.
 */
import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { useLowerEdge } from "../../../core/useLowerEdge";
import { useMovingValue } from "../../../platform/useMovingValue";
import { ListErrorView } from "../../../ui/kit";
import { PageSpinner } from "../../../ui/kit/PageSpinner";
import DefaultStyle from "../../../ui/theme";
import { BoxHeader } from "./BoxHeader";

const { color } = DefaultStyle;

interface Props {
  readonly hasFailed: boolean;
  readonly onRetry: () => unknown;
  readonly onPressClose: () => void;
}

/**
 * The header requires onTurn, but with a total of 0 it draws no counter to turn with.
 */
const nothing = () => {};

/** Stands until the photos' owner is loaded, with a way out from the start. */
export function BoxWaiting({ hasFailed, onRetry, onPressClose }: Props) {
  // Never changed here, so the header stays fully visible: its fade gives opacity 1 at 0.
  const typing = useMovingValue(0);
  // Matches the ground of what is shown: white under the error view, black under the spinner.
  useLowerEdge(hasFailed ? color.white : color.black);
  return (
    <View style={styles.page}>
      <BoxHeader
        actions={[]}
        index={0}
        total={0}
        onTurn={nothing}
        onPressClose={onPressClose}
        typing={typing}
      />
      {hasFailed ? (
        <View style={styles.failure}>
          <ListErrorView onPress={onRetry} />
        </View>
      ) : (
        <PageSpinner color={color.white} style={styles.spinner} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: Utils.getHeaderPadding(), backgroundColor: color.black },
  failure: { flex: 1, backgroundColor: color.white },
  spinner: { flex: 1 },
});
