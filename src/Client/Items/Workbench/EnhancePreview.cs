using Ardo.Data;
using money_meta;

namespace Ardo.Items;

/// <summary>What a <see cref="Workbench"/> shows before an enhancement: the item, the materials, the possible result and the price.</summary>
public sealed record EnhancePreview
{
    /// <summary>The item to enhance; invalid if none is selected.</summary>
    public Item.Element TargetItem { get; init; }

    /// <summary>Icon to show instead of an item; empty for none.</summary>
    public string Sign { get; init; } = "";

    public string Title { get; init; } = "";

    public string Kind { get; init; } = "";

    /// <summary>The chance of success in percent; null if the enhancement can't fail.</summary>
    public int? Chance { get; init; }

    /// <summary>
    /// For items that grow by experience: the levels gained with the selected materials, plus the progress within the last level, from 0 to 1. Null for other
    /// items.
    /// </summary>
    public float? Growth { get; init; }

    /// <summary>Whether the ring stays dark because something is missing; ignored if the ring shows a chance or growth.</summary>
    public bool IsDark { get; init; }

    /// <summary>Text about a bonus, shown behind the chance and not included in it.</summary>
    public string Bonus { get; init; } = "";

    public string From { get; init; } = "";

    public string To { get; init; } = "";

    /// <summary>The stats after the enhancement, compared with the current ones.</summary>
    public IReadOnlyList<StatLine> Changes { get; init; } = [];

    /// <summary>What is lost in a failure; empty if the enhancement can't fail.</summary>
    public string FailureText { get; init; } = "";

    public IReadOnlyList<WorkbenchMaterial> Materials { get; init; } = [];

    /// <summary>Up to ten materials, shown in small slots after the other materials.</summary>
    public IReadOnlyList<WorkbenchMaterial> Food { get; init; } = [];

    public money_type_e Money { get; init; } = money_type_e.gold;

    /// <summary>The price; null if there is nothing to pay for.</summary>
    public long? Price { get; init; }

    /// <summary>Text of the button.</summary>
    public string Action { get; init; } = "";

    /// <summary>The reason why the enhancement isn't possible yet; empty if it is.</summary>
    public string DisabledReason { get; init; } = "";

    /// <summary>Returns the text of the first condition that applies; empty if none does.</summary>
    public static string FirstOf(params ReadOnlySpan<(bool Missing, string Words)> reasons)
    {
        foreach ((bool missing, string words) in reasons)
            if (missing) return words;
        return "";
    }
}
