using Ardo.Data;
using Ardo.Net;
using ardo_msg_mail;

namespace Ardo.Social;

/// <summary>Keeps the player's letters and notices up to date with the server, and requests their attachments.</summary>
public sealed class MailBoxManager : Singleton<MailBoxManager>
{
    const int LEFT = 74508;

    int m_nAsked;

    /// <summary>Raised when a box has new mails on the server, so that open windows request them.</summary>
    public Signal<mail_box_type_e> MailArrived { get; } = new();

    public MailBox MailBoxDataInfo => DataManager.Instance.Access<MailBox>();

    /// <summary>Requests the attachments of these mails.</summary>
    public void Take(mail_box_type_e nType, List<reward_mail_info> mails)
    {
        m_nAsked = mails.Count;
        NetworkManager.Instance?.cq_mail_reward(nType, mails);
    }

    public void ClearMailData(mail_box_type_e nType) => MailBoxDataInfo.ClearMailData(nType);

    /// <summary>Adds mails to a box, newest first.</summary>
    public void SetMailInfo(IEnumerable<mail_info> list, mail_box_type_e nType)
    {
        foreach (mail_info mail in list.Where(mail => mail.Mail_id > 0).OrderByDescending(mail => mail.Send_date)) MailBoxDataInfo.Set(mail, nType);
        MessageSender.Instance.MailBoxRefresh((int)nType);
    }

    /// <summary>Handles mails whose attachments the player has received. Such letters are deleted; notices stay, so their new state is requested.</summary>
    public void AckRewardList(mail_box_type_e nType, IReadOnlyCollection<reward_mail_info>? listMail)
    {
        // Attachments that don't fit into the inventory stay in their mails.
        int left = m_nAsked - (listMail?.Count ?? 0);
        m_nAsked = 0;
        if (left > 0) Ui.InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LEFT, left));
        if (listMail is null) return;
        MailBoxDataInfo.Taken.Clear();
        MailBoxDataInfo.Taken.AddRange(listMail.Select(mail => MailBoxDataInfo.GetMailIdMailData(mail.Mail_id, nType))
            .Where(mail => mail is { nMailId: not 0, bEmpty: false }));
        if (nType == mail_box_type_e.mail) AckDeleteList(nType, listMail.Select(mail => mail.Mail_id));
        else RefreshNotices();
        if (MailBoxDataInfo.Taken.Count > 0) MessageSender.Instance.MailBoxShowDirect();
    }

    public void AckDeleteList(mail_box_type_e nType, IEnumerable<long> listMail)
    {
        foreach (long id in listMail) MailBoxDataInfo.DeleteMailData(id);
        MessageSender.Instance.MailBoxRefresh((int)nType);
        // The server sends only a limited number of mails at once, so there may be more.
        if (MailBoxDataInfo.GetTypeMailCount(nType) == 0) MailArrived.Invoke(nType);
    }

    /// <summary>Requests the notices again, to learn which attachments have been taken.</summary>
    public void RefreshNotices()
    {
        const int MailRefreshCount = 40;
        ClearMailData(mail_box_type_e.notice);
        NetworkManager.Instance?.cq_mail_list_wait(mail_box_type_e.notice, 0, MailRefreshCount);
    }
}
