import * as Haptics from 'expo-haptics';

/** A light tick for a choice. None of the three waits for the phone, or minds one that can't vibrate. */
export function tap(): void {
  Haptics.selectionAsync().catch(() => {});
}

export function success(): void {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success).catch(() => {});
}

export function warn(): void {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning).catch(() => {});
}
