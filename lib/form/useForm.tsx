import { useEffect, useRef, useState, type RefCallback } from 'react';
import type { TextInput } from 'react-native';

import { noteFault } from '@/lib/data/faults';
import { useToast } from '@/lib/toast/useToast';
import { afterField } from '@/native/afterField';
import { showField } from '@/native/showField';
import { holdUnsaved } from '@/native/unsaved';

import type { FormErrors, FormRead } from './read';
import { PAUSE } from './useOneTap';

type TextNames<Form> = { [Name in keyof Form]: Form[Name] extends string ? Name : never }[keyof Form];

/** The part of a `Field` that the form knows. */
interface TextField {
  ref: RefCallback<TextInput>;
  value: string;
  error: string | undefined;
  onChangeText: (text: string) => void;
  /** Enter leads on. In a long text it begins a new line. */
  onSubmitEditing: () => void;
  blurOnSubmit: false;
}

interface Choice<Value> {
  value: Value;
  onChange: (value: Value) => void;
}

export interface FormState<Form, Value> {
  form: Form;
  /** What it says as it stands, for a preview; undefined while something is wrong. */
  value: Value | undefined;
  /** Empty until a first "Salvar" found something wrong; then they follow what is typed. */
  errors: FormErrors<Form>;
  /** The first of them, for a form that has one place for all. */
  error: string | undefined;
  /** How often "Salvar" has found something wrong since. */
  refused: number;
  /** A function gets the form as it is by then, for what is known only after a while. */
  type(change: Partial<Form> | ((form: Form) => Partial<Form>)): void;
  /** For a text field: `<Field {...field('name')} label="Nome" />`. `mask` tidies what is typed. */
  field(name: TextNames<Form>, mask?: (typed: string) => string): TextField;
  /** For one of several, or on and off: `<ChoiceField {...choice('kind')} label="Tipo" options={KINDS} />`. */
  choice<Name extends keyof Form>(name: Name): Choice<Form[Name]>;
  /** Puts the cursor into a field. */
  focus(name: keyof Form): void;
  /** The `ref` of the input to lead to, where a field is more than a text. */
  input(name: keyof Form): RefCallback<TextInput>;
  /** Starts anew, with the stored record or with `typed` over it. */
  reset(typed?: Partial<Form>): void;
  /**
   * Reads the form and hands its value to `save`, or leads to the first wrong field. When saving fails, what was typed
   * stays. True when it is saved. A second press meanwhile does nothing.
   */
  submit(save: (value: Value) => unknown): Promise<boolean>;
}

/**
 * The road of every form. `stored` is the record as it is now, in the form's words: only what was typed lies over it,
 * so that the rest may still arrive from another device while the form is open.
 */
export function useForm<Form extends object, Value>(
  stored: Form,
  read: (form: Form) => FormRead<Form, Value>,
): FormState<Form, Value> {
  const { show } = useToast();
  const [typed, setTyped] = useState<Partial<Form>>({});
  const [refused, setRefused] = useState(0);
  const busy = useRef(false);
  const justSaved = useRef(false);
  const inputs = useRef(new Map<keyof Form, TextInput>());

  const isTyped = Object.keys(typed).length > 0;
  useEffect(() => (isTyped ? holdUnsaved() : undefined), [isTyped]);

  const form = { ...stored, ...typed };
  const result = read(form);
  const errors: FormErrors<Form> = refused > 0 && 'errors' in result ? result.errors : {};
  const type: FormState<Form, Value>['type'] = (change) =>
    setTyped((now) => ({
      ...now,
      ...(typeof change === 'function' ? change({ ...stored, ...now }) : change),
    }));
  const focus = (name: keyof Form) => {
    const place = inputs.current.get(name);
    if (place) showField(place);
  };
  const input = (name: keyof Form) => (place: TextInput | null) => {
    if (place) inputs.current.set(name, place);
    else inputs.current.delete(name);
  };

  const submit = async (save: (value: Value) => unknown): Promise<boolean> => {
    if (busy.current) return false;
    // The second tap of a double tap meets a form that was just emptied: nothing is missing there.
    if ('errors' in result && justSaved.current) return false;
    setRefused((times) => ('errors' in result ? times + 1 : 0));
    if ('errors' in result) {
      const wrong = firstOf(result.errors);
      if (wrong) focus(wrong);
      if (result.message) show(result.message);
      return false;
    }
    busy.current = true;
    try {
      await save(result.value);
      // What was typed while it was being saved is not stored yet.
      setTyped((now) => without(now, typed));
      justSaved.current = true;
      setTimeout(() => (justSaved.current = false), PAUSE);
      return true;
    } catch (error) {
      noteFault(error); // whoever failed to write has told the person
      return false;
    } finally {
      busy.current = false;
    }
  };

  return {
    form,
    value: 'value' in result ? result.value : undefined,
    errors,
    error: errors[firstOf(errors) as keyof Form],
    refused,
    type,
    field: (name, mask = (text) => text) => ({
      ref: input(name),
      value: form[name] as string,
      error: errors[name],
      onChangeText: (text) => type({ [name]: mask(text) } as unknown as Partial<Form>),
      onSubmitEditing: () => {
        const from = inputs.current.get(name);
        if (from) void afterField(from, [...inputs.current.values()]);
      },
      blurOnSubmit: false,
    }),
    choice: (name) => ({
      value: form[name],
      onChange: (value) => type({ [name]: value } as unknown as Partial<Form>),
    }),
    focus,
    input,
    reset(change = {}) {
      setTyped(change);
      setRefused(0);
    },
    submit,
  };
}

function firstOf<Form>(errors: FormErrors<Form>): keyof Form | undefined {
  return (Object.keys(errors) as (keyof Form)[]).find((name) => errors[name]);
}

function without<Form extends object>(now: Partial<Form>, saved: Partial<Form>): Partial<Form> {
  const names = Object.keys(now) as (keyof Form)[];
  const newer = names.filter((name) => now[name] !== saved[name]);
  return Object.fromEntries(newer.map((name) => [name, now[name]])) as Partial<Form>;
}
