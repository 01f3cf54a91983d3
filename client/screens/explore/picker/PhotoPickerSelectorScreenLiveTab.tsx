import { ownUserSlice } from "../../../api/store/slices";
import type { Navigation } from "../../../core/Navigation";
import { Stored } from "../../common/Stored";
import { LiveStreamBroadcaster } from "../live/LiveStreamBroadcaster";
import { usePhotoPicker } from "./PhotoPicker";

/**
 * Where the member goes live. It stands behind the tab "Library", but a press on that opens the
 * phone's own photos: no member gets here yet.
 */
export function PhotoPickerSelectorScreenLiveTab({ navigation }: { navigation: Navigation }) {
  const { access } = usePhotoPicker();
  return (
    <Stored slice={ownUserSlice}>
      {(user) => (
        <LiveStreamBroadcaster
          user={user}
          access={access}
          onStartStreaming={() => navigation.setParams({ tabBarVisible: false })}
          onEndStreaming={() => navigation.setParams({ tabBarVisible: true })}
        />
      )}
    </Stored>
  );
}
