namespace Ardo.Realm.Commerce;

/// <summary>The character of an account that has used the level jump.</summary>
[StoredAs("Leapt")]
public sealed class CharacterJumpState
{
    /// <summary>The id of the character; 0 if the account can still use the level jump.</summary>
    public long Character { get; set; }
}
