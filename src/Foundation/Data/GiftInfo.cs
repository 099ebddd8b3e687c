using npcgift_meta;

namespace Ardo.Data;

/// <summary>A gift that the player can receive from an NPC.</summary>
public sealed class GiftInfo(int giftMetaId)
{
    public int GiftMetaID => giftMetaId;

    public npcgift_data? GiftData { get; } = MetaTable.Instance.Get<npcgift_data>(giftMetaId);

    public bool IsAcquire { get; set; }

    public void Clear() => IsAcquire = false;
}
