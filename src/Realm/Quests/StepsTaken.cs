namespace Ardo.Realm.Quests;

/// <summary>Up to which step a character has taken each reward on the way.</summary>
public sealed class StepsTaken
{
    public List<(ConductReward_e Kind, int Id, int Step)> Steps { get; set; } = [];
}
