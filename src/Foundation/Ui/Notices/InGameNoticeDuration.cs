using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>A notice that says itself how long it stays.</summary>
public sealed class InGameNoticeDuration : InGameNoticeBase
{
    protected override float SecondsOf(NoticeParam notice) => notice.Duration;
}
