import {
  constructRow,
  type Row,
  type RowData,
  type RowModel,
  type Table,
  type TableFeatures,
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
