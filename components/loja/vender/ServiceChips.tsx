/*
 * Offers the services of the profile as chips, and a touch adds one to the cart in the same form
 * as a product line. Without services nothing is drawn.
 */
import { Chip, ChipBar, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { SERVICE_PREFIX } from '@/lib/loja/sales';
import type { Counter } from '@/lib/loja/useTill';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Services are charged at the counter too, and move no stock. */
export function ServiceChips({ add }: Pick<Counter, 'add'>) {
  const money = useMoney();
  const { services } = useProfile().profile;
  if (services.length === 0) return null;
  // The prefix marks the line as a service and keeps its id apart from those of products. Its cost
  // is entered as 0.
  return (
    <>
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        Serviços na conta
      </T>
      <ChipBar>
        {services.map(({ id, name, price }) => (
          <Chip
            key={id}
            label={`${name} · ${money(price)}`}
            onPress={() => add({ productId: SERVICE_PREFIX + id, name, price, cost: 0 })}
          />
        ))}
      </ChipBar>
    </>
  );
}
