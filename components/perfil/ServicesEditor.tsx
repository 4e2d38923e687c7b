/*
 * Lists the services with their duration, return period and price, and swaps one row at a time for
 * its form. `open` drives it all: it holds null, the id of the service being edited, or NEW for
 * the form below the list. Rows and the add button set it, and the panel clears it through
 * `close`.
 */
import { useState, type Ref } from 'react';

import { Button, ListItem, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { durationOf } from '@/lib/perfil/serviceForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ServicePanel } from './ServicePanel';

/**
 * Shares one state with the service ids, so a new service and an existing one cannot be open
 * together.
 */
const NEW = 'new';

/** The price list. The form opens in the place of its row; `keep` saves what is typed in it. */
export function ServicesEditor({ keep }: { keep?: Ref<() => void> }) {
  const { services } = useProfile().profile;
  const money = useMoney();
  const { sp } = useTheme();
  const [open, setOpen] = useState<string | null>(null);
  const close = () => setOpen(null);
  // Another device may remove the service whose form is open here.
  const isOpen = open === NEW || services.some(({ id }) => id === open);

  // With 'b' open among a, b and c, only b becomes a panel. As no more than one panel is mounted,
  // `keep` has a single holder. If the open id is gone from the list, `isOpen` is false and the
  // add button returns.
  return (
    <DoubleTapGuard shown={open}>
      {services.map((service, index) =>
        service.id === open ? (
          <ServicePanel key={service.id} service={service} onClose={close} keep={keep} />
        ) : (
          <ListItem
            key={service.id}
            title={service.name}
            subtitle={`${durationOf(service)} min${service.frequencyDays ? ` · volta a cada ${counted(service.frequencyDays, 'dia')}` : ''}`}
            right={money(service.price)}
            accessibilityLabel={`Editar serviço ${service.name}`}
            last={index === services.length - 1}
            onPress={() => setOpen(service.id)}
          />
        ),
      )}
      {services.length === 0 && !isOpen && (
        <T size={14} tone="muted">
          Nenhum serviço ainda. Ex.: “Corte feminino · R$ 120 · 30 dias”.
        </T>
      )}
      {open === NEW && <ServicePanel onClose={close} keep={keep} />}
      {!isOpen && (
        <Button
          variant="secondary"
          icon="add"
          label="Adicionar serviço"
          onPress={() => setOpen(NEW)}
          style={{ marginTop: sp(16) }}
        />
      )}
    </DoubleTapGuard>
  );
}
