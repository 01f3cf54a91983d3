export { followHistory, showPages } from "./browserHistory";
