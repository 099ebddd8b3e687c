/*
 * Shows a notice of two lines and closes itself once the notice's time is over.
 */
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Short lines over the game: what happened, and why something didn't.</summary>
public sealed partial class InGameNoticeUI : UIBase2D, IUIParam<InGameNoticeUI.NoticeParam>
{
    const float SECONDS = 2;

    public Label m_lbNotice01 = null!;
    public Label m_lbNotice02 = null!;

    Routine? m_coClose;

    public override eUI_TYPE GetUIType() => eUI_TYPE.InGameNotice;

    public override void Initialize()
    {
    }

    public override void Destroy()
    {
    }

    public void Set(NoticeParam param)
    {
        m_lbNotice01.Text = param.Notice1;
        m_lbNotice01.Markup = param.UsingBBCode;
        m_lbNotice02.Text = param.Notice2;
        // Without this, the countdown of the previous notice would close the new one too early.
        m_coClose?.Stop();
        // A Duration of 0 or less falls back to 2 seconds.
        m_coClose = After(param.Duration > 0 ? param.Duration : SECONDS, SelfClose);
    }
}
