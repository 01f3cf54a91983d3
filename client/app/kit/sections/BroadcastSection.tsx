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

/** Whoever watches sees what the embedded service has instead of a camera. */
function publisherFor(tell: (log: string) => void): LivePublisher {
  return {
    start: async () => tell("sends"),
    stop: () => tell("no longer sends"),
    switchCamera: () => tell("another camera"),
  };
}

/** For the member who is signed in to the app in this browser. Opened by hand: it asks for the camera. */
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
    // No start of the app has told the store that somebody is signed in, so it asks for nobody by itself.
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
