import DefaultStyle from "../../../ui/theme";
import { DetailRow, type DetailRowProps } from "./DetailRow";

interface Props extends DetailRowProps {
  readonly value: string;
}

/** A setting with its value, which can be changed behind the row when that is enabled. */
export const LabelWithValue = ({ value, ...row }: Props) => (
  <DetailRow {...row} detail={value} detailStyle={DefaultStyle.font.body} />
);
