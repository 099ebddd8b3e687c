using System.Globalization;
using System.Text.Json;

namespace Ardo.DevTools;

/// <summary>A sample row that reads its fields from a JSON table. There, all values are texts.</summary>
public sealed class TestItem : DataItem
{
    public int ID, Type;
    public string Name = "";

    public override void Setup(JsonElement row)
    {
        base.Setup(row);
        (ID, Name, Type) = (Number("ID"), row.GetProperty("Name").GetString() ?? "", Number("Type"));

        int Number(string name) => int.Parse(row.GetProperty(name).GetString()!, CultureInfo.InvariantCulture);
    }

    public override int Identity() => ID;
}
