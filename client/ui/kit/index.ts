export { currentTheme, getTheme, ThemeContext } from "../theme/currentTheme";
export { AddButtonWithIcon } from "./AddButtonWithIcon";
export { ArrowButton } from "./ArrowButton";
export { BombButton } from "./BombButton";
export { BrandGradient } from "./BrandGradient";
export { Button } from "./Button";
export { ButtonBack } from "./ButtonBack";
export { CancelButton } from "./CancelButton";
export { CounterInCircle } from "./CounterInCircle";
export { CountryFlag } from "./CountryFlag";
export { DiscoverButton } from "./DiscoverButton";
export { GenericRuleDialogButton } from "./GenericRuleDialogButton";
export { GradientButton } from "./GradientButton";
export { HeaderWithLabel } from "./HeaderWithLabel";
export { HeaderWithTabs } from "./HeaderWithTabs";
export { HeaderWithTabsItem } from "./HeaderWithTabsItem";
export { MainNavigationHeader } from "./MainNavigationHeader";
export { MatchScoreButton } from "./MatchScoreButton";
export { NavigationHeader } from "./NavigationHeader";
export { PhotoButton } from "./PhotoButton";
export { PremiumButtonWithIcon } from "./PremiumButtonWithIcon";
export { RepeatedImage } from "./RepeatedImage";
export { RuleButtonView as RuleButton } from "./RuleButtonView";
export { RuleButtonWithID } from "./RuleButtonWithID";
export { ShadowBorder } from "./ShadowBorder";
export { FacebookButton, LoginButton, SignInWithAppleButton } from "./signInButtons";
export {
  BoostButton,
  CreditsButton,
  ExploreButton,
  InvertedBrandButton,
  NeutralAzureButton,
  NeutralBlueButton,
  NeutralButton,
  PickMeButton,
  PremiumButton,
  PremiumVipButton,
} from "./styledButtons";
export { TouchableHighlight } from "./TouchableHighlight";
export { TouchableOpacity } from "./TouchableOpacity";
export { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";
export { TransparentButton } from "./TransparentButton";
export { VideoButton } from "./VideoButton";
