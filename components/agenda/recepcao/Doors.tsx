/*
 * Two switches, one for the queue and one for the check-in, each with its link below while there
 * is one. State, links and switching come from useDoors through the prop, so nothing is kept here.
 * The queue link can also be printed as a poster, which PrintCode makes from the name and colour
 * of the profile.
 */
import { Button, Panel, SwitchRow } from '@/components/ui';
import type { useDoors } from '@/lib/agenda/fila/useDoors';
import { queuePoster } from '@/lib/impressos/queuePoster';
import { shareHtml } from '@/lib/impressos/share';
import { A4 } from '@/lib/impressos/sheet';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { LinkRow } from '../LinkRow';

/** The two pages by which clients announce themselves. */
export function Doors({ doors }: { doors: ReturnType<typeof useDoors> }) {
  // One busy flag blocks both switches, so the second can't be turned while the first is still
  // being changed.
  const { busy, isOpen, link, toggle } = doors;
  // An empty string means that there is no link to show. The rows depend on the link and not on
  // the switch, so a switch may be on while its row is still missing.
  const [queue, checkin] = [link('queueEnabled'), link('checkinEnabled')];
  return (
    <>
      <Panel title="Fila pelo link">
        <SwitchRow
          title="Receber clientes sem hora marcada"
          subtitle="O cliente entra pelo celular e acompanha a posição. Ele nunca vê o nome de quem está na fila."
          accessibilityLabel="Receber clientes pela fila"
          value={isOpen('queueEnabled')}
          disabled={busy}
          onChange={(on) => void toggle('queueEnabled', on)}
        />
        {queue !== '' && (
          <LinkRow link={queue} shareLabel="Compartilhar link da fila">
            <PrintCode link={queue} />
          </LinkRow>
        )}
      </Panel>
      <Panel title="Check-in na chegada (totem)">
        <SwitchRow
          title="Cliente avisa que chegou"
          subtitle="Deixe o link aberto num tablet na recepção. O cliente digita o telefone e você recebe o aviso."
          accessibilityLabel="Ativar check-in por telefone"
          value={isOpen('checkinEnabled')}
          disabled={busy}
          onChange={(on) => void toggle('checkinEnabled', on)}
        />
        {checkin !== '' && <LinkRow link={checkin} shareLabel="Compartilhar link do check-in" />}
      </Panel>
    </>
  );
}

/** The same link for the wall at the entrance. */
function PrintCode({ link }: { link: string }) {
  const { name, brandColor } = useProfile().profile;
  const { show } = useToast();
  // A failure to make or share the sheet ends in a message rather than an unhandled rejection, and
  // the button can be pressed again.
  const print = () =>
    shareHtml(queuePoster(name, link, brandColor), 'fila', A4).catch(() =>
      show('Não foi possível gerar o PDF. Tente de novo.'),
    );
  return <Button small variant="secondary" icon="qr-code-outline" label="Imprimir QR" onPress={print} />;
}
