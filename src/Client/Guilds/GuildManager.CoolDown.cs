using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds;

// The waiting time after leaving a guild, during which the player can't take part in guild wars and guild raids.
public sealed partial class GuildManager
{
    const int CONTENT_COOL_DOWN = 57485, MOST_RESETS = 5, CONTENTS_WAIT_DAY = 1;

    /// <summary>End of the waiting time in server time.</summary>
    public DateTime m_leaveDate;

    /// <summary>How often the player has paid to renew the guild shop's goods; the price of the next renewal depends on it.</summary>
    public int GuildStoreResetCount { get; private set; }

    public void SetGuildStoreCount(int count) => GuildStoreResetCount = Math.Min(count, MOST_RESETS);

    /// <param name="leaveDate">Time when the player left the guild, in ticks.</param>
    public void SetLeaveDate(long leaveDate) => m_leaveDate = new DateTime(leaveDate).AddDays(CONTENTS_WAIT_DAY);

    /// <summary>Whether the waiting time is over; otherwise the player gets a message.</summary>
    public static bool CheckWaitAndShowMessage()
    {
        if (!Instance.IsContentsWaitState()) return true;
        InGameNoticeUI.ShowFeedbackMessage(Instance.WaitText);
        return false;
    }

    /// <summary>Message with the remaining waiting time, which also applies in the player's new guild.</summary>
    public string WaitText => LocalizeText.Translation(CONTENT_COOL_DOWN, Core.UiFormat.LongClock(TimeManager.GetRemainTimeSpan(m_leaveDate)));

    /// <summary>Whether the player is still in the waiting time after leaving a guild.</summary>
    public bool IsContentsWaitState() => TimeManager.GetRemainTimeSpan(m_leaveDate) > TimeSpan.Zero;
}
