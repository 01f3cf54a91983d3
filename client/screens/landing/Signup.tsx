import { Component } from "react";
import { SignupController } from "../../controllers/SignupController";
import type { Navigation } from "../../core/Navigation";
import { BuildSettings } from "../../platform/constants";
import { Webpage } from "../../ui/kit/Webpage";
import { isQelCountry } from "./xSellPartner";

interface Props {
  readonly navigation: Navigation;
  /** Set by the screen itself, in case the tab bar was drawn before the service had told. */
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
      if (this.props.qelCountry === undefined) {
        this.readPartner();
      }
    });
    this.readPartner();
  }

  override componentWillUnmount(): void {
    this.stopListening();
  }

  /** The title of the tab follows the parameter. */
  private async readPartner(): Promise<void> {
    try {
      const qelCountry = isQelCountry(await SignupController.getConfig());
      if (qelCountry !== null) {
        this.props.navigation.setParams({ qelCountry });
      }
    } catch (error) {
      console.error("Could not read with which partner one can sign up", error);
    }
  }

  override render() {
    const { qelCountry = isQelCountry() } = this.props;
    const uri = `${BuildSettings.webOrigin}/${qelCountry === true ? "qel" : "ornu"}?standalone`;
    return this.state.hasBeenSeen && <Webpage uri={uri} />;
  }
}
