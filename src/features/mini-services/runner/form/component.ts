import type { ReactNode } from 'react';
import * as z from 'zod/mini';
import type { JsonMap } from '@/entities/codecs';
import type { RunnerTexts } from '../texts';

/** What the page gives each of its components. */
export interface FormControls {
  /** The form's value for the component's name. */
  value: unknown;
  /** Absent until the field is touched. */
  error?: string;
  setValue(name: string, value: unknown): void;
  /** From now on the field shows its error. */
  touch(): void;
  /** Answers the step with the form and this entry, valid or not. */
  submit(name: string, value: unknown): void;
  /** No field is in error. */
  isValid: boolean;
  forceDisplayError(): void;
  isLastInput: boolean;
  /** Shows a whole page in place of the form, until it or the phone's Back button calls `close`. */
  cover(view: (close: () => void) => ReactNode): void;
}

export type ComponentProps<Record extends z.ZodMiniType> = FormControls & { data: z.output<Record> };

/** A component whose data has been read. */
export interface FormComponent {
  type: string;
  /** Of the field that it holds. */
  name?: string;
  startValues?: JsonMap;
  validate?(value: unknown, T: RunnerTexts): string | undefined;
  View(controls: FormControls): ReactNode;
}

interface Field<Data> {
  name: string;
  startValues: JsonMap;
  /** What is wrong with the value. */
  validate(data: Data, value: unknown, T: RunnerTexts): string | undefined;
}

/** Reads a component's data; throws where that can't be done. */
export type Kind = (json: unknown) => Omit<FormComponent, 'type'>;

/** A kind of component: its record, its view and, where it holds a value, its field. */
export function kind<Record extends z.ZodMiniType>(
  record: Record,
  view: (props: ComponentProps<Record>) => ReactNode,
  fieldOf?: (data: z.output<Record>) => Field<z.output<Record>>,
): Kind {
  return (json) => {
    const data = z.parse(record, json);
    const field = fieldOf?.(data);
    return {
      ...field,
      validate: field && ((value, T) => field.validate(data, value, T)),
      View: (controls) => view({ ...controls, data }),
    };
  };
}
