namespace Ardo.Realm.Contests;

/// <summary>How many duels a character has fought, and how many of them it has won.</summary>
public sealed class DuelBook
{
    public int Won { get; set; }

    public int Fought { get; set; }
}
