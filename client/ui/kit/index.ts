export { currentTheme, getTheme, ThemeContext } from "../theme/currentTheme";
export { AccessBlocked } from "./AccessBlocked";
export { AddButtonWithIcon } from "./AddButtonWithIcon";
export { AlertText } from "./AlertText";
export { AnchoredMessageTooltip } from "./AnchoredMessageTooltip";
export { ArrowButton } from "./ArrowButton";
export { BaseTooltip } from "./BaseTooltip";
export { BombButton } from "./BombButton";
export { BrandGradient } from "./BrandGradient";
export { Button } from "./Button";
export { ButtonBack } from "./ButtonBack";
export { CancelButton } from "./CancelButton";
export { Card } from "./Card";
export { CardListItem } from "./CardListItem";
export { CardListLoadingItem } from "./CardListLoadingItem";
export { CheckBoxRow } from "./CheckBoxRow";
export { Checkbox } from "./Checkbox";
export { ContextualActionBar } from "./ContextualActionBar";
export { CounterInCircle } from "./CounterInCircle";
export { CounterTabBar } from "./CounterTabBar";
export { CountryFlag } from "./CountryFlag";
export { DiscoverButton } from "./DiscoverButton";
export { ErrorButton } from "./ErrorButton";
export { FilterRow } from "./FilterRow";
export { FilterTop } from "./FilterTop";
export { GenericListItem } from "./GenericListItem";
export { GenericRuleDialogButton } from "./GenericRuleDialogButton";
export { GestureRecognizer } from "./GestureRecognizer";
export { GradientButton } from "./GradientButton";
export { HeaderWithLabel } from "./HeaderWithLabel";
export { HeaderWithTabs } from "./HeaderWithTabs";
export { HeaderWithTabsItem } from "./HeaderWithTabsItem";
export { getHomeTabBarHeight } from "./homeTabBarHeight";
export { InputField } from "./InputField";
export { InputFieldRow } from "./InputFieldRow";
export { InputWithLabel } from "./InputWithLabel";
export { LikeCommentFooter } from "./LikeCommentFooter";
export { ListErrorView } from "./ListErrorView";
export { CheckableListItem, ListGenericItem, ListItem } from "./ListItem";
export { ListLoadingItem } from "./ListLoadingItem";
export { ListLoadingScreen } from "./ListLoadingScreen";
export { ListModal } from "./ListModal";
export { LoadingCard } from "./LoadingCard";
export { MainNavigationHeader } from "./MainNavigationHeader";
export { MatchScore } from "./MatchScore";
export { MatchScoreButton } from "./MatchScoreButton";
export { MessageTooltip } from "./MessageTooltip";
export { NavigationHeader } from "./NavigationHeader";
export { OnlineIndicator } from "./OnlineIndicator";
export { OverlayModal } from "./OverlayModal";
export { PagedListView } from "./PagedListView";
export { PhotoButton } from "./PhotoButton";
export { PremiumButtonWithIcon } from "./PremiumButtonWithIcon";
export { ProgressBar } from "./ProgressBar";
export { RadioButton } from "./RadioButton";
export { RadioButtonRow } from "./RadioButtonRow";
export { RadioButtonRowGroup } from "./RadioButtonRowGroup";
export { RangeMarker } from "./RangeMarker";
export { RangeSlider } from "./RangeSlider";
export { RefreshBadge } from "./RefreshBadge";
export { fetchAhead, RemotePicture } from "./RemotePicture";
export { RepeatedImage } from "./RepeatedImage";
export { RippleEffectAnimation } from "./RippleEffectAnimation";
export { RuleButtonView as RuleButton } from "./RuleButtonView";
export { RuleButtonWithID } from "./RuleButtonWithID";
export { Search } from "./Search";
export { SelectableList } from "./SelectableList";
export { SelectableTag } from "./SelectableTag";
export { ShadowBorder } from "./ShadowBorder";
export { StickyNotificationPromo } from "./StickyNotificationPromo";
export { SwipeableListCard } from "./SwipeableListCard";
export { SwipeableListItem } from "./SwipeableListItem";
export { SwipeoutDeleteButton } from "./SwipeoutDeleteButton";
export { Switch } from "./Switch";
export { SwitchRow } from "./SwitchRow";
export { SwitchWithLabel } from "./SwitchWithLabel";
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
export { TabSelector } from "./TabSelector";
export { Tabs } from "./Tabs";
export { Tag } from "./Tag";
export { TagList } from "./TagList";
export { TextareaAutoGrow } from "./TextareaAutoGrow";
export { TextareaWithLimit } from "./TextareaWithLimit";
export { CheckBox } from "./TickBox";
export { Toast } from "./Toast";
export { ToggleButton } from "./ToggleButton";
export { TouchableHighlight } from "./TouchableHighlight";
export { TouchableOpacity } from "./TouchableOpacity";
export { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";
export { TransparentButton } from "./TransparentButton";
export { UserAvatar } from "./UserAvatar";
export { UserAvatarWithMatchScore } from "./UserAvatarWithMatchScore";
export { VideoButton } from "./VideoButton";
export { VideoPlayer } from "./VideoPlayer";
export { Webpage } from "./Webpage";
