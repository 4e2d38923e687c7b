import { useState } from 'react';

import type { Reply } from '@/lib/assistant/replyTo';
import { useData } from '@/lib/data/records/DataProvider';

import { BillCard } from './BillCard';
import { CreditCard } from './CreditCard';
import { LaunchCard } from './LaunchCard';
import { SettleCard } from './SettleCard';

type Props = {
  reply: Reply;
  /** Gets what was done, in words, and for some the way back. */
  done: (said: string) => void;
  tell: (said: string, undo?: () => void) => void;
  /** It is an entry, and pays nothing that waits. */
  other: () => void;
  cancel: () => void;
};

/** Money that was understood, as what it is: a payment, a sale on credit or an entry. */
export function MoneyCard({ reply, done, tell, other, cancel }: Props) {
  const { launch, mayPay, bill, isForQuote } = reply;
  const { clientById } = useData();
  /** The sentence that was said to pay a debt after all. */
  const [settled, settle] = useState('');
  const pays = settled && settled === launch?.text ? mayPay : reply.pays;
  if (!launch) return null;
  if (pays) return <SettleCard debts={pays} command={launch} done={done} other={other} cancel={cancel} />;
  if (launch.onCredit) return <CreditCard key={launch.text} command={launch} done={tell} cancel={cancel} />;
  if (bill) return <BillCard command={launch} bill={bill} done={tell} other={other} cancel={cancel} />;
  const debtor = mayPay && clientById(launch.nearlyId ?? '');
  const owed = debtor && { label: `É pagamento de ${debtor.name}`, onPress: () => settle(launch.text) };
  const warning = isForQuote ? 'Agende o orçamento antes: a entrada entra nele.' : undefined;
  return <LaunchCard command={launch} done={tell} owed={owed} warning={warning} cancel={cancel} />;
}
