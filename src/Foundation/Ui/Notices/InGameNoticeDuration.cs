using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>A notice with a display time of its own.</summary>
public sealed class InGameNoticeDuration : InGameNoticeBase
{
    protected override float SecondsOf(NoticeParam notice) => notice.Duration;
}
