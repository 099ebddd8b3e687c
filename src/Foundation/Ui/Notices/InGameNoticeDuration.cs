using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>A notice that is shown for <see cref="InGameNoticeUI.NoticeParam.Duration"/> seconds, regardless of its length.</summary>
public sealed class InGameNoticeDuration : InGameNoticeBase
{
    protected override float SecondsOf(NoticeParam notice) => notice.Duration;
}
