using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>A stat of an item, optionally with the value of another item for comparison.</summary>
/// <param name="Name">Name to show instead of the stat's name; empty to show the stat's name.</param>
/// <param name="Value">The value; rates are in hundredths of a percent.</param>
/// <param name="Against">The value of the other item; null without a comparison.</param>
/// <param name="Special">Whether the stat is listed after the normal stats, like the stats that only special plates have.</param>
public readonly record struct StatLine(StatType_e Type, string Name, int Value, int? Against = null, bool Special = false)
{
    static readonly Color s_Sign = new(0x8F / 255f, 0xB8 / 255f, 0xA8 / 255f);

    /// <summary>Number of stars for the probability of a random effect; 0 for none.</summary>
    public int Stars { get; init; }

    /// <summary>Whether the line is only a text, which stands in <see cref="Name"/>.</summary>
    public bool IsText { get; init; }

    /// <summary>Icon to show instead of the usual one; empty for none.</summary>
    public string OwnSign { get => field ?? ""; init; }

    /// <summary>Grade of a random option of a socket item; 0 for other stats.</summary>
    public OptionGrade_e OptionGrade { get; init; }

    /// <summary>The icon: for random options that of their grade, otherwise that of the stat.</summary>
    public string Sign => OwnSign != "" ? OwnSign
        : OptionGrade != 0 ? GameDataFunc.GetRandomOptionGradeName(OptionGrade)
        : Type == 0 ? "mark_power" : GameDataFunc.GetStatMark(Type);

    /// <summary>The colour of the icon. Icons of grades have colours of their own.</summary>
    public Color SignColor { get => field.A > 0 ? field : OptionGrade != 0 ? Color.White : s_Sign; init; }

    static Stat Stats => DataManager.Instance.Access<Stat>();

    /// <summary>The name on one line; "%n" in the name of a buff is a line break.</summary>
    public string Title => Name is { Length: > 0 } ? Name.Replace("%n", " ") : Stats.GetStatName(Type);

    /// <summary>The value. The speed of a vehicle has a sign, because it is what the vehicle adds to the speed on foot.</summary>
    public string Text => Type == StatType_e.VehicleMoveSpeed_Rate && Value > 0 ? "+" + Write(Value) : Write(Value);

    /// <summary>Difference from the other item; positive values are better.</summary>
    public int Change => Value - (Against ?? Value);

    /// <summary>The difference without a sign, or a dash if there is none.</summary>
    public string ChangeText => Change == 0 ? "–" : Write(Math.Abs(Change));

    /// <summary>
    /// Returns the stats of an item with its enhancements, in the order of the item's row. With <paramref name="other"/>, they also contain the differences
    /// from that item.
    /// </summary>
    public static List<StatLine> Of(Item.Element item, Item.Element? other = null) => Collect(item.GetAbliityList(), other?.GetAbliityList());

    /// <summary>Returns the stats of a list of abilities in their usual order. Stats that only the other list has get the value 0.</summary>
    public static List<StatLine> Of(IReadOnlyList<ItemManager.Ability> abilities, IReadOnlyList<ItemManager.Ability>? others = null) =>
        [.. Collect(abilities, others).OrderBy(line => line.Special).ThenBy(line => Stats.GetStatOrder(line.Type))];

    /// <summary>Returns the stats of a list of abilities in the same order. Stats that only the other list has follow with the value 0.</summary>
    internal static List<StatLine> Collect(IReadOnlyList<ItemManager.Ability> abilities, IReadOnlyList<ItemManager.Ability>? others = null)
    {
        List<StatLine> lines = [];
        foreach (ItemManager.Ability line in abilities)
            lines.Add(new(line.eStatType, line.strName, (int)MathF.Round(line.fValue),
                others is null ? null : (int)MathF.Round(Same(others, line).fValue), line.bSpecial));
        foreach (ItemManager.Ability line in others ?? [])
            if (!Same(abilities, line).IsValid) lines.Add(new(line.eStatType, line.strName, 0, (int)MathF.Round(line.fValue), line.bSpecial));
        return lines;
    }

    static ItemManager.Ability Same(IReadOnlyList<ItemManager.Ability> list, ItemManager.Ability line) =>
        list.FirstOrDefault(other => other.eStatType == line.eStatType && other.strName == line.strName);

    string Write(int value) => Stat.GetStatValueString(Stats.GetStatNotationType(Type), value);
}
