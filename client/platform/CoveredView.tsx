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

/** The covered views that a layer is a part of. */
export const ViewsAround = createContext<readonly object[]>([]);

/**
 * Holds what a `ModalLayer` beside it may lie over: screen readers pass over it meanwhile. It is not inert, or a
 * field in it would lose the keyboard, and the member their place.
 */
export function CoveredView(props: ComponentPropsWithRef<typeof View>) {
  const around = useContext(ViewsAround);
  const [own] = useState({});
  const within = useMemo(() => [...around, own], [around, own]);
  const isHidden = useSyncExternalStore(onOpenLayers, () => isCovered(own));
  return (
    <ViewsAround value={within}>
      {/* A phone would take its contents down and up again whenever the view came to need a place of its own. */}
      <View collapsable={false} aria-hidden={isHidden || undefined} {...props} />
    </ViewsAround>
  );
}
