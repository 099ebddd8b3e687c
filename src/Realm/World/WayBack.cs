namespace Ardo.Realm.World;

/// <summary>Where somebody left the field for the town.</summary>
public sealed class WayBack
{
    public int Zone { get; set; }

    public Place Place { get; set; }
}
