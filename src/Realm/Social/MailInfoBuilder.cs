using System.Text.Json;
using ardo_msg_define;
using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>Builds the records with which the client receives mails.</summary>
static class MailInfoBuilder
{
    /// <summary>ID of the mail form for mails that have no text of their own and only deliver items that didn't fit into the inventory.</summary>
    public const int NoRoom = 1;

    /// <summary>The beginning of a text in several languages.</summary>
    const string InLanguages = "[{\"Lang\":";

    public static mail_info Info(Letter letter) => new()
    {
        Mail_id = letter.Id,
        Mail_type_code = letter.Type,
        Sender_name = TextOf(letter, letter.Sender),
        Content = TextOf(letter, letter.Content),
        Items = [.. letter.Items.Select(CharacterInfoBuilder.Info)],
        Reward_infos = [.. letter.Rewards.Select(reward => new ardo_define.RewardInfo { Reward_type = reward.Type, Value = reward.Value })],
        Send_date = letter.SendDate,
        Expire_date = letter.ExpireDate,
        Read_flag = letter.IsRead,
        Mailform_meta_id = letter.SaysNothing ? NoRoom : letter.FormId,
    };

    /// <summary>Returns a text in the client's format. Announcements are already in this format.</summary>
    static string TextOf(Letter letter, string text) =>
        letter.Type == mail_type_e.notice && text.StartsWith(InLanguages, StringComparison.Ordinal) ? text : Tagged(text);

    /// <summary>Returns texts as the client expects them: a JSON list with the number of each language.</summary>
    internal static string Tagged(params IEnumerable<(SystemLanguage Language, string Text)> texts) =>
        JsonSerializer.Serialize(texts.Select(text => new { Lang = $"{(int)text.Language}", Msg = text.Text }));

    /// <summary>Returns a text that is the same in all languages.</summary>
    static string Tagged(string text) => Tagged((SystemLanguage.Unknown, text));
}
