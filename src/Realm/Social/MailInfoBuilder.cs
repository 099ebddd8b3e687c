using System.Text.Json;
using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Builds the records with which the client receives mails.</summary>
static class MailInfoBuilder
{
    /// <summary>ID of the mail form for mails that have no text of their own and only deliver items that didn't fit into the inventory.</summary>
    public const int NoRoom = 1;

    // The protocol has texts in several languages; this number stands for all languages without a text of their own.
    const string Everybody = "42";

    public static mail_info Info(Letter letter) => new()
    {
        Mail_id = letter.Id,
        Mail_type_code = letter.Type,
        Sender_name = Tagged(letter.Sender),
        Content = Tagged(letter.Content),
        Items = [.. letter.Items.Select(CharacterInfoBuilder.Info)],
        Reward_infos = [.. letter.Rewards.Select(reward => new ardo_define.RewardInfo { Reward_type = reward.Type, Value = reward.Value })],
        Send_date = letter.SendDate,
        Expire_date = letter.ExpireDate,
        Read_flag = letter.IsRead,
        Mailform_meta_id = letter.SaysNothing ? NoRoom : letter.FormId,
    };

    static string Tagged(string text) => JsonSerializer.Serialize(new[] { new { Lang = Everybody, Msg = text } });
}
