namespace Ardo.Realm.Progression;

/// <summary>What a player says about his character.</summary>
[StoredAs("OwnProfile")]
public sealed class ProfileState
{
    public string Introduction { get; set; } = "";
}
