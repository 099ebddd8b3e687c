using ardo_msg_event;
using ardo_msg_define;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The players who have contributed most to an outbreak, and the player's own rank.</summary>
public sealed class OutBreakRanking : Component
{
    public RowPool<OutBreakRanking_Slot.Entry> m_listRankingSlot = null!;

    /// <summary>The player's own entry, which stands below the best ones.</summary>
    public OutBreakRanking_Slot m_pMyRankingSlot = null!;

    public void SetData(sn_outbreak_ranking ranking) => SetData(ranking.Total_contribute, ranking.Rankings, ranking.Mine);

    public void SetData(int total, List<outbreak_contribute_info>? rankings, outbreak_contribute_info? mine)
    {
        Node.Active = rankings is { Count: > 0 };
        m_listRankingSlot.Fill((rankings ?? []).Select(EntryOf));
        m_pMyRankingSlot.Node.Active = mine is not null;
        if (mine is not null) m_pMyRankingSlot.Set(EntryOf(mine));

        OutBreakRanking_Slot.Entry EntryOf(outbreak_contribute_info who) =>
            new(who, total > 0 ? (int)(100f * who.Contribute / total) : 0, who.Ranking == mine?.Ranking);
    }
}
