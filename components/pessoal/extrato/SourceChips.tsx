import { ChipBar, Choices } from '@/components/ui';
import { accounts, cards } from '@/lib/pessoal/stores';

type Props = { value: string; onChange: (id: string) => void };

/**
 * The accounts and cards to look at; nothing while there is only one account. An address can choose that one too: then
 * they are there, as the way back to the entries without an account.
 */
export function SourceChips({ value, onChange }: Props) {
  const [banks, plastic] = [accounts.use().items, cards.use().items];
  if (!value && banks.length <= 1 && plastic.length === 0) return null;
  const inUse = [...banks, ...plastic].filter(({ archived }) => !archived);
  return (
    <ChipBar>
      <Choices
        options={[['', 'Todas as contas'], ...inUse.map(({ id, name }) => [id, name] as const)]}
        value={value}
        onChange={onChange}
      />
    </ChipBar>
  );
}
