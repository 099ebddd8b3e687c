namespace Ardo.Realm.Social;

/// <summary>Which notices to everybody a character has had as letters.</summary>
[StoredAs("NoticesHad")]
public sealed class ReceivedAnnouncements
{
    public HashSet<string> All { get; set; } = [];
}
