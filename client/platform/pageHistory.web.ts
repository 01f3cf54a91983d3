export { followHistory, showPages, takeLastPages } from "./browserHistory";
