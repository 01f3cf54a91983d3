/*
 * Three tabs of the activity section, which all render the same list screen; the `type` passed to
 * it is what tells them apart, and navigation goes through unchanged.
 */
import type { Navigation } from "../../../core/Navigation";
import { ActivityListScreen } from "./ActivityListScreen";

interface Props {
  readonly navigation: Navigation;
}

export const LikesTab = ({ navigation }: Props) => (
  <ActivityListScreen type="ACTIVITY_LIKES" navigation={navigation} />
);

export const ViewsTab = ({ navigation }: Props) => (
  <ActivityListScreen type="ACTIVITY_VIEWS" navigation={navigation} />
);

export const MoreTab = ({ navigation }: Props) => (
  <ActivityListScreen type="ACTIVITY_MORE" navigation={navigation} />
);
