/*
 * Draws the three phases of the territory war from the times in GuildManager. ShowTime finds the
 * current phase with CheckState, then writes one icon and one label per phase. It keeps no state
 * and doesn't repeat itself, so the texts move on only when it is called again.
 */
using Ardo.Data;
using static Ardo.Guilds.TerritoryWarTimeInfo;

namespace Ardo.Guilds;

/// <summary>Shows the phases of the territory war with their times and highlights the current one.</summary>
public sealed class TerritoryWarPhases : Component
{
    const int LEFT = 23313, IN = 52000529;

    /// <summary>
    /// Phase i uses index i here, in both public lists and in begins and ends, so all of them must
    /// keep the same order.
    /// </summary>
    static readonly int[] s_names = [52000453, 52000454, 52000455];

    static readonly Color s_now = new(1, 0xB7 / 255f, 0x4F / 255f), s_else = new(0xCD / 255f, 0xBA / 255f, 0x8E / 255f);

    /// <summary>Icons of the phases: bidding, preparation and battle.</summary>
    public List<Sprite> m_objWarStates = [];

    public List<Label> m_lbRemainTime = [];

    public void ShowTime()
    {
        Node.Active = GuildManager.Instance.territoryWarTimeInfo is not null;
        if (GuildManager.Instance.territoryWarTimeInfo is not { } times) return;
        DateTime now = TimeManager.Instance.GetCurrentTime(false);
        // RemainTime also covers the wait before bidding. Only after the end of bidding does it
        // mean preparation; otherwise step is -1 and nothing is highlighted.
        int step = times.CheckState(now) switch
        {
            TerritoryWarStatus.Bidding => 0,
            TerritoryWarStatus.RemainTime when now > times.biddingEndTime => 1,
            TerritoryWarStatus.Progress => 2,
            _ => -1,
        };
        DateTime[] begins = [times.biddingBeginTime, times.warReadyTime, times.warBeginTime];
        DateTime[] ends = [times.biddingEndTime, times.warBeginTime, times.warEndTime];
        for (int i = 0; i < m_objWarStates.Count; i++)
        {
            bool isNow = i == step;
            m_objWarStates[i].SpriteName = isNow ? "disc_ember" : "disc_night";
            string name = LocalizeText.Translation(s_names[i]);
            // The current phase shows the time left, bidding that is still ahead shows the time
            // until it begins, and other phases show their local start hour.
            m_lbRemainTime[i].Text = isNow ? $"{name}, {LocalizeText.Translation(LEFT, Left(ends[i]))}"
                : i == 0 && step < 0 && begins[0] > now ? LocalizeText.Translation(IN, name, Left(begins[0]))
                : $"{name}, {UiFormat.Hour(UiFormat.Local(begins[i].Ticks))}";
            m_lbRemainTime[i].Color = isNow ? s_now : s_else;
        }

        string Left(DateTime time) => (time - now).TotalDays < 1 ? UiFormat.LongClock(time - now) : UiFormat.Countdown(time - now);
    }
}
