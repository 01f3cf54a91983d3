import { Component } from "react";
import { StyleSheet, View } from "react-native";
import { Generic } from "./Generic";
import { sideOf, type ThreadItemProps } from "./ThreadItemProps";

/** Who draws a notice, by its number. A component: what fails in it is caught around it. */
function Item({ threadItem, person }: ThreadItemProps) {
  const notificationId = threadItem.notificationType ?? 0;
  return <Generic {...{ threadItem, person, notificationId }} />;
}

/** Draws a notice on its member's side. One that can't be drawn leaves the others in place. */
export class NotificationDispatcher extends Component<ThreadItemProps, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };

  override componentDidCatch(error: Error) {
    const { notificationType, messageId, options } = this.props.threadItem;
    // Not what the options hold: private words, and the addresses of photos to be seen once.
    const given = Object.keys(options ?? {}).join(", ");
    console.error(
      `Could not draw message ${messageId} of type ${notificationType} (${given})`,
      error,
    );
  }

  override render() {
    const { threadItem } = this.props;
    return this.state.hasFailed ? null : (
      <View
        style={[styles.frame, styles[sideOf(threadItem)], threadItem.isLastInGroup && styles.last]}
      >
        <Item {...this.props} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  frame: { marginTop: 1, marginBottom: 4 },
  last: { marginBottom: 16 },
  Owner: { alignItems: "flex-end" },
  Other: { alignItems: "flex-start" },
});
