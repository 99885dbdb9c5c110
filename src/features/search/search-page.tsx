import { useEffect, useState } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useSettled } from '@/core/use-settled';
import { Tappable } from '@/design/buttons/tappable';
import { FailedPage, NoResults } from '@/design/feedback/empty-screen';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { SearchInput } from '@/design/inputs/search-input';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { Spoken } from '@/design/text/spoken';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { each } from '@/organisms/shared/each';
import { isSearch, type Post, SearchBloc } from './search';
import styles from './search-page.module.css';

/** Finds the app's services by a keyword. */
export default function SearchPage() {
  const bloc = useOwnCubit(() => new SearchBloc());
  const { searchKeyword, posts, isLoading, failure } = useCubit(bloc, (state) => state);
  const [typed, setTyped] = useState('');
  const keyword = useSettled(typed);
  useEffect(() => {
    if (keyword !== undefined) void bloc.search(keyword);
  }, [bloc, keyword]);

  const field = (
    <div className={styles.field}>
      <SearchInput
        value={typed}
        onChanged={setTyped}
        hintText={S.label_hint_search}
        isSearching={isLoading}
        autofocus
      />
    </div>
  );
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={field} />} hideKeyboardOnTap>
      <div role="status">
        {!isLoading && isSearch(searchKeyword) && <Spoken>{S.label_results_found(posts.length)}</Spoken>}
      </div>
      {failure ? (
        <FailedPage failure={failure} buttonAction={() => bloc.search()} />
      ) : !posts.length && !isLoading && isSearch(searchKeyword) ? (
        <NoResults titleAs="h1" />
      ) : (
        <div className={styles.results} onTouchMove={hideKeyboard}>
          <h1>
            <Spoken>{S.label_search}</Spoken>
          </h1>
          {each(posts, (post) => (
            <PostServiceCardSearch {...post} />
          ))}
        </div>
      )}
    </CommonScaffold>
  );
}

function PostServiceCardSearch({ title, subTitle, thumbnail, destinationModel: destination }: Post) {
  const { icon, imageUrl } = pictureOf(thumbnail);
  return (
    <Tappable
      className={styles.result}
      onTap={destination && (() => openDestination(destination, { title: '', body: destination.body ?? {} }))}
    >
      <span className={styles.picture}>
        {thumbnail?.type === 'LOCAL' ? (
          <BasicThumbnail type="iconWithoutSquare" asset={icon} size={40} />
        ) : (
          <BasicThumbnail type="imageSquare" url={imageUrl} asset="atom_specialicon_missedimg.svg" />
        )}
      </span>
      <span className={styles.words}>
        <BasicText textType="titleSmall" text={title} maxLines={1} />
        <BasicText textType="bodySmall" text={subTitle} color="var(--on-surface-variant)" maxLines={1} />
      </span>
      {destination && <Icon name="atom_primaryicon_right_outlined-1.svg" size={20} />}
    </Tappable>
  );
}
