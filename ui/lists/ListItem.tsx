import { memo, type ReactElement } from 'react';

export interface ItemProps<Item> {
  item: Item;
  index: number;
  renderItem: (item: Item, index: number) => ReactElement;
}

/** Isn't drawn again when only further items come into view. */
export const ListItem = memo(function ListItem<Item>({ item, index, renderItem }: ItemProps<Item>) {
  return renderItem(item, index);
}) as <Item>(props: ItemProps<Item>) => ReactElement;
