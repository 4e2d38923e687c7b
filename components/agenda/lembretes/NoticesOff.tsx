import type { ReactNode } from 'react';

import { Button, InfoBox } from '@/components/ui';
import { NOTICES_OFF, useNoticesOff } from '@/lib/agenda/avisos/permission';
import { openAppSettings } from '@/native/links';

/** Says where notices can be switched on, in place of what promises them. */
export function NoticesOff({ children }: { children?: ReactNode }) {
  if (!useNoticesOff()) return children;
  return (
    <>
      <InfoBox tone="warn" text={NOTICES_OFF} />
      <Button
        small
        variant="secondary"
        icon="settings-outline"
        label="Abrir ajustes do aparelho"
        onPress={() => void openAppSettings()}
        style={{ marginVertical: 10 }}
      />
    </>
  );
}
