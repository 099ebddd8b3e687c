using npcgiftcollection_meta;

namespace Ardo.Data;

/// <summary>Presents that earn a reward once the player has them all.</summary>
public sealed class GiftPack(npcgiftcollection_data row)
{
    public npcgiftcollection_data CollectionData => row;

    public List<GiftInfo> ListGiftPack { get; } = [.. (row.Npcgift_list ?? []).Select(gift => new GiftInfo(gift.Npcgift_meta_id))];

    /// <summary>The reward was taken.</summary>
    public bool IsAcquire { get; set; }

    public bool IsRewardReady { get; set; }

    public void Clear()
    {
        foreach (GiftInfo gift in ListGiftPack) gift.Clear();
        (IsAcquire, IsRewardReady) = (false, false);
    }
}
