namespace Ardo.Realm.Social;

/// <summary>Whom a character has met, by the rows of their cards.</summary>
[StoredAs("OwnFriends")]
public sealed class NpcLikeState
{
    public Dictionary<int, NpcLike> All { get; set; } = [];
}
