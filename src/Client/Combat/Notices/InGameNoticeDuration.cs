using static Ardo.Combat.InGameNoticeUI;

namespace Ardo.Combat;

/// <summary>A notice that says itself how long it stays.</summary>
public sealed class InGameNoticeDuration : InGameNoticeBase
{
    public override void Open(NoticeParam notice)
    {
        Hold(notice.Duration);
        base.Open(notice);
    }
}
