using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Says who makes his entrance.</summary>
public sealed class DungeonBossNoticeUI : UIBase2D, IUIParam<string>
{
    public Label m_lbTitle = null!;
    public Widget m_widgetBase = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonBossNotice;

    /// <summary>Not while somebody else has the camera.</summary>
    public override eBACK_TYPE Back() => CameraHandler.Instance?.IsEanbeldMainCamera() == true ? base.Back() : eBACK_TYPE.FALSE;

    public void Set(string name)
    {
        m_lbTitle.Text = name;
        foreach (WidgetTween tween in m_widgetBase.Node.GetAll<WidgetTween>(below: true, inactive: true))
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
    }
}
