/*
 * Chooses words and icon by the label of the biometrics alone: 'rosto' means the face, and any
 * other label is treated as a finger.
 */
import type { IconName } from '@/lib/theme/icons';
import type { Biometrics } from '@/native/biometrics';

/** "sua digital", "seu rosto". */
export const yourBio = ({ label }: Biometrics): string => (label === 'rosto' ? 'seu rosto' : 'sua digital');

export const bioIcon = ({ label }: Biometrics): IconName =>
  label === 'rosto' ? 'scan-outline' : 'finger-print-outline';
