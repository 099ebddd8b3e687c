using Ardo.Ui;
using Ardo.World;

namespace Ardo.Social;

/// <summary>Lets the player compose a picture of the world: where from, how near, who is in it, and how it looks.</summary>
public sealed partial class PictureUI : UIBase2D
{
    /// <summary>Sums of steps miss 1 by less than this.</summary>
    const float SLACK = 0.0005f;

    const float FIRST_REPEAT = 0.1f, FASTEST_REPEAT = 0.05f;

    public PhotoMenuUI m_PhotoMenu = null!;
    public PictureSettingUI m_PicutreSetting = null!;
    public Slider m_sliderCount = null!;

    /// <summary>Positions that the buttons reach.</summary>
    public int m_sliderNumberofSteps = 5;

    /// <summary>Shown while the settings are.</summary>
    public Node m_OnSettingBtn = null!;

    /// <summary>One for each look, in their order.</summary>
    public List<Toggle> m_FilterToggle = [];

    readonly FIlterControl m_filterControl = new();
    IDisposable? m_onZoom;
    Routine? m_coPress;
    float MaxDistance;
    bool m_ChangeZoom;

    static CameraHandler? View => CameraHandler.Instance;

    float StepSize => 1f / (m_sliderNumberofSteps - 1);

    public override eUI_TYPE GetUIType() => eUI_TYPE.Picture;

    public override void Initialize()
    {
        View?.SetPicture();
        for (int i = 0; i < m_FilterToggle.Count; i++)
        {
            int look = i;
            m_FilterToggle[i].Changed.Add(() => OnChangeTab(look, m_FilterToggle[look].Value));
        }
        m_PhotoMenu.Initialize();
        m_PicutreSetting.Initialize();
        FIlterControl.Clear();
        m_onZoom = MessageManager.Instance?.On<Message.PictureCaptureZoom>(message => PicturZoomValueSet(message.CamZoomDistance));
        MaxDistance = (View?.MaxDistance ?? 0) - 1;
        PicturZoomValueSet(View?.FollowCameraBackDistance() ?? 0);
        View?.SetZoom(PictureCapture: true);
        InitializeGestures();
    }

    public override void Destroy()
    {
        View?.SetZoom(PictureCapture: false);
        FIlterControl.Clear();
        m_PicutreSetting.Destroy();
        View?.SetMoveCameraDirection(PictureCameraDirection.MoveCameraDir.END);
        m_onZoom?.Dispose();
    }

    /// <summary>Moves the view a step; true at the end of the way.</summary>
    public static bool onClickMoveDir(PictureCameraDirection.MoveCameraDir dir) => View?.SetMoveCameraDirection(dir) ?? true;

    protected override void SelfClose() => UIManager.Instance?.Close(GetUIType(), bImmediate: true, bDestroy: true);

    [Bound]
    void OnBackMenu() => UIManager.Instance?.Back(eUI_TYPE.Picture);

    [Bound]
    void OnClickPicture() => m_PhotoMenu.OnOpen();

    [Bound]
    void OnClickSetting()
    {
        m_PicutreSetting.OnOpen();
        m_OnSettingBtn.Active = m_PicutreSetting.Node.Active;
    }

    /// <summary>Farther away.</summary>
    [Bound]
    void OnClickMinus() => m_sliderCount.Value = m_sliderCount.Value + StepSize <= 1 + SLACK ? m_sliderCount.Value + StepSize : 1;

    /// <summary>Nearer.</summary>
    [Bound]
    void OnClickPlus() => m_sliderCount.Value = m_sliderCount.Value >= StepSize ? m_sliderCount.Value - StepSize : 0;

    [Bound]
    void OnChangeCount()
    {
        if (!m_ChangeZoom) View?.SetZoom(MaxDistance * m_sliderCount.Value + 1);
        m_ChangeZoom = false;
    }

    [Bound]
    void OnPressStart(PictureCameraDirection.MoveCameraDir dir)
    {
        OnPressEnd();
        m_coPress = StartRoutine(coPress(dir));
    }

    [Bound]
    void OnPressEnd() => m_coPress?.Stop();

    void OnChangeTab(int nIndex, bool bActive)
    {
        if (bActive) m_filterControl.OnChangeTap(nIndex);
    }

    /// <summary>The slider follows the view without moving it again.</summary>
    void PicturZoomValueSet(float fDistance)
    {
        float value = MaxDistance > 0 ? Math.Clamp((fDistance - 1) / MaxDistance, 0, 1) : 0;
        if (value == m_sliderCount.Value) return;
        m_ChangeZoom = true;
        m_sliderCount.Value = value;
        m_ChangeZoom = false;
    }

    /// <summary>The longer the button is held, the sooner the next step comes.</summary>
    static IEnumerator coPress(PictureCameraDirection.MoveCameraDir dir)
    {
        float interval = FIRST_REPEAT, past = 0;
        while (!onClickMoveDir(dir))
            do
            {
                yield return null;
                past += Clock.Delta;
                if (past < interval) continue;
                interval = Math.Max(interval - Clock.Delta, FASTEST_REPEAT);
                past = 0;
            }
            while (past > 0);
    }
}
