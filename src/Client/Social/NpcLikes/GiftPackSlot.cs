using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>A collection of gifts, and the reward for completing it.</summary>
public sealed class GiftPackSlot : Row<GiftPack>
{
    /// <summary>The slots of the gifts. The last one is for the reward.</summary>
    public List<GiftPackItem> m_ItemIcon = [];
    public Label m_lbStory = null!, m_lbCount = null!;
    public Node m_objReadyReward = null!, m_objCompleteReward = null!, m_objEffectReadyReward = null!;

    protected override void Show(GiftPack pack)
    {
        int places = m_ItemIcon.Count - 1;
        for (int i = 0; i < places; i++) m_ItemIcon[i].ShowGift(pack, pack.ListGiftPack.ElementAtOrDefault(i));
        m_ItemIcon[^1].ShowReward(pack);
        m_lbStory.Text = pack.CollectionData.Collection_name;
        m_lbCount.Text = $"({pack.ListGiftPack.Take(places).Count(gift => gift.IsAcquire)}/{pack.ListGiftPack.Count})";
        m_objCompleteReward.Active = pack.IsAcquire;
        m_objReadyReward.Active = !pack.IsAcquire;
        m_objEffectReadyReward.Active = pack.IsRewardReady;
    }
}
