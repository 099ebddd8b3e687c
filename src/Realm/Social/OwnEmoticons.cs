namespace Ardo.Realm.Social;

/// <summary>Which pictures for the chat a character has earned.</summary>
public sealed class OwnEmoticons
{
    public HashSet<int> All { get; set; } = [];
}
