import type { ComponentType } from 'react';

import type { Client } from '@/lib/data/records';

import { HistoryPanel } from './HistoryPanel';
import { NotesPanel } from './NotesPanel';
import { ReturnPanel } from './ReturnPanel';

/** The panels of a client's page, from top to bottom. One that has nothing to say of a client draws nothing. */
export const CLIENT_PANELS: ComponentType<{ client: Client }>[] = [ReturnPanel, NotesPanel, HistoryPanel];
