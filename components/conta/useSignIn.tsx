/*
 * Holds the sign-in screen's mode, step and fields, and turns a press into a request and its reply
 * into the next step. From the form, submit goes through sendForm; from the code step, through
 * sendCode with what was kept in the step. A reply is an error to show, a finished sign-in, or the
 * details of a mailed code, which open the code step. A counter lets submit drop replies that
 * arrive after the person has moved on.
 */
import { useRef, useState } from 'react';

import { authError } from '@/lib/conta/authError';
import { useAuth } from '@/lib/conta/AuthProvider';
import { normEmail } from '@/lib/conta/email';
import { sendCode, sendForm, type Reply } from '@/lib/conta/sendForm';
import { isCode, isComplete, type CodeFor, type Fields, type Mode } from '@/lib/conta/signInForm';
import { keyValue } from '@/native/keyValue';

/** Typing the request, or typing the code that was sent for it. */
type Step = { at: 'form' } | { at: 'code'; sent: CodeFor; info: string };

const FORM: Step = { at: 'form' };

/** The sign-in screen's state, and what its buttons do. */
export function useSignIn(firstMode: Mode) {
  const auth = useAuth();
  const [lastEmail] = useState(() => normEmail(keyValue.get('last_email')));
  const [mode, setMode] = useState(firstMode);
  const [step, setStep] = useState<Step>(FORM);
  const [fields, setFields] = useState<Fields>({
    name: '',
    email: lastEmail ?? '',
    password: '',
    confirmation: '',
    code: '',
  });
  const [loading, setLoading] = useState(false);
  const [error, setError] = useState('');

  // A mailed link that failed leads here: the person learns why.
  const [linkError, setLinkError] = useState('');
  // Setting state during render makes React render again at once, and the comparison ends that
  // after one round. Since the last seen value is kept, an error cleared by a later step doesn't
  // return until the link error itself changes.
  if (linkError !== auth.lastLinkError) {
    setLinkError(auth.lastLinkError);
    setError(auth.lastLinkError);
  }

  /** Goes up with each change of mode or step: an answer that comes later belongs to what was left. */
  const turn = useRef(0);

  const set = (change: Partial<Fields>) => setFields((current) => ({ ...current, ...change }));
  const show = (next: Step) => {
    turn.current += 1;
    setStep(next);
    setError('');
  };
  // show clears the error and the step; the code and the repeated password go too, while name,
  // e-mail and password stay unless change overrides them.
  const go = (next: Mode, change: Partial<Fields> = {}) => {
    setMode(next);
    show(FORM);
    set({ code: '', confirmation: '', ...change });
  };
  const back = () => {
    if (step.at === 'code') show(FORM);
    else go('welcome');
  };

  // After 'done' there is nothing to set here. In the last case the old code is emptied before the
  // code step opens.
  const take = (reply: Reply) => {
    if ('error' in reply) return setError(reply.error);
    if ('done' in reply) return;
    set({ code: '' });
    show({ at: 'code', ...reply });
  };
  const submit = async () => {
    if (mode === 'welcome' || loading) return;
    setLoading(true);
    setError('');
    // Example: asked is 3, the person goes back and turn becomes 4, so the reply is ignored.
    // Loading ends all the same, or the button would stay blocked.
    const asked = turn.current;
    const request = step.at === 'code' ? sendCode(auth, step.sent, fields) : sendForm(auth, mode, fields);
    const reply = await request.catch((): Reply => ({ error: authError() }));
    setLoading(false);
    if (asked === turn.current) take(reply);
  };
  const google = async () => {
    setError('');
    const outcome = await auth
      .signInGoogle()
      .catch((failed: Error) => ({ error: authError(failed.message) }));
    setError(outcome.error ?? '');
  };

  const complete = step.at === 'code' ? isCode(fields.code) : mode !== 'welcome' && isComplete(mode, fields);
  return { mode, step, fields, lastEmail, loading, error, complete, set, go, back, submit, google };
}

export type SignIn = ReturnType<typeof useSignIn>;
