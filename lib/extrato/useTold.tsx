import { useEffect, useMemo, useState } from 'react';

import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { turn } from '@/lib/data/allRecords';
import { useStores } from '@/lib/data/stores';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';
import { openMoney } from '@/lib/negocio/dinheiro/records';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';
import { ALL_AREAS, BUSINESS_AREAS } from '@/lib/theme/areas';

import type { ImportContext } from './conciliacao/records';
import { settledBy, settlesText, toldLine, type Told } from './conciliacao/toldLine';
import { importOperations } from './conciliacao/write/importOperations';
import { namesOf } from './ownNames';

/** Whoever types pauses so long. */
const PAUSE = 200;
const NONE: ReadonlySet<string> = new Set();

/** What told money settles, as a row says it: only that happens. */
export interface Meant {
  title: string;
  subtitle: string;
  isOn: boolean;
  /** Off, the money stands for itself. */
  turn(on: boolean): void;
}

export interface ToldMoney {
  /** Null where nothing is meant, which is nearly always. */
  meant: Meant | null;
  /** Writes what the row says. Null where there is none, or it was settled meanwhile. */
  enter(
    words: Partial<Pick<FinTransaction, 'description' | 'note' | 'matchRef'>>,
  ): Promise<{ ids: string[]; undo: () => void } | null>;
}

/** Asks what told money is, as an import would. `told` is null where the person has said all. */
export function useTold(told: Told | null, accountId: string | null, scope: Scope): ToldMoney {
  const stores = useStores();
  const records = useRecords();
  const { profile } = useProfile();
  const { locked } = useAreaLock();
  const { putAside, removeTx } = usePessoal();
  const operations = useMemo(() => importOperations(stores, records, NONE), [stores, records]);
  const [found, setFound] = useState<Pick<Meant, 'title' | 'subtitle'> | null>(null);
  const [refused, refuse] = useState('');

  const read = async (money: Told) => {
    const lists = records.now();
    const isOpen = (whose: Scope) =>
      !(whose === 'negocio' ? BUSINESS_AREAS : ['pessoal' as const]).some((area) => locked.includes(area));
    const context: ImportContext = {
      ...lists,
      // The row must name nothing of an area that asks for its PIN.
      ...openMoney({ ...lists, today: today(), areas: ALL_AREAS }, locked),
      bills: lists.bills.filter((bill) => isOpen(bill.scope)),
      ...(!isOpen('pessoal') && { accounts: [], cards: [] }),
      ...{ accountId, cardId: null, scope, knownKeys: NONE, ...namesOf(profile) },
    };
    const line = await toldLine(money, context);
    return { line, context, title: settledBy(line, context) };
  };

  const asked = told && JSON.stringify([told, accountId, scope, locked]);
  useEffect(() => {
    let isOver = false;
    const ask = async () => {
      const { line, context, title } = await read(told!);
      if (!isOver) setFound(title === null ? null : { title, subtitle: settlesText(line, context) });
    };
    const timer = asked ? setTimeout(() => void ask(), PAUSE) : undefined;
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
    // `asked` says all that the answer depends on.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [asked]);

  const isOn = found?.title !== refused;
  return {
    meant: told && found && { ...found, isOn, turn: (on) => refuse(on ? '' : found.title) },
    async enter(words) {
      if (!told || !found || !isOn) return null;
      const { line, context, title } = await read(told);
      if (title !== found.title) return null;
      const { entries, updates } = await operations.enterTold(line, context, words);
      entries.forEach(putAside);
      const undo = () => {
        for (const { id } of entries) removeTx(id);
        if (updates.length > 0) void records.keep({ txs: updates.map(turn) });
      };
      return { ids: entries.map(({ id }) => id), undo };
    },
  };
}
