import { type ReactNode, useEffect } from 'react';
import { isBlank, plainText } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { QuickActionCard } from '@/design/cards/quick-action-card';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { Grid } from '@/design/layout/grid';
import { BlockHeader } from '@/design/layout/section-header';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import type { Service } from '@/entities/favourites';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import { each } from '@/organisms/shared/each';
import { servicePicture } from '@/organisms/shared/service-picture';
import styles from './edit-favorites.module.css';
import { type EditorOptions, FavoritesEditor } from './favorites-editor';

type Props = EditorOptions & {
  data: ArgumentsDataScreen;
  close: () => void;
  /** In the catalogue, a chosen service has a tick in place of its button. */
  marksSelected?: boolean;
};

/** The editor of a page, which loads its card and hears the filter sheet. */
export function useFavoritesEditor(data: ArgumentsDataScreen, options?: EditorOptions): FavoritesEditor {
  const editor = useOwnCubit(
    () => new FavoritesEditor(data.body ?? { screenName: data.screenName }, options),
  );
  useEffect(() => void editor.load(), [editor]);
  useRefresh(data.screenName, ({ body }) => editor.filter(body));
  return editor;
}

/** The page on which the favourite services are chosen from a catalogue. */
export function EditFavorites({ data, close, marksSelected, guests, target }: Props) {
  const editor = useFavoritesEditor(data, { guests, target });
  const { card, servicesSelected } = useCubit(editor, (state) => state);
  return (
    <FavoritesFrame editor={editor} close={close} isEditing>
      <section className={styles.section}>
        {!isBlank(card?.subTitle1) && <BlockHeader title={card?.subTitle1} />}
        <ServiceGrid services={servicesSelected}>
          {(service) => (
            <QuickActionCard
              title={service.label}
              {...servicePicture(service.thumbnail)}
              isEditable
              onRemove={() => editor.remove(service)}
            />
          )}
        </ServiceGrid>
      </section>
      <Catalogue editor={editor} marksSelected={marksSelected} />
    </FavoritesFrame>
  );
}

type FrameProps = {
  editor: FavoritesEditor;
  close: () => void;
  /** Shows the bounds and the buttons. */
  isEditing: boolean;
  onCancel?: () => void;
  children: ReactNode;
};

/** What stands around the services, from the wait for them to saving. */
export function FavoritesFrame({ editor, close, isEditing, onCancel, children }: FrameProps) {
  const { card, failure } = useCubit(editor, (state) => state);
  if (failure) return <FailedPage appBar failure={failure} buttonAction={editor.load} />;

  const save = async () => (await editor.save()) && close();
  const buttons = (
    <PageButtons>
      <BasicButton label={S.label_save_service} onPressed={editor.canSave ? save : undefined} />
      {onCancel && (
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={S.label_cancel}
          onPressed={onCancel}
        />
      )}
    </PageButtons>
  );
  return (
    <CommonScaffold appBar={<MainAppBar />} bottomNavigationBar={card && isEditing && buttons}>
      {card ? (
        <>
          <CommonAppBarSliver title={card.title ?? ''} />
          {isEditing && <Bounds min={editor.min} max={editor.max} />}
          <div className={styles.sections}>{children}</div>
        </>
      ) : (
        <DefaultLoading />
      )}
    </CommonScaffold>
  );
}

type GridProps = { services: Service[]; children: (service: Service) => ReactNode };

export const ServiceGrid = ({ services, children }: GridProps) =>
  services.length ? (
    <Grid columns={4} itemHeight="0px" rowGap="calc(12 * var(--h))" columnGap="calc(16 * var(--w))">
      {each(services, children)}
    </Grid>
  ) : (
    <BasicText textType="bodyMedium" text={S.label_empty_favorites} />
  );

const Bounds = ({ min, max }: { min: number; max: number }) => (
  <div className={styles.bounds}>
    <Icon name="atom_primaryicon_info_filled.svg" size={20} color="currentColor" />
    <BasicText textType="labelMedium" text={S.label_favorites_between(min, max)} color="currentColor" />
  </div>
);

/** The title of all services, with the way to the filter and the categories that it keeps. */
export function CatalogueHeader({ editor }: { editor: FavoritesEditor }) {
  const { card, filterValues } = useCubit(editor, (state) => state);
  const { categories, filterDestination } = editor;
  if (isBlank(card?.subTitle2)) return null;
  return (
    <BlockHeader
      title={card?.subTitle2}
      sectionTitleType="iconButton"
      seeAllLabel={S.label_show_result}
      onTap={filterDestination && (() => openDestination(filterDestination))}
      tags={filterValues.length ? categories.map(({ categoryName }) => ({ label: categoryName })) : []}
    />
  );
}

function Catalogue({ editor, marksSelected }: { editor: FavoritesEditor; marksSelected?: boolean }) {
  const { categories } = editor;
  return (
    <>
      <CatalogueHeader editor={editor} />
      {each(categories, ({ categoryName, services = [] }) => (
        <section className={styles.section}>
          <BasicText as="h3" textType="titleSmall" text={categoryName} maxLines={1} />
          {each(services, (service) => {
            const { icon, imageUrl } = servicePicture(service.thumbnail);
            const isMarked = marksSelected && editor.isSelected(service);
            const plus = marksSelected
              ? 'atom_primaryicon_add_outlined-2.svg'
              : 'atom_primaryicon_add_filled.svg';
            const button = (
              <BasicIconButton
                icon={isMarked ? 'atom_primaryicon_check_outlined.svg' : plus}
                label={`${S.label_add} ${plainText(service.label)}`}
                color={isMarked ? 'var(--on-surface-variant)' : 'var(--primary)'}
                onPressed={isMarked ? undefined : () => editor.add(service)}
              />
            );
            return (
              <CardDescriptionSingleTitle title={service.label} {...{ icon, imageUrl }} trailing={button} />
            );
          })}
        </section>
      ))}
    </>
  );
}
