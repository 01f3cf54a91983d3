// Makes the smaller and the blurred copies of an uploaded picture in a thread of its own: reading a
// photo takes long enough to hold up everybody else's answers.
const { parentPort, workerData } = require("node:worker_threads");
const {
  PhotonImage,
  SamplingFilter,
  gaussian_blur,
  resize,
} = require("@silvia-odwyer/photon-node");

const JPEG_QUALITY = 75;
const BLURRED_WIDTH = 160;
const BLUR_RADIUS = 12;

const picture = PhotonImage.new_from_byteslice(workerData.bytes);

function copy(width) {
  const height = Math.max(1, Math.round((picture.get_height() * width) / picture.get_width()));
  return resize(picture, width, height, SamplingFilter.Triangle);
}

const blurred = copy(BLURRED_WIDTH);
gaussian_blur(blurred, BLUR_RADIUS);

parentPort.postMessage({
  small: copy(workerData.widths.small).get_bytes_jpeg(JPEG_QUALITY),
  thumbnail: copy(workerData.widths.thumbnail).get_bytes_jpeg(JPEG_QUALITY),
  blurred: blurred.get_bytes_jpeg(JPEG_QUALITY),
});
