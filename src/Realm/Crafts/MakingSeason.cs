namespace Ardo.Realm.Crafts;

/// <summary>What a character has made in the last season in which it made anything.</summary>
public sealed class MakingSeason
{
    public int Number { get; set; }

    public long Points { get; set; }
}
