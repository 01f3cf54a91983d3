import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { LabelWithSwitch } from "../kit";
import { type Renewal, RenewalPresenter } from "./RenewalPresenter";

interface Props {
  readonly navigation: Navigation;
  /** What is renewed, for screen readers. */
  readonly label: string;
  readonly isRenewed: boolean;
  readonly canStop: boolean;
  readonly renewal: Renewal;
}

/** A switch that is on while something is renewed. It can only be switched off. */
export function RenewalSwitch({ navigation, label, isRenewed, canStop, renewal }: Props) {
  const stopping = usePresenter(() => new RenewalPresenter(navigation, renewal));
  const { isStopping } = stopping.state;
  const isOn = isRenewed && !isStopping;
  return (
    <LabelWithSwitch
      translation={Translation.get(isOn ? "settings.on" : "settings.off")}
      label={label}
      value={isOn}
      disabled={isStopping || !canStop}
      onSettingChanged={stopping.turn}
    />
  );
}
