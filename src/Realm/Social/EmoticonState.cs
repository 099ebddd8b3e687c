namespace Ardo.Realm.Social;

/// <summary>IDs of the emoticons that a character has unlocked.</summary>
[StoredAs("OwnEmoticons")]
public sealed class EmoticonState
{
    public HashSet<int> All { get; set; } = [];
}
