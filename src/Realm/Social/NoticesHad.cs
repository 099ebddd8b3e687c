namespace Ardo.Realm.Social;

/// <summary>Which notices to everybody a character has had as letters.</summary>
public sealed class NoticesHad
{
    public HashSet<string> All { get; set; } = [];
}
