export { confirmLogout, showAppAlert } from './alert';
export { AppAlertHost } from './AppAlertHost';
export { BottomSheet } from './BottomSheet';
export { EraserHost } from './EraserHost';
export { OverlayWindow } from './OverlayWindow';
export { useFocusHeir } from './useFocusHeir';
export { useOpenings } from './useOpenings';
