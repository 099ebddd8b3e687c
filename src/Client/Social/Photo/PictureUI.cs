using Ardo.Ui;
using Ardo.World;

namespace Ardo.Social;

/// <summary>The photo mode: the player sets the camera's position and zoom, a filter, and who is visible.</summary>
public sealed partial class PictureUI : UIBase2D
{
    /// <summary>Tolerance for rounding errors when zoom steps are added up.</summary>
    const float SLACK = 0.0005f;

    const float FIRST_REPEAT = 0.1f, FASTEST_REPEAT = 0.05f;

    public PhotoMenuUI m_PhotoMenu = null!;
    public PictureSettingUI m_PicutreSetting = null!;
    public Slider m_sliderCount = null!;

    /// <summary>Number of slider positions that the zoom buttons reach.</summary>
    public int m_sliderNumberofSteps = 5;

    /// <summary>Marks the settings button while the settings are open.</summary>
    public Node m_OnSettingBtn = null!;

    /// <summary>One toggle for each filter, in the order of <see cref="FIlterControl.FILTER_TYPE"/>.</summary>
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

    /// <summary>Moves the camera one step. Returns true if it can't go any further.</summary>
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

    [Bound]
    void OnClickMinus() => m_sliderCount.Value = m_sliderCount.Value + StepSize <= 1 + SLACK ? m_sliderCount.Value + StepSize : 1;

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

    /// <summary>Moves the slider to the camera's distance without moving the camera again.</summary>
    void PicturZoomValueSet(float fDistance)
    {
        float value = MaxDistance > 0 ? Math.Clamp((fDistance - 1) / MaxDistance, 0, 1) : 0;
        if (value == m_sliderCount.Value) return;
        m_ChangeZoom = true;
        m_sliderCount.Value = value;
        m_ChangeZoom = false;
    }

    /// <summary>Repeats the step while the button is held, faster and faster.</summary>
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
