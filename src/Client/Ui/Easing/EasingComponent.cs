namespace Ardo.Ui;

/// <summary>Moves, scales, fades, shows, hides or scrolls its object by a curve; several can follow each other.</summary>
public sealed class EasingComponent : Component
{
    /// <summary>Starts when this one has ended.</summary>
    public EasingComponent? m_Prev;

    public EaseType m_EaseType;
    public float m_Delay;
    public float m_Duration;
    public StyleType m_StyleType;
    public Node? m_TargetObject;
    public float m_From;
    public float m_To;
    public float m_ToX;
    public float m_ToY;

    /// <summary>Fades what is below as well.</summary>
    public bool m_ChildAlpha;

    Vector3 m_OriginPosition;
    Vector3 m_MovePositionPrev;
    List<Widget> m_TargetAlpha = [];
    float m_DelayTime;
    float m_Time;

    public PlayType Play { get; private set; }

    /// <summary>Starts it, and what comes before it.</summary>
    public void EasingPlay()
    {
        if (Play != PlayType.None) return;
        Play = m_Prev is null or { Play: PlayType.End } ? PlayType.Playing : PlayType.Wait;
        m_Prev?.EasingPlay();
    }

    public void Reset() => (Play, m_DelayTime, m_Time) = (PlayType.None, 0, 0);

    /// <summary>Plays all easings of the object again.</summary>
    public void Refresh()
    {
        List<EasingComponent> all = Node.GetAll<EasingComponent>();
        all.ForEach(easing => easing.Reset());
        all.ForEach(easing => easing.EasingPlay());
    }

    protected override void Start()
    {
        m_OriginPosition = Node.Position;
        switch (m_StyleType)
        {
            case StyleType.Scale: Node.LocalScale = new(m_From, m_From, 1); break;
            case StyleType.Enable or StyleType.Disable: m_TargetObject?.Active = m_StyleType == StyleType.Disable; break;
            case StyleType.Alpha:
                m_TargetAlpha = Node.GetAll<Widget>(below: m_ChildAlpha);
                m_TargetAlpha.ForEach(widget => widget.Alpha = m_From);
                break;
        }
        EasingPlay();
    }

    protected override void Update()
    {
        if (Play == PlayType.Wait && m_Prev is { Play: PlayType.End }) Play = PlayType.Playing;
        if (Play != PlayType.Playing) return;
        if (m_DelayTime <= m_Delay)
        {
            m_DelayTime += Clock.RealDelta;
            return;
        }
        m_Time = m_Duration > 0 ? Math.Min(1, m_Time + (Clock.RealDelta / m_Duration)) : 1;
        // A blow has no end to come to, so nothing follows it.
        if (m_EaseType == EaseType.punch) return;
        Apply();
        if (m_Time >= 1 || m_StyleType is StyleType.Enable or StyleType.Disable) Play = PlayType.End;
    }

    protected override void OnDisabled()
    {
        if (Play == PlayType.Playing) Reset();
    }

    void Apply()
    {
        float way = Ease.At(m_EaseType, m_Time), size = m_From + ((m_To - m_From) * way);
        switch (m_StyleType)
        {
            case StyleType.Move when m_TargetObject is not null: Node.Position = m_OriginPosition + ((m_TargetObject.Position - m_OriginPosition) * way); break;
            case StyleType.Scale: Node.LocalScale = new(size, size, 1); break;
            case StyleType.Alpha: m_TargetAlpha.ForEach(widget => widget.Alpha = size); break;
            case StyleType.Enable or StyleType.Disable: m_TargetObject?.Active = m_StyleType == StyleType.Enable; break;
            case StyleType.MoveScrollView:
                Vector3 moved = new Vector3(m_ToX, m_ToY, 0) * way;
                m_TargetObject?.Get<ScrollView>()?.MoveRelative(moved - m_MovePositionPrev);
                m_MovePositionPrev = moved;
                break;
        }
    }
}
