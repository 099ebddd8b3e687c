namespace Ardo.Realm.Social;

/// <summary>Which pictures for the chat a character has earned.</summary>
[StoredAs("OwnEmoticons")]
public sealed class EmoticonState
{
    public HashSet<int> All { get; set; } = [];
}
