/*
 * Blocks a period without appointments in the upper panel and lists the blocked ones below it.
 */
import { BlockedPeriods } from '@/components/agenda/folgas/BlockedPeriods';
import { BlockPeriod } from '@/components/agenda/folgas/BlockPeriod';
import { Screen } from '@/components/ui';

export default function Folgas() {
  return (
    <Screen title="Folgas e férias" subtitle="Dias sem atendimento" back>
      <BlockPeriod />
      <BlockedPeriods />
    </Screen>
  );
}
