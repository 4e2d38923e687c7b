import { useEffect, useEffectEvent } from 'react';

import { PRICE_LIST } from '@/components/agenda/online/Offered';
import { ServicesEditor } from '@/components/perfil/ServicesEditor';
import { Screen, T } from '@/components/ui';
import { useSeen } from '@/lib/theme/useSeen';

export default function Servicos() {
  const [, noteDown] = useSeen(PRICE_LIST);
  const opened = useEffectEvent(noteDown);
  useEffect(() => opened(), []);
  return (
    <Screen title="Serviços" subtitle="Preço e velmora padrão" back>
      <T size={14} tone="muted" style={{ marginBottom: 10 }}>
        Ao cadastrar um cliente ou agendar, toque no serviço para preencher preço e frequência.
      </T>
      <ServicesEditor />
    </Screen>
  );
}
