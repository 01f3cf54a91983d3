import { configSlice } from "../../api/store/slices";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import { Webpage } from "../../ui/kit/Webpage";
import { Stored } from "../common/Stored";

interface Props {
  /** The name under which the service tells the page's address. */
  readonly page: string;
}

/** One of the service's own pages. */
export const AboutWebpage = ({ page }: Props) => (
  <Stored slice={configSlice}>
    {({ aboutpages }, retry) => {
      const uri = aboutpages?.[page];
      return uri ? <Webpage uri={uri} /> : <ListErrorView onPress={retry} />;
    }}
  </Stored>
);
