import type { JSX } from 'react';
import { requestWidgetUpdate } from 'react-native-android-widget';

export {
  FlexWidget,
  registerWidgetTaskHandler,
  TextWidget,
  type WidgetTaskHandler,
} from 'react-native-android-widget';

/** Draws a widget anew, wherever it lies on the home screen. */
export const redrawWidget = (widgetName: string, view: JSX.Element): Promise<void> =>
  requestWidgetUpdate({ widgetName, renderWidget: () => view });
