namespace Ardo.Realm.Favour;

/// <summary>Whom a character has met, by the rows of their cards.</summary>
public sealed class OwnFriends
{
    public Dictionary<int, Friend> All { get; set; } = [];
}
