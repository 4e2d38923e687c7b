import type { ComponentType } from 'react';

import type { Client } from '@/lib/data/records';

import { ClubAndGiftsPanel } from './ClubAndGiftsPanel';
import { FormsPanel } from './fichas/FormsPanel';
import { LoyaltyPanel } from './fidelidade/LoyaltyPanel';
import { PointsPanel } from './fidelidade/PointsPanel';
import { HistoryPanel } from './HistoryPanel';
import { ReferralPanel } from './indicacao/ReferralPanel';
import { ClientDocuments, ClientPhotos, ClientVoiceNotes } from './MediaPanels';
import { NotesPanel } from './NotesPanel';
import { PackagePanel } from './pacotes/PackagePanel';
import { ReturnPanel } from './ReturnPanel';
import { SalesPanel } from './SalesPanel';
import { SpecialDatesPanel } from './SpecialDatesPanel';

/** The panels of a client's page, from top to bottom. One that has nothing to say of a client draws nothing. */
export const CLIENT_PANELS: ComponentType<{ client: Client }>[] = [
  ReturnPanel,
  LoyaltyPanel,
  PointsPanel,
  PackagePanel,
  ClubAndGiftsPanel,
  ReferralPanel,
  SpecialDatesPanel,
  FormsPanel,
  NotesPanel,
  ClientPhotos,
  ClientVoiceNotes,
  ClientDocuments,
  SalesPanel,
  HistoryPanel,
];
