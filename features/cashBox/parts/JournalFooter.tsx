/*
 * Keeps paging and the two ways to start an entry within reach below the journal. It holds no
 * state: page changes and the direction of a new entry go to the parent through callbacks.
 */
import { BottomBar, ButtonRow } from '../../../ui/board';
import type { IoniconName } from '../../../ui/icons';
import { ColorButton, PageTurner } from '../../../ui/money';
import type { CashDirection } from '../records';
import { DIRECTION_META } from '../words';

/**
 * Holds only wording, icon and order; the colours come from `DIRECTION_META`.
 */
const NEW_ENTRY: { direction: CashDirection; label: string; icon: IoniconName }[] = [
  { direction: 'IN', label: 'تسجيل وارد', icon: 'download-outline' },
  { direction: 'OUT', label: 'تسجيل صادر', icon: 'share-outline' },
];

interface Props {
  page: number;
  /**
   * With 0 or 1 pages the pager is left out, and the bar holds only the buttons.
   */
  pages: number;
  onPage: (page: number) => void;
  onNew: (direction: CashDirection) => void;
}

/** A fixed bar below the journal with the pager and the buttons for new entries. */
export const JournalFooter = ({ page, pages, onPage, onNew }: Props) => (
  <BottomBar>
    {pages > 1 && <PageTurner page={page} pages={pages} onChange={onPage} />}
    <ButtonRow>
      {NEW_ENTRY.map(({ direction, label, icon }) => (
        <ColorButton
          key={direction}
          label={label}
          icon={icon}
          color={DIRECTION_META[direction].color}
          onPress={() => onNew(direction)}
          testID={`journal-new-${direction}`}
        />
      ))}
    </ButtonRow>
  </BottomBar>
);
