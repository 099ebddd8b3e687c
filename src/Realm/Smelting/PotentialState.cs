namespace Ardo.Realm.Smelting;

/// <summary>The levels of a character's potentials, by row ID. A potential that isn't listed is at level 1.</summary>
[StoredAs("SavedPotentials")]
public sealed class PotentialState
{
    public Dictionary<int, int> Levels { get; set; } = [];

    public int LevelOf(int potential) => Levels.GetValueOrDefault(potential, 1);
}
