/** What is wrong, in words, by field; the first one is the first that the person sees. */
export type FormErrors<Form> = { [Name in keyof Form]?: string };

/** What a form says: a value to keep, or what is wrong with it. */
export type FormRead<Form, Value> =
  | { value: Whole<Form, Value> }
  | {
      errors: FormErrors<Form>;
      /** Told in a toast, where the words beside the field are too few. */
      message?: string;
    };

/** With each field that the form has, too, even where a record may lack it: what was typed there would be lost unseen. */
type Whole<Form, Value> = Value extends object
  ? Value & { [Name in keyof Value & keyof Form]: Value[Name] }
  : Value;
