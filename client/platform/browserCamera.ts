import { onBackKey } from "./browserHistory";
import { closeStream, openCamera, photoOf } from "./cameraStream";
import { giveFocus } from "./giveFocus";
import type { CameraTexts } from "./photoPicker";

const STYLE = `
.camera{width:100%;height:100%;max-width:none;max-height:none;margin:0;padding:0;border:0;background:#000}
.camera[open]{display:flex;flex-direction:column}
.camera video{flex:1;min-height:0;width:100%;object-fit:contain;transform:scaleX(-1)}
.camera div{display:flex;justify-content:space-between;align-items:center;height:112px;padding:0 16px env(safe-area-inset-bottom)}
.camera button{min-width:88px;min-height:48px;border:0;background:none;color:#fff;font:500 16px "Vandu Text",sans-serif;cursor:pointer}
.camera .shutter{flex:none;width:72px;min-width:0;height:72px;border-radius:50%;background:#fff;box-shadow:inset 0 0 0 4px #fff,inset 0 0 0 7px #000}
.camera .shutter:active{opacity:.6}
.camera span{width:88px}`;

function button(text: string, onClick: () => void): HTMLButtonElement {
  const made = document.createElement("button");
  made.textContent = text;
  made.onclick = onClick;
  return made;
}

/** Lets the member aim, look at the picture, and take another one as often as they like. */
function letChoose(
  camera: HTMLDialogElement,
  video: HTMLVideoElement,
  texts: CameraTexts,
): Promise<string | null> {
  const bar = document.createElement("div");
  camera.append(bar);
  return new Promise((resolve, reject) => {
    const aim = () => {
      const shutter = button("", decide);
      shutter.className = "shutter";
      shutter.ariaLabel = texts.take;
      const cancel = button(texts.cancel, () => camera.close());
      bar.replaceChildren(cancel, shutter, document.createElement("span"));
      // Before the first frame there is no picture to take.
      shutter.disabled = video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA;
      video.onloadeddata = () => {
        shutter.disabled = false;
      };
      // `play` fails when a quick press pauses the video while it starts.
      video.play().catch(() => {});
      giveFocus(shutter);
    };
    const decide = () => {
      video.pause();
      const use = button(texts.use, () => photoOf(video, false).then(resolve, reject));
      bar.replaceChildren(button(texts.retake, aim), use);
      giveFocus(use);
    };
    camera.onclose = () => resolve(null);
    aim();
  });
}

/**
 * Shows a camera over the whole page, for computers: they have no camera app that a page
 * could open. Returns the photo's address, or null when the member has closed the camera.
 */
export async function photographHere(texts: CameraTexts): Promise<string | null> {
  const stream = await openCamera(true);
  const camera = document.createElement("dialog");
  const style = document.createElement("style");
  const video = document.createElement("video");
  camera.className = "camera";
  camera.ariaLabel = texts.take;
  style.textContent = STYLE;
  Object.assign(video, { srcObject: stream, muted: true, playsInline: true });
  camera.append(style, video);
  document.body.append(camera);
  const focused = document.activeElement as HTMLElement | null;
  // Otherwise the browser itself would give the focus back, which
  // `ownPace.web.ts` would take for the work of a screen reader.
  focused?.blur();
  camera.showModal();
  const endBackKey = onBackKey(() => {
    camera.close();
    return true;
  });
  try {
    return await letChoose(camera, video, texts);
  } finally {
    endBackKey();
    camera.remove();
    giveFocus(focused);
    closeStream(stream);
  }
}
