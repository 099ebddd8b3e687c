using System.Text.Json;
using ardo_msg_chatting;
using ardo_msg_define;
using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>
/// Announcements by the server's operators. When they write an announcement into "notices.json" in the data folder, all clients display it within seconds.
/// The chat shows each announcement once. Announcements with a title are also mailed.
/// </summary>
public sealed class Announcements(GameServer server) : IFeature
{
    static readonly TimeSpan s_look = TimeSpan.FromSeconds(10);
    static readonly JsonSerializerOptions s_json = new()
    {
        PropertyNameCaseInsensitive = true, AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip, RespectNullableAnnotations = true,
    };

    Announcement[] m_all = [];
    DateTime m_written, m_looked;

    string File => Path.Combine(server.Settings.DataFolder, "notices.json");

    public void Register(RequestHandlers handlers)
    {
        server.Scheduler.Every(s_look, Look);
        server.Arrived += avatar => Tell(avatar.Player);
        Look();
    }

    void Look()
    {
        DateTime before = m_looked;
        m_looked = server.Now;
        if (!Read() && !Array.Exists(m_all, notice => notice.From.UtcDateTime > before && notice.From.UtcDateTime <= m_looked))
            return;
        foreach (Avatar avatar in server.Avatars)
            Tell(avatar.Player);
    }

    /// <summary>Reads the file if it has changed. Returns whether it has.</summary>
    bool Read()
    {
        DateTime written = System.IO.File.GetLastWriteTimeUtc(File);
        if (written == m_written)
            return false;
        m_written = written;
        try
        {
            m_all = System.IO.File.Exists(File) ? JsonSerializer.Deserialize<Announcement[]>(System.IO.File.ReadAllText(File), s_json) ?? [] : [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            GameServer.Log($"{File} can't be read, so the old notices stay: {e.Message}");
            return false;
        }
        return true;
    }

    void Tell(Player player)
    {
        Character character = player.Session!.Character!;
        Announcement[] present = [.. m_all.Where(notice => notice.To.UtcDateTime > server.Now)];
        player.Send(new sn_gm_notice_messages
        {
            Gm_notice_message_list = [.. present.Select(notice => new GmNoticeMessage
            {
                Start_date = NextFor(character, notice).Ticks, End_date = notice.To.UtcTicks, Term = Math.Max(1, notice.Every),
                Notice_message = Tagged(notice.Text),
            }).Where(notice => notice.Start_date <= notice.End_date)],
        });
        foreach (Announcement notice in present.Where(notice => notice.From.UtcDateTime <= server.Now))
        {
            string text = Tagged(notice.Text);
            if (character.Transient<Begun>().Said.Add($"{notice.From.UtcTicks} {text}"))
                player.Send(new sn_chatting { ChattingType = ChattingType_e.GM, Contents = text, Send_time = server.Now.Ticks });
            if (notice.Title.Length > 0)
                Deliver(character, notice);
        }
    }

    /// <summary>Returns when an announcement is next displayed to a character. The interval continues after a zone change.</summary>
    DateTime NextFor(Character character, Announcement notice)
    {
        RollbackDictionary<Announcement, DateTime> begun = character.Transient<Begun>().Notices;
        if (!begun.TryGetValue(notice, out DateTime first))
            begun[notice] = first = notice.From.UtcDateTime > server.Now ? notice.From.UtcDateTime : server.Now;
        TimeSpan term = TimeSpan.FromSeconds(Math.Max(1, notice.Every));
        return first + (term * Math.Max(0, Math.Ceiling((server.Now - first) / term)));
    }

    /// <summary>Mails an announcement to a character who hasn't received it yet.</summary>
    void Deliver(Character character, Announcement letter)
    {
        if (!character.Get<ReceivedAnnouncements>().All.Add($"{letter.From.UtcTicks} {letter.Title}"))
            return;
        string title = Tagged(new(letter.Titles) { [nameof(SystemLanguage.Unknown)] = letter.Title });
        foreach (Letter part in RolledReward.Roll(character, server, letter.Reward).Letters(server, form: 0).DefaultIfEmpty(new()))
        {
            (part.Type, part.Sender, part.Content, part.ExpireDate) = (mail_type_e.notice, title, Tagged(letter.Text), letter.To.UtcTicks);
            server.Mail.Send(character, part);
        }
    }

    /// <summary>
    /// Returns the texts of all languages in the client's format. Without an entry "Unknown", the first text is used for all other languages.
    /// </summary>
    static string Tagged(Dictionary<string, string> texts)
    {
        List<(SystemLanguage Language, string Text)> all =
            [.. texts.Select(text => (Enum.TryParse(text.Key, true, out SystemLanguage language) ? language : SystemLanguage.Unknown, text.Value))];
        if (!all.Exists(text => text.Language == SystemLanguage.Unknown))
            all.Add((SystemLanguage.Unknown, texts.Values.FirstOrDefault("")));
        return MailInfoBuilder.Tagged(all);
    }

    sealed class Begun
    {
        public RollbackDictionary<Announcement, DateTime> Notices { get; } = [];

        /// <summary>Start time and text of the announcements that the chat has shown.</summary>
        public RollbackSet<string> Said { get; } = [];
    }
}
