import type { ReactNode } from 'react';
import type { AppException } from '@/core/failures';
import { EmptyData, FailedPage } from '@/design/feedback/empty-screen';
import { SkeletonGroup } from '@/design/feedback/skeleton';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { language, S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { CardLiveTag } from '@/organisms/shared/cards/card-live-tag';
import { each } from '@/organisms/shared/each';
import type { Channel, Program, Scheduled } from './channels';
import styles from './views.module.css';

export const Frame = ({ title, children }: { title?: string; children: ReactNode }) => (
  <CommonScaffold appBar={<CommonAppBar leadingButton title={title} />}>{children}</CommonScaffold>
);

export const Column = ({ children }: { children: ReactNode }) => (
  <div className={styles.column}>{children}</div>
);

type LoadedProps<Value> = {
  loaded: { value?: Value; failure?: AppException; retry: () => void };
  /** Stands above the placeholders of the cards. */
  placeholder?: ReactNode;
  children: (value: Value) => ReactNode;
};

/** Placeholders, then what was loaded, or its failure with a way to try again. */
export function Loaded<Value>({ loaded, placeholder, children }: LoadedProps<Value>) {
  const { value, failure, retry } = loaded;
  if (value) return children(value);
  if (failure) return <FailedPage failure={failure} buttonAction={retry} />;
  return (
    <SkeletonGroup loading>
      {placeholder}
      <Column>
        <CardStackSkeleton count={5} height="calc(200 * var(--h))" />
      </Column>
    </SkeletonGroup>
  );
}

export const NoPrograms = () => (
  <EmptyData illustration="not_found.json" title={S.label_no_programme} message={undefined} />
);

const written = (date: Date, options: Intl.DateTimeFormatOptions) =>
  date.toLocaleString(language(), { numberingSystem: 'latn', hourCycle: 'h23', ...options });

export const timeOf = (date: Date) => written(date, { timeStyle: 'short' });

/** "20:00", after its day where that is still to come. */
function startOf({ start }: Program): string {
  const isLater = +start > new Date().setHours(23, 59, 59, 999);
  const day = isLater ? `${written(start, { weekday: 'short', day: 'numeric', month: 'short' })} · ` : '';
  return day + timeOf(start);
}

export const hoursOf = (program: Program) => `${startOf(program)} - ${timeOf(program.end)}`;

/** Only matches are announced by a tag before they begin. */
const tagOf = ({ status, mayBeOver }: Scheduled, isMatch?: boolean) =>
  status === 'live'
    ? mayBeOver
      ? undefined
      : S.label_live
    : isMatch
      ? { next: S.label_next_match, notStarted: S.label_not_started }[status]
      : undefined;

type CardProps = {
  channel: Partial<Channel>;
  program: Scheduled | undefined;
  isMatch?: boolean;
  onTap: () => void;
};

/** A channel by what it shows now, or next. */
export const ChannelCard = ({ channel, program, isMatch, onTap }: CardProps) => (
  <CardLiveTag
    title={program?.title ?? channel.name}
    category={program && [channel.name, program.category].filter(Boolean).join(' · ')}
    duration={program && (program.status === 'live' ? hoursOf(program) : startOf(program))}
    language={program?.language}
    tag={program && tagOf(program, isMatch)}
    liveImage={program?.image}
    channelIcon={channel.logo}
    onTap={onTap}
  />
);

const TAG_COLOURS = { live: 'error', next: 'tertiary', notStarted: 'surface-variant' };

export const Schedule = ({ programs, isMatch }: { programs: Scheduled[]; isMatch?: boolean }) => (
  <ul className={styles.schedule}>
    {each(programs, (program) => {
      const tag = tagOf(program, isMatch);
      const colour = TAG_COLOURS[program.status];
      return (
        <li className={styles.program}>
          <span className={styles.texts}>
            <BasicText textType="labelMedium" text={hoursOf(program)} color="var(--tertiary-text)" />
            <BasicText textType="titleSmall" text={program.title} />
            <BasicText textType="labelMedium" text={program.category} color="var(--on-surface-variant)" />
          </span>
          {tag && <BasicTag text={tag} color={`var(--${colour})`} textColor={`var(--on-${colour})`} />}
        </li>
      );
    })}
  </ul>
);

export const openChannel = ({ id, name }: Channel) =>
  navigate('/ZarozeDiMatchPagePath', { title: name, body: { itemId: id } });
