namespace Ardo.Realm.Social;

/// <summary>The affection of the NPCs whom a character has met, by row ID in the table "npclike".</summary>
[StoredAs("OwnFriends")]
public sealed class NpcLikeState
{
    public Dictionary<int, NpcLike> All { get; set; } = [];
}
