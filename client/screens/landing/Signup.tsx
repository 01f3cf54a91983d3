import { Component } from "react";
import type { Navigation } from "../../core/Navigation";
import { BuildSettings } from "../../platform/constants";
import { Webpage } from "../../ui/kit/Webpage";
import { isQelCountry } from "./xSellPartner";

interface Props {
  readonly navigation: Navigation;
  /** Told by the screen itself, for the title of its tab. */
  readonly qelCountry?: boolean;
}

interface State {
  /** The tab is there from the start; its page is loaded when somebody wants to see it. */
  readonly hasBeenSeen: boolean;
}

/** The page of the partner with which a visitor can sign up: nobody registers here any more. */
export class Signup extends Component<Props, State> {
  override state: State = { hasBeenSeen: this.props.navigation.isFocused() };

  private stopListening = () => {};

  override componentDidMount(): void {
    this.stopListening = this.props.navigation.addListener("focus", () => {
      this.setState({ hasBeenSeen: true });
      if (this.props.qelCountry === undefined) this.readPartner();
    });
    this.readPartner();
  }

  override componentWillUnmount(): void {
    this.stopListening();
  }

  private async readPartner(): Promise<void> {
    try {
      const qelCountry = await isQelCountry();
      if (qelCountry !== null) this.props.navigation.setParams({ qelCountry });
    } catch (error) {
      console.error("Could not read with which partner one can sign up", error);
    }
  }

  override render() {
    const partner = this.props.qelCountry === true ? "qel" : "ornu";
    return (
      this.state.hasBeenSeen && <Webpage uri={`${BuildSettings.webOrigin}/${partner}?standalone`} />
    );
  }
}
