using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using emoticon_meta;
using reward_meta;

namespace Ardo.Social;

/// <summary>A gift of a collection, or the collection's reward. While the player doesn't have it, it is dimmed, and a tooltip says how to get it.</summary>
public sealed class GiftPackItem : Component
{
    public TextureWidget m_texIcon = null!;
    public Sprite? m_sprIcon;
    public Node m_objNotHave = null!;
    public ItemTipButton m_itemTip = null!;
    public BadgeComponent m_cpBadge = null!;
    public Node? m_sprEmpty, m_objSelected;

    GiftPack? m_pGiftPack;
    int m_nGiftMetaId;
    bool m_bHave, m_bReady;

    // The tooltip doesn't react to clicks itself: they have to reach the button, which shows the tooltip only if there is nothing to open or to take.
    protected override void OnCreated() => m_itemTip.Enabled = false;

    /// <param name="pack">The collection of the gift.</param>
    /// <param name="gift">Null for an empty slot.</param>
    public void ShowGift(GiftPack pack, GiftInfo? gift)
    {
        Show(gift is null ? null : pack, gift?.GiftMetaID ?? -1, have: gift?.IsAcquire == true, ready: false);
        m_sprEmpty?.Active = gift is null;
        m_objSelected?.Active = gift is not null && gift.GiftMetaID == DataManager.Instance.Access<Favorability>().GiftMetaId;
        m_texIcon.Texture = gift?.GiftData is { } row ? ItemManager.GetIconTexture(row.Gift_icon ?? "") : null;
        if (m_bHave || gift?.GiftData is not { } data) m_itemTip.SetEmpty();
        else m_itemTip.SetTipDesc(data.Tip_name, data.Tip_note, "");
    }

    public void ShowReward(GiftPack pack)
    {
        Show(pack, 0, pack.IsAcquire, pack.IsRewardReady);
        reward_type_value? reward = pack.Reward;
        bool emoticon = reward?.Type == RewardType_e.emoticon;
        m_texIcon.Texture = reward is null || emoticon ? null : ItemManager.GetIconTexture(GameDataFunc.GetRewardTypeImgName(reward.Type));
        m_sprIcon?.Active = emoticon;
        if (emoticon) m_sprIcon?.SpriteName = Chat.GetEmoticonSpriteName(MetaTable.Instance.Get<emoticon_data>(reward!.Value));
        if (reward is null || m_bHave || m_bReady) m_itemTip.SetEmpty();
        else if (emoticon) m_itemTip.SetEmoticonMetaId(reward.Value);
        else m_itemTip.SetToolTip(reward.Tooltip_meta_id);
    }

    /// <summary>
    /// Shows the details of the gift or reward if the player has it, takes the collection's reward if that is possible, or shows how to get the gift.
    /// </summary>
    [Bound]
    void onClick()
    {
        if (m_pGiftPack is not { } pack) return;
        DataManager.Instance.Access<Favorability>().RemoveNewBookTabForBadge(BadgeId);
        if (m_bHave) UIManager.Instance?.Open<LikeGiftInfoPopup, LikeGiftInfoPopup.GiftInfoParam>(eUI_TYPE.LikeGiftInfo, new(m_nGiftMetaId, pack));
        else if (m_bReady) NetworkManager.Instance?.cq_conduct_reward(pack.CollectionData.Meta_id, 1, 0, ConductReward_e.NpcLike, 0, 0);
        else m_itemTip.ShowTooltipWithHide();
    }

    int BadgeId => m_nGiftMetaId > 0 ? m_nGiftMetaId : m_pGiftPack?.CollectionData.Meta_id ?? 0;

    void Show(GiftPack? pack, int gift, bool have, bool ready)
    {
        (m_pGiftPack, m_nGiftMetaId, m_bHave, m_bReady) = (pack, gift, have, ready);
        m_cpBadge.Set(pack is null ? -1 : BadgeId);
        m_objNotHave.Active = pack is not null && !have && !ready;
    }
}
