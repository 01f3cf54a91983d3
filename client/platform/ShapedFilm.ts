/** The videos run by themselves, and the second would fall behind more each time. */
const MOST_APART_S = 0.05;

/** Of the time: a slow device shows fewer of the pictures, and its lists go on following the finger. */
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
  // Its pictures are read, which browsers forbid where the server doesn't agree.
  video.crossOrigin = "anonymous";
  Object.assign(video, { muted: true, loop: true, playsInline: true, src: address });
  return video;
}

/** Lays the colours of one video into the shape of another; null where the browser can't. */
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
 * A film of two videos that play together, for all places that show it: a list may have it in every row. It
 * runs only while one of them does.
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
  /** When the device has time for another picture. */
  private nextAt = 0;
  /** What runs once they show something. */
  private readonly places = new Map<HTMLCanvasElement, () => void>();

  private constructor(colours: string, shape: string) {
    this.colours = silentVideo(colours);
    this.shape = silentVideo(shape);
    this.colours.requestVideoFrameCallback(this.onPicture);
  }

  /** Shows it there until the answer is called. */
  playOn(place: HTMLCanvasElement, onFirstPicture: () => void): () => void {
    this.places.set(place, onFirstPicture);
    if (this.gl) {
      for (const video of [this.colours, this.shape]) {
        // It was paused before it began, or the server has none.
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

  /** Once for each picture of the film, so never while it rests. */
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
      // Phones take it from pages in the background: the film would stay empty from then on.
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
    for (const [place, onFirstPicture] of this.places) {
      // Also empties it.
      Object.assign(place, { width, height });
      place.getContext("2d")?.drawImage(drawn, 0, 0);
      onFirstPicture();
      // To read the first one takes long on a device that has to calculate it.
      drawn = place;
    }
  }
}
