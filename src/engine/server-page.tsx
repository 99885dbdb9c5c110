import { type ComponentType, type ReactNode, use, useLayoutEffect } from 'react';
import { messageOf, refusalOf } from '@/api/error-messages';
import type { AppException } from '@/core/failures';
import { isBlank, plainText } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage, type FailedProps } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { SkeletonGroup } from '@/design/feedback/skeleton';
import { useFrame } from '@/design/page/frame-context';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { appBarOf } from '@/entities/structure';
import { S, useLanguage } from '@/l10n/texts';
import { type Names, refreshAndWait, useRefresh, useReturn } from '@/navigation/refresh';
import { OrganismList, type OrganismListProps } from './organism-list';
import { PageParams, PageSignal } from './organisms';
import { PageController, type PageRequest } from './page-controller';
import { PullToRefresh } from './pull-to-refresh';
import styles from './server-page.module.css';

type OwnBlocks = Pick<OrganismListProps, 'views' | 'only'>;

interface Props extends OwnBlocks {
  controller: PageController;
  /**
   * The page that its blocks are told they stand on, where that isn't the one in its request. With null they aren't
   * told: the rules that some have for a page don't apply.
   */
  blocksOn?: string | null;
  /** Whatever the server calls the page; its own title shows only where this one is blank. */
  title?: string;
  /** Where the server gives none either. */
  titleIfNone?: string;
  /** Whatever the server gives: the bar or the flow around it has the title. */
  hideTitle?: boolean;
  titleLines?: number;
  hideAppBar?: boolean;
  /** In place of the bar that the server describes. */
  appBar?: ReactNode;
  /** In place of the sign of waiting, while there is no template to draw placeholders from. */
  placeholder?: ReactNode;
  /** What pulling it down does instead of loading it again: send a signal that it hears itself, or nothing. */
  onPull?: { signal: string } | 'nothing';
  /** Stands above the blocks, once they are there. */
  header?: ReactNode;
  /** Stays in sight below the blocks, once they are there. */
  footer?: ReactNode;
  errorView?: ComponentType<FailedProps>;
  /** Below "Try again" on the error view. */
  secondButton?: { title: string; action: () => void };
}

/**
 * Loads the page, again for another language, and when the customer comes back to it. It hears no signal. `Controller` may
 * have rules of its own for each load.
 */
export function usePageController(request: PageRequest, Controller = PageController): PageController {
  const controller = useOwnCubit(() => new Controller(request));
  const language = useLanguage();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the server writes its pages in the customer's language
  useLayoutEffect(() => {
    // Asked for before the browser takes its time to paint.
    void controller.translate();
  }, [controller, language]);
  useReturn(controller);
  return controller;
}

/**
 * The same, and again for each signal to its own name or to one of `on`: with that signal's body, if it has one. What an
 * operation has changed isn't shown meanwhile.
 */
export function usePage(request: PageRequest, on: Names = []): PageController {
  const controller = usePageController(request);
  useRefresh([controller.screenName, on].flat(), (signal) => controller.reload(signal));
  return controller;
}

/** Lets the blocks inside know what their page was asked with, and hear when it is loaded again. */
const OnPage = ({ controller, children }: { controller: PageController; children: ReactNode }) => (
  <PageParams value={controller.params}>
    <PageSignal value={controller.toBlocks}>{children}</PageSignal>
  </PageParams>
);

/** The same without a frame, as a part of another page. `placeholder` stands there until its template is known. */
export function InnerServerPage({ request, placeholder }: { request: PageRequest; placeholder: ReactNode }) {
  const controller = usePage(request, use(PageSignal));
  const { page, skeleton, failure, outdated } = useCubit(controller, (state) => state);
  // On a slow network, nothing else would show that the tap has been heard.
  const tryAgain = () => messenger.cover(controller.reload(), 'hides');
  if (failure) {
    return (
      <div className={styles.innerFailure}>
        <FailedPage failure={failure} buttonAction={tryAgain} />
      </div>
    );
  }
  const structure = page ?? skeleton;
  if (!structure) return placeholder;
  return (
    <OnPage controller={controller}>
      {outdated && <Outdated failure={outdated} onTryAgain={tryAgain} />}
      <OrganismList organisms={structure.organisms} screenName={controller.screenName} loading={!page} />
    </OnPage>
  );
}

