using Ardo.Builder.Rows;
using unit_meta;

namespace Ardo.Builder.World;

/// <summary>Knows the units of the game's tables by the names of their models and by their own, so that places can speak of them.</summary>
public sealed class UnitIds
{
    /// <summary>The tables that places need.</summary>
    public static readonly string[] Tables = ["tables/townspeople@unit.txt", "tables/wild@unit.txt", "tables/crafts@unit.txt", "tables/fishing@unit.txt",
        "tables/wars@unit.txt", "tables/cakes@unit.txt"];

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

    /// <summary>The unit that the line's second word names, or its number where somebody lives in two places.</summary>
    public int IdOf(ContentLine line) =>
        ids.TryGetValue(line.Word(1), out int id) ? id
            : throw line.Error($"no unit has the name, model or id {line.Word(1)}; tables read: {string.Join(", ", Tables)}");
}
