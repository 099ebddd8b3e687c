using Ardo.World;

namespace Ardo.Auto;

/// <summary>One kind of automatic play: its run begins, waits while the player does something else, and ends.</summary>
public abstract class AutoBaseController : Component
{
    const float PAUSE_TIME = 0.2f;

    /// <summary>A player who leads or fights for longer than this has taken over.</summary>
    const float TAKEN_OVER = 0.5f;

    float m_fPauseTime, m_fHeldUp;
    bool m_bPauseTimer;

    /// <summary>What the present run began with.</summary>
    public IAutoControllerData? AutoData { get; private set; }

    public bool IsAuto => AutoData is not null;

    public bool IsPause => m_fPauseTime > 0;

    public IReadOnlyList<Vector3> Way => Walk.Way;

    protected AutoActionMove Walk { get; } = new();

    /// <summary>False when the run can't begin.</summary>
    public bool StartAuto(PCController pc, IAutoControllerData pAutoData)
    {
        if (!OnBegin(pc, pAutoData)) return false;
        (AutoData, m_fHeldUp) = (pAutoData, 0);
        return true;
    }

    /// <summary>With <paramref name="bChange"/> the run that this one has interrupted goes on.</summary>
    public void EndAuto(bool bChange)
    {
        if (!IsAuto) return;
        (AutoData, m_fPauseTime) = (null, 0);
        Walk.Leave();
        if (bChange) AutoPlayManager.Instance.RestartPreController();
        MessageSender.Instance.GameUpdateAutoInfo(AutoPlayManager.Instance.IsAuto);
    }

    /// <summary>With the timer it goes on by itself shortly after the last pause.</summary>
    public void SetPauseAuto(bool bPause, bool bTimer)
    {
        if (!IsAuto) return;
        (m_fPauseTime, m_bPauseTimer) = (bPause ? PAUSE_TIME : 0, bTimer);
        if (bPause) Walk.Halt();
    }

    protected abstract bool OnBegin(PCController pc, IAutoControllerData pAutoData);

    /// <summary>One frame of the run; false ends it.</summary>
    protected abstract bool OnUpdate(PCController pc);

    protected override void Update()
    {
        if (!IsAuto) return;
        if (UnitManager.Instance?.PC is not { } pc || pc.p_UnitState.IsDead())
        {
            AutoPlayManager.Instance.StopAuto(bSave: false);
            return;
        }
        if (IsPause && !m_bPauseTimer) return;
        m_fHeldUp = IsPause || pc.p_UnitState.IsSkill() ? m_fHeldUp + Clock.RealDelta : 0;
        m_fPauseTime -= Clock.RealDelta;
        if (m_fHeldUp > TAKEN_OVER || (!IsPause && !OnUpdate(pc))) EndAuto(bChange: true);
    }
}
