using Ardo.Badges;
using Ardo.Ui;
using ardo_msg_mail;
using Ardo.Data;
using Ardo.Net;

namespace Ardo.Social;

/// <summary>Receives the messages about the player's mail.</summary>
sealed class MailReceiver : FeatureReceiver
{
    const int NEW_MAIL = 22551;

    void sa_mail_list(sa_mail_list answer)
    {
        MailBoxManager.Instance.ClearMailData(answer.Box_type);
        MailBoxManager.Instance.SetMailInfo(answer.Mail_info_list ?? [], answer.Box_type);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.MailItem, answer);
    }

    void sa_mail_reward(sa_mail_reward answer)
    {
        MailBoxManager.Instance.AckRewardList(answer.Box_type, answer.Reward_mail_infos);
        RemoveMailBadges(answer.Box_type, (answer.Reward_mail_infos ?? []).Select(mail => mail.Mail_id));
        MessageSender.Instance.MailBoxUpdatePopup();
    }

    void sa_mail_delete(sa_mail_delete answer)
    {
        MailBoxManager.Instance.AckDeleteList(answer.Box_type, answer.Mail_id_list ?? []);
        RemoveMailBadges(answer.Box_type, answer.Mail_id_list ?? []);
        MessageSender.Instance.MailBoxClosePopup();
    }

    /// <summary>
    /// Shows the badge for new mail. The message doesn't say which mail is new, so the badge gets an invented id until the next list of mails arrives.
    /// </summary>
    void sn_notice_new_mail(sn_notice_new_mail notice)
    {
        if (notice.Force_send_flag) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NEW_MAIL));
        // Without the flag, only the items of an earlier mail have changed, which usually has a badge already.
        eBadgeType box = notice.Box_type == mail_box_type_e.notice ? eBadgeType.MailNoticeTab : eBadgeType.MailMessageTab;
        if (notice.Force_send_flag || BadgeManager.Instance.GetBadgeIds(box).Count == 0)
            BadgeManager.Instance.AddBadgePacket(eBadgeType.MailItem,
                new sa_mail_list { Box_type = notice.Box_type, Mail_info_list = [new() { Mail_id = BadgeManager.Instance.InventId() }] });
        MailBoxManager.Instance.MailArrived.Invoke(notice.Box_type);
    }

    static void RemoveMailBadges(mail_box_type_e box, IEnumerable<long> mails)
    {
        eBadgeType entry = box == mail_box_type_e.notice ? eBadgeType.MailNoticeItem : eBadgeType.MailMessageItem;
        foreach (long id in mails) BadgeManager.Instance.RemoveBadge(entry, id);
    }
}
