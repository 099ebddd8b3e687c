namespace Ardo.Realm.Quests;

/// <summary>Up to which step a character has taken each reward on the way.</summary>
[StoredAs("StepsTaken")]
public sealed class ConductRewardState
{
    public List<(ConductReward_e Kind, int Id, int Step)> Steps { get; set; } = [];
}
