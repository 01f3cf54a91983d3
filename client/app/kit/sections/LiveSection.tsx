import { useState } from "react";
import { LiveShareSheet } from "../../../screens/common/LiveShareSheet";
import { Example } from "../Example";

export default function LiveSection() {
  const [told, setTold] = useState("nothing yet");
  return (
    <Example name={`Shared: ${told}`}>
      <LiveShareSheet
        shareUrl="https://vandu.example/live/5?ref=7&id=1"
        shareDescription="Marieke is live"
        onShared={setTold}
      />
    </Example>
  );
}
