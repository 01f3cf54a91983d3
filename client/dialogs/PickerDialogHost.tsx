import { Component, type ComponentType } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import { EventHandler } from "../core/EventHandler";
import { Translation } from "../core/texts/Translation";
import { AboveSystemBar } from "../platform/AboveSystemBar";
import { ModalLayer } from "../platform/ModalLayer";
import { MovingView } from "../platform/MovingView";
import { MovingValue } from "../platform/movement";
import DefaultStyle from "../ui/theme";
import { animate, FADING, GROWING } from "./appearance";
import { PopupFactory } from "./PopupFactory";
import type { PickerAnswer, PickerLaunch, PickerProps } from "./pickers/pickerAnswer";
import { Surroundings } from "./Surroundings";

const { color, mixin } = DefaultStyle;

interface State {
  readonly launch: PickerLaunch | null;
  /** Makes the picker anew for each launch. */
  readonly launchId: number;
  readonly PickerDialog: ComponentType<PickerProps<PickerLaunch["dialogRequest"]>> | null;
}

const nameOf = (request: PickerLaunch["dialogRequest"]): string =>
  "title" in request ? (request.title ?? "") : Translation.get("shared.title_datepicker");

/** Lets the member choose an option, several or a date, above every screen and dialog. */
export class PickerDialogHost extends Component<object, State> {
  override state: State = { launch: null, launchId: 0, PickerDialog: null };

  /** How far the screen is dimmed and the picker shown, from 0 to 1. */
  private readonly overlay = new MovingValue(0);
  private content = new MovingValue(0);
  /** The picker that waits for an answer. The state changes too late to stop a second press. */
  private waiting: PickerLaunch | null = null;
  private stopListening: (() => void) | null = null;
  private stopBackKey: (() => void) | null = null;

  override componentDidMount(): void {
    this.stopListening = EventHandler.addListener("LAUNCH_PICKER", this.onLaunch);
  }

  override componentWillUnmount(): void {
    this.stopListening?.();
    this.stopBackKey?.();
    this.waiting?.resolve({ action: "NEGATIVE" });
  }

  private readonly onLaunch = (launch: PickerLaunch | null) => {
    if (!launch) {
      return;
    }
    // An earlier picker that is still open is answered: its caller would wait for ever.
    this.waiting?.resolve({ action: "NEGATIVE" });
    this.waiting = launch;
    this.stopBackKey ??= EventHandler.addBackAndroidListener(this.onDismiss);
    this.content = new MovingValue(0);
    this.setState(
      ({ launchId }) => ({ launch, launchId: launchId + 1 }),
      () => animate(this.overlay, true),
    );
    this.load(launch);
  };

  /** Most members never open a picker, so the start does without them. */
  private async load(launch: PickerLaunch): Promise<void> {
    try {
      const { PickerDialog } = await import("./pickers/PickerDialog");
      this.setState({ PickerDialog }, () => animate(this.content, true));
    } catch (error) {
      if (this.waiting !== launch) {
        return;
      }
      this.hide();
      launch.reject(error);
      PopupFactory.createToastPopup(Translation.get("shared.no_internet_connection")).show();
    }
  }

  private readonly onAnswer = (answer: PickerAnswer) => {
    this.waiting?.resolve(answer);
    this.hide();
  };

  private readonly onDismiss = (): boolean => {
    this.onAnswer({ action: "NEGATIVE" });
    return true;
  };

  private async hide(): Promise<void> {
    this.waiting = null;
    this.stopBackKey?.();
    this.stopBackKey = null;
    // The layer stays until it has faded: a second tap would open what lies below.
    await Promise.all([animate(this.overlay, false), animate(this.content, false)]);
    if (!this.waiting) {
      this.setState({ launch: null });
    }
  }

  override render() {
    const { launch, launchId, PickerDialog } = this.state;
    if (!launch) {
      return null;
    }
    const { dialogRequest } = launch;
    return (
      <ModalLayer
        name={nameOf(dialogRequest)}
        contentsId={launchId}
        onEscape={this.onDismiss}
        style={StyleSheet.absoluteFill}
      >
        <MovingView follows={this.overlay} look={FADING} style={styles.dim} />
        <Surroundings key={`around-${launchId}`} onPress={this.onDismiss} />
        <AboveSystemBar>
          <MovingView
            follows={this.content}
            look={PickerDialog ? GROWING : undefined}
            pointerEvents="box-none"
            style={styles.middle}
          >
            {PickerDialog ? (
              <PickerDialog key={launchId} dialogRequest={dialogRequest} resolve={this.onAnswer} />
            ) : (
              <ActivityIndicator color={color.white} />
            )}
          </MovingView>
        </AboveSystemBar>
      </ModalLayer>
    );
  }
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.5) },
  middle: { flex: 1, alignItems: "center", justifyContent: "center" },
});
