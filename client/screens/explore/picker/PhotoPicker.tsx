import { createContext, type ReactNode, useContext } from "react";
import { useNavigation } from "../../../core/PageContext";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import { PhotoPickerPresenter } from "./PhotoPickerPresenter";

const PickerContext = createContext<PhotoPickerPresenter | null>(null);

/** Stands around the tabs of the picker and their bar, which share its presenter. */
export function PhotoPicker({ children }: { readonly children: ReactNode }) {
  const navigation = useNavigation();
  const picker = usePresenter(() => new PhotoPickerPresenter(navigation));
  return <PickerContext.Provider value={picker}>{children}</PickerContext.Provider>;
}

export function usePhotoPicker(): PhotoPickerPresenter {
  const picker = useContext(PickerContext);
  if (!picker) {
    throw new Error("There is no photo picker around this view");
  }
  useStateOf(picker);
  return picker;
}
