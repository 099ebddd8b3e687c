using Ardo.Realm.Bots;
using Ardo.Realm.Items;
using ardo_msg_chatting;
using premiumticket_meta;

namespace Ardo.Realm.Social;

/// <summary>Passes chat lines on to the players who may read them.</summary>
public sealed class Chat(GameServer server) : IFeature
{
    /// <summary>Maximum number of lines a second that a player may send to closed groups, such as the party or the guild.</summary>
    const int MaxLinesPerSecond = 3;

    /// <summary>
    /// Tolerance in milliseconds for the pause between two public lines, since the second line may have reached the server faster than the first.
    /// </summary>
    const int Hurry = 100;

    readonly RollbackDictionary<Player, Breath> m_breaths = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_chatting>(Say);
        server.Disconnected += player => m_breaths.Remove(player);
    }

    void Say(Player player, cq_chatting line)
    {
        if (server.Get<Developers.Cheats>().Hears(player, line))
            return;
        string text = new([.. (line.Contents ?? "").Where(c => !char.IsControl(c))]);
        // A line of the type Recruit invites players to a team and has no text.
        if (player.Avatar is not { } speaker || (IsBlank(text) && line.ChattingType != ChattingType_e.Recruit))
            return;
        if (text.Length > ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT || !server.Get<Emoticons>().MaySay(speaker.Character, text)
            || !MaySpeak(player, line.ChattingType))
        {
            player.Refuse<sn_chatting>(ResultCode_e.CHATTING_OPTION_VALUE_WRONG);
            return;
        }
        if (line.ChattingType == ChattingType_e.Recruit)
        {
            server.Get<Matching.Matchmaking>().Recruit(player, line);
            return;
        }
        Character? whispered = line.ChattingType == ChattingType_e.Whisper ? Find(line.Target) : null;
        IEnumerable<Player>? listeners = Listeners(speaker, line.ChattingType, whispered);
        if (listeners is null)
        {
            player.Refuse<sn_chatting>(line.ChattingType switch
            {
                ChattingType_e.Guild => ResultCode_e.GUILD_NOT_MEMBER,
                ChattingType_e.Party => ResultCode_e.PARTY_NOT_MEMBER,
                _ => ResultCode_e.CHATTING_WHISPER_NOT_FIND_TARGET,
            });
            return;
        }
        sn_chatting message = LineOf(speaker, line, text);
        message.Target = whispered?.Name ?? "";
        foreach (Player listener in listeners.Append(player).Distinct())
            listener.Send(message);
        if (whispered is not null && BotCharacters.IsBot(whispered))
            server.Get<BotCharacters>().AnswerWhisper(whispered, speaker.Character, text, line.Language);
    }

    /// <summary>
    /// Creates the message for the readers. The sender's name and other data are taken from the server, since the client's request can't be trusted.
    /// </summary>
    internal sn_chatting LineOf(Avatar speaker, cq_chatting line, string text) => new()
    {
        ChattingType = line.ChattingType,
        Language = line.Language,
        Author = speaker.Name,
        Contents = text,
        Target = "",
        Character_meta_id = speaker.Character.MetaId,
        Unit_instant_id = speaker.Id,
        Pc_level = (short)speaker.Character.Level,
        Send_time = server.Now.Ticks,
        Color = ColorOf(speaker.Character, PremiumRewardType_e.chat_color),
        Color_box = ColorOf(speaker.Character, PremiumRewardType_e.chat_box_color),
    };

    /// <summary>Returns the colour that the character's valid premium ticket gives to chat lines or their bubbles; empty for none.</summary>
    string ColorOf(Character character, PremiumRewardType_e kind) =>
        server.Data.Find<premiumticket_data>(character.Get<PremiumTicket>().At(server.Now))?.Premium_Reward_list?
            .Find(benefit => benefit.Premium_reward_type == kind)?.Color_code ?? "";

    /// <summary>Whether the text has no visible characters.</summary>
    static bool IsBlank(string text) => text.All(c => char.IsWhiteSpace(c) || char.GetUnicodeCategory(c) == System.Globalization.UnicodeCategory.Format);

    /// <summary>
    /// Whether the player may send a line now. There must be a pause between two public lines. Lines to friends, party or guild only have a limit per second.
    /// </summary>
    bool MaySpeak(Player player, ChattingType_e kind)
    {
        if (!m_breaths.TryGetValue(player, out Breath? breath))
            m_breaths[player] = breath = new();
        if (kind is not (ChattingType_e.All or ChattingType_e.Normal or ChattingType_e.Recruit))
            return breath.Among.Allow(server.Now, MaxLinesPerSecond);
        if (server.Now < breath.Next)
            return false;
        breath.Next = server.Now.AddMilliseconds(server.Data.Config.chatting_delay_time - Hurry);
        return true;
    }

    Character? Find(string? name) =>
        name is not null && server.Accounts.FindCharacter(name) is { } character && server.Get<CharacterDirectory>().IsOnline(character) ? character : null;

    /// <summary>
    /// Returns the players who get a line; null if the group or the recipient doesn't exist. Lines of other types, such as operators' messages, are sent to
    /// nobody.
    /// </summary>
    IEnumerable<Player>? Listeners(Avatar speaker, ChattingType_e kind, Character? whispered) => kind switch
    {
        ChattingType_e.All => server.Avatars.Select(avatar => avatar.Player),
        ChattingType_e.Normal => speaker.Zone.ListenersOf(speaker).Select(a => a.Player),
        ChattingType_e.Guild => server.Get<Guilds.GuildRegistry>().Of(speaker.Character) is { } guild ? server.Get<Guilds.GuildRegistry>().Listeners(guild)
            : null,
        ChattingType_e.Whisper => whispered is null ? null : server.PlayerOf(whispered) is { } player ? [player] : [],
        ChattingType_e.LobbyRoom => server.Get<Dungeons.TimeSpaceRooms>().With(speaker.Character),
        ChattingType_e.Party => server.Get<Parties>().Listeners(speaker.Character)?.Select(server.PlayerOf).OfType<Player>(),
        _ => [],
    };

    sealed class Breath
    {
        public RateLimit Among { get; } = new();

        /// <summary>When the player may send the next public line.</summary>
        public DateTime Next { get; set; }
    }
}
