namespace Ardo.Ui;

/// <summary>Animates its node along an easing curve: moves, scales, fades, shows, hides or scrolls it. Animations can be chained.</summary>
public sealed class EasingComponent : Component
{
    /// <summary>The animation that must end before this one starts; null for none.</summary>
    public EasingComponent? m_Prev;

    public EaseType m_EaseType;
    public float m_Delay;
    public float m_Duration;
    public StyleType m_StyleType;

    /// <summary>The destination of a move, the node to show or hide, or the scroll view.</summary>
    public Node? m_TargetObject;

    public float m_From;
    public float m_To;
    public float m_ToX;
    public float m_ToY;

    /// <summary>Whether child widgets fade, too.</summary>
    public bool m_ChildAlpha;

    /// <summary>Set this to true to restart all animations of the node. It is then reset to false.</summary>
    public bool m_Refresh;

    EasingData? m_EasingData;
    Func<float, float, float, float>? m_Ease;
    IDisposable? m_TimeDispose;
    Vector3 m_MovePosition, m_MovePositionPrev;
    Vector3 m_OriginPosition, m_TargetPosition;
    Vector3 m_OriginScale, m_TargetScale;
    List<Widget> m_TargetAlpha = [];

    public EasingData Data => m_EasingData ??= AddEasingData();

    public void Init()
    {
        m_Ease = EasingTween.GetEasingFunction(m_EaseType);
        InitStyle();
        EasingManager.Instance.Remove(Data.Id);
        EasingManager.Instance.Add(this);
        m_TimeDispose?.Dispose();
        // Watch the time once per frame, because EasingManager can advance it several times within a frame.
        m_TimeDispose = Watch(() => Data.Time.Value, UpdateEasing, skipFirst: true);
    }

    public void EasingPlay() => EasingManager.Instance.Play(Data.Id);

    public void Reset()
    {
        (Data.Play, Data.DelayTime, Data.Time.Value) = (PlayType.None, 0, 0);
        (Data.Delay, Data.Duration, Data.Ease) = (m_Delay, m_Duration, m_EaseType);
    }

    public void InitEnable(bool bEnable) => this.SetSafeActive(m_TargetObject, bEnable);

    public override string ToString() => $"{Node.Name}:{Data}||{m_StyleType}:" + m_StyleType switch
    {
        StyleType.Move => $"{m_OriginPosition} , {m_TargetObject.Live()?.Position.ToString() ?? "null"} |now:{Node.Position}",
        StyleType.Scale => $"{m_OriginScale} , {m_TargetScale} | {Node.LocalScale}",
        StyleType.Alpha => $"{m_From} , {m_To}" + string.Concat(m_TargetAlpha.Select((widget, i) => $"|a[{i}] :{widget.Alpha}")),
        StyleType.MoveScrollView =>
            $"{m_OriginPosition} , {m_TargetPosition} |move:{m_MovePosition} |trans:{m_TargetObject?.LocalPosition}",
        _ => "",
    };

    protected override void OnCreated()
    {
        EasingManager.Instance.EasingTimeSync();
        // A watch also runs while the node is hidden, when Update doesn't.
        Watch(() => m_Refresh, refresh => { if (refresh) Replay(); });
    }

    protected override void Start()
    {
        Init();
        EasingPlay();
    }

    protected override void OnDestroyed()
    {
        m_TimeDispose?.Dispose();
        // Don't use EasingManager.Instance here: at shutdown it would create a new instance.
        Managers.Find<EasingManager>()?.Remove(Data.Id);
    }

    EasingData AddEasingData() => new(m_Prev?.Data) { Duration = m_Duration, Delay = m_Delay, Ease = m_EaseType };

    void InitStyle()
    {
        switch (m_StyleType)
        {
            case StyleType.Move:
                m_OriginPosition = Node.Position;
                break;
            case StyleType.Scale:
                (m_OriginScale, m_TargetScale) = (new(m_From, m_From, 1), new(m_To, m_To, 1));
                Node.LocalScale = m_OriginScale;
                break;
            case StyleType.Alpha:
                m_TargetAlpha = Node.GetAll<Widget>(below: m_ChildAlpha);
                m_TargetAlpha.ForEach(widget => widget.Alpha = m_From);
                break;
            case StyleType.Enable or StyleType.Disable:
                InitEnable(m_StyleType == StyleType.Disable);
                break;
            case StyleType.MoveScrollView:
                m_MovePosition = m_MovePositionPrev = m_OriginPosition = default;
                m_TargetPosition = new(m_ToX, m_ToY, 0);
                break;
        }
    }

    void Replay()
    {
        m_Refresh = false;
        List<EasingComponent> all = Node.GetAll<EasingComponent>();
        Debug.Log("[test] easingList Count : ", all.Count);
        all.ForEach(easing => easing.Reset());
        all.ForEach(easing => easing.EasingPlay());
    }

    /// <summary>Shows the animation at a time from 0 to 1. The type "punch" has no curve, so such an animation does nothing and never ends.</summary>
    void UpdateEasing(float t)
    {
        if (m_Ease is not { } ease) return;
        if (!Node.Active)
        {
            Debug.Log("[Easing] activeSelf false ", this);
            Reset();
            return;
        }
        // A reset to time 0 must not show or hide the target.
        if (m_StyleType is StyleType.Enable or StyleType.Disable && t > 0) t = 1;
        Apply(t, ease(0, 1, t));
        if (t == 1 && Data.Play == PlayType.Playing) Data.Play = PlayType.End;
    }

    void Apply(float t, float way)
    {
        switch (m_StyleType)
        {
            case StyleType.Move when m_TargetObject.Live() is { } target:
                m_TargetPosition = target.Position;
                Node.Position = Vector3.Lerp(m_OriginPosition, m_TargetPosition, way);
                break;
            case StyleType.Scale:
                Node.LocalScale = Vector3.Lerp(m_OriginScale, m_TargetScale, way);
                break;
            case StyleType.Alpha:
                foreach (Widget widget in m_TargetAlpha) widget.Alpha = float.Lerp(m_From, m_To, way);
                break;
            case StyleType.Enable or StyleType.Disable when t == 1:
                InitEnable(m_StyleType == StyleType.Enable);
                break;
            case StyleType.MoveScrollView:
                m_MovePosition = Vector3.Lerp(m_OriginPosition, m_TargetPosition, way);
                m_TargetObject.Live()?.Get<ScrollView>()?.MoveRelative(m_MovePosition - m_MovePositionPrev);
                m_MovePositionPrev = m_MovePosition;
                break;
        }
    }
}
