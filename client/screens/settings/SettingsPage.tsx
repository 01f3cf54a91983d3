import type { ReactNode } from "react";
import { settingsSlice } from "../../api/store/slices";
import type { Navigation } from "../../core/Navigation";
import type { Settings } from "../../model/memberSettings";
import { Stored } from "../common/Stored";
import { SettingsScreenFrame } from "./kit";

interface Props {
  readonly title: string;
  readonly navigation: Navigation;
  readonly children: (settings: Settings) => ReactNode;
}

/**
 * A page with some of the member's settings. Its title and way back show before these have loaded.
 */
export const SettingsPage = ({ title, navigation, children }: Props) => (
  <SettingsScreenFrame title={title} onBackPress={navigation.goBack}>
    <Stored slice={settingsSlice}>{children}</Stored>
  </SettingsScreenFrame>
);
