import { type ChangeEvent, type SubmitEvent, useRef, useState } from 'react';
import type { z } from 'zod';

import { pressEnd } from '@/utils/pressEnd';

type Texts = Record<string, string>;

/**
 * Fields that follow a schema. A field is checked from the moment somebody leaves it, and all are when the form is
 * sent. What is sent is what was entered: the schema judges, it doesn't change.
 */
export function useTextForm<Values extends Texts>(schema: z.ZodType<unknown, Values>, initialValues: Values) {
  const [values, setValues] = useState(initialValues);
  const [firstValues] = useState(initialValues);
  const [checkedNames, setCheckedNames] = useState<readonly string[]>([]);
  /** What the backend had to say about a value, until it changes. */
  const [refusals, setRefusals] = useState<Texts>({});
  const sentForm = useRef<HTMLFormElement>(null);

  const messages = checkedNames.length > 0 ? findMessages(schema, values) : {};

  function setValue(name: string, value: string) {
    setValues((current) => ({ ...current, [name]: value }));
    setRefusals(({ [name]: _settled, ...others }) => others);
  }

  return {
    values,
    isChanged: Object.keys(values).some((name) => values[name] !== firstValues[name]),

    field: (name: keyof Values & string) => ({
      name,
      value: values[name],
      error: refusals[name] ?? (checkedNames.includes(name) ? messages[name] : undefined),
      onBlur: () => void pressEnd().then(() => setCheckedNames((names) => [...names, name])),
      onChange: ({ target }: ChangeEvent<HTMLInputElement>) => setValue(name, target.value),
    }),

    refuse: (name: keyof Values & string, message: string) => {
      setRefusals((current) => ({ ...current, [name]: message }));
      focusField(sentForm.current, [name]);
    },

    /** Sends what is valid. Otherwise the first field in need of a change gets the focus. */
    handleSubmit:
      (send: (values: Values) => unknown, onInvalid?: (names: string[]) => void) =>
      (event: SubmitEvent<HTMLFormElement>) => {
        event.preventDefault();
        sentForm.current = event.currentTarget;
        setCheckedNames(Object.keys(values));
        setRefusals({}); // whoever sends the same again gets a new answer
        const invalidNames = Object.keys(findMessages(schema, values));
        if (invalidNames.length === 0) return void send(values);
        onInvalid?.(invalidNames);
        focusField(event.currentTarget, invalidNames);
      },
  };
}

/** The first of these fields. */
function focusField(form: HTMLFormElement | null, names: string[]) {
  const inputs = [...(form?.elements ?? [])] as HTMLInputElement[];
  inputs.find(({ name }) => names.includes(name))?.focus();
}

/** The first message of each field. */
function findMessages(schema: z.ZodType, values: Texts): Texts {
  const issues = schema.safeParse(values).error?.issues ?? [];
  return Object.fromEntries(issues.map(({ message, path }) => [String(path[0]), message]).reverse());
}
