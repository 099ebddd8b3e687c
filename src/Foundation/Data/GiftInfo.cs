using npcgift_meta;

namespace Ardo.Data;

/// <summary>A present that a person gives to a friend.</summary>
public sealed class GiftInfo(int giftMetaId)
{
    public int GiftMetaID => giftMetaId;

    public npcgift_data? GiftData { get; } = MetaTable.Instance.Get<npcgift_data>(giftMetaId);

    public bool IsAcquire { get; set; }

    public void Clear() => IsAcquire = false;
}
