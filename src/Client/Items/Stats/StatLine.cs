using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>A value of a thing, and the same value of what it is held against.</summary>
/// <param name="Type">Which value.</param>
/// <param name="Name">Shown instead of its usual name; may be empty.</param>
/// <param name="Value">How much; shares in hundredths of a percent.</param>
/// <param name="Against">How much it is on the other thing; none where nothing is compared.</param>
/// <param name="Special">Stands apart from the others.</param>
public readonly record struct StatLine(StatType_e Type, string Name, int Value, int? Against = null, bool Special = false)
{
    /// <summary>How good a chance it is; 0 where that says nothing.</summary>
    public int Stars { get; init; }

    static Stat Stats => DataManager.Instance.Access<Stat>();

    public string Title => Name is { Length: > 0 } ? Name : Stats.GetStatName(Type);

    public string Text => Write(Value);

    /// <summary>Above 0 for the better.</summary>
    public int Change => Value - (Against ?? Value);

    /// <summary>How much it changes, without a sign; a dash for nothing.</summary>
    public string ChangeText => Change == 0 ? "–" : Write(Math.Abs(Change));

    /// <summary>What a thing gives with all that was made of it. Held against another one, its lines say what changes.</summary>
    public static List<StatLine> Of(Item.Element item, Item.Element? other = null) =>
        Of(item.GetAbliityList(), other?.GetAbliityList());

    /// <summary>The lines of some abilities in their usual order; what only the others have counts as lost.</summary>
    public static List<StatLine> Of(IReadOnlyList<ItemManager.Ability> abilities, IReadOnlyList<ItemManager.Ability>? others = null)
    {
        List<StatLine> lines = [];
        foreach (ItemManager.Ability line in abilities)
            lines.Add(new(line.eStatType, line.strName, (int)MathF.Round(line.fValue),
                others is null ? null : (int)MathF.Round(Same(others, line).fValue), line.bSpecial));
        foreach (ItemManager.Ability line in others ?? [])
            if (!Same(abilities, line).IsValid) lines.Add(new(line.eStatType, line.strName, 0, (int)MathF.Round(line.fValue), line.bSpecial));
        return [.. lines.OrderBy(line => line.Special).ThenBy(line => Stats.GetStatOrder(line.Type))];
    }

    static ItemManager.Ability Same(IReadOnlyList<ItemManager.Ability> list, ItemManager.Ability line) =>
        list.FirstOrDefault(other => other.eStatType == line.eStatType && other.strName == line.strName);

    string Write(int value) => Stat.GetStatValueString(Stats.GetStatNotationType(Type), value);
}
