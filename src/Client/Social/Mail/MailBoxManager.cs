using Ardo.Data;
using Ardo.Net;
using ardo_msg_mail;

namespace Ardo.Social;

/// <summary>Keeps the player's two boxes as the server tells them, and what was just taken out of them.</summary>
public sealed class MailBoxManager : Singleton<MailBoxManager>
{
    const int LEFT = 74508;

    int m_nAsked;

    /// <summary>Something new lies in a box.</summary>
    public Signal<mail_box_type_e> MailArrived { get; } = new();

    public MailBox MailBoxDataInfo => DataManager.Instance.Access<MailBox>();

    /// <summary>Takes out what lies in these mails.</summary>
    public void Take(mail_box_type_e nType, List<reward_mail_info> mails)
    {
        m_nAsked = mails.Count;
        NetworkManager.Instance?.cq_mail_reward(nType, mails);
    }

    public void ClearMailData(mail_box_type_e nType) => MailBoxDataInfo.ClearMailData(nType);

    /// <summary>The newest first.</summary>
    public void SetMailInfo(IEnumerable<mail_info> list, mail_box_type_e nType)
    {
        foreach (mail_info mail in list.OrderByDescending(mail => mail.Send_date)) MailBoxDataInfo.Set(mail, nType);
        MessageSender.Instance.MailBoxRefresh((int)nType);
    }

    /// <summary>The player has got what lay in these. A letter is gone then, a notice stays and is asked for anew.</summary>
    public void AckRewardList(mail_box_type_e nType, IReadOnlyCollection<reward_mail_info>? listMail)
    {
        // What finds no room in the bag waits here.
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
        // There may be more than one list holds.
        if (MailBoxDataInfo.GetTypeMailCount(nType) == 0) MailArrived.Invoke(nType);
    }

    /// <summary>Asks which notices there are and what was taken out of them.</summary>
    public void RefreshNotices()
    {
        const int MailRefreshCount = 40;
        ClearMailData(mail_box_type_e.notice);
        NetworkManager.Instance?.cq_mail_list_wait(mail_box_type_e.notice, 0, MailRefreshCount);
    }
}
