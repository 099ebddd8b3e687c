namespace Ardo.Realm.Social;

/// <summary>A character's mails, the oldest first.</summary>
[StoredAs("LetterBox")]
public sealed class Inbox
{
    public List<Letter> Letters { get; set; } = [];
}
