/*
 * Collects today's bank balance and the fixed household bills during onboarding. The values live
 * in the wizard's money object as typed text; this step shows them, displays what amountError
 * returns and passes changes back. The chips decide which bills have an entry in chosen, and each
 * entry gets a row for amount and due day.
 */
import { View } from 'react-native';

import { Field, T } from '@/components/ui';
import { amountError } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { QUICK_BILL_NAMES, type BillTexts, type QuickBill } from '@/lib/perfil/onboarding/quickBills';

import { Chips } from './Chips';
import { Highlight } from './Highlight';
import { Lead, Question } from './texts';
import type { Wizard } from './useWizard';

export function MoneyStep({ money }: Wizard) {
  const { balance, setBalance, chosen, toggle, type, hasAccount } = money;
  return (
    <>
      <Lead>
        Comece pelo básico: quanto tem hoje e as contas fixas da casa. Com isso o Início mostra quanto sobra
        no mês, o que vence e quanto dá para gastar por semana. Tudo opcional.
      </Lead>
      {hasAccount ? (
        <Highlight icon="checkmark-circle-outline">
          Você já tem conta cadastrada. Ajuste em Pessoal › Contas.
        </Highlight>
      ) : (
        <Field
          label="Quanto você tem hoje na conta do banco? (R$)"
          placeholder="Ex.: 1.500,00"
          keyboardType="decimal-pad"
          value={balance}
          error={amountError(balance)}
          onChangeText={setBalance}
        />
      )}
      <Question>Contas fixas da casa</Question>
      <Chips labels={QUICK_BILL_NAMES} isSelected={(name) => chosen[name] !== undefined} onPick={toggle} />
      {QUICK_BILL_NAMES.map((name) => {
        // Rows keep the order of QUICK_BILL_NAMES, whatever the order of pressing. A name that
        // isn't chosen gives undefined, which React renders as nothing. The name is bound to type
        // here, so the row only has to send its change.
        const bill = chosen[name];
        return bill && <BillRow key={name} name={name} bill={bill} type={(change) => type(name, change)} />;
      })}
      <T size={13} tone="muted">
        O Velmora não acessa o seu banco: você lança ou importa o extrato (OFX/CSV) quando quiser.
      </T>
    </>
  );
}

type BillRowProps = { name: QuickBill; bill: BillTexts; type: (change: Partial<BillTexts>) => void };

/**
 * Each field sends just its own part of the bill, so type must merge it with the rest. The day is
 * cut to two characters after digits has run: typing 151 leaves 15.
 */
function BillRow({ name, bill, type }: BillRowProps) {
  return (
    <View style={{ flexDirection: 'row', gap: 10 }}>
      <View style={{ flex: 1 }}>
        <Field
          label={`${name} (R$)`}
          placeholder="0,00"
          keyboardType="decimal-pad"
          value={bill.amount}
          error={amountError(bill.amount)}
          onChangeText={(amount) => type({ amount })}
        />
      </View>
      <View style={{ width: 104 }}>
        <Field
          label="Vence dia"
          accessibilityLabel={`${name}: vence dia`}
          keyboardType="number-pad"
          value={bill.day}
          onChangeText={(day) => type({ day: digits(day).slice(0, 2) })}
        />
      </View>
    </View>
  );
}
