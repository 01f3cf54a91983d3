import { ownUserSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { useNavigation } from "../../../core/PageContext";
import { usePresenter } from "../../../core/usePresenter";
import { SpotlightPresenter } from "./SpotlightPresenter";
import { SpotlightStrip } from "./SpotlightStrip";

/** A row of members who have bought a place above the others, with a button to join them. */
export function Spotlight() {
  const navigation = useNavigation();
  const spotlight = usePresenter(() => new SpotlightPresenter(navigation));
  const { value: me } = useStored(ownUserSlice);
  return (
    <SpotlightStrip
      me={me}
      {...spotlight.state}
      onAdd={spotlight.addMySelf}
      onOpen={spotlight.openProfile}
    />
  );
}
