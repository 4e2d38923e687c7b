/*
 * Offers the services of the profile as chips and passes each tap on as a change to the form. The
 * selection is not kept here but read back from `form.service`, so the text of the form and the
 * chips agree. Only the combo switch is local state.
 */
import { useState } from 'react';

import { Chip, ChipBar, Row, Section } from '@/components/ui';
import { parseCombo, toggleCombo } from '@/lib/agenda/atendimento/combo';
import { withServices, type VisitForm } from '@/lib/agenda/atendimento/visitForm';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { form: VisitForm; onChange: (change: Partial<VisitForm>) => void };

/** The price list, from which one service is taken or several are added up. */
export function ServiceSection({ form, onChange }: Props) {
  const { services, coupons } = useProfile().profile;
  const { sp } = useTheme();
  const [adding, setAdding] = useState(false);
  // Stands after the hooks, which must run on every render, even while the catalogue is empty.
  if (services.length === 0) return null;

  const chosen = parseCombo(form.service, services);
  // With "Corte" chosen, a tap on "Barba" gives just "Barba" while the combo is off, and toggles
  // "Barba" within the present choice while it is on. Switching the combo off changes nothing
  // until the next tap.
  const choose = (name: string) =>
    onChange(withServices(form, services, adding ? toggleCombo(chosen, name) : [name], coupons));
  return (
    <Section title="Serviço do catálogo">
      <ChipBar style={{ marginBottom: 0 }}>
        {services.map(({ id, name }) => (
          <Chip key={id} label={name} selected={chosen.includes(name)} onPress={() => choose(name)} />
        ))}
      </ChipBar>
      {services.length > 1 && (
        <Row style={{ marginTop: sp(8) }}>
          <Chip
            label={adding ? 'Combo ligado: toque para somar' : '+ Combo (somar serviços)'}
            selected={adding}
            onPress={() => setAdding(!adding)}
          />
        </Row>
      )}
    </Section>
  );
}
