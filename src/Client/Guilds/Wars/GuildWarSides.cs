using Ardo.Data;
using Ardo.People;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows both guilds of a war with their players and scores, and the remaining time.</summary>
public sealed class GuildWarSides : Component
{
    const int PEOPLE = 23227, SCORE_SIZE_NORMAL = 28, SCORE_SIZE_WIN = 35, LAST_SECONDS = 30;

    static readonly Color s_last = new(1, 0x7A / 255f, 0x5E / 255f), s_clock = new(1, 0xF3 / 255f, 0xD6 / 255f);

    public Guild m_Blue = new(), m_Red = new();
    public Label m_lbTime = null!;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>Updates names, numbers of players and scores.</summary>
    public void ShowScore()
    {
        if (GuildManager.Model.BattleSlotInfo is not { } war) return;
        (Guild own, Guild other) = GuildManager.Model.Turn(m_Blue, m_Red);
        // A player who is removed from the guild during the war goes on fighting for it, so its name stays.
        if (Guilds.GuildInfo is { } guild) own.Set(guild.Emblem, guild.Name ?? "");
        other.Set(war.Other_guild_info?.Emblem ?? 0, war.Other_guild_info?.Name ?? "");
        (own.lbEntryCount.Text, other.lbEntryCount.Text) = (LocalizeText.Translation(PEOPLE, war.Our_guild_entry_count),
            LocalizeText.Translation(PEOPLE, war.Other_guild_entry_count));
        Show(own, war.Our_guild_point, war.Other_guild_point, war.Guildwar_type);
        Show(other, war.Other_guild_point, war.Our_guild_point, war.Guildwar_type);
    }

    public void ShowTime()
    {
        TimeSpan left = Guilds.StepLeft;
        m_lbTime.Text = UiFormat.WarClock(left);
        m_lbTime.Color = Guilds.BattleStep == Event_Zone_Step_e.Started && left.TotalSeconds < LAST_SECONDS ? s_last : s_clock;
    }

    /// <summary>
    /// Shows the points of a guild; in the hunting war, its percentage of both guilds' points. The free-for-all war has no score before its start.
    /// </summary>
    static void Show(Guild guild, int score, int other, GuildWarType_e kind)
    {
        string text = Guilds.BattleStep < Event_Zone_Step_e.Started && kind == GuildWarType_e.FreeForAll ? "-"
            : kind != GuildWarType_e.HUNT ? $"{score}" : GetShare(score, other);
        if (text != guild.lbScore.Text && guild.lbScore.Text is not ("" or "-")) WidgetTween.Replay(guild.lbScore.Node);
        guild.lbScore.Text = text;
        guild.lbScore.FontSize = score > other ? SCORE_SIZE_WIN : SCORE_SIZE_NORMAL;
    }

    public static string GetShare(int score, int other) => score + other == 0 ? "0%" : $"{100f * score / (score + other):0.##}%";

    /// <summary>Display of one of the two guilds.</summary>
    public sealed class Guild
    {
        public Sprite sprMark = null!;
        public Label lbGuildName = null!, lbEntryCount = null!, lbScore = null!;

        public void Set(int emblem, string name)
        {
            GuildMarks.SetGuildMark(sprMark, emblem);
            lbGuildName.Text = Label.Escape(name);
        }
    }
}
