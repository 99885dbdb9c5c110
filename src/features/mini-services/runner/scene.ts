import * as z from 'zod/mini';
import { isMap, type JsonMap, jsonMap, opt, text, vitalOr } from '@/entities/codecs';

/** A component's own data is read when its page starts. */
const Component = z.object({ type: text, data: z.optional(z.unknown()) });
type Component = z.output<typeof Component>;
const Components = z.array(Component);

const ComposableScene = z.object({
  section: z.object({ base: Components, fixed_footer: Components }),
  config: z.optional(
    z.object({
      header: z.object({
        color: opt(text),
        content_color: opt(text),
        overlay: opt(z.boolean()),
        shadow: opt(z.boolean()),
      }),
      page: z.object({ color: opt(text) }),
      footer: z.object({ color: opt(text), shadow: opt(z.boolean()) }),
    }),
  ),
});
export type ComposableScene = z.output<typeof ComposableScene>;

export const Named = z.object({ name: text });

const TakePictureScene = z.object({
  type: z.literal('take_picture'),
  mode: z.optional(z.unknown()),
  data: z.optional(z.unknown()),
  presigned_url: text,
});
export type TakePictureScene = z.output<typeof TakePictureScene>;

const KINDS = [
  z.object({ type: z.literal('composable_scene'), data: ComposableScene }),
  z.object({ type: z.literal('pinpad'), pinpad: Named }),
  z.object({ type: z.literal('qr_code_reader'), qr_code: Named }),
  z.object({ type: z.literal('return'), output: jsonMap }),
  z.object({ type: z.literal('webform'), webform: z.object({ html: text }) }),
  TakePictureScene,
];

export interface Scene {
  type: string;
  /** "continue", or answering it ends the run. */
  next: string;
  tags: Record<string, string>;
  /** Absent for a type that the runner doesn't know. */
  data?: z.output<(typeof KINDS)[number]>;
  /** As it was received. */
  json: JsonMap;
}

export interface ResponseScene {
  uuid: string;
  previousAllowed: boolean;
  scene: Scene;
}

const Envelope = z.object({
  uuid: text,
  previous_allowed: vitalOr(z.boolean(), true),
  scene: z.looseObject({ type: text, next: text, tags: opt(jsonMap) }),
});

const textOf = (value: unknown) => (isMap(value) ? JSON.stringify(value) : String(value));

/** Throws where a field that the scene's type needs is missing, or of another type. */
export function readResponseScene(body: unknown): ResponseScene {
  const { uuid, previous_allowed, scene: json } = z.parse(Envelope, body);
  const { type, next } = json;
  const kind = KINDS.find(({ shape }) => shape.type.safeParse(type).success);
  const tags = Object.fromEntries(Object.entries(json.tags ?? {}).map(([name, tag]) => [name, textOf(tag)]));
  return {
    uuid,
    previousAllowed: previous_allowed,
    scene: { type, next, tags, json, data: kind?.parse(json) },
  };
}

const FIELDS = ['checkbox', 'radiobutton', 'input', 'o-otp', 'date-picker', 'dropdown', 'qr_code_reader'];

const isButton = ({ type }: Component) => type === 'button';
const isQuestion = ({ type, data }: Component) => FIELDS.includes(type) || Object(data).clickable === true;

/** Whether the customer's answer needs it; all others only tell something. */
export const isForAnswer = (component: Component) => isButton(component) || isQuestion(component);

function componentsOf({ data }: Scene): Component[] | undefined {
  if (data?.type !== 'composable_scene') return undefined;
  const { base, fixed_footer } = data.data.section;
  return [...base, ...fixed_footer];
}

/** There is nothing to fill in: its buttons are all that can answer it. */
export const hasOnlyButtons = (scene: Scene): boolean => componentsOf(scene)?.some(isQuestion) === false;

/** It only says how it went: there is no way back, nothing to fill in, and one button. */
export const isResultPage = ({ previousAllowed, scene }: ResponseScene): boolean =>
  !previousAllowed && hasOnlyButtons(scene) && componentsOf(scene)?.filter(isButton).length === 1;
