/*
 * Asks for the deposit of a visit by Pix, or, once the client has reported it, says that the
 * professional will check it. Pressing the button calls `onPaid`; the card changes when the visit
 * that comes back has the status "informado".
 */
import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import type { Booking } from '@/lib/publico/answers';
import { openDeposit } from '@/lib/publico/visit';

import { Button } from '../frame/Button';
import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';
import { ChatButton } from '../frame/ChatButton';

import { VisitPix } from './VisitPix';

type Props = { visit: Booking; busy: boolean; onPaid: () => void };

export function DepositCard({ visit, busy, onPaid }: Props) {
  const deposit = openDeposit(visit);
  // Without Pix details there is no code to draw, so even an open deposit shows no card.
  if (!deposit || !visit.pix) return null;
  // This amount is the deposit's own and goes to `VisitPix` separately, as `pix` carries another:
  // in the tests 30 against 70.
  const { status, amount } = deposit;
  return (
    <Card>
      <Caption>SINAL</Caption>
      <T size={20} weight="800" heading={2}>
        {`${brl(amount)} por Pix`}
      </T>
      {status === 'informado' ? (
        <>
          <T>{`Você avisou que pagou. ${visit.professional} vai conferir o Pix e confirmar seu horário.`}</T>
          <ChatButton label="Enviar o comprovante no WhatsApp" phone={visit.contact} />
        </>
      ) : (
        <>
          <T>
            O sinal garante o seu horário e é descontado do valor do atendimento. Abra o app do banco › Pix ›
            Ler QR Code, ou use o copia e cola.
          </T>
          <VisitPix pix={visit.pix} amount={amount} />
          <Button icon="check" label="Já paguei o sinal" loading={busy} onPress={onPaid} />
          <T size={13} tone="muted">
            Sem o sinal, o horário pode ser liberado para outra pessoa.
          </T>
        </>
      )}
    </Card>
  );
}
