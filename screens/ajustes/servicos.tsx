/*
 * Places a hint above the services editor, and on each render calls useOpenedPriceList for its
 * effect alone, since nothing it returns is used here.
 */
import { useOpenedPriceList } from '@/components/agenda/online/Offered';
import { ServicesEditor } from '@/components/perfil/ServicesEditor';
import { Screen, T } from '@/components/ui';

export default function Servicos() {
  useOpenedPriceList();
  return (
    <Screen title="Serviços" subtitle="Preço e velmora padrão" back>
      <T size={14} tone="muted" style={{ marginBottom: 10 }}>
        Ao cadastrar um cliente ou agendar, toque no serviço para preencher preço e frequência.
      </T>
      <ServicesEditor />
    </Screen>
  );
}
