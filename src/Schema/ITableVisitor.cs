namespace Ardo.Schema;

/// <summary>Takes the rows of any table without knowing its type beforehand.</summary>
public interface ITableVisitor
{
    void Visit<T>(Dictionary<int, T> rows) where T : Record;
}
