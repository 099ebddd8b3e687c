using Ardo.Data;
using Ardo.Items;
using ardo_define;
using ardo_msg_mail;
using mailForm_meta;
using reward_meta;
using static Ardo.Data.MailBox;

namespace Ardo.Social;

/// <summary>Builds the texts and attachments of a mail for display.</summary>
public static class MailTexts
{
    const int FIRST_LINE = 30, DAYS = 52513, HOURS = 52514, MINUTES = 52515;

    /// <summary>
    /// Returns the title from the mail's form, a text template in the tables. A mail without a form contains its title itself, in several languages.
    /// </summary>
    public static string Title(in MailBoxData mail) => Form(mail)?.MailTitle ?? LocalizeText.GetCurLanguage(mail.strSenderName);

    public static string Content(in MailBoxData mail) =>
        Form(mail)?.MailContents.Replace("{0}", LocalizeText.GetCurLanguage(mail.strContent), StringComparison.Ordinal)
        ?? LocalizeText.GetCurLanguage(mail.strContent);

    /// <summary>
    /// Returns the whole text of a letter. For a notice, returns only the first line, or the first <paramref name="nLength"/> characters if it has only one
    /// line.
    /// </summary>
    public static string GetFirstLine(string strMessage, int nLength, mail_box_type_e eMailType)
    {
        int end = strMessage.IndexOf('\n');
        if (eMailType == mail_box_type_e.mail || (end < 0 && strMessage.Length <= nLength)) return strMessage;
        return strMessage[..Math.Min(end < 0 ? nLength : end, strMessage.Length)].TrimEnd(' ', '.') + "...";
    }

    public static string Preview(in MailBoxData mail) => GetFirstLine(Content(mail), FIRST_LINE, mail.eBox);

    /// <summary>Returns the time until a letter expires, or the first and last day of a notice.</summary>
    public static string Period(in MailBoxData mail) =>
        mail.eBox == mail_box_type_e.notice ? UiFormat.Period(Day(mail.nSendDate), Day(mail.nExpireDate))
        : mail.eMailType != mail_type_e.account && ShowingRemainTime(mail.nFormId) ? RemainTime(mail.nExpireDate) : "";

    /// <summary>Returns the attachments of a mail. A reference to a row of rewards is replaced by all rewards of that row.</summary>
    public static IEnumerable<RewardItem.IRewardData> Rewards(MailBoxData mail) =>
    [
        .. (mail.Items ?? []).Select(RewardItem.RewardItemData.GetRewardItemData),
        .. (mail.RewardInfos ?? []).SelectMany(Rewards),
    ];

    static IEnumerable<RewardItem.IRewardData> Rewards(RewardInfo info)
    {
        if (!info.Reward_type.ToString().Contains("meta_id") || MetaTable.Instance.Get<reward_data>(info.Value) is not { Reward_type_value_list: { } all })
            return [RewardItem.RewardTypeData.GetRewardType(info)];
        return all.Select(RewardItem.RewardTypeData.GetRewardType);
    }

    static mailForm_data? Form(in MailBoxData mail) => MetaTable.Instance.Get<mailForm_data>(mail.nFormId);

    static string Day(long ticks) => UiFormat.Day(UiFormat.Local(ticks));

    static string RemainTime(long expiry) => (new DateTime(expiry) - TimeManager.Instance.GetCurrentTime(isLocalTime: false)) switch
    {
        { TotalDays: >= 1 and var days } => LocalizeText.Translation(DAYS, (int)days),
        { TotalHours: >= 1 and var hours } => LocalizeText.Translation(HOURS, (int)hours),
        { TotalMinutes: >= 1 and var minutes } => LocalizeText.Translation(MINUTES, (int)minutes),
        _ => "",
    };

    /// <summary>Whether a letter shows its remaining time. Daily payments of a subscription don't.</summary>
    static bool ShowingRemainTime(int nMailFormId)
    {
        ConfigManager.FixedCharge pass = ConfigManager.Instance.config.FixedCharge;
        if (nMailFormId == 0) return true;
        if (nMailFormId == pass.FixedCharge_first_mailForm_meta_ID || nMailFormId == pass.FixedCharge_mailForm_meta_ID) return false;
        int ticket = DataManager.Instance.Player?[Wire.SyncVar.PC_PREMIUMTICKET_META_ID] ?? 0;
        return MetaTable.Instance.Get<premiumticket_meta.premiumticket_data>(ticket)?.Premium_Reward_list?
            .Exists(reward => reward.Payment_mailform_meta_id == nMailFormId) != true;
    }
}
