namespace Ardo.Schema;

/// <summary>Processes the rows of any table, without knowing their type in advance.</summary>
public interface ITableVisitor
{
    void Visit<T>(Dictionary<int, T> rows) where T : Record;
}
