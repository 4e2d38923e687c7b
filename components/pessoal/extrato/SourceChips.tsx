import { ChipBar, Choices } from '@/components/ui';
import { useLists } from '@/lib/data/stores';

type Props = { value: string; onChange: (id: string) => void };

/**
 * The accounts and cards to look at; nothing while there is only one account. An address can choose that one too: then
 * they are there, as the way back to the entries without an account.
 */
export function SourceChips({ value, onChange }: Props) {
  const { accounts, cards } = useLists('accounts', 'cards');
  if (!value && accounts.length <= 1 && cards.length === 0) return null;
  const inUse = [...accounts, ...cards].filter(({ archived }) => !archived);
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
