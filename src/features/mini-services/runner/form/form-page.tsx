import { type CSSProperties, type ReactNode, useRef, useState } from 'react';
import { log } from '@/core/log';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { CommonScaffold } from '@/design/page/page-frame';
import { groundOf, strToColor, textColor } from '../colours';
import { Header } from '../header';
import { type ComposableScene, isForAnswer } from '../scene';
import { useBackButton } from '../scene-page';
import { RenderingBoundary } from '../screen-error';
import { useStep } from '../step-context';
import type { FormComponent, FormControls } from './component';
import { Image } from './components/display';
import { FormManager } from './form-manager';
import styles from './form-page.module.css';
import { readComponent } from './kinds';

type Components = ComposableScene['section']['base'];

/** What can't be read is left out, unless no right answer could be given without it. */
const readComponents = (components: Components): FormComponent[] =>
  components.flatMap((component) => {
    try {
      return readComponent(component);
    } catch (error) {
      if (isForAnswer(component)) throw error;
      log.error(`The component "${component.type}" is unreadable`, error);
      return [];
    }
  });

function readPage({ section, config }: ComposableScene) {
  const [first, ...rest] = section.base;
  const picture = config?.header.overlay && first?.type === 'image' && Image.safeParse(first.data).data;
  return {
    headerImage: picture ? picture.img : undefined,
    base: readComponents(picture ? rest : section.base),
    footer: readComponents(section.fixed_footer),
  };
}

type CoverView = Parameters<FormControls['cover']>[0];

/** A scene that is made of components, and the form that they fill. */
export function FormPage({ scene }: { scene: ComposableScene }) {
  const { T, onNext } = useStep();
  const [{ headerImage, base, footer }] = useState(() => readPage(scene));
  const manager = useOwnCubit(() => new FormManager(base, T));
  const { form } = useCubit(manager, (state) => state);
  const [cover, setCover] = useState<{ view: CoverView }>();
  const page = useRef<HTMLDivElement>(null);
  const lastInput = base.findLast(({ type }) => type === 'input');

  const forceDisplayError = () => {
    manager.forceDisplayError();
    // The button stays at the foot, and what is wrong may have scrolled away.
    requestAnimationFrame(() =>
      page.current?.querySelector('[role=alert]')?.parentElement?.scrollIntoView({ block: 'center' }),
    );
  };

  const draw = (component: FormComponent, place: number) => {
    const { name, View } = component;
    return (
      <RenderingBoundary key={place} inPage>
        <View
          value={name === undefined ? undefined : form[name]}
          error={name === undefined ? undefined : manager.shownError(name)}
          setValue={manager.setValue}
          touch={() => name !== undefined && manager.touch(name)}
          submit={(key, value) => onNext({ ...manager.state.form, [key]: value })}
          isValid={manager.fieldsInError.length === 0}
          forceDisplayError={forceDisplayError}
          isLastInput={!lastInput || component === lastInput}
          cover={(view) => setCover({ view })}
        />
      </RenderingBoundary>
    );
  };

  const { config } = scene;
  const ground = groundOf(config?.header.color);
  // On the service's own ground its colour stands as it is.
  const color = (ground ? strToColor : textColor)(config?.header.content_color) ?? 'var(--on-surface)';
  const header = (
    <Header
      image={headerImage}
      shadow={config?.header.shadow}
      theme={ground?.['data-theme']}
      style={{ ...ground?.style, color, '--ground': ground?.style.background } as CSSProperties}
    />
  );
  const pageGround = groundOf(config?.page.color);
  return (
    <>
      <div ref={page} className={styles.page} inert={cover !== undefined} data-form>
        <CommonScaffold
          hideKeyboardOnTap
          appBar={!headerImage && header}
          bottomNavigationBar={
            footer.length > 0 && (
              <div
                className={styles.footer}
                {...(config?.footer.shadow ? undefined : groundOf(config?.footer.color))}
                data-shadow={config?.footer.shadow || undefined}
              >
                {footer.map(draw)}
              </div>
            )
          }
        >
          <div className={styles.scrolled}>
            {headerImage && header}
            <div className={styles.body} {...pageGround}>
              {base.map(draw)}
            </div>
          </div>
        </CommonScaffold>
      </div>
      {cover && <Cover view={cover.view} close={() => setCover(undefined)} />}
    </>
  );
}

function Cover({ view, close }: { view: CoverView; close: () => void }): ReactNode {
  useBackButton(close);
  return <div className={styles.cover}>{view(close)}</div>;
}
