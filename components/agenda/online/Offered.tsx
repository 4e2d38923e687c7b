import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { Button, T, TotalLine } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useSeen } from '@/lib/theme/useSeen';

const PRICE_LIST = 'lista-de-precos';

/** For the price list: notes down that the person has opened it. */
export function useOpenedPriceList(): void {
  const [, end] = useSeen(PRICE_LIST);
  const opened = useEffectEvent(end);
  useEffect(() => opened(), []);
}

/** What clients can book. The suggestions for a trade would go public unseen otherwise. */
export function Offered() {
  const { push } = useRouter();
  const { services } = useProfile().profile;
  const money = useMoney();
  const [isSeen] = useSeen(PRICE_LIST);
  if (isSeen || services.length === 0) return null;
  return (
    <>
      <T size={14} weight="700">
        O que seus clientes veem:
      </T>
      {services.map(({ id, name, price }) => (
        <TotalLine key={id} label={name} value={price > 0 ? money(price) : 'sem preço'} />
      ))}
      <Button
        small
        variant="secondary"
        icon="create-outline"
        label="Mudar serviços e preços"
        onPress={() => push('/ajustes/servicos')}
        style={{ alignSelf: 'flex-start', marginVertical: 8 }}
      />
    </>
  );
}
