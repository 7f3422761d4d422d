import {
  type ColumnDef,
  columnVisibilityFeature,
  constructRow,
  metaHelper,
  type ReactTable,
  type Row,
  type RowData,
  type RowModel,
  rowSelectionFeature,
  rowSortingFeature,
  type Table,
  type TableFeatures,
  tableFeatures,
} from '@tanstack/react-table';

/**
 * The records as rows, in the caller's order: sorting and filtering are its business. A record keeps its
 * row, so that a new order of thousands has nothing to build.
 */
export function coreRowModel<Features extends TableFeatures, Data extends RowData>(
  table: Table<Features, Data>,
) {
  let records: readonly Data[] = [];
  let model: RowModel<Features, Data> = { rows: [], flatRows: [], rowsById: {} };

  return () => {
    if (table.options.data === records) return model;
    records = table.options.data;

    const known = model.rowsById;
    const rowsById: Record<string, Row<Features, Data>> = {};
    const rows = records.map((record, index) => {
      const id = table.getRowId(record, index);
      const row = known[id]?.original === record ? known[id] : constructRow(table, id, record, index, 0);
      row.index = index;
      return (rowsById[id] = row);
    });
    model = { rows, flatRows: rows, rowsById };
    return model;
  };
}

export const dataTableFeatures = tableFeatures({
  columnVisibilityFeature,
  rowSelectionFeature,
  rowSortingFeature,
  coreRowModel,
  columnMeta: metaHelper<{ className?: string }>(),
});
export type DataTableFeatures = typeof dataTableFeatures;

/**
 * `meta.className` goes to the column's header and to each of its cells. In a long table, widths given
 * there keep the columns still while rows come and go.
 */
export type DataTableColumn<Data extends RowData> = ColumnDef<DataTableFeatures, Data>;
export type DataTableInstance<Data extends RowData> = ReactTable<DataTableFeatures, Data>;
export type DataTableRow<Data extends RowData> = Row<DataTableFeatures, Data>;
