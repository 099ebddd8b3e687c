namespace Ardo.Items;

/// <summary>What came of a try, in the words of its window.</summary>
public sealed record EnhanceOutcome(EnhanceAttempt Run)
{
    public bool Good { get; init; } = true;

    /// <summary>More than was asked for.</summary>
    public bool IsCritical { get; init; }

    /// <summary>The chance that there was, in percent; none where nothing could fail.</summary>
    public int? Chance { get; init; }

    /// <summary>Stands there instead of the thing.</summary>
    public string Sign { get; init; } = "";

    public string Name { get; init; } = "";

    public string Word { get; init; } = "";

    public string From { get; init; } = "";

    public string To { get; init; } = "";

    /// <summary>What a failure left as it was, or what there is to say where no step is shown.</summary>
    public string UnchangedText { get; init; } = "";

    /// <summary>Something kind, where nothing has changed.</summary>
    public string ConsolationText { get; init; } = "";

    /// <summary>How often it has failed by now, where that helps the next time.</summary>
    public int Failures { get; init; }

    public IReadOnlyList<StatLine> Changes { get; init; } = [];
}
