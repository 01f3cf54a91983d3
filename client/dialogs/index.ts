export { DialogBuilder } from "./DialogBuilder";
export { DialogFactory } from "./DialogFactory";
export { DialogHost } from "./DialogHost";
export { DialogResources } from "./DialogResources";
export { InlineDialogView } from "./InlineDialogView";
export { PickerDialogHost } from "./PickerDialogHost";
export { PopupFactory } from "./PopupFactory";
