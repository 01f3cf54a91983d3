/** The colours of the pages on which somebody joins. */
export const SIGNUP_COLORS = ["rgb(252,74,26)", "rgb(247,183,51)"];