/** A page that the server describes, from its placeholders to its failures. */
export function ServerPage({
  controller,
  blocksOn = controller.screenName,
  title,
  titleIfNone,
  hideTitle,
  titleLines,
  hideAppBar,
  appBar,
  placeholder = <DefaultLoading />,
  onPull,
  views,
  only,
  header,
  footer,
  errorView: ErrorView = FailedPage,
  secondButton,
}: Props) {
  const { page, skeleton, failure, outdated } = useCubit(controller, (state) => state);
  const { isSheet } = useFrame();
  const screenName = blocksOn === null ? undefined : blocksOn || page?.screenName;
  const structure = page ?? skeleton;
  const bar = structure && appBarOf(structure);
  // On a slow network, nothing else would show that the tap has been heard.
  const tryAgain = () => messenger.cover(controller.reload(), 'hides');
  const pull = () => (typeof onPull === 'object' ? refreshAndWait(onPull.signal) : controller.reload());
  const heading = plainText([title, bar?.title, titleIfNone].find((text) => !isBlank(text)));

  // Placeholders and blocks stand in the same frame: those that are still needed stay as they are.
  const content = structure && !failure && (
    <OnPage controller={controller}>
      {outdated && <Outdated failure={outdated} onTryAgain={tryAgain} />}
      <SkeletonGroup className={styles.blocks} loading={!page}>
        {page && header}
        <OrganismList
          organisms={structure.organisms}
          screenName={screenName}
          loading={!page}
          views={views}
          only={only}
        />
      </SkeletonGroup>
    </OnPage>
  );

  return (
    <CommonScaffold
      appBar={
        appBar ??
        (!hideAppBar && (failure || !(isSheet || bar?.hide)) && (
          <MainAppBar
            enableActionSearch={bar?.enableSearch ?? false}
            enableActionAssistance={bar?.enableAssistance ?? false}
            enableActionAvatarUser={bar?.showAvatar ?? false}
            enableActionNotification={bar?.enableNotifications ?? false}
          />
        ))
      }
      bottomNavigationBar={
        !failure &&
        (structure?.footer || (page && footer)) && (
          <div className={styles.footer}>
            <OnPage controller={controller}>
              <OrganismList
                organisms={structure?.footer}
                screenName={screenName}
                loading={!page}
                views={views}
              />
            </OnPage>
            {page && footer}
          </div>
        )
      }
    >
      <div className={content ? styles.page : styles.instead}>
        {heading && !hideTitle && <CommonAppBarSliver title={heading} maxLines={titleLines} />}
        {content && (isSheet || onPull === 'nothing') ? (
          content
        ) : content ? (
          <PullToRefresh onRefresh={pull}>{content}</PullToRefresh>
        ) : failure ? (
          <div className={styles.failure}>
            <ErrorView
              failure={failure}
              buttonAction={tryAgain}
              buttonSecondaryTitle={secondButton?.title}
              buttonSecondaryAction={secondButton?.action}
            />
          </div>
        ) : (
          placeholder
        )}
      </div>
    </CommonScaffold>
  );
}

/** The page is there, but its latest version can't be had. */
const Outdated = ({ failure, onTryAgain }: { failure: AppException; onTryAgain: () => void }) => (
  <div className={styles.notice} role="status">
    <BasicText
      textType="labelMedium"
      text={navigator.onLine ? messageOf(failure, S.label_outdated) : S.label_offline}
    />
    {!refusalOf(failure) && (
      <BasicButton
        buttonType="text"
        buttonColor="secondary"
        label={S.label_btn_try_again}
        onPressed={onTryAgain}
      />
    )}
  </div>
);
