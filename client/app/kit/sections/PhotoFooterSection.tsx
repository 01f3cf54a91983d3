/*
 * Shows the footer with likes and a message field twice over: once working, with its state held
 * here, and once as fixed pictures of a message being sent. The title of the first example logs
 * the latest event, also the one that comes from the second.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { LikeCommentFooter } from "../../../ui/kit/LikeCommentFooter";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color } = DefaultStyle;

const nothing = () => {};

export default function PhotoFooterSection() {
  const [liked, setLiked] = useState(false);
  const [superLiked, setSuperLiked] = useState(false);
  const [message, setMessage] = useState("");
  // Holds one event at a time: focus, blur, sending and "more" each overwrite what was there.
  const [log, setLog] = useState("nothing yet");
  // Serves both the send button and submitting from the keyboard.
  const send = () => {
    // Both calls use the message of the current render, so emptying the state doesn't affect the
    // log: "Hi" is logged as sent while the field goes blank.
    setLog(`"${message}" sent`);
    setMessage("");
  };
  // In the second example the text is also the key and decides the like: the empty one is drawn as
  // not liked, "On its way" as liked.
  return (
    <>
      <Example name={`Likes and a message: ${log}`}>
        <LikeCommentFooter
          message={message}
          liked={liked}
          superLiked={superLiked}
          hasSuperLike
          onPressLike={() => setLiked(!liked)}
          onPressSuperLike={() => setSuperLiked(!superLiked)}
          onPressSendMessage={send}
          onSubmitMessage={send}
          onChangeInputMessage={({ nativeEvent }) => setMessage(nativeEvent.text)}
          onFocusInputMessage={() => setLog("writing")}
          onBlurInputMessage={() => setLog("not writing")}
          style={styles.bar}
        />
      </Example>
      <Example name="Without super-likes, with more to do; a message on its way">
        {["", "On its way"].map((text) => (
          <LikeCommentFooter
            key={text}
            message={text}
            messageSending
            liked={text !== ""}
            superLiked={false}
            hasSuperLike={false}
            onPressLike={nothing}
            onPressSendMessage={nothing}
            onSubmitMessage={nothing}
            onChangeInputMessage={nothing}
            onFocusInputMessage={nothing}
            onBlurInputMessage={nothing}
            onPressMoreAction={() => setLog("more")}
            style={styles.bar}
          />
        ))}
      </Example>
    </>
  );
}

const styles = StyleSheet.create({ bar: { backgroundColor: color.black } });
