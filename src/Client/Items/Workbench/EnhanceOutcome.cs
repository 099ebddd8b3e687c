using itemset_meta;

namespace Ardo.Items;

/// <summary>The result of an enhancement, as the result window shows it.</summary>
public sealed record EnhanceOutcome(EnhanceAttempt Run)
{
    public bool Succeeded { get; init; } = true;

    /// <summary>Whether the item has gained more than one level at once.</summary>
    public bool IsCritical { get; init; }

    /// <summary>Whether a socket item has evolved or become one of another type.</summary>
    public bool IsEvolution { get; init; }

    /// <summary>Whether a level has passed from one item to another.</summary>
    public bool IsTransfer { get; init; }

    /// <summary>Whether the enhancement concerns the item's transcendence level.</summary>
    public bool IsTranscendence { get; init; }

    /// <summary>The chance of success in percent; null if the enhancement couldn't fail.</summary>
    public int? Chance { get; init; }

    /// <summary>Icon to show instead of the item; empty for none.</summary>
    public string Sign { get; init; } = "";

    /// <summary>Icon of a material that isn't an item, such as experience; empty for none.</summary>
    public string MaterialSign { get; init; } = "";

    public string Name { get; init; } = "";

    public string Word { get; init; } = "";

    public string From { get; init; } = "";

    public string To { get; init; } = "";

    /// <summary>Text to show after a failure, or if the enhancement has no levels to show.</summary>
    public string UnchangedText { get; init; } = "";

    /// <summary>Consoling text after a failure, or the description of the set of an awakened socket item.</summary>
    public string ConsolationText { get; init; } = "";

    /// <summary>After a failure: the number of failures so far, if they improve the next chance. Null for none to show.</summary>
    public int? Failures { get; init; }

    /// <summary>For awakenings: the sets to which the socket item could have been assigned.</summary>
    public IReadOnlyList<itemset_data> PossibleSets { get; init; } = [];

    public IReadOnlyList<StatLine> Changes { get; init; } = [];
}
