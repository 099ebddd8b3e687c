using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>A notice that is shown for <see cref="InGameNoticeUI.NoticeParam.Duration"/> seconds, however long its text is.</summary>
public sealed class InGameNoticeDuration : InGameNoticeBase
{
    protected override float SecondsOf(NoticeParam notice) => notice.Duration < 0 ? float.MaxValue : notice.Duration;
}
