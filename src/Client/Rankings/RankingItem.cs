using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_rank;
using character_meta;

namespace Ardo.Rankings;

/// <summary>A character on a leaderboard. A tap opens the details.</summary>
public sealed class RankingItem : Row<rank_info>
{
    const int RANK = 51917, LEVEL = 22121, NO_GUILD = 50416;

    public Label m_lbRank = null!, m_lbName = null!, m_lbLevel = null!, m_lbPoint = null!;
    public Sprite m_sprChar = null!;

    /// <summary>The character's guild, if there is one. A tap opens the guild's details.</summary>
    public Node m_btnGuild = null!;

    public Sprite m_sprCharInfoGuildMark = null!;
    public Label m_lbCharInfoGuildName = null!;

    /// <summary>Shown for the first three ranks.</summary>
    public Sprite m_sprMedal = null!;

    static readonly string[] s_Medals = ["rank_icon_gold", "rank_icon_silver", "rank_icon_bronze"];

    /// <summary>Whether the entry is the player's own character.</summary>
    internal static bool IsMine(rank_info info) => info.Pc_db_id == DataManager.Instance.Access<Data.Account>().CharacterDbID;

    protected override void Show(rank_info info)
    {
        character_data? row = MetaTable.Instance.Get<character_data>(info.Character_meta_id);
        m_lbRank.Text = LocalizeText.Translation(RANK, info.Rank);
        m_sprMedal.Active = info.Rank <= s_Medals.Length;
        m_sprMedal.SpriteName = m_sprMedal.Active ? s_Medals[Math.Max(1, info.Rank) - 1] : "";
        m_sprChar.SpriteName = row is null ? "" : GameDataFunc.GetThumbnail(row);
        m_lbName.Text = Label.Escape(info.Name ?? "");
        m_lbName.Color = IsMine(info) ? ConfigData.UIColor.ITEM_GRADE_COLOR_EPIC : Color.White;
        m_lbLevel.Text = $"{LocalizeText.Translation(LEVEL)} {info.Character_level}  {row?.Meta_name}";
        m_lbPoint.Text = Node.GetAbove<RankingInfo>()?.ScoreText(info.Rank_point_64) ?? UiFormat.Number(info.Rank_point_64);
        m_sprCharInfoGuildMark.Active = info.Guild_db_id > 0;
        GuildMarks.SetGuildMark(m_sprCharInfoGuildMark, info.Guild_emblem);
        m_lbCharInfoGuildName.Text = info.Guild_db_id > 0 ? $"Lv.{info.Guild_level}  {Label.Escape(info.Guild_name ?? "")}"
            : LocalizeText.Translation(NO_GUILD);
    }

    /// <summary>Requests the details of a character. Does nothing for the player's own.</summary>
    internal static void Look(rank_info info)
    {
        if (info.Pc_db_id > 0 && !IsMine(info)) NetworkManager.Instance?.cq_zone_other_character_info(0, info.Pc_db_id);
    }

    /// <summary>Opens the details of a guild. Does nothing in dungeons and matches.</summary>
    internal static void Visit(long guild)
    {
        if (guild > 0 && DataManager.Instance.Access<Data.World>().IsFieldOrTown)
            UIManager.Instance?.Open(eUI_TYPE.GuildInfo, new GuildInfoParam(guild));
    }

    [Bound]
    void OnClickGuild() => Visit(Data.Guild_db_id);

    [Bound]
    void OnClickCharacter() => Look(Data);
}
