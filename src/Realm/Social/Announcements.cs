using System.Text.Json;
using ardo_msg_chatting;
using ardo_msg_define;
using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>
/// What those who run the realm tell everybody. They write it into "notices.json" in its data folder, and within seconds it runs across
/// all screens; one with a title also comes as a letter.
/// </summary>
public sealed class Announcements(GameServer server) : IFeature
{
    static readonly TimeSpan s_look = TimeSpan.FromSeconds(10);
    static readonly JsonSerializerOptions s_json = new() { PropertyNameCaseInsensitive = true, AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip, RespectNullableAnnotations = true };

    Announcement[] m_all = [];
    DateTime m_written;

    string File => Path.Combine(server.Settings.DataFolder, "notices.json");

    public void Register(Handlers handlers)
    {
        server.Timetable.Every(s_look, Look);
        server.Arrived += avatar => Tell(avatar.Player);
        Look();
    }

    void Look()
    {
        DateTime written = System.IO.File.GetLastWriteTimeUtc(File);
        if (written == m_written)
            return;
        m_written = written;
        try
        {
            m_all = System.IO.File.Exists(File) ? JsonSerializer.Deserialize<Announcement[]>(System.IO.File.ReadAllText(File), s_json) ?? [] : [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            GameServer.Log($"{File} can't be read, so the old notices stay: {e.Message}");
            return;
        }
        foreach (Player player in server.Players.Where(player => player.Avatar is not null).ToArray())
            Tell(player);
    }

    void Tell(Player player)
    {
        Announcement[] present = [.. m_all.Where(notice => notice.To.UtcDateTime > server.Now)];
        player.Send(new sn_gm_notice_messages
        {
            Gm_notice_message_list = [.. present.Select(notice => new GmNoticeMessage
            {
                Start_date = notice.From.UtcTicks, End_date = notice.To.UtcTicks, Term = Math.Max(1, notice.Every), Notice_message = Tagged(notice.Text),
            })],
        });
        foreach (Announcement letter in present.Where(notice => notice.Title.Length > 0 && notice.From.UtcDateTime <= server.Now))
            Deliver(player.Session!.Character!, letter);
    }

    /// <summary>Everybody gets it once.</summary>
    void Deliver(Character character, Announcement letter)
    {
        if (character.Of<NoticesHad>().All.Add($"{letter.From.UtcTicks} {letter.Title}"))
            server.Mail.Send(character, new Letter { Type = mail_type_e.notice, Sender = letter.Title,
                Content = letter.Text.GetValueOrDefault(nameof(SystemLanguage.Unknown)) ?? letter.Text.Values.FirstOrDefault() ?? "",
                ExpireDate = letter.To.UtcTicks });
    }

    /// <summary>Each language by its number; the text for all others has one, too.</summary>
    static string Tagged(Dictionary<string, string> texts) =>
        JsonSerializer.Serialize(
            texts.Select(text => new { Lang = $"{(Enum.TryParse(text.Key, true, out SystemLanguage language) ? (int)language : (int)SystemLanguage.Unknown)}",
                Msg = text.Value }));
}
