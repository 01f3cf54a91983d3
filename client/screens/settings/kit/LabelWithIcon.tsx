import { useRef, useState } from "react";
import { Image, StyleSheet } from "react-native";
import { Utils } from "../../../core/Utils";
import { SettingsResources } from "../../../ui/images/SettingsResources";
import { PressGuard } from "../../../ui/kit/PressGuard";
import DefaultStyle from "../../../ui/theme";
import { RowArrow } from "./RowArrow";
import { SettingsRow } from "./SettingsRow";
import { pressRow, type TargetRowProps } from "./SettingsRowPress";

const { spacing } = DefaultStyle;

interface Props extends TargetRowProps {
  readonly icon: keyof typeof SettingsResources.images;
  /** Null leaves the icon in its own colours. */
  readonly iconColor: string | null;
}

/**
 * A row of the settings menu. While the promise of a press runs, further presses of this row are
 * ignored. The screen has to tell the member of a failure.
 */
export function LabelWithIcon({ icon, iconColor, ...target }: Props) {
  const guard = useRef(new PressGuard());
  const [isWaiting, setIsWaiting] = useState(false);

  const press = () => {
    const result = pressRow(target);
    if (Utils.isPromise(result)) {
      const release = () => setIsWaiting(false);
      setIsWaiting(true);
      result.then(release, release);
    }
    return result;
  };

  return (
    <SettingsRow
      title={target.translation}
      icon={
        <Image
          source={SettingsResources.images[icon]()}
          tintColor={iconColor ?? undefined}
          resizeMode="contain"
          style={styles.icon}
        />
      }
      isWaiting={isWaiting}
      onPress={() => guard.current.run(press)}
    >
      <RowArrow />
    </SettingsRow>
  );
}

const styles = StyleSheet.create({ icon: { width: spacing.x3, height: spacing.x3 } });
