namespace Ardo.Realm.Smelting;

/// <summary>How far a character's potentials have come; what isn't listed is at the first level.</summary>
[StoredAs("SavedPotentials")]
public sealed class PotentialState
{
    public Dictionary<int, int> Levels { get; set; } = [];

    public int LevelOf(int potential) => Levels.GetValueOrDefault(potential, 1);
}
