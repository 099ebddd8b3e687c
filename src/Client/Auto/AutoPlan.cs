namespace Ardo.Auto;

/// <summary>What the character is up to by itself, also while it waits. There is one plan, or none.</summary>
/// <param name="Aim">What it is for.</param>
/// <param name="Run">What it does for that; none while the next quest is still to be chosen.</param>
sealed record AutoPlan(eAUTO_GOAL Aim, IAutoControllerData? Run = null)
{
    /// <summary>What the player lets it do in between: walk up to somebody, or fight a duel. All else waits for his hands meanwhile.</summary>
    public IAutoControllerData? Interruption { get; init; }

    /// <summary>The quest that the player has chosen himself; it goes before all others until it is done, or can't go on. 0 for none.</summary>
    public int Chosen { get; init; }

    /// <summary>What comes first.</summary>
    public IAutoControllerData? Doing => Interruption ?? Run;

    /// <summary>One quest comes after the other.</summary>
    public bool Continues => Aim != eAUTO_GOAL.Once;

    /// <summary>More is to be done than what the player has put in between.</summary>
    public bool HasOwn => Run is not null || Continues;

    /// <summary>The same without what has just ended; none when nothing is left to do.</summary>
    public AutoPlan? Next => Interruption is not null ? (HasOwn ? this with { Interruption = null } : null) : Continues ? this with { Run = null } : null;
}
