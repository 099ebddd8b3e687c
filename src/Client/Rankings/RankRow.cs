using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_rank;

namespace Ardo.Rankings;

/// <summary>A character or a guild on a leaderboard. A tap opens the details.</summary>
public sealed class RankRow : Row<RankRow.Entry>
{
    const int RANK = 51917, KEPT_BY = 52000212, POINTS = 23229, NO_GUILD = 50416;

    public Label m_lbRank = null!, m_lbName = null!, m_lbScore = null!;

    /// <summary>Level of a character, or level and master of a guild.</summary>
    public Label m_lbMaster = null!;
    public Sprite m_sprClass = null!;

    /// <summary>The character's guild; hidden on leaderboards of guilds.</summary>
    public Button m_btnGuild = null!;

    public Sprite m_sprGuildMark = null!;
    public Label m_lbGuildName = null!;

    /// <summary>Whether the entry stands for a guild, not for a character.</summary>
    internal static bool IsGuild(rank_info rank) => rank.Guild_db_id > 0 && rank.Name == rank.Guild_name;

    /// <param name="Info">Rank, name and points of the character or guild.</param>
    /// <param name="Guild">Further data of the guild; null for a character.</param>
    public readonly record struct Entry(rank_info Info, rank_guild_info? Guild)
    {
        public static Entry Of(rank_guild_info guild) =>
            new(new() { Rank = guild.Rank, Name = guild.Name, Rank_point_64 = guild.Rank_point_64, Guild_db_id = guild.Guild_db_id }, guild);
    }

    protected override void Show(Entry entry)
    {
        (rank_info rank, rank_guild_info? guild) = entry;
        m_lbRank.Text = LocalizeText.Translation(RANK, rank.Rank);
        m_lbName.Text = Label.Escape(rank.Name ?? "");
        m_lbScore.Text = LocalizeText.Translation(POINTS, UiFormat.Number(rank.Rank_point_64));
        m_lbMaster.Text = guild is null ? $"Lv.{rank.Character_level}"
            : $"Lv.{guild.Level}  {LocalizeText.Translation(KEPT_BY, Label.Escape(guild.Guild_master_name ?? ""))}";
        m_sprClass.Active = guild is null || GuildMarks.HasEmblem(guild.Emblem);
        if (guild is not null) GuildMarks.SetGuildMark(m_sprClass, guild.Emblem);
        else m_sprClass.SpriteName = CharacterThumbnails.OfCharacter(rank.Character_meta_id);
        m_btnGuild.Active = guild is null;
        m_sprGuildMark.Active = rank.Guild_db_id > 0;
        GuildMarks.SetGuildMark(m_sprGuildMark, rank.Guild_emblem);
        m_lbGuildName.Text = rank.Guild_db_id > 0 ? $"Lv.{rank.Guild_level}  {Label.Escape(rank.Guild_name ?? "")}" : LocalizeText.Translation(NO_GUILD);
    }

    [Bound]
    void OnClick()
    {
        if (Data.Guild is null) RankingItem.Look(Data.Info);
        else OnClickGuild();
    }

    [Bound]
    void OnClickGuild()
    {
        if (Data.Info.Guild_db_id == 0) return;
        // A leaderboard that was opened from the guild window is closed, because it would cover the guild's details.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.GuildInfo) == true) UIManager.Instance.Close(eUI_TYPE.RankingSeasonPopup);
        RankingItem.Visit(Data.Info.Guild_db_id);
    }
}
