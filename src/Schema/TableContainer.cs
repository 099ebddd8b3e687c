namespace Ardo.Schema;

/// <summary>The content of one table file: its rows by ID.</summary>
public abstract class TableContainer : Record
{
    public abstract RecordType GetRowType();

    /// <summary>Passes the rows to a visitor as rows of their own type.</summary>
    public abstract void Accept(ITableVisitor visitor);

    public abstract void AddRow(int id, Record row);
}
