/*
 * Fills one ranking row from an Entry whose percentage and own-player flag the caller has already
 * worked out.
 */
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Quests;

/// <summary>A player in the ranking: his rank, whether it has changed, and his share of the contribution.</summary>
public sealed class OutBreakRanking_Slot : Row<OutBreakRanking_Slot.Entry>
{
    public Label m_lbName = null!, m_lbRank = null!, m_lbScore = null!;
    public Sprite? m_spRankFluctuation;
    public Node? m_objBestRankBg;

    public readonly record struct Entry(outbreak_contribute_info Who, int Percent, bool Mine);

    protected override void Show(Entry entry)
    {
        (int rank, int before) = (entry.Who.Ranking, entry.Who.Prev_ranking);
        m_objBestRankBg?.Active = rank == 1;
        // Without the test for 0, a player with no previous rank would seem to fall: 0 to 5 gives
        // the up arrow, as does 5 to 3, while 3 to 5 gives the down arrow.
        m_spRankFluctuation?.SpriteName = rank == before ? ConfigData.STAT_NONE_ARROW_SPRITE_NAME
            : before != 0 && rank > before ? ConfigData.STAT_DOWN_ARROW_SPRITE_NAME : ConfigData.STAT_UP_ARROW_SPRITE_NAME;
        (m_lbRank.Text, m_lbName.Text, m_lbScore.Text) = ($"{rank}", Label.Escape(entry.Who.Name ?? ""), $"{entry.Percent}%");
        m_lbName.Color = entry.Mine ? ConfigData.UIColor.UNIT_QUEST_NPC : ConfigData.UIColor.NORMAL_COLOR;
    }
}
