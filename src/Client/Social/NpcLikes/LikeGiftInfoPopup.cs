/*
 * Chooses between two panels of the same class: one for gifts and collection rewards, the other
 * for letters. Set looks up the gift's row, activates the matching panel and hands it either the
 * row or, for id 0, the collection. The panel then writes its three texts and shows either a
 * texture or a sprite.
 */
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using emoticon_meta;
using npcgift_meta;
using tooltip_meta;

namespace Ardo.Social;

/// <summary>Shows a gift or letter from an NPC, or the reward of a gift collection.</summary>
public sealed class LikeGiftInfoPopup : UIBase2D, IUIParam<LikeGiftInfoPopup.GiftInfoParam>
{
    public GiftInfo m_pGiftInfo = null!, m_pDiaryInfo = null!;

    /// <param name="GiftMetaID">0 shows the collection's reward.</param>
    /// <param name="GiftPackData">The collection of the gift.</param>
    public readonly record struct GiftInfoParam(int GiftMetaID, GiftPack GiftPackData);

    public override eUI_TYPE GetUIType() => eUI_TYPE.LikeGiftInfo;

    public void Set(GiftInfoParam param)
    {
        npcgift_data? row = MetaTable.Instance.Get<npcgift_data>(param.GiftMetaID);
        // An id other than 0 needs a row of type Gift or Letter. A missing row gives a null type,
        // which fails the test too, and the popup then keeps its former content.
        if (param.GiftMetaID != 0 && row?.Type is not ((int)GiftType_e.Gift or (int)GiftType_e.Letter)) return;
        bool letter = row?.Type == (int)GiftType_e.Letter;
        m_pGiftInfo.Node.Active = !letter;
        m_pDiaryInfo.Node.Active = letter;
        // After the check above, the row can be missing here only for id 0, which stands for the
        // collection's reward.
        if (row is null) m_pGiftInfo.SetReward(param.GiftPackData);
        else (letter ? m_pDiaryInfo : m_pGiftInfo).SetData(row);
    }

    /// <summary>The picture and text of a gift, a letter or a reward.</summary>
    public sealed class GiftInfo : Component
    {
        public Label m_lbTitle = null!, m_lbSubTitle = null!, m_lbDesc = null!;
        public TextureWidget m_texGift = null!;
        public Sprite? m_sprIcon;

        public void SetData(npcgift_data row)
        {
            DialogManager.ParseCommand(row.Gift_description ?? "", out DialogManager.ParserInfo words);
            Write(row.Tip_name, row.Gift_title, string.Concat(words.listDialog));
            ShowPicture(row.Gift_icon);
        }

        public void SetReward(GiftPack pack)
        {
            if (pack.Reward is not { } reward)
            {
                Write(pack.CollectionData.Collection_name, "", "");
            }
            else if (reward.Type == RewardType_e.emoticon)
            {
                emoticon_data? row = MetaTable.Instance.Get<emoticon_data>(reward.Value);
                Write(pack.CollectionData.Collection_name, row?.Meta_name, row?.Meta_note);
                m_texGift.Active = false;
                m_sprIcon?.Active = true;
                m_sprIcon?.SpriteName = Chat.GetEmoticonSpriteName(row);
                // A big emoticon gets 376 x 100, any other 80 x 80, also when its row is missing.
                m_sprIcon?.SetSize(row?.Size == EmoticonSize_e.Big ? 376 : 80, row?.Size == EmoticonSize_e.Big ? 100 : 80);
            }
            else
            {
                tooltip_data? row = MetaTable.Instance.Get<tooltip_data>(reward.Tooltip_meta_id);
                Write(pack.CollectionData.Collection_name, row?.ToolTip_name, row?.ToolTip_note);
                ShowPicture(GameDataFunc.GetRewardTypeImgName(reward.Type));
            }
        }

        void Write(string? title, string? subTitle, string? words) =>
            (m_lbTitle.Text, m_lbSubTitle.Text, m_lbDesc.Text) = (title ?? "", subTitle ?? "", words ?? "");

        /// <summary>
        /// Undoes what an emoticon reward may have left on this panel: SetReward shows the sprite
        /// and hides the texture for it, so both have to be switched back.
        /// </summary>
        void ShowPicture(string? icon)
        {
            m_sprIcon?.Active = false;
            m_texGift.Active = true;
            m_texGift.Texture = ItemManager.GetIconTexture(icon ?? "");
        }
    }
}
