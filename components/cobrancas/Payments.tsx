import { Button, Ends, Panel, T } from '@/components/ui';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { paymentsOf, type PaidInParts } from '@/lib/negocio/dinheiro/paymentsOf';
import { useGiveBack } from '@/lib/negocio/receber/useGiveBack';

type Props = { of: PaidInParts };

/** On the page of something sold; nothing until money came. */
export const PaymentsPanel = ({ of }: Props) =>
  paymentsOf(of).length > 0 && (
    <Panel title="Recebido">
      <Payments of={of} />
    </Panel>
  );

/** What came in for something sold, payment by payment, each with the way back. */
export function Payments({ of }: Props) {
  const giveBack = useGiveBack();
  const money = useMoney();
  return paymentsOf(of).map((part) => {
    const [day, amount] = [fmtBR(part.on), money(part.amount)];
    return (
      <Ends
        key={part.id}
        end={
          <Button
            small
            variant="ghost"
            label="Desfazer"
            accessibilityLabel={`Desfazer o pagamento de ${amount} em ${day}`}
            onPress={() => void giveBack(of, part)}
          />
        }
      >
        <T size={15}>{`${amount} em ${day}`}</T>
      </Ends>
    );
  });
}
