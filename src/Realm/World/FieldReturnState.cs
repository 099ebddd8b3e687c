namespace Ardo.Realm.World;

/// <summary>Where somebody left the field for the town.</summary>
[StoredAs("WayBack")]
public sealed class FieldReturnState
{
    public int Zone { get; set; }

    public Position Place { get; set; }
}
