/*
 * Draws one button for each archived place and skips the others; a press clears the flag through
 * the caller's `update`, so the caller decides where that is kept.
 */
import { Button } from '@/components/ui';
import { useToast } from '@/lib/toast/useToast';

type Place = { id: string; name: string; archived: boolean };
type Props = {
  list: readonly Place[];
  told: string;
  update: (id: string, fields: { archived: boolean }) => void;
};

/** Brings back what was archived, with the money or the invoices in it. */
export function Reopen({ list, told, update }: Props) {
  const { show } = useToast();
  const reopen = (id: string) => {
    update(id, { archived: false });
    // Undo can simply set `archived` to true again, because only archived places get a button
    // here.
    show(told, { undo: () => update(id, { archived: true }) });
  };
  return list
    .filter(({ archived }) => archived)
    .map(({ id, name }) => (
      <Button
        key={id}
        variant="ghost"
        icon="arrow-undo-outline"
        label={`Reabrir ${name}`}
        onPress={() => reopen(id)}
      />
    ));
}
