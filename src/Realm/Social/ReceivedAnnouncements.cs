namespace Ardo.Realm.Social;

/// <summary>The announcements that a character has received as mails.</summary>
[StoredAs("NoticesHad")]
public sealed class ReceivedAnnouncements
{
    public HashSet<string> All { get; set; } = [];
}
