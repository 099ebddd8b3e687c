namespace Ardo.Realm.Progression;

/// <summary>How far a character's missions are, by their rows.</summary>
[StoredAs("OwnMissions")]
public sealed class MissionState
{
    public Dictionary<int, MissionProgress> All { get; set; } = [];
}
