/*
 * Shows rewards one at a time and keeps the others waiting in a queue. Set adds an entry, and
 * NextRewardMessage takes entries out in order of arrival until the queue is empty, then closes
 * the window. Gifts are drawn by ShowThing; a collection's reward goes through ShowReward, which
 * draws emoticons itself and hands other types to ShowThing. Both paths end in Write, which
 * switches between the two sets of widgets and sets the texts.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using emoticon_meta;
using npcgift_meta;
using npcgiftcollection_meta;
using reward_meta;
using tooltip_meta;

namespace Ardo.Social;

/// <summary>Shows gifts from NPCs and the rewards of complete gift collections, one after the other.</summary>
public sealed class LibraryBookRewardUI : UIBase2D, IUIParam<LibraryBookRewardUI.LibraryBookParam>
{
    const int PRESENT = 23397, EMOTICON = 23398;

    public Label m_lbSubTitle = null!;
    public Label m_lbName = null!;
    public Sprite m_spricon = null!;
    public TextureWidget m_texIcon = null!;
    public Sprite m_sprFrame = null!;
    public Button m_btnClose = null!;

    readonly Queue<LibraryBookParam> m_listRewardParam = [];
    /// <summary>
    /// True while an entry is on display. Set then only queues, so a reward that arrives meanwhile
    /// doesn't replace the one the player is looking at.
    /// </summary>
    bool m_bPlayReward;

    public static void Show(LibraryBookParam param) =>
        UIManager.Instance?.Open<LibraryBookRewardUI, LibraryBookParam>(eUI_TYPE.LibraryBookReward, param);

    public override eUI_TYPE GetUIType() => eUI_TYPE.LibraryBookReward;

    public override void Destroy() => m_texIcon.Texture = null;

    /// <summary>The back key shows the next reward instead of closing the window.</summary>
    public override eBACK_TYPE Back()
    {
        NextRewardMessage();
        return eBACK_TYPE.TRUE;
    }

    public void Set(LibraryBookParam param)
    {
        m_listRewardParam.Enqueue(param);
        if (!m_bPlayReward) NextRewardMessage();
    }

    /// <summary>
    /// Each call removes one entry, so calling itself for an entry that leads to nothing ends at
    /// the latest when the queue is empty. With a gift, an unknown id and a collection queued, the
    /// second call skips the unknown id and shows the collection.
    /// </summary>
    [Bound]
    void NextRewardMessage()
    {
        // False on an empty queue, which also lets the next Set start showing rewards again.
        m_bPlayReward = m_listRewardParam.TryDequeue(out LibraryBookParam next);
        if (!m_bPlayReward) SelfClose();
        else if (MetaTable.Instance.Get<npcgift_data>(next.RewardMetaId) is { } gift)
            ShowThing(gift.Gift_icon, "slot_1_normal", gift.Tip_name);
        else if (MetaTable.Instance.Get<npcgiftcollection_data>(next.EmoticonMetaId) is { } pack && GiftPack.RewardOf(pack) is { } reward) ShowReward(reward);
        else NextRewardMessage();
    }

    void ShowReward(reward_type_value reward)
    {
        if (reward.Type != RewardType_e.emoticon)
        {
            // A missing tooltip row leaves the name null, which Write turns into an empty text.
            string? name = MetaTable.Instance.Get<tooltip_data>(reward.Tooltip_meta_id)?.ToolTip_name;
            ShowThing(GameDataFunc.GetRewardTypeImgName(reward.Type), "slot_7_costume", name);
            return;
        }

        // Size 1 gets a wide sprite of 376 by 100; another size or a missing row gets 80 by 80.
        emoticon_data? row = MetaTable.Instance.Get<emoticon_data>(reward.Value);
        m_spricon.SpriteName = Chat.GetEmoticonSpriteName(row);
        (m_spricon.Width, m_spricon.Height) = (int?)row?.Size == 1 ? (376, 100) : (80, 80);
        Write(isEmoticon: true, row?.Meta_name);
    }

    void ShowThing(string? icon, string frame, string? name)
    {
        (m_texIcon.Texture, m_sprFrame.SpriteName) = (ItemManager.GetIconTexture(icon ?? ""), frame);
        Write(isEmoticon: false, name);
    }

    void Write(bool isEmoticon, string? name)
    {
        m_spricon.Node.Active = isEmoticon;
        m_texIcon.Node.Active = m_sprFrame.Node.Active = !isEmoticon;
        (m_lbSubTitle.Text, m_lbName.Text) = (LocalizeText.Translation(isEmoticon ? EMOTICON : PRESENT), name ?? "");
    }

    /// <param name="RewardMetaId">Meta id of the gift to show; 0 for none.</param>
    /// <param name="EmoticonMetaId">Meta id of the gift collection whose reward is shown if there is no gift.</param>
    public readonly record struct LibraryBookParam(int RewardMetaId, int EmoticonMetaId);
}
