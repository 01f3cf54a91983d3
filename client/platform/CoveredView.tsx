import {
  type ComponentPropsWithRef,
  createContext,
  useContext,
  useMemo,
  useState,
  useSyncExternalStore,
} from "react";
import { View } from "react-native";
import { isCovered, onOpenLayers } from "./openLayers";

/** All covered views around a place: a layer that opens there doesn't cover them. */
export const ViewsAround = createContext<readonly object[]>([]);

/**
 * Holds what a `ModalLayer` outside of it may cover: screen readers skip it meanwhile. It isn't
 * made inert, since a text field in it would lose the focus, and the member the keyboard.
 */
export function CoveredView(props: ComponentPropsWithRef<typeof View>) {
  const around = useContext(ViewsAround);
  const [own] = useState({});
  const within = useMemo(() => [...around, own], [around, own]);
  const isHidden = useSyncExternalStore(onOpenLayers, () => isCovered(own, around));
  return (
    <ViewsAround value={within}>
      {/* With `collapsable`, a change of `aria-hidden` could
          make a phone rebuild all that is in the view. */}
      <View collapsable={false} aria-hidden={isHidden || undefined} {...props} />
    </ViewsAround>
  );
}
