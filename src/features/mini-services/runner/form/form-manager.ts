import { Cubit } from '@/core/cubit';
import type { JsonMap } from '@/entities/codecs';
import type { RunnerTexts } from '../texts';
import type { FormComponent } from './component';

interface State {
  form: JsonMap;
  /** By field name. */
  errors: Record<string, string | undefined>;
  touched: readonly string[];
}

function errorsOf(components: readonly FormComponent[], form: JsonMap, T: RunnerTexts): State['errors'] {
  return Object.fromEntries(
    components.flatMap(({ name, validate }) =>
      name === undefined ? [] : [[name, validate?.(form[name], T)]],
    ),
  );
}

/** The values of a page's fields, checked after every change. The footer's components aren't among `components`. */
export class FormManager extends Cubit<State> {
  constructor(
    private readonly components: readonly FormComponent[],
    private readonly T: RunnerTexts,
  ) {
    const form = Object.fromEntries(
      components.flatMap(({ startValues = {} }) => Object.entries(startValues)),
    );
    super({ form, errors: errorsOf(components, form, T), touched: [] });
  }

  get fieldsInError(): string[] {
    return Object.entries(this.state.errors).flatMap(([name, error]) => (error === undefined ? [] : name));
  }

  shownError = (name: string) => (this.state.touched.includes(name) ? this.state.errors[name] : undefined);

  setValue = (name: string, value: unknown): void => {
    const form = { ...this.state.form, [name]: value };
    this.emit({ form, errors: errorsOf(this.components, form, this.T) });
  };

  touch(...names: string[]): void {
    this.emit({ touched: [...new Set([...this.state.touched, ...names])] });
  }

  forceDisplayError(): void {
    const hidden = this.fieldsInError.filter((name) => !this.state.touched.includes(name));
    if (hidden.length) navigator.vibrate?.(50);
    this.touch(...hidden);
  }
}
