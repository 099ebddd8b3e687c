using Ardo.Builder.Rows;
using unit_meta;

namespace Ardo.Builder.World;

/// <summary>Finds the ids of units by their names or by the names of their models, so that places can refer to units by name.</summary>
public sealed class UnitIds
{
    /// <summary>The table files in which units are searched.</summary>
    public static readonly string[] Tables = ["tables/townspeople@unit.txt", "tables/wild@unit.txt", "tables/crafts@unit.txt", "tables/fishing@unit.txt",
        "tables/wars@unit.txt", "tables/cakes@unit.txt", "tables/hide@unit.txt"];

    readonly Dictionary<string, int> ids = [];

    public UnitIds(StepFiles files)
    {
        foreach (var table in Tables.Select(table => TableFile.Read(files.Source(table))))
        {
            var names = table.Texts.ToDictionary(text => text.First, text => text.Text);
            foreach (var row in table.Rows)
            {
                var unit = (unit_data)row.Record;
                ids.TryAdd(Path.GetFileName(unit.Look).Replace("_ingame", ""), row.Id);
                ids.TryAdd(names.GetValueOrDefault(unit.Meta_name_localkey, "").ToLowerInvariant().Replace(' ', '_'), row.Id);
                ids.TryAdd($"{row.Id}", row.Id);
            }
        }
    }

    /// <summary>Returns the id of the unit in the second word of a line. The word can also be the id itself, for units with the same name.</summary>
    public int IdOf(ContentLine line) =>
        ids.TryGetValue(line.Word(1), out int id) ? id
            : throw line.Error($"no unit has the name, model or id {line.Word(1)}; tables read: {string.Join(", ", Tables)}");
}
