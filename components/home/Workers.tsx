/*
 * Mounts the components that must work all the time, side by side and apart from the screens. None
 * wraps another, so they share only what they read from contexts and modules. Some read contexts,
 * as Tracker does with the account, so the whole group has to stand below the providers. They are
 * not all invisible: Tracker can cover the app.
 */
import type { ComponentType } from 'react';

import { ClientNewsToast } from '@/components/agenda/avisos/ClientNewsToast';
import { OutboxRunner } from '@/components/clientes/campanhas/OutboxRunner';
import { ReturnToData } from '@/components/data/backup/ReturnToData';
import { ReminderSync } from '@/lib/agenda/avisos/ReminderSync';
import { CancellationWatcher } from '@/lib/agenda/espera/CancellationWatcher';
import { CalendarReader } from '@/lib/agenda/horarios/CalendarReader';
import { FormNews } from '@/lib/clientes/fichas/FormNews';
import { Consequences } from '@/lib/consequences/Consequences';
import { AutoBackup } from '@/lib/data/backup/AutoBackup';
import { Learning } from '@/lib/escola/Learning';
import { FreedLines } from '@/lib/extrato/FreedLines';
import { AvatarSync } from '@/lib/perfil/avatar/AvatarSync';
import { StyleSync } from '@/lib/perfil/pageImages/StyleSync';

import { DeletedAccount } from './DeletedAccount';
import { Milestones } from './Milestones';
import { NoticeTaps } from './NoticeTaps';
import { QuickActions } from './QuickActions';
import { ShareReceiver } from './ShareReceiver';
import { Tracker } from './Tracker';
import { WidgetSync } from './widgets/WidgetSync';

/** What goes on while the app is open, whichever screen shows. They start in this order. */
const WORKERS: ComponentType[] = [
  Consequences,
  FreedLines,
  ClientNewsToast,
  CancellationWatcher,
  ReminderSync,
  CalendarReader,
  FormNews,
  AvatarSync,
  StyleSync,
  AutoBackup,
  WidgetSync,
  QuickActions,
  ShareReceiver,
  NoticeTaps,
  Learning,
  Tracker,
  DeletedAccount,
  Milestones,
  OutboxRunner,
  ReturnToData,
];

/**
 * The place can serve as the key because the list never changes. React runs the effects of
 * siblings from first to last, which makes the order of the list the order of starting.
 */
export const Workers = () => WORKERS.map((Worker, place) => <Worker key={place} />);
