namespace Ardo.Realm.Progression;

/// <summary>How far a character's missions are, by their rows.</summary>
public sealed class OwnMissions
{
    public Dictionary<int, OwnMission> All { get; set; } = [];
}
