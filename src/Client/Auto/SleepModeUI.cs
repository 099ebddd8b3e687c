using System.Globalization;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>
/// Covers the game while the player is away and saves power: it tells how the character is until a swipe to the right ends it.
/// </summary>
public sealed class SleepModeUI : UIBase2D
{
    const int FRAME_RATE = 30;

    /// <summary>What is shown in each mode.</summary>
    public List<Node> m_objMode = [];

    public Label m_lbTime = null!;
    public Label m_lbBattery = null!;
    public Bar m_pbBattery = null!;

    /// <summary>As wide as a swipe must be.</summary>
    public Label m_lbLength = null!;

    /// <summary>Goes with the finger.</summary>
    public Node m_objArrow = null!;

    Vector3 m_resetArrowPos;
    float m_fStart;

    /// <summary>What the character does.</summary>
    public enum eMode
    {
        Wait = 0,
        Fight = 1,
        Die = 2,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.SleepMode;

    public override void Initialize() => m_resetArrowPos = m_objArrow.LocalPosition;

    public override void Destroy()
    {
    }

    /// <summary>Above everything.</summary>
    public override void ChangeDepth(int nDepth) => base.ChangeDepth(UIManager.CUSTOM_PANEL_DEPTH_SLEEP_UI);

    /// <summary>Only a swipe ends it.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    protected override void OnOpenComplete()
    {
        base.OnOpenComplete();
        CameraHandler.Instance?.SetEnableCamera(false);
        GraphicsQualityOption.SetFrameRateQuality(FRAME_RATE);
        StartRoutine(coStatus());
    }

    protected override void OnClose()
    {
        base.OnClose();
        CameraHandler.Instance?.SetEnableCamera(true);
        GraphicsQualityOption.SetFrameRateQuality(DataManager.Instance.Access<SystemOption>().GraphicOptionState.SelectTargetFrame);
    }

    protected override void Update()
    {
        if (Input.Touches is not [var touch, ..]) return;
        if (touch.Phase == TouchPhase.Began) m_fStart = touch.Position.X;
        float way = (touch.Position.X - m_fStart) * Canvas.Height / Device.ScreenSize.Y;
        bool over = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        m_objArrow.LocalPosition = m_resetArrowPos + Vector3.UnitX * (over ? 0 : Math.Clamp(way, 0, m_lbLength.Width));
        if (touch.Phase == TouchPhase.Ended && way > m_lbLength.Width) SelfClose();
    }

    static eMode Mode => UnitManager.Instance?.PC switch
    {
        { } pc when pc.p_UnitState.IsDead() => eMode.Die,
        { IsBattle: true } => eMode.Fight,
        _ => eMode.Wait,
    };

    IEnumerator coStatus()
    {
        while (true)
        {
            for (int i = 0; i < m_objMode.Count; i++) m_objMode[i].Active = i == (int)Mode;
            m_lbTime.Text = Clock.Now.ToString("HH:mm", CultureInfo.InvariantCulture);
            m_lbBattery.Text = $"{Device.Battery * 100:0}%";
            m_pbBattery.Value = Device.Battery;
            yield return Wait.RealSeconds(1);
        }
    }
}
