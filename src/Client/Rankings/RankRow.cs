using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_rank;

namespace Ardo.Rankings;

/// <summary>Somebody on a board.</summary>
public sealed class RankRow : Row<rank_info>
{
    const int RANK = 51917;

    public Label m_lbRank = null!, m_lbName = null!, m_lbScore = null!;
    public Sprite m_sprClass = null!;

    /// <summary>The place is a guild's, not one of its people's.</summary>
    internal static bool IsGuild(rank_info rank) => rank.Guild_db_id > 0 && rank.Name == rank.Guild_name;

    protected override void Show(rank_info rank)
    {
        m_lbRank.Text = LocalizeText.Translation(RANK, rank.Rank);
        m_lbName.Text = Label.Escape(rank.Name ?? "");
        m_lbScore.Text = Say.Number(rank.Rank_point_64);
        if (IsGuild(rank)) GuildMarks.SetGuildMark(m_sprClass, rank.Guild_emblem);
        else m_sprClass.SpriteName = GameDataFunc.GetClassIconName(rank.Job);
    }

    [Bound]
    void OnClickCharacter() => RankingItem.Look(Data);
}
