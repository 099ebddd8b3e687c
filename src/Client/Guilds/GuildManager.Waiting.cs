using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds;

// Who has left a guild waits before taking part in the wars and raids of another.
public sealed partial class GuildManager
{
    const int STILL_WAITING = 57485;

    /// <summary>The end of the waiting, on the server's clock.</summary>
    public DateTime m_leaveDate;

    /// <summary>False, and the player is told, while the waiting lasts.</summary>
    public static bool CheckWaitAndShowMessage()
    {
        if (!Instance.IsContentsWaitState()) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STILL_WAITING));
        return false;
    }

    /// <summary>The player left a guild lately, which keeps him from some contents.</summary>
    public bool IsContentsWaitState() => TimeManager.GetRemainTimeSpan(m_leaveDate) > TimeSpan.Zero;
}
