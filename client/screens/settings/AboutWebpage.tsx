import { configSlice } from "../../api/store/slices";
import { ListErrorView } from "../../ui/kit/ListErrorView";
import { Webpage } from "../../ui/kit/Webpage";
import { Stored } from "../common/Stored";

interface Props {
  /** The name of the page in the server's configuration, which holds its address. */
  readonly page: string;
}

/** One of the service's own web pages. */
export const AboutWebpage = ({ page }: Props) => (
  <Stored slice={configSlice}>
    {({ aboutpages }, retry) => {
      const uri = aboutpages?.[page];
      return uri ? <Webpage uri={uri} /> : <ListErrorView onPress={retry} />;
    }}
  </Stored>
);
