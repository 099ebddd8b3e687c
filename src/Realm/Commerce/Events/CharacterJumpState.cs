namespace Ardo.Realm.Commerce;

/// <summary>The character with which an account has leapt ahead.</summary>
[StoredAs("Leapt")]
public sealed class CharacterJumpState
{
    /// <summary>0 while the leap is still to be had.</summary>
    public long Character { get; set; }
}
