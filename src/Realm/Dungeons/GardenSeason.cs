namespace Ardo.Realm.Dungeons;

/// <summary>What somebody has gathered in the garden in the last season in which he went there.</summary>
public sealed class GardenSeason
{
    public int Number { get; set; }

    public long Points { get; set; }
}
