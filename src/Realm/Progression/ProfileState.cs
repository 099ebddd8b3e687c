namespace Ardo.Realm.Progression;

/// <summary>The text with which a player introduces the character to others.</summary>
[StoredAs("OwnProfile")]
public sealed class ProfileState
{
    public string Introduction { get; set; } = "";
}
