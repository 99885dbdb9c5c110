import type { ComponentType, ReactNode } from 'react';
import { useCubit } from '@/core/use-cubit';
import { FailedPage } from '@/design/feedback/empty-screen';
import type { OrganismProps } from '@/engine/organisms';
import type { PageRequest } from '@/engine/page-controller';
import { usePageController } from '@/engine/server-page';
import { findBlock } from '@/engine/unread-block';
import { type Names, useRefresh } from '@/navigation/refresh';
import styles from './one-block-sheet.module.css';

type Props = {
  request: PageRequest;
  /** By the name of their kind. */
  views: Record<string, ComponentType<OrganismProps>>;
  placeholder: ReactNode;
  /** Signals on which it loads again. What an operation has changed isn't shown meanwhile, nor what was chosen there. */
  on?: Names;
};

/** Of a server's page, the first block that one of `views` can show, with the whole sheet to itself. */
export function OneBlockSheet({ request, views, placeholder, on }: Props) {
  const controller = usePageController(request);
  useRefresh(on, ({ refresh }) => controller.reload({ refresh }));
  const { page, failure } = useCubit(controller, (state) => state);
  if (failure)
    return <FailedPage failure={failure} buttonAction={() => controller.reload({ refresh: true })} />;
  const json = findBlock(page?.organisms, ...Object.keys(views));
  const View = json && views[String(json.organismName)];
  return <div className={styles.sheet}>{page ? View && <View json={json} /> : placeholder}</div>;
}
