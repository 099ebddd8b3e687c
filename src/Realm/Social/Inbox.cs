namespace Ardo.Realm.Social;

/// <summary>The letters of a character, the oldest first.</summary>
[StoredAs("LetterBox")]
public sealed class Inbox
{
    public List<Letter> Letters { get; set; } = [];
}
