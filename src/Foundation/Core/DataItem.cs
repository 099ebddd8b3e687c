using System.Text.Json;

namespace Ardo.Core;

/// <summary>Base of rows that are read from a JSON sheet.</summary>
public class DataItem
{
    public virtual void Setup(JsonElement row)
    {
    }

    /// <summary>The key of the row, for tables with one.</summary>
    public virtual int Identity() => 0;

    public virtual int IndexIdentity() => 0;

    public virtual string StringIdentity() => "";
}
