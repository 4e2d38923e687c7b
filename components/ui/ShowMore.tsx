/*
 * A button for the rows still hidden, which vanishes when none are left.
 */
import { Button } from './Button';
import type { usePaged } from './usePaged';

/** Takes the `rest` of `usePaged`. */
type Props = ReturnType<typeof usePaged>['rest'] & { noun?: string };

export function ShowMore({ count, page, onPress, noun = 'itens' }: Props) {
  // With 45 left and pages of 20 the label says "Mostrar mais 20 de 45 itens".
  if (count <= 0) return null;
  return (
    <Button
      small
      variant="secondary"
      icon="chevron-down"
      label={count === 1 ? 'Mostrar mais 1' : `Mostrar mais ${Math.min(count, page)} de ${count} ${noun}`}
      onPress={onPress}
      style={{ marginVertical: 8 }}
    />
  );
}
