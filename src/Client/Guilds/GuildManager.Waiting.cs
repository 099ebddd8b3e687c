using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds;

// Whoever has left a guild waits before taking part in the wars and raids of another.
public sealed partial class GuildManager
{
    const int STILL_WAITING = 57485, MOST_RESETS = 5, CONTENTS_WAIT_DAY = 1;

    /// <summary>The end of the waiting, on the server's clock.</summary>
    public DateTime m_leaveDate;

    /// <summary>Goods of the guild's shop can be had at once a few times; the number goes into their price.</summary>
    public int GuildStoreResetCount { get; private set; }

    public void SetGuildStoreCount(int count) => GuildStoreResetCount = Math.Min(count, MOST_RESETS);

    /// <param name="leaveDate">When the player left, in ticks.</param>
    public void SetLeaveDate(long leaveDate) => m_leaveDate = new DateTime(leaveDate).AddDays(CONTENTS_WAIT_DAY);

    /// <summary>False, and the player is told, while the waiting lasts.</summary>
    public static bool CheckWaitAndShowMessage()
    {
        if (!Instance.IsContentsWaitState()) return true;
        InGameNoticeUI.ShowFeedbackMessage(Instance.WaitText);
        return false;
    }

    /// <summary>Says when guild contents open again, to members of a new guild, too.</summary>
    public string WaitText => LocalizeText.Translation(STILL_WAITING, TimeManager.GetDefaultTimeText(TimeManager.GetRemainTimeSpan(m_leaveDate)));

    /// <summary>The player left a guild lately, which keeps him from some contents.</summary>
    public bool IsContentsWaitState() => TimeManager.GetRemainTimeSpan(m_leaveDate) > TimeSpan.Zero;
}
