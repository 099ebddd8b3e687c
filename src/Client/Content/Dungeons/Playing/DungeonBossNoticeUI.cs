using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Shows the boss's name during his introduction.</summary>
public sealed class DungeonBossNoticeUI : UIBase2D, IUIParam<string>
{
    public Label m_lbTitle = null!;
    public Widget m_widgetBase = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonBossNotice;

    /// <summary>The back key does nothing while a cut scene uses the camera.</summary>
    public override eBACK_TYPE Back() => CameraHandler.Instance?.IsEanbeldMainCamera() == true ? base.Back() : eBACK_TYPE.FALSE;

    public void Set(string name)
    {
        m_lbTitle.Text = name;
        WidgetTween.Replay(m_widgetBase.Node);
    }
}
