/*
 * Sums up the connection in one card: online, offline, or online without room on the device. Below
 * that it says how many changes wait to be sent and how long ago the last good sync was. The
 * network, the sync state and the clock each come from a hook, so the card follows them as they
 * change.
 */
import { View } from 'react-native';

import { Card, IconCircle, T } from '@/components/ui';
import { useAccount } from '@/lib/data/account';
import { agoLabel } from '@/lib/data/sync/offlineTexts';
import { useOnline } from '@/lib/data/sync/online';
import { useSyncState } from '@/lib/data/sync/syncState';
import { useNow } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Whether there is a network and room on the device, what waits to be sent, and when all was sent last. */
export function ConnectionCard() {
  const { c, sp } = useTheme();
  const keys = useAccount()?.keys;
  const online = useOnline();
  // The time of the last good run is written before this changes.
  const { pendingCount, lastSync } = useSyncState();
  const now = useNow();
  // Being offline goes first: with full true and no network the card says "Sem internet" and
  // leaves out the advice on space.
  const isFull = online && lastSync?.full === true;
  // The circle's background adds 2E to this as an alpha of about 18%, so both colours must be
  // six-digit hex.
  const color = online && !isFull ? c.cardAccent : c.cardWarn;
  const waiting = `${counted(pendingCount, 'alteração esperando', 'alterações esperando')} envio`;
  // Without an account this passes NaN, since Number(undefined) is NaN.
  const last = agoLabel(Number(keys?.get('last_sync_ok')), now);
  return (
    <Card style={{ flexDirection: 'row', alignItems: 'center', gap: sp(14), backgroundColor: c.isDarkCard }}>
      <IconCircle
        icon={isFull ? 'warning-outline' : online ? 'cloud-done-outline' : 'cloud-offline-outline'}
        color={color}
        bg={`${color}2E`}
      />
      <View style={{ flex: 1, gap: 2 }}>
        <T size={17} weight="800" style={{ color: c.cardText }}>
          {isFull ? 'Aparelho sem espaço' : online ? 'Conectado' : 'Sem internet'}
        </T>
        {isFull && (
          <T size={14} style={{ color: c.cardMuted }}>
            O que chega da nuvem não cabe aqui. Apague fotos ou apps e sincronize de novo.
          </T>
        )}
        <T size={14} style={{ color: c.cardMuted }}>
          {`${pendingCount > 0 ? waiting : 'Nada esperando envio'} · última sincronização ${last}`}
        </T>
      </View>
    </Card>
  );
}
