import { createContext, type MouseEvent, type ReactNode, use } from 'react';
import { AutoLeadingButton } from '../buttons/auto-leading-button';
import { DefaultLoading } from '../feedback/default-loading';
import { BasicText } from '../text/text';
import styles from './page-frame.module.css';

type ScaffoldProps = {
  children: ReactNode;
  /** `<CommonAppBar>` or `<MainAppBar>`. */
  appBar?: ReactNode;
  /** Stays under the page: its buttons, or the dashboard's tabs. */
  bottomNavigationBar?: ReactNode;
  floatingActionButton?: ReactNode;
  backgroundColor?: string;
  /** A tap on empty space closes the keyboard. */
  hideKeyboardOnTap?: boolean;
  /** False lets the keyboard cover the foot of the page, which otherwise shrinks above it. */
  resizeToAvoidBottomInset?: boolean;
  /** The page can't be used while it works; its bar can, so that there is a way back. */
  isLoading?: boolean;
};

/** A page inside a page, such as a dashboard's tab, isn't the document's main part. */
export const InsideScaffold = createContext(false);

/** The page: its bar, its scrolling content and what stays at its foot. */
export function CommonScaffold({
  children,
  appBar,
  bottomNavigationBar,
  floatingActionButton,
  backgroundColor,
  hideKeyboardOnTap,
  resizeToAvoidBottomInset,
  isLoading,
}: ScaffoldProps) {
  const Body = use(InsideScaffold) ? 'div' : 'main';
  return (
    <InsideScaffold value={true}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: keeps the focus where it is, nothing to operate */}
      <div
        className={styles.page}
        style={{ background: backgroundColor }}
        onMouseDown={hideKeyboardOnTap ? undefined : keepKeyboardOpen}
        onFocus={() => letKeyboardCoverPage(resizeToAvoidBottomInset === false)}
        onBlur={() => letKeyboardCoverPage(false)}
      >
        {appBar}
        <Body className={styles.body} data-scrolls inert={isLoading} tabIndex={0}>
          {children}
        </Body>
        {isLoading && (
          <div className={styles.overlay}>
            <DefaultLoading color="transparent" />
          </div>
        )}
        {floatingActionButton && <div className={styles.floating}>{floatingActionButton}</div>}
        {bottomNavigationBar && (
          <div className={styles.bottom} data-bottom-bar>
            {bottomNavigationBar}
          </div>
        )}
      </div>
    </InsideScaffold>
  );
}

type AppBarProps = {
  title?: ReactNode;
  /** "p" where a heading in the page says better what it is. */
  titleAs?: 'h1' | 'p';
  /** Shows the way back when there is one. */
  leadingButton?: boolean;
  actions?: ReactNode;
};

export function CommonAppBar({ title, titleAs = 'h1', leadingButton = false, actions }: AppBarProps) {
  return (
    <header className={styles.bar}>
      <div className={styles.toolbar}>
        <AutoLeadingButton allowBack={leadingButton} />
        <div className={styles.title}>
          {typeof title === 'string' ? (
            <BasicText textType="headlineSmallCustom1" text={title} maxLines={2} as={titleAs} />
          ) : (
            title
          )}
        </div>
        {actions}
      </div>
    </header>
  );
}

type SliverProps = Pick<AppBarProps, 'titleAs'> & { title: string; maxLines?: number };

/** A title that stays at the top while the page scrolls under it. */
export function CommonAppBarSliver({ title, titleAs = 'h1', maxLines = 1 }: SliverProps) {
  return (
    <div className={styles.sliver}>
      <BasicText textType="headlineSmallCustom1" text={title} maxLines={maxLines} as={titleAs} />
    </div>
  );
}

const CONTROL = 'a, button, input, textarea, select, label';

function keepKeyboardOpen(event: MouseEvent) {
  const typing = document.activeElement?.matches('input, textarea');
  if (typing && !(event.target as Element).closest(CONTROL)) event.preventDefault();
}

function letKeyboardCoverPage(cover: boolean) {
  const { virtualKeyboard } = navigator as { virtualKeyboard?: { overlaysContent: boolean } };
  if (virtualKeyboard) virtualKeyboard.overlaysContent = cover;
}
