/*
 * Starts the app and registers its handler for widget tasks.
 */
import '@/components/home/main';

import { widgetTaskHandler } from '@/components/home/widgets/publish';
import { registerWidgetTaskHandler } from '@/native/widgets';

registerWidgetTaskHandler(widgetTaskHandler);
