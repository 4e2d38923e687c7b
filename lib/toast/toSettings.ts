import { openAppSettings } from '@/native/links';

import type { ToastOptions } from './useToast';

/** For what only the phone's settings can allow. */
export const TO_SETTINGS: ToastOptions = { action: { label: 'Abrir ajustes', onPress: openAppSettings } };
