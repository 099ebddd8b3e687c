using System.Text.Json;

namespace Ardo.Core;

/// <summary>Base class for rows that are read from a JSON table.</summary>
public class DataItem
{
    public virtual void Setup(JsonElement row)
    {
    }

    /// <summary>The row's key, for tables that have one.</summary>
    public virtual int Identity() => 0;

    public virtual int IndexIdentity() => 0;

    public virtual string StringIdentity() => "";
}
