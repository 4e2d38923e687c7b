/*
 * Offers the profile's services as chips and hands the whole pressed service to the caller. The
 * caller holds the choice, which is matched here by name.
 */
import { Chip, Row } from '@/components/ui';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The price list to choose from. */
export function ServiceChips({ chosen, onChoose }: { chosen: string; onChoose: (service: Service) => void }) {
  const { services } = useProfile().profile;
  const { sp } = useTheme();
  // An empty price list draws nothing at all, so its margin leaves no gap.
  if (services.length === 0) return null;
  return (
    <Row style={{ marginBottom: sp(14) }}>
      {services.map((service) => (
        <Chip
          key={service.id}
          label={service.name}
          selected={service.name === chosen}
          onPress={() => onChoose(service)}
        />
      ))}
    </Row>
  );
}
