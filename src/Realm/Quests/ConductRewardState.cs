namespace Ardo.Realm.Quests;

/// <summary>The last step of each progress reward that a character has taken.</summary>
[StoredAs("StepsTaken")]
public sealed class ConductRewardState
{
    public List<(ConductReward_e Kind, int Id, int Step)> Steps { get; set; } = [];
}
