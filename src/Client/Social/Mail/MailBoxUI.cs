using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_mail;
using static Ardo.Data.MailBox;

namespace Ardo.Social;

/// <summary>The mail window: a list of letters or notices on the left, the selected one on the right.</summary>
public sealed class MailBoxUI : UIBaseMenuCommon
{
    const int NOTICE = 20106, DELETE_ALL = 21707, MAX_MAILS = 300;

    public UIToggleGroup m_tgGroup = null!;
    public RowPool<MailBoxData> m_MailList = null!;
    public MailItemInfo m_letter = null!;
    public Button m_btnAllRewardSend = null!;
    public Button m_btnAllDelete = null!;

    mail_box_type_e m_eType;

    static MailBoxManager Mails => MailBoxManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MailBoxBoard;

    public override void Initialize()
    {
        On<Message.MailBoxRefresh>(message => OnRefreshMailInfo((mail_box_type_e)message.nType));
        On<Message.MailBoxShowDirect>(OnRewardShowDirect);
        On(m_MailList.Chosen, m_letter.Set);
        m_letter.Node.Active = false;
        m_tgGroup.SetEvent(OnChangeTab);
    }

    public override void Destroy() => Mails.MailBoxDataInfo.ClearElement();

    protected override void OnOpen()
    {
        base.OnOpen();
        const int MINUTE = 60;
        Repeat(MINUTE, m_MailList.Refresh);
        Repeat(1, Forget);
        On(Mails.MailArrived, Ask);
    }

    /// <summary>Removes mails that have expired while the window is open.</summary>
    void Forget()
    {
        MailBoxData[] old = [.. m_MailList.Data.Where(mail => mail.nExpireDate > 0 && mail.nExpireDate <= TimeManager.ServerTicks)];
        foreach (MailBoxData mail in old) Mails.MailBoxDataInfo.DeleteMailData(mail.nMailId);
        if (old.Length > 0) OnRefreshMailInfo(m_eType);
    }

    void Ask(mail_box_type_e type)
    {
        if (type == m_eType) NetworkManager.Instance?.cq_mail_list(m_eType, 0, MAX_MAILS);
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_eType = (mail_box_type_e)nIndex;
        m_MailList.ScrollToStart();
        NetworkManager.Instance?.cq_mail_list_wait(m_eType, 0, MAX_MAILS);
    }

    /// <summary>Shows a box after it has changed, and selects its tab.</summary>
    void OnRefreshMailInfo(mail_box_type_e eType)
    {
        MailBox box = Mails.MailBoxDataInfo;
        m_eType = eType;
        m_tgGroup.Check((int)eType, bUseEvent: false);
        Fill(box.GetTypeMailList(eType));
        bool letters = eType == mail_box_type_e.mail;
        m_btnAllRewardSend.isEnabled = letters ? box.GetTypeMailList(eType).Any(mail => !mail.bEmpty) : box.GetNoticeReceivableMailCount() > 0;
        m_btnAllDelete.Active = letters;
        m_btnAllDelete.isEnabled = box.GetSysTemMailCount() > 0;
    }

    /// <summary>Keeps the selected mail. If it is gone, selects the one that has taken its place in the list. The list doesn't scroll.</summary>
    void Fill(IReadOnlyList<MailBoxData> mails)
    {
        long shown = m_letter.Data.nMailId;
        int place = m_letter.Data.eBox == m_eType ? m_MailList.Data.TakeWhile(mail => mail.nMailId != shown).Count() : 0;
        m_MailList.Fill(mails);
        if (!m_MailList.HasChosen && !m_MailList.Choose(mail => mail.nMailId == shown, scrolls: false)) m_MailList.ChooseAt(Math.Min(place, mails.Count - 1));
        m_letter.Node.Active = m_MailList.HasChosen;
    }

    [Bound]
    void OnClickAllRewardSend()
    {
        bool letters = m_eType == mail_box_type_e.mail;
        Mails.MailBoxDataInfo.NoticeReceiveAll = !letters;
        // A letter is deleted when it is taken, so those without attachments are left for the player to read.
        Mails.Take(m_eType, [.. Mails.MailBoxDataInfo.GetTypeMailList(m_eType).Where(mail => letters ? !mail.bEmpty : !mail.bRead)
            .Select(mail => new reward_mail_info { Mail_id = mail.nMailId, Mail_type_code = mail.eMailType })]);
    }

    [Bound]
    void OnClickAllDeleteSend()
    {
        // Mails that arrive while the question is open must not be deleted, since the player hasn't seen them.
        List<long> letters = [.. Mails.MailBoxDataInfo.GetTypeMailList(mail_box_type_e.mail).Select(mail => mail.nMailId)];
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NOTICE), LocalizeText.Translation(DELETE_ALL),
            () => NetworkManager.Instance?.cq_mail_delete(mail_box_type_e.mail, letters));
    }

    /// <summary>Shows the attachments that the player has just received.</summary>
    static void OnRewardShowDirect()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.MailRewardDirect) != false) return;
        MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Mail, List: [.. Mails.MailBoxDataInfo.Taken.SelectMany(MailTexts.Rewards)]));
        Mails.MailBoxDataInfo.Taken.Clear();
        Mails.MailBoxDataInfo.NoticeReceiveAll = false;
    }
}
