using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>A notice that says itself how long it stays.</summary>
public sealed class InGameNoticeDuration : InGameNoticeBase
{
    public override void Open(NoticeParam notice)
    {
        Hold(notice.Duration);
        base.Open(notice);
    }
}
