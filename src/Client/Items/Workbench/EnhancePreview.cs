using Ardo.Data;
using money_meta;

namespace Ardo.Items;

/// <summary>What lies on a <see cref="Workbench"/>: a thing, what goes with it, what may come of it, and what that costs.</summary>
public sealed record EnhancePreview
{
    /// <summary>The thing that is worked at; an empty one for none.</summary>
    public Item.Element Thing { get; init; }

    /// <summary>Stands there instead of a thing.</summary>
    public string Sign { get; init; } = "";

    public string Title { get; init; } = "";

    public string Kind { get; init; } = "";

    /// <summary>In percent; none where nothing can fail.</summary>
    public int? Chance { get; init; }

    /// <summary>Written behind the chance, and not part of it.</summary>
    public string Bonus { get; init; } = "";

    public string From { get; init; } = "";

    public string To { get; init; } = "";

    /// <summary>The values then, against those of now.</summary>
    public IReadOnlyList<StatLine> Changes { get; init; } = [];

    /// <summary>What a failure costs; empty where nothing can fail.</summary>
    public string FailureText { get; init; } = "";

    public IReadOnlyList<WorkbenchMaterial> Goods { get; init; } = [];

    public money_type_e Money { get; init; } = money_type_e.gold;

    /// <summary>None while nothing is offered.</summary>
    public long? Price { get; init; }

    /// <summary>The word on the button.</summary>
    public string Action { get; init; } = "";

    /// <summary>Why it can't be done yet; empty when it can.</summary>
    public string DisabledReason { get; init; } = "";

    /// <summary>Something that isn't there and what it would say: the first one that is missing counts.</summary>
    public static string FirstOf(params ReadOnlySpan<(bool Missing, string Words)> reasons)
    {
        foreach ((bool missing, string words) in reasons)
            if (missing) return words;
        return "";
    }
}
