using System.Collections.Immutable;

namespace Ardo.Auto;

/// <summary>What automatic play is doing, or will continue after a wait. There is at most one plan.</summary>
/// <param name="Aim">The purpose of the plan.</param>
/// <param name="Run">The current activity; null while the next quest has yet to be chosen.</param>
sealed record AutoPlan(eAUTO_GOAL Aim, IAutoControllerData? Run = null)
{
    /// <summary>
    /// An activity that the player has started while the plan was running, such as a duel or walking to an NPC; null for none. The plan continues when that
    /// activity is over.
    /// </summary>
    public IAutoControllerData? Interruption { get; init; }

    /// <summary>The quest that the player has chosen. It has priority over other quests until it is done or blocked; 0 for none.</summary>
    public int Chosen { get; init; }

    /// <summary>Whether the character followed quests when the player sent it to a place. If he is away after the arrival, it follows them again.</summary>
    public bool Followed { get; init; }

    /// <summary>Why the plan doesn't continue at the moment.</summary>
    public eAUTO_WAIT Wait { get; init; }

    /// <summary>For each activity that the player has started by hand during the wait, the condition that it is over.</summary>
    public ImmutableHashSet<Func<bool>> Until { get; init; } = [];

    /// <summary>
    /// Whether the plan waits until the player chooses what comes next. His first input then ends automatic play. If he is away, other quests follow.
    /// </summary>
    public bool AwaitsChoice { get; init; }

    /// <summary>The quest that was chosen last, its progress at that time, and how often it has been chosen again without progress.</summary>
    public (int Quest, int Done, int Again) Last { get; init; }

    /// <summary>The current activity: the interruption if there is one, otherwise <see cref="Run"/>.</summary>
    public IAutoControllerData? Doing => Interruption ?? Run;

    /// <summary>Whether another quest follows when the current one is done.</summary>
    public bool Continues => Aim != eAUTO_GOAL.Once;

    /// <summary>Whether the character follows quests, or did so when the player sent it to a place.</summary>
    public bool Follows => Continues || Followed;

    /// <summary>Whether nothing is left to do. While such a plan waits, the character only defends itself.</summary>
    public bool IsEmpty => Doing is null && !Continues;

    /// <summary>Whether the plan has something left to do after the interruption.</summary>
    public bool HasOwn => Run is not null || Continues;

    /// <summary>The plan without the activity that has just ended; null if nothing is left to do.</summary>
    public AutoPlan? Next => Interruption is not null ? (HasOwn ? this with { Interruption = null } : null) : Follows ? this with { Run = null } : null;
}
