/*
 * Lets the professional narrow an offer of open times by days, discount and service. It holds no
 * state: each control shows a value from `choice` and sends only its own field to `choose`.
 */
import { View } from 'react-native';

import { ChoiceField, Choices } from '@/components/ui';
import type { OpenSlots } from '@/lib/agenda/horarios/useOpenSlots';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/**
 * Each number counts days with today included, so 2 means today and tomorrow. `as const` keeps the
 * exact numbers in the type.
 */
const DAYS = [
  [1, 'Hoje'],
  [2, 'Hoje e amanhã'],
  [3, 'Próximos 3 dias'],
] as const;

const DISCOUNTS = [
  [0, 'Sem desconto'],
  [10, '10%'],
  [15, '15%'],
  [20, '20%'],
] as const;

/** For which days, at which price, and for what. */
export function OfferChoices({ choice, choose }: Pick<OpenSlots, 'choice' | 'choose'>) {
  const services = useProfile().profile.services.slice(0, 8);
  return (
    <>
      <View style={{ marginBottom: 16 }}>
        <Choices options={DAYS} value={choice.days} onChange={(days) => choose({ days })} />
      </View>
      <ChoiceField
        label="Desconto relâmpago (opcional)"
        options={DISCOUNTS}
        value={choice.discount}
        onChange={(discount) => choose({ discount })}
      />
      {services.length > 0 && (
        <ChoiceField
          label="Serviço (opcional)"
          options={[['', 'Todos'], ...services.map(({ name }) => [name, name] as const)]}
          value={choice.service}
          onChange={(service) => choose({ service })}
        />
      )}
    </>
  );
}
