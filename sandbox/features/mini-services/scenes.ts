import { type Json, Refusal } from '../../kit/kit';
import { checkSecretCode } from '../secret-code/secret-code';
import type { Run, Step } from './engine';

type Component = { type: string; data?: Json };

export const form = (base: Component[], fixed_footer: Component[] = [], config?: Json): Step['scene'] => ({
  type: 'composable_scene',
  data: { section: { base, fixed_footer }, config },
});

const themed =
  (theme: string) =>
  (text: string, style: Json = {}): Component => ({ type: 'o-text', data: { text, theme, style } });

export const headline = themed('headline-2');
export const subtitle = themed('subtitle');
export const paragraph = themed('body/regular');
export const note = themed('body/small');

export const space = (value: number): Component => ({ type: 'spacing-block', data: { value } });

/** It answers `{ action: id }`, once no field is in error. */
export const button = (text: string, id = 'continue', more: Json = {}): Component => ({
  type: 'button',
  data: { text, id, name: 'action', action: 'next', theme: 'filled', state: 3, ...more },
});

export const input = (type: string, name: string, label: string, rules: Json = {}): Component => ({
  type: 'input',
  data: { type, name, label, theme: 'default', is_required: true, ...rules },
});

/** A tap on a row answers `{ choice: id }`. */
export const choices = (
  ...rows: [id: string, icon: string, title: string, subtitle: string][]
): Component => ({
  type: 'o-list-two-line-icon',
  data: {
    name: 'choice',
    theme: 'shadow',
    clickable: true,
    list: rows.map(([id, name, title, subtitle]) => ({
      id,
      title,
      subtitle,
      icon: { name, color: '', background_color: '' },
    })),
  },
});

const cell = (message: string, align: string, bold: boolean, size = 15) => ({
  message,
  text_style: { align, bold, color: '', italic: false, size },
});

export const table = (...lines: [label: string, value: string, size?: number][]): Component => ({
  type: 'table',
  data: {
    table: {
      content: lines.flatMap(([label, value, size]) => [
        { type: 'line', cells: [cell(label, 'left', false), cell(value, 'right', true, size)] },
        { type: 'separator' },
      ]),
    },
  },
});

/** Why the last answer wasn't taken, if it wasn't. */
export const objection = (text?: string): Component[] =>
  text ? [paragraph(text, { color: '#CD3C14' })] : [];

const LOOKS = {
  done: { name: 'done_rounded', background_color: '#228722' },
  refused: { name: 'close_rounded', background_color: '#CD3C14' },
  info: { name: 'qr_code', background_color: '#F16E00' },
};

/** The last page of a run. */
export function ending({ t }: Run, look: keyof typeof LOOKS, title: string, text: string, tags?: Json): Step {
  const centred = { text_align: 'center' };
  const icon = { type: 'icon', data: { ...LOOKS[look], color: '#FFFFFF' } };
  const scene = form(
    [space(72), icon, space(16), headline(title, centred), paragraph(text, centred)],
    [button(t('Terminer', 'Done'), 'done')],
  );
  return { scene: { ...scene, tags }, previousAllowed: false };
}

/** Asks for the secret code, then acts. What the operator refuses ends the run with its reason. */
export const behindSecretCode = (run: Run, act: () => Step): Step => ({
  scene: { type: 'pinpad', pinpad: { name: 'secret_code' } },
  answer({ secret_code }) {
    const { em = '', pos } = Object(secret_code);
    try {
      checkSecretCode(run, { em, secret: pos });
      return act();
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const reason = error.answer.message ?? run.t('Votre code a été refusé.', 'Your code was refused.');
      return ending(run, 'refused', run.t('Opération refusée', 'Operation refused'), reason);
    }
  },
});
