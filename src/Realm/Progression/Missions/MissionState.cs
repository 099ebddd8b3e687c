namespace Ardo.Realm.Progression;

/// <summary>A character's progress in the missions, by row ID.</summary>
[StoredAs("OwnMissions")]
public sealed class MissionState
{
    public Dictionary<int, MissionProgress> All { get; set; } = [];
}
