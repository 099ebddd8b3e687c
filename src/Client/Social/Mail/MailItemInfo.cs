/*
 * Displays one mail and handles the buttons on it. Show fills the widgets from the mail, with
 * texts and attachments built by MailTexts. A click on the main button opens a popup for a notice,
 * but for a letter sends a request through MailBoxManager, after a question if the letter is for
 * the whole account. Nothing is removed here: the boxes change when the server's answer arrives,
 * and the window then fills its rows again.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_mail;
using item_meta;
using static Ardo.Data.MailBox;

namespace Ardo.Social;

/// <summary>A mail. Used for the rows of the list, and for the complete mail beside it.</summary>
public sealed class MailItemInfo : Row<MailBoxData>
{
    const int MAIL = 21705, TAKE = 72109, READ = 74500, PUT_AWAY = 74501;

    public Label m_lbTitle = null!;
    public Label m_lbPeriod = null!;
    public Sprite m_spMailicon = null!;
    /// <summary>
    /// This widget and the other nullable ones may be absent, because a row of the list and the
    /// complete mail don't need the same parts. Show skips those that are null.
    /// </summary>
    public Label? m_lbDesc;
    public ScrollView? m_words;

    /// <summary>Shown while the mail has attachments to take.</summary>
    public Node? m_objNew;

    public RowPool<RewardItem.IRewardData>? m_RewardItem;
    public Label? m_lbTake;
    public Button? m_btnDeleted;

    protected override object? Subject => Data.nMailId;

    protected override void Show(MailBoxData mail)
    {
        m_lbTitle.Text = MailTexts.Title(mail);
        m_lbTitle.Color = GameDataFunc.GetMailTypeColor(mail.eMailType);
        m_lbPeriod.Text = MailTexts.Period(mail);
        // The suffix depends on the mail type, not on the box, and only a notice that has been
        // read gets it.
        m_spMailicon.SpriteName = GameDataFunc.GetMailTypeIcon(mail.eMailType) + (mail is { bRead: true, eMailType: mail_type_e.notice } ? "_02" : "");
        m_lbDesc?.Text = MailTexts.Preview(mail);
        m_words?.ResetPosition();
        m_objNew?.Active = !mail.bRead && !mail.bEmpty;
        m_RewardItem?.Fill(MailTexts.Rewards(mail));
        // The box is tested first, so a notice gets READ even without attachments. A letter
        // without attachments can still be put away, since letters named in the answer to a take
        // request are deleted.
        m_lbTake?.Text = LocalizeText.Translation(mail.eBox == mail_box_type_e.notice ? READ : mail.bEmpty ? PUT_AWAY : TAKE);
        m_btnDeleted?.Active = mail.eBox == mail_box_type_e.notice;
        const int READ_FIRST = 74509;
        m_btnDeleted?.DisabledReason = mail.bRead ? "" : LocalizeText.Translation(READ_FIRST);
    }

    /// <summary>
    /// Opens a notice, or takes the attachments of a letter. Attachments for the whole account go to the character who takes them, so the player has to confirm
    /// that.
    /// </summary>
    [Bound]
    void OnClickSendTakeReward()
    {
        if (Data.eBox == mail_box_type_e.notice)
        {
            // Comparing with false also fails when there is no UIManager, so the next line can use
            // the instance without another null check.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.MailNoticePopUp) == false)
                UIManager.Instance.Open<NoticeMailPopUpUI, NoticeMailPopUpUI.NoticeMailPopupParam>(eUI_TYPE.MailNoticePopUp, new(Data));
            return;
        }
        // The player may select another mail before he answers the question, so this mail is remembered.
        List<reward_mail_info> letter = [new() { Mail_id = Data.nMailId, Mail_type_code = Data.eMailType }];
        void Take() => MailBoxManager.Instance.Take(mail_box_type_e.mail, letter);
        if (Data.eMailType != mail_type_e.account)
        {
            Take();
            return;
        }
        (Texture? Picture, string Count, string Ground)[] things = [.. Things()];
        (Texture? picture, string count, string ground) = things.FirstOrDefault((null, "", ""));
        // The single slot shows the first attachment, while the list named things carries them
        // all. With one reward and two items, the slot shows the reward with an empty ground, and
        // the list has three entries. Without attachments the default tuple leads to no picture
        // and empty texts.
        MsgBoxUI.Open(new(
            MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(MAIL), MailTexts.Content(Data), Take,
            ePopUpType: MsgBoxUI.ePOPUP_TYPE.OneItemSlot, pictures: picture is null ? [] : [picture])
        {
            text1 = ground, text4 = count, things = [.. things.Select(thing => (thing.Picture, thing.Count))],
        });
    }

    [Bound]
    void OnClickDeleted()
    {
        // The notice stays in the box until the server's answer reaches AckDeleteList.
        if (Data.eBox == mail_box_type_e.notice) NetworkManager.Instance?.cq_mail_delete(Data.eBox, [Data.nMailId]);
    }

    /// <summary>
    /// Returns rewards before items, which decides what the slot of the question shows. Rewards
    /// have no ground sprite, and neither has an item without a row in the tables.
    /// </summary>
    IEnumerable<(Texture? Picture, string Count, string Ground)> Things()
    {
        foreach (RewardInfo reward in Data.RewardInfos ?? [])
            yield return (ItemManager.GetIconTexture(GameDataFunc.GetRewardTypeImgName(reward.Reward_type)), UiFormat.Number(reward.Value), "");
        foreach (ItemInfo item in Data.Items ?? [])
        {
            item_data? row = MetaTable.Instance.Get<item_data>(item.Item_meta_id);
            yield return (ItemManager.GetIconTexture(row), UiFormat.Number(item.Item_count), row is null ? ""
                : GameDataFunc.GetItemSlotBGSpriteName(row.Grade));
        }
    }
}
