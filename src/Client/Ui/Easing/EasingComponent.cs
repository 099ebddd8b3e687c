/*
 * Applies an easing to its object in step with a time kept in EasingData. Start sets the opening
 * look, registers with EasingManager and starts playing. Update then compares Data.Time with
 * m_applied and, if it has changed, lets UpdateEasing show the new state and mark the easing as
 * ended once the time reaches 1. Reset and m_Refresh bring it back to the beginning for another
 * run.
 */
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

    /// <summary>Where a move ends, what is shown or hidden, or the list that scrolls.</summary>
    public Node? m_TargetObject;

    /// <summary>
    /// Scale and Alpha run between m_From and m_To, while MoveScrollView uses m_ToX and m_ToY as
    /// its whole distance.
    /// </summary>
    public float m_From;
    public float m_To;
    public float m_ToX;
    public float m_ToY;

    /// <summary>Fades what is below as well.</summary>
    public bool m_ChildAlpha;

    /// <summary>Plays all easings of the object again, once.</summary>
    public bool m_Refresh;

    EasingData? m_EasingData;
    Func<float, float, float, float>? m_Ease;
    Vector3 m_OriginPosition;
    Vector3 m_MovePosition;
    List<Widget> m_TargetAlpha = [];
    float m_applied;

    /// <summary>
    /// Created on first use, because a following easing may need it before this one has started.
    /// Creating it also creates the data of m_Prev, so the chain must not form a ring, or this
    /// would recurse without end.
    /// </summary>
    public EasingData Data => m_EasingData ??= AddEasingData();

    public void EasingPlay() => EasingManager.Instance.Play(Data.Id);

    public void Reset()
    {
        (Data.Play, Data.DelayTime, Data.Time, m_applied) = (PlayType.None, 0, 0, 0);
        (Data.Delay, Data.Duration, Data.Ease) = (m_Delay, m_Duration, m_EaseType);
    }

    public void InitEnable(bool bEnable) => this.SetSafeActive(m_TargetObject, bEnable);

    public override string ToString() => $"{Node.Name}:{Data}||{m_StyleType}";

    protected override void Start()
    {
        m_Ease = EasingTween.GetEasingFunction(m_EaseType);
        // Has to come before playing: a time of 0 equals m_applied and is not drawn by Update, so
        // the opening look must be set here.
        InitStyle();
        EasingManager.Instance.Add(this);
        EasingPlay();
    }

    protected override void Update()
    {
        if (m_Refresh) Refresh();
        if (Data.Time == m_applied) return;
        m_applied = Data.Time;
        UpdateEasing(m_applied);
    }

    protected override void OnDisabled()
    {
        if (Data.Play == PlayType.Playing) Reset();
    }

    protected override void OnDestroyed()
    {
        if (Data.Id >= 0) EasingManager.Instance.Remove(Data.Id);
    }

    EasingData AddEasingData() => new(m_Prev?.Data) { Duration = m_Duration, Delay = m_Delay, Ease = m_EaseType };

    void InitStyle()
    {
        // Taken once, so a replayed move begins at the same place again.
        m_OriginPosition = Node.Position;
        switch (m_StyleType)
        {
            case StyleType.Scale: Node.LocalScale = new(m_From, m_From, 1); break;
            // The opening state is the opposite of the result: Enable begins hidden, Disable
            // begins shown.
            case StyleType.Enable or StyleType.Disable: InitEnable(m_StyleType == StyleType.Disable); break;
            case StyleType.Alpha:
                m_TargetAlpha = Node.GetAll<Widget>(below: m_ChildAlpha);
                m_TargetAlpha.ForEach(widget => widget.Alpha = m_From);
                break;
        }
    }

    void Refresh()
    {
        m_Refresh = false;
        List<EasingComponent> all = Node.GetAll<EasingComponent>();
        // All are reset before the first one plays, so none meets a predecessor that still carries
        // the state of the last run.
        all.ForEach(easing => easing.Reset());
        all.ForEach(easing => easing.EasingPlay());
    }

    /// <summary>Shows the state at this share of the time. A blow has no curve, so it never comes to an end.</summary>
    void UpdateEasing(float t)
    {
        if (m_Ease is not { } ease) return;
        switch (m_StyleType)
        {
            case StyleType.Move when m_TargetObject.Live() is { } target:
                // From 10 to a target at 30, an eased value of 0.25 gives 15. The target's
                // position is read each time, so the move follows it.
                Node.Position = m_OriginPosition + ((target.Position - m_OriginPosition) * ease(0, 1, t));
                break;
            case StyleType.Scale:
                Node.LocalScale = new(ease(m_From, m_To, t), ease(m_From, m_To, t), 1);
                break;
            case StyleType.Alpha:
                foreach (Widget widget in m_TargetAlpha) widget.Alpha = ease(m_From, m_To, t);
                break;
            case StyleType.Enable or StyleType.Disable:
                // Showing or hiding has no steps between, so the first applied time completes it
                // and the check below ends the easing.
                t = 1;
                InitEnable(m_StyleType == StyleType.Enable);
                break;
            case StyleType.MoveScrollView:
                // MoveRelative needs a step, not a place: with a distance of 100, going from 0.2
                // to 0.5 scrolls by 30. Reset keeps m_MovePosition, so a replay first scrolls
                // back.
                Vector3 before = m_MovePosition;
                m_MovePosition = new Vector3(m_ToX, m_ToY, 0) * ease(0, 1, t);
                m_TargetObject.Live()?.Get<ScrollView>()?.MoveRelative(m_MovePosition - before);
                break;
        }
        if (t >= 1 && Data.Play == PlayType.Playing) Data.Play = PlayType.End;
    }
}
