using Ardo.Builder.Rows;
using unit_meta;

namespace Ardo.Builder.World;

/// <summary>Knows the units of the game's tables by the names of their models, so that places can speak of them.</summary>
public sealed class UnitBook
{
    /// <summary>The tables that places need.</summary>
    public static readonly string[] Tables = ["tables/townspeople@unit.txt", "tables/wild@unit.txt", "tables/crafts@unit.txt"];

    readonly Dictionary<string, int> ids = [];

    public UnitBook(StepFiles files)
    {
        foreach (var row in Tables.SelectMany(table => TableFile.Read(files.Source(table)).Rows))
            ids.TryAdd(Path.GetFileName(((unit_data)row.Record).Look).Replace("_ingame", ""), row.Id);
    }

    /// <summary>The unit that the line's second word names.</summary>
    public int IdOf(RecipeLine line) =>
        ids.TryGetValue(line.Word(1), out int id) ? id : throw line.Fault($"no unit looks like {line.Word(1)}");
}
