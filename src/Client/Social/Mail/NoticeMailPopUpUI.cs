/*
 * Shows a notice in full and lets the player take its attachments, then delete it. Both buttons
 * only send requests; MailReceiver turns the answers into messages that update or close this
 * popup. Taking is possible until the notice is read, deleting only afterwards. Closing by button
 * or back key requests the notices again if a take request was answered meanwhile.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_mail;
using static Ardo.Data.MailBox;

namespace Ardo.Social;

/// <summary>Shows the complete text of a notice.</summary>
public sealed class NoticeMailPopUpUI : UIBase2D, IUIParam<NoticeMailPopUpUI.NoticeMailPopupParam>
{
    const int EMPTY = 20109, TAKE = 52517;

    public Button m_btnSend = null!;
    public Button m_btnDelete = null!;
    public Label m_lbTitle = null!;
    public Label m_lbPeriod = null!;
    public ScrollView m_words = null!;
    public Label m_lbContent = null!;
    public Label m_lbConfirm = null!;
    public RowPool<RewardItem.IRewardData> m_Grid = null!;

    MailBoxData m_mail;
    /// <summary>
    /// Set when the answer to a take request arrives. Set clears it, so that an earlier notice
    /// doesn't cause a request when the next one is closed.
    /// </summary>
    bool m_bNeedRefresh;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MailNoticePopUp;

    public override void Initialize()
    {
        // A deletion closes the popup directly, without OnClickClose, because AckDeleteList has
        // already removed the notice from its box.
        On<Message.MailBoxClosePopup>(SelfClose);
        On<Message.MailBoxUpdatePopup>(OnUpdateNoticePopup);
    }

    public void Set(NoticeMailPopupParam param)
    {
        MailBoxData mail = m_mail = param.Mail;
        m_bNeedRefresh = false;
        m_lbTitle.Text = MailTexts.Title(mail);
        m_lbContent.Text = MailTexts.Content(mail);
        m_words.ResetPosition();
        m_lbPeriod.Text = MailTexts.Period(mail);
        m_lbConfirm.Text = LocalizeText.Translation(mail.bEmpty ? EMPTY : TAKE);
        m_Grid.Fill(MailTexts.Rewards(mail));
        SetReceived(mail.bRead);
    }

    public override eBACK_TYPE Back()
    {
        OnClickClose();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>
    /// Exactly one of the two buttons is enabled, so attachments can't be deleted before they are
    /// taken.
    /// </summary>
    void SetReceived(bool received) => (m_btnSend.isEnabled, m_btnDelete.isEnabled) = (!received, received);

    void OnUpdateNoticePopup()
    {
        m_bNeedRefresh = true;
        // Only the buttons change here; m_mail keeps the state it had when the popup was filled.
        SetReceived(true);
    }

    [Bound]
    void OnClickSendNoticeReward() => MailBoxManager.Instance.Take(
        mail_box_type_e.notice, [new() { Mail_id = m_mail.nMailId, Mail_type_code = m_mail.eMailType }]);

    [Bound]
    void OnClickSendDelete() => NetworkManager.Instance?.cq_mail_delete(mail_box_type_e.notice, [m_mail.nMailId]);

    [Bound]
    void OnClickClose()
    {
        if (m_bNeedRefresh) MailBoxManager.Instance.RefreshNotices();
        SelfClose();
    }

    public readonly record struct NoticeMailPopupParam(MailBoxData Mail);
}
