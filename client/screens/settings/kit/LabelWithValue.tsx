import DefaultStyle from "../../../ui/theme";
import { DetailRow, type DetailRowProps } from "./DetailRow";

interface Props extends DetailRowProps {
  readonly value: string;
}

/** Shows the value of a setting. An enabled row leads to where it can be changed. */
export const LabelWithValue = ({ value, ...row }: Props) => (
  <DetailRow {...row} detail={value} detailStyle={DefaultStyle.font.body} />
);
