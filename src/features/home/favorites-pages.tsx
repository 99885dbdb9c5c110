import { useState } from 'react';
import { useCubit } from '@/core/use-cubit';
import { QuickActionCard, QuickActionCardV2 } from '@/design/cards/quick-action-card';
import { SectionHeader } from '@/design/layout/section-header';
import { BasicTag } from '@/design/text/tag';
import type { Service } from '@/entities/favourites';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { servicePicture } from '@/organisms/shared/service-picture';
import { tapOn } from '@/organisms/shared/taps';
import {
  CatalogueHeader,
  EditFavorites,
  FavoritesFrame,
  ServiceGrid,
  useFavoritesEditor,
} from '@/templates/favorites/edit-favorites';

export const EditFavoritePage = (props: PageProps<'/EditFavoritePageDevuPath'>) => (
  <EditFavorites {...props} marksSelected />
);

/** All services, the favourites first. A tap opens one, except while the favourites are being chosen. */
export function ServicePage({ data, close }: PageProps<'/EditServicesPageDevuPath'>) {
  const editor = useFavoritesEditor(data);
  const { card, servicesSelected } = useCubit(editor, (state) => state);
  const [isEditing, setEditing] = useState(false);
  const cancel = () => {
    editor.cancel();
    setEditing(false);
  };
  const tile = (service: Service) => ({
    title: service.label,
    ...servicePicture(service.thumbnail),
    isEditable: isEditing,
    onTap: isEditing ? undefined : tapOn(service, service.label, { itemId: service.id }),
  });
  const counter = `(${servicesSelected.length}/${editor.max})`;
  return (
    <FavoritesFrame editor={editor} close={close} isEditing={isEditing} onCancel={cancel}>
      <SectionHeader
        title={card?.subTitle1}
        actionLabel={isEditing ? undefined : S.label_customize}
        actionIcon="atom_primaryicon_edit_filled.svg"
        onAction={() => setEditing(true)}
        trailing={isEditing && <BasicTag text={counter} color="#efe4ff" textColor="#000" />}
      />
      <ServiceGrid services={servicesSelected}>
        {(service) => (
          <QuickActionCardV2
            {...tile(service)}
            onRemove={isEditing ? () => editor.remove(service) : undefined}
          />
        )}
      </ServiceGrid>
      <CatalogueHeader editor={editor} />
      <ServiceGrid services={editor.otherServices}>
        {(service) => (
          <QuickActionCard
            {...tile(service)}
            shape="square"
            onAdd={isEditing ? () => editor.add(service) : undefined}
          />
        )}
      </ServiceGrid>
    </FavoritesFrame>
  );
}
