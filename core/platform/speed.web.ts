import { UIManager } from 'react-native';

type OnMeasured = (x: number, y: number, width: number, height: number, pageX: number, pageY: number) => void;

export const speedUpBrowser = () => void Object.assign(UIManager, { measure });

const waiting: { element: HTMLElement; onMeasured: OnMeasured }[] = [];

/**
 * Reads the sizes of all views that asked before it tells any of them. The platform takes them one by one, and as each
 * draws what it had to measure for, the browser lays out the whole page again for the next.
 */
function measure(element: HTMLElement, onMeasured: OnMeasured) {
  if (waiting.push({ element, onMeasured }) > 1) return;
  setTimeout(() => {
    const present = waiting.splice(0).filter(({ element }) => element.isConnected);
    const layouts = present.map(({ element }) => layoutOf(element));
    present.forEach(({ onMeasured }, index) => onMeasured(...layouts[index]!));
  });
}

function layoutOf(element: HTMLElement): Parameters<OnMeasured> {
  const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = element;
  const { clientLeft, clientTop, scrollLeft, scrollTop } = element.parentElement!;
  const { left, top } = element.getBoundingClientRect();
  return [
    offsetLeft + clientLeft - scrollLeft,
    offsetTop + clientTop - scrollTop,
    offsetWidth,
    offsetHeight,
    left,
    top,
  ];
}
