import type { ReactNode } from 'react';
import { OrganismSection } from './organism-section';

type Props = { sectionTitle?: string; wide?: boolean; children: ReactNode };

/** A titled block that is still loading. */
export const SectionSkeleton = (props: Props) => <OrganismSection isLoading {...props} />;
