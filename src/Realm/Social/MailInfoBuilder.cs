using System.Text.Json;
using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>How a letter reaches the player's game.</summary>
static class MailInfoBuilder
{
    /// <summary>For a letter that says nothing itself: its things found no room in the bag.</summary>
    public const int NoRoom = 1;

    // The protocol has each text in several languages; this number stands for all that have none of their own.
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
