namespace Ardo.Realm.Pvp;

/// <summary>How many duels a character has fought, and how many of them it has won.</summary>
[StoredAs("DuelBook")]
public sealed class FieldPvpRecord
{
    public int Won { get; set; }

    public int Fought { get; set; }
}
