namespace Ardo.Realm.World;

/// <summary>Where a character was when it went from the field to the town, so that it can return there.</summary>
[StoredAs("WayBack")]
public sealed class FieldReturnState
{
    public int Zone { get; set; }

    public Position Place { get; set; }
}
