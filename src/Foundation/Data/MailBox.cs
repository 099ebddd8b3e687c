using ardo_define;
using ardo_msg_mail;

namespace Ardo.Data;

/// <summary>The player's mails and notices.</summary>
public sealed class MailBox : IData
{
    readonly List<MailBoxData>[] m_listMailData = [[], []];
    readonly Dictionary<long, Item.Element> m_dicElement = [];

    /// <summary>Mails whose items have just been received and still have to be shown to the player.</summary>
    public List<MailBoxData> Taken { get; } = [];

    /// <summary>Whether the player is claiming the rewards of all notices at once.</summary>
    public bool NoticeReceiveAll { get; set; }

    public void Release()
    {
        foreach (List<MailBoxData> box in m_listMailData) box.Clear();
        Taken.Clear();
        ClearElement();
    }

    public void ClearElement() => m_dicElement.Clear();

    public void Set(mail_info mail, mail_box_type_e eType) => Of(eType).Add(new(
        eType, mail.Mail_id, mail.Mail_type_code, mail.Sender_name ?? "", mail.Content ?? "", mail.Items ?? [], mail.Reward_infos ?? [],
        mail.Send_date, mail.Expire_date, mail.Read_flag, mail.Mailform_meta_id));

    public IReadOnlyList<MailBoxData> GetTypeMailList(mail_box_type_e eType) => Of(eType);

    public int GetSysTemMailCount() => GetTypeMailCount(mail_box_type_e.mail);

    public int GetNoticeMailCount() => GetTypeMailCount(mail_box_type_e.notice);

    public int GetMailTotalCount() => m_listMailData.Sum(box => box.Count);

    public int GetTypeMailCount(mail_box_type_e eType) => Of(eType).Count;

    /// <summary>Returns the number of notices with unclaimed rewards.</summary>
    public int GetNoticeReceivableMailCount() => Of(mail_box_type_e.notice).Count(mail => !mail.bRead);

    /// <summary>Returns a notice with unclaimed rewards; an empty record if they have been claimed.</summary>
    public MailBoxData GetNoticeReceivableMailData(int index) =>
        GetIndexMailData(index, mail_box_type_e.notice) is { bRead: false } notice ? notice : default;

    /// <summary>Returns the mail at an index, or an empty record if there is none.</summary>
    public MailBoxData GetIndexMailData(int index, mail_box_type_e eType) => Of(eType).ElementAtOrDefault(index);

    public MailBoxData GetMailIdMailData(long nMailId, mail_box_type_e eType) => Of(eType).Find(mail => mail.nMailId == nMailId);

    public void DeleteMailData(long nMailId)
    {
        foreach (List<MailBoxData> box in m_listMailData)
            if (box.FindIndex(mail => mail.nMailId == nMailId) is >= 0 and var index) box.RemoveAt(index);
    }

    public void ClearMailData(mail_box_type_e eType) => Of(eType).Clear();

    /// <summary>Stores an attached item, so that its details can be shown.</summary>
    public void MakeElement(ItemInfo info)
    {
        if (info.Item_db_id != 0 && !m_dicElement.ContainsKey(info.Item_db_id) && Item.Factory.Create(info, out Item.Element element))
            m_dicElement.Add(element.DbId, element);
    }

    public bool GetElement(long dbid, out Item.Element element) => m_dicElement.TryGetValue(dbid, out element);

    /// <summary>Returns a mail box. For an unknown type returns an empty list.</summary>
    List<MailBoxData> Of(mail_box_type_e type) => m_listMailData.ElementAtOrDefault((int)type) ?? [];

    /// <summary>A mail or notice. For a notice bRead means that its rewards have been claimed.</summary>
    public readonly record struct MailBoxData(
        mail_box_type_e eBox, long nMailId, mail_type_e eMailType, string strSenderName, string strContent, List<ItemInfo> Items, List<RewardInfo> RewardInfos,
        long nSendDate, long nExpireDate, bool bRead, int nFormId)
    {
        public bool bEmpty => Items is null or [] && RewardInfos is null or [];
    }
}
