using ardo_msg_event;
using ardo_msg_define;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The players who have contributed most to an outbreak, and the player's own rank.</summary>
public sealed class OutBreakRanking : Component
{
    public RowPool<OutBreakRanking_Slot.Entry> m_listRankingSlot = null!;

    public void SetData(sn_outbreak_ranking ranking) => SetData(ranking.Total_contribute, ranking.Rankings, ranking.Mine);

    public void SetData(int total, List<outbreak_contribute_info>? rankings, outbreak_contribute_info? mine)
    {
        List<outbreak_contribute_info> shown = rankings ?? [];
        // A player who is alone needs no ranking.
        Node.Active = shown.Count > 1;
        // The player gets a row of his own only if he isn't among those listed.
        if (mine is not null && !shown.Exists(other => other.Ranking == mine.Ranking)) shown = [.. shown, mine];
        m_listRankingSlot.Fill(
            shown.Select(who => new OutBreakRanking_Slot.Entry(who, total > 0 ? (int)(100f * who.Contribute / total) : 0, who.Ranking == mine?.Ranking)));
    }
}
