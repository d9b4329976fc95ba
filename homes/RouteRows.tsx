/*
 * Turns a list of row records into pressable links. A press opens the route named in the record,
 * through the navigation object of the surrounding screen.
 */
import { openRoute, type PlainRoute, useAppNavigation } from '../core/navigation';
import { ListRow, theme } from '../ui';
import { ChalkDisc } from '../ui/chalk';
import { Ionicon, type IoniconName } from '../ui/icons';

export interface RouteRow {
  /**
   * Also the row's React key, so a list may link to a route once.
   */
  opens: PlainRoute;
  title: string;
  subtitle?: string;
  icon: IoniconName;
  testID: string;
}

/** A short list of links to other screens. */
export function RouteRows({ rows, discSize }: { rows: RouteRow[]; discSize: number }) {
  const navigation = useAppNavigation();
  const { primaryText } = theme();
  // The remaining fields, title, subtitle and testID, pass straight to ListRow. The icon is half
  // the disc: 22 in a disc of 44.
  return rows.map(({ opens, icon, ...row }) => (
    <ListRow
      key={opens}
      {...row}
      leading={
        <ChalkDisc size={discSize} color={primaryText}>
          <Ionicon name={icon} size={discSize / 2} color={primaryText} />
        </ChalkDisc>
      }
      onPress={() => openRoute(navigation, opens)}
    />
  ));
}
