import { useState } from 'react';

import {
  clearFails,
  modeOf,
  setArea,
  type AreaLockEntry,
  type LockMode,
} from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { checkPin, makePin, validPin } from '@/lib/conta/bloqueio/pin';
import { AREA_LABEL, type WorkArea } from '@/lib/theme/areas';
import { useToast } from '@/lib/toast/useToast';

import { useWrongPins } from './useWrongPins';

/** What an area is to be locked with; "trocar" is another PIN in place of the one it has. */
export type NextMode = LockMode | 'trocar';

/** What the sheet asks for: the PIN in use, a new one, and that once more. */
type Step = { area: WorkArea; next: NextMode } & (
  { stage: 'confirmar' } | { stage: 'novo' } | { stage: 'repetir'; first: string }
);

/** Changes the lock of an area. Whoever does it has to open the lock that is there first. */
export function useLockChange() {
  const { state, bio, save, setupBio, verifyBio, markUnlocked } = useAreaLock();
  const { waits, notice, count } = useWrongPins();
  const { show } = useToast();
  const [step, setStep] = useState<Step | null>(null);
  const [typed, setTyped] = useState('');
  const [error, setError] = useState('');

  const go = (next: Step | null, problem = '') => {
    setStep(next);
    setTyped('');
    setError(problem);
  };
  /** The area counts as open: its owner has just been here. */
  const keep = async (area: WorkArea, entry: AreaLockEntry | undefined, said: string) => {
    const next = setArea(state, area, entry);
    // Only a PIN typed right ends the wait for wrong ones, not a new lock on an area that had none.
    await save(modeOf(state, area) === 'pin' ? clearFails(next) : next);
    markUnlocked(area);
    show(said);
    go(null);
  };
  const remove = (area: WorkArea) => keep(area, undefined, `${AREA_LABEL[area]} sem bloqueio.`);
  const protect = async (area: WorkArea) => {
    const entry = await setupBio(area);
    if (entry) return keep(area, entry, `${AREA_LABEL[area]} protegido com ${bio.label}.`);
    setError('Não deu para confirmar a biometria.');
    show('Biometria não confirmada.');
  };
  /** The person has shown that the lock is theirs. */
  const goOn = (area: WorkArea, next: NextMode) => {
    if (next === 'off') return remove(area);
    if (next === 'bio') return protect(area);
    go({ area, next, stage: 'novo' });
  };

  const choose = async (area: WorkArea, next: NextMode) => {
    const current = modeOf(state, area);
    if (next === current) return;
    if (current === 'pin') return go({ area, next, stage: 'confirmar' });
    if (current === 'bio' && !(await verifyBio(area))) return show('Confirme com a biometria para mudar.');
    await goOn(area, next);
  };

  const entry = step && state.areas[step.area];
  const length = (step?.stage === 'confirmar' && entry?.mode === 'pin' && entry.len) || 6;
  const type = (pin: string) => {
    setTyped(pin);
    setError('');
    if (step?.stage !== 'confirmar' || pin.length < length) return;
    setTyped('');
    if (checkPin(entry ?? undefined, pin)) return void goOn(step.area, step.next);
    count();
    setError('PIN incorreto.');
  };
  const submit = () => {
    if (!step || !validPin(typed)) return;
    const { area, next } = step;
    if (step.stage === 'novo') return go({ area, next, stage: 'repetir', first: typed });
    if (step.stage !== 'repetir') return;
    if (step.first !== typed)
      return go({ area, next, stage: 'novo' }, 'Os PINs não são iguais. Comece de novo.');
    void keep(area, makePin(typed), `PIN de ${AREA_LABEL[area]} salvo.`);
  };
  const held = step?.stage === 'confirmar' && waits;
  return { choose, step, typed, type, length, held, notice, error, submit, close: () => go(null) };
}

export type LockChange = ReturnType<typeof useLockChange>;
