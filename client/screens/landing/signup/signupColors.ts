/** The gradient of the registration's headers. */
export const SIGNUP_COLORS = ["rgb(252,74,26)", "rgb(247,183,51)"];
