/**
 * The two videos run independently. When they are further apart
 * than this, the second one is moved to the time of the first.
 */
const MOST_APART_S = 0.05;

/**
 * The share of the time that drawing may take. A slow device
 * shows fewer frames, so that its lists still follow the finger.
 */
const MOST_SPENT = 0.1;

const CORNERS = new Float32Array([-1, -1, 1, -1, -1, 1, 1, 1]);

const PLACE = `attribute vec2 corner;
varying vec2 place;
void main() {
  place = vec2(corner.x + 1.0, 1.0 - corner.y) / 2.0;
  gl_Position = vec4(corner, 0.0, 1.0);
}`;

const COLOUR = `precision mediump float;
uniform sampler2D colours;
uniform sampler2D shape;
varying vec2 place;
void main() {
  float seen = texture2D(shape, place).r;
  gl_FragColor = vec4(texture2D(colours, place).rgb * seen, seen);
}`;

function silentVideo(address: string): HTMLVideoElement {
  const video = document.createElement("video");
  // The frames are copied to a canvas, which browsers allow only if the server agrees.
  video.crossOrigin = "anonymous";
  Object.assign(video, { muted: true, loop: true, playsInline: true, src: address });
  return video;
}

/**
 * Prepares to draw the colours of one video in the shape of another; null where the browser can't.
 */
function prepare(): WebGLRenderingContext | null {
  const gl = document.createElement("canvas").getContext("webgl");
  const program = gl?.createProgram();
  if (!gl || !program) {
    return null;
  }
  for (const [type, source] of [
    [gl.VERTEX_SHADER, PLACE],
    [gl.FRAGMENT_SHADER, COLOUR],
  ] as const) {
    const shader = gl.createShader(type) as WebGLShader;
    gl.shaderSource(shader, source);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  gl.useProgram(program);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ARRAY_BUFFER, CORNERS, gl.STATIC_DRAW);
  const corner = gl.getAttribLocation(program, "corner");
  gl.enableVertexAttribArray(corner);
  gl.vertexAttribPointer(corner, 2, gl.FLOAT, false, 0, 0);
  for (const [unit, name] of ["colours", "shape"].entries()) {
    gl.activeTexture(gl.TEXTURE0 + unit);
    gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR);
    gl.uniform1i(gl.getUniformLocation(program, name), unit);
  }
  return gl;
}

/**
 * Two videos that together make a transparent one: the first has its colours,
 * the second its shape. All places that show the same film share one, since a
 * list may have it in every row. It runs only while one of them shows it.
 */
export class ShapedFilm {
  private static readonly films = new Map<string, ShapedFilm>();

  static of(colours: string, shape: string): ShapedFilm {
    const name = `${colours} ${shape}`;
    const film = ShapedFilm.films.get(name) ?? new ShapedFilm(colours, shape);
    ShapedFilm.films.set(name, film);
    return film;
  }

  private gl = prepare();
  private readonly colours: HTMLVideoElement;
  private readonly shape: HTMLVideoElement;
  /** No frame is drawn before this time. */
  private nextAt = 0;
  /** The canvases that show the film, each with what runs whenever a frame has been drawn on it. */
  private readonly places = new Map<HTMLCanvasElement, () => void>();

  private constructor(colours: string, shape: string) {
    this.colours = silentVideo(colours);
    this.shape = silentVideo(shape);
    this.colours.requestVideoFrameCallback(this.onPicture);
  }

  /** Shows the film on a canvas until the result is called. */
  playOn(place: HTMLCanvasElement, onDrawn: () => void): () => void {
    this.places.set(place, onDrawn);
    if (this.gl) {
      for (const video of [this.colours, this.shape]) {
        // The video was paused before it began, or the server doesn't have it.
        video.play().catch((error) => console.warn("Could not play a video", error));
      }
    }
    return () => {
      this.places.delete(place);
      if (this.places.size === 0) {
        this.colours.pause();
        this.shape.pause();
      }
    };
  }

  /** Runs for each frame of the video, so never while that is paused. */
  private readonly onPicture = (): void => {
    this.colours.requestVideoFrameCallback(this.onPicture);
    const begin = performance.now();
    if (begin >= this.nextAt) {
      this.draw();
      this.nextAt = begin + (performance.now() - begin) / MOST_SPENT;
    }
  };

  private draw(): void {
    if (this.gl?.isContextLost()) {
      // Phones take the drawing context away from pages in the
      // background. Without a new one, the film would stay empty.
      this.gl = prepare();
    }
    const { gl, colours, shape } = this;
    if (!gl || shape.readyState < HTMLMediaElement.HAVE_CURRENT_DATA) {
      return;
    }
    if (Math.abs(colours.currentTime - shape.currentTime) > MOST_APART_S) {
      shape.currentTime = colours.currentTime;
    }
    const { videoWidth: width, videoHeight: height } = colours;
    if (gl.canvas.width !== width || gl.canvas.height !== height) {
      Object.assign(gl.canvas, { width, height });
      gl.viewport(0, 0, width, height);
    }
    for (const [unit, video] of [colours, shape].entries()) {
      gl.activeTexture(gl.TEXTURE0 + unit);
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGB, gl.RGB, gl.UNSIGNED_BYTE, video);
    }
    gl.drawArrays(gl.TRIANGLE_STRIP, 0, 4);
    let drawn: CanvasImageSource = gl.canvas;
    for (const [place, onDrawn] of this.places) {
      // This also clears the canvas.
      Object.assign(place, { width, height });
      place.getContext("2d")?.drawImage(drawn, 0, 0);
      onDrawn();
      // The next canvas copies this one: without a graphics
      // processor, each read of the first takes long.
      drawn = place;
    }
  }
}
