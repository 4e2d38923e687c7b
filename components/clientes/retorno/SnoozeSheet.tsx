/*
 * Asks for how many days a client should be put off, and a single press answers. It keeps no
 * state: info both opens the sheet and says who is meant.
 */
import { Button, Row, Sheet, T } from '@/components/ui';
import type { ExpectedClient } from '@/lib/clientes/returnInfo';
import { firstName } from '@/lib/format/names';

const DAYS = [3, 7, 15, 30];

type Props = {
  /** The client to put off; the sheet is open while there is one. */
  info: ExpectedClient | null;
  onClose: () => void;
  /**
   * The sheet does not call onClose after a choice, so whoever handles this has to set info to
   * null for it to close.
   */
  onSnooze: (info: ExpectedClient, days: number) => void;
};

export function SnoozeSheet({ info, onClose, onSnooze }: Props) {
  return (
    <Sheet
      visible={info !== null}
      title={info ? `Adiar ${firstName(info.client.name)}` : ''}
      onClose={onClose}
    >
      {info && (
        <>
          <T tone="muted" style={{ marginBottom: 14 }}>
            Some da lista até lá e não entra no aviso diário.
          </T>
          <Row>
            {DAYS.map((days) => (
              <Button
                key={days}
                variant="secondary"
                label={`${days} dias`}
                accessibilityLabel={`Adiar por ${days} dias`}
                onPress={() => onSnooze(info, days)}
                style={{ flexBasis: '45%', flexGrow: 1 }}
              />
            ))}
          </Row>
        </>
      )}
    </Sheet>
  );
}
