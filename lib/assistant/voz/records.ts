import type { Client } from '@/lib/data/records';
import type { Day, Time } from '@/lib/format/dates';

/** What a sentence asks for. */
export type VoiceCommand =
  | {
      /** What wasn't said is chosen on the form. */
      kind: 'agendar';
      /** Absent where the name said is no client's, or only nearly, or that of several. */
      clientId?: string;
      clientName?: string;
      among?: readonly Client[];
      date?: Day;
      time?: Time;
      /** As the price list calls it, several as a visit has them, or as it was said. */
      service?: string;
    }
  | { kind: 'cliente'; clientId: string; clientName: string }
  | { kind: 'qual'; /** All have the name that was said. */ among: readonly Client[] }
  | { kind: 'abrir'; path: string; label: string }
  | { kind: 'desconhecido'; /** As it was typed or heard. */ text: string };
