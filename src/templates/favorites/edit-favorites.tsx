import { useEffect } from 'react';
import { isBlank, plainText } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { QuickActionCard } from '@/design/cards/quick-action-card';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { Grid } from '@/design/layout/grid';
import { WidgetSeeAll } from '@/design/layout/section-header';
import { CommonAppBarSliver, CommonScaffold, MainAppBar } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import type { Range } from '@/entities/favourites';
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

/** The page on which the favourite services are chosen from a catalogue. */
export function EditFavorites({ data, close, marksSelected, guests, target }: Props) {
  const editor = useOwnCubit(() => new FavoritesEditor(data.body, { guests, target }));
  useEffect(() => void editor.load(), [editor]);
  useRefresh(data.screenName, ({ body }) => editor.filter(body));
  const { card, failure, servicesSelected } = useCubit(editor, (state) => state);
  if (failure) return <ScreenEmptyData.withMessage appBar failure={undefined} buttonAction={editor.load} />;

  const save = async () => (await editor.save()) && close();
  return (
    <CommonScaffold
      appBar={<MainAppBar />}
      bottomNavigationBar={
        card && (
          <div className={styles.buttons}>
            <BasicButton label={S.label_save_service} onPressed={editor.canSave ? save : undefined} />
          </div>
        )
      }
    >
      {card ? (
        <>
          <CommonAppBarSliver title={card.title ?? ''} />
          <Bounds {...card.range} />
          <div className={styles.sections}>
            <section className={styles.section}>
              {!isBlank(card.subTitle1) && <WidgetSeeAll title={card.subTitle1} />}
              {servicesSelected.length === 0 && (
                <BasicText textType="bodyMedium" text={S.label_empty_favorites} />
              )}
              <Grid columns={4} itemHeight="0px" columnGap="calc(16 * var(--w))">
                {each(servicesSelected, (service) => (
                  <QuickActionCard
                    title={service.label}
                    {...servicePicture(service.thumbnail)}
                    isEditable
                    onRemove={() => editor.remove(service)}
                  />
                ))}
              </Grid>
            </section>
            <Catalogue editor={editor} marksSelected={marksSelected} />
          </div>
        </>
      ) : (
        <DefaultLoading />
      )}
    </CommonScaffold>
  );
}

const Bounds = ({ min, max }: Range) =>
  !(isBlank(min) || isBlank(max)) && (
    <div className={styles.bounds}>
      <Icon name="atom_primaryicon_info_filled.svg" size={20} color="currentColor" />
      <BasicText textType="labelMedium" text={S.label_favorites_between(min, max)} color="currentColor" />
    </div>
  );

function Catalogue({ editor, marksSelected }: { editor: FavoritesEditor; marksSelected?: boolean }) {
  const { card, filterValues } = useCubit(editor, (state) => state);
  const { categories, filterDestination } = editor;
  return (
    <>
      {!isBlank(card?.subTitle2) && (
        <WidgetSeeAll
          title={card?.subTitle2}
          sectionTitleType="iconButton"
          seeAllLabel={S.label_show_result}
          onTap={filterDestination && (() => openDestination(filterDestination))}
          tags={filterValues.length ? categories.map(({ categoryName }) => ({ label: categoryName })) : []}
        />
      )}
      {each(categories, ({ categoryName, services = [] }) => (
        <section className={styles.section}>
          <BasicText as="h3" textType="titleSmall" text={categoryName} maxLines={1} />
          {each(services, (service) => {
            const { icon, imageUrl } = servicePicture(service.thumbnail);
            const isMarked = marksSelected && editor.isSelected(service);
            const button = (
              <BasicIconButton
                icon={isMarked ? 'atom_primaryicon_check_outlined.svg' : 'atom_primaryicon_add_filled.svg'}
                label={`${S.label_add} ${plainText(service.label)}`}
                color="var(--primary)"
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
