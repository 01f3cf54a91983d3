export { followHistory, showPages, showStartPage, takeLastPages } from "./browserHistory";
