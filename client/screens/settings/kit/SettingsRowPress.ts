/** What a row hands to its handler when it is pressed. `component` is the page to open. */
export interface SettingsRowPress {
  readonly component?: string;
  readonly translationTitle: string;
}

/** What the rows that lead to other screens have in common. */
export interface TargetRowProps {
  /** The title, as the member reads it. */
  readonly translation: string;
  /** The path that a press leads to. */
  readonly scene?: string;
  readonly onPress: (press: SettingsRowPress) => unknown;
}

export const pressRow = ({ translation, scene, onPress }: TargetRowProps): unknown =>
  onPress({ component: scene, translationTitle: translation });
