import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import type { Navigation } from "../../../core/Navigation";
import { PageContext, useNavigation } from "../../../core/PageContext";
import { Permissions } from "../../../core/Permissions";
import { CameraAccess } from "../../../screens/common/camera/CameraAccess";
import { Stored } from "../../../screens/common/Stored";
import type { LivePublisher } from "../../../screens/explore/live/LivePublisher";
import { LiveStreamBroadcaster } from "../../../screens/explore/live/LiveStreamBroadcaster";
import { NeutralButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

/** Sends nothing: those who watch see the recording of the embedded service. */
function publisherFor(tell: (log: string) => void): LivePublisher {
  return {
    start: async () => tell("sends"),
    stop: () => tell("no longer sends"),
    switchCamera: () => tell("another camera"),
  };
}

/**
 * Needs a member who is signed in to the app in this browser.
 * It is opened by a press, since it asks for the camera.
 */
export default function BroadcastSection() {
  const [isOpen, setIsOpen] = useState(false);
  const [log, setLog] = useState("at rest");
  const [access] = useState(() => new CameraAccess([Permissions.PERMISSION_CAMERA]));
  const [publisher] = useState(() => publisherFor(setLog));
  const page = useNavigation();
  const [navigation] = useState<Navigation>(() => ({
    ...page,
    navigate: (path, ...params) => setLog(`to ${path} ${JSON.stringify(params)}`),
  }));
  const open = () => {
    // The kit page doesn't start the app, so nothing else loads the member who is signed in.
    ownUserSlice.load();
    setIsOpen(true);
  };
  return (
    <Example name={`A live stream of one's own: ${log}`}>
      {isOpen ? (
        <PageContext.Provider value={navigation}>
          <View style={styles.screen}>
            <Stored slice={ownUserSlice}>
              {(user) => (
                <LiveStreamBroadcaster
                  user={user}
                  access={access}
                  publisher={publisher}
                  onStartStreaming={() => {}}
                  onEndStreaming={() => {}}
                />
              )}
            </Stored>
          </View>
        </PageContext.Provider>
      ) : (
        <NeutralButton text="Open the live studio" onPress={open} />
      )}
    </Example>
  );
}

const styles = StyleSheet.create({
  screen: { height: 640, marginHorizontal: -DefaultStyle.spacing.x2 },
});
