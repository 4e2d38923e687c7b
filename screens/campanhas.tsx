/*
 * Offers three tabs for winning clients back, and keeps what they work on here: one campaign chat
 * for them all, the segment draft and the limit in days. A tab that isn't selected is not mounted,
 * so anything it held itself would be gone after a switch.
 */
import { useMemo, useState } from 'react';

import { DatesTab } from '@/components/clientes/campanhas/DatesTab';
import { MissingTab } from '@/components/clientes/campanhas/MissingTab';
import { SegmentsTab } from '@/components/clientes/campanhas/SegmentsTab';
import { Chip, ChipBar, Screen, SkeletonList } from '@/components/ui';
import { FIRST_DRAFT } from '@/lib/clientes/campanhas/savedSegments';
import { useCampaignChat } from '@/lib/clientes/campanhas/useCampaignChat';
import { upcomingDates } from '@/lib/clientes/datas/upcoming';
import { missingClients } from '@/lib/clientes/missingClients';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export default function Campanhas() {
  const { clients, appointments, ready } = useData();
  const { services } = useProfile().profile;
  const day = useToday();
  const chat = useCampaignChat();
  const [tab, setTab] = useState<'segmentos' | 'sumidos' | 'datas'>('segmentos');
  const [draft, setDraft] = useState(FIRST_DRAFT);
  const [minDays, setMinDays] = useState(60);
  // Worked out whichever tab is open, because its chip shows the count. The limit starts at 60
  // days, and a new one set in the tab changes the list and the chip together.
  const missing = useMemo(
    () => missingClients(clients, appointments, day, services, minDays),
    [clients, appointments, day, services, minDays],
  );
  const dates = useMemo(() => upcomingDates(clients, appointments, day, 31), [clients, appointments, day]);

  // The as const keeps the first items as literal types, so that setTab accepts them; as plain
  // strings they would not match the tab state.
  const tabs = [
    ['segmentos', 'Segmentos'],
    ['sumidos', `Sumidos (${missing.length})`],
    ['datas', `Datas (${dates.length})`],
  ] as const;
  return (
    <Screen title="Campanhas" subtitle="Traga clientes de volta" back bottomPad={60}>
      <ChipBar>
        {tabs.map(([value, label]) => (
          <Chip key={value} label={label} selected={value === tab} onPress={() => setTab(value)} />
        ))}
      </ChipBar>
      {!ready && <SkeletonList />}
      {ready && tab === 'segmentos' && <SegmentsTab chat={chat} draft={draft} onDraft={setDraft} />}
      {ready && tab === 'sumidos' && (
        <MissingTab missing={missing} minDays={minDays} onMinDays={setMinDays} chat={chat} />
      )}
      {ready && tab === 'datas' && <DatesTab dates={dates} chat={chat} />}
    </Screen>
  );
}
