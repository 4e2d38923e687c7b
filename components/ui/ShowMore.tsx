import { Button } from './Button';
import { PAGE } from './usePaged';

type Props = {
  /** How many are left, as `usePaged` gives it. */
  more: number;
  onPress: () => void;
  noun?: string;
  /** The page size given to `usePaged`. */
  page?: number;
};

export function ShowMore({ more, onPress, noun = 'itens', page = PAGE }: Props) {
  if (more <= 0) return null;
  return (
    <Button
      small
      variant="secondary"
      icon="chevron-down"
      label={more === 1 ? 'Mostrar mais 1' : `Mostrar mais ${Math.min(more, page)} de ${more} ${noun}`}
      onPress={onPress}
      style={{ marginVertical: 8 }}
    />
  );
}
