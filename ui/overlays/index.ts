export { confirmLogout, showAppAlert } from './alert';
export { AppAlertHost } from './AppAlertHost';
export { BottomSheet } from './BottomSheet';
export { confirmDeletion, confirmFinal, deleteOrSayWhyNot } from './confirmDeletion';
export { EraserHost } from './EraserHost';
export { OverlayWindow } from './OverlayWindow';
export { useFocusHeir } from './useFocusHeir';
export { useOpenings } from './useOpenings';
export { useSheet } from './useSheet';
