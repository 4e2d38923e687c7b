/*
 * Offers the categories found among the stored products as choices, led by an entry whose value is
 * null, so that the caller hears null when no category is chosen.
 */
import { Choices } from '@/components/ui';
import { categoriesOf } from '@/lib/loja/categories';
import { products } from '@/lib/loja/stores';

type Props = {
  /** What stands for no choice. */
  all: string;
  value: string | null;
  onChange: (category: string | null) => void;
};

export function CategoryChips({ all, value, onChange }: Props) {
  const categories = categoriesOf(products.use().items);
  return (
    <Choices
      options={[[null, all], ...categories.map((category) => [category, category] as const)]}
      value={value}
      onChange={onChange}
    />
  );
}
