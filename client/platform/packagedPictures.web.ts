export { fetchPackaged } from "./browserPictures";
