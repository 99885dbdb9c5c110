import type { ReactNode } from 'react';
import type { AppException, Outcome } from '@/core/failures';
import type { JsonMap } from '@/entities/codecs';
import type { PickedContact } from '@/platform/contacts';
import type { ResponseScene, Scene } from './scene';

type Service =
  { reference: string } | { id: string; version: { major: number; minor: number; patch: number } };

type SceneCompletion = (action: 'next' | 'back' | 'exit', formData?: JsonMap) => void;
export type HostSceneProps = { scene: Scene; completion: SceneCompletion };

/** A view that isn't written in React: it draws into `element`, and talks to the runner in messages. */
export interface NativeScene {
  /** "fullscreen" leaves the header out. */
  layout?: string;
  /** Answers with what receives "didPush", "didPushNext", "didPopNext", "didPop" and "dispose". */
  create(
    element: HTMLElement,
    parameters: { scene: JsonMap; size: { width: number; height: number } },
    invokeMethod: (method: string, argument?: { action?: unknown; form_data?: unknown }) => void,
  ): (method: string) => void;
}

/** Without a scene, the answer has ended the run. */
type SceneReply = Outcome<ResponseScene | undefined>;

/** All that the runner knows of the app around it. */
export interface Host {
  service: Service;
  /** Every path of the engine is appended to it. */
  baseUrl: string;
  /** Passes a picture on to the address in its "to", and the token only where that belongs. */
  uploadUrl: string;
  language: 'fra' | 'eng';
  title: string;
  /** The scanned text that started the run. */
  payload?: string;
  input?: JsonMap;
  /** Closes the runner. Only a "return" scene has an output. */
  onExit(output?: JsonMap): void;
  getAuthHeaders(): Record<string, string>;
  /** The engine doesn't accept them. Ends once it is known whether the session is over. */
  onUnauthorized(): Promise<unknown>;
  onReceiveTags(tags: Record<string, string>): void;
  /** Sends the answer of a scene by calling `send`, once at most. */
  sendAnswer(scene: Scene, send: () => Promise<SceneReply>): Promise<SceneReply>;
  /** Whether an answer that failed so may have done what must not be done twice. */
  forbidsRepeating(failure: AppException): boolean;
  /** By scene type. */
  hostScenes: Record<string, (props: HostSceneProps) => ReactNode>;
  nativeScenes?: Record<string, NativeScene>;
  /** Whom a phone number can be taken from. `isChoice`: the customer has just picked them for this very field. */
  readContacts(): Promise<{ contacts: readonly PickedContact[]; isChoice: boolean }>;
}
