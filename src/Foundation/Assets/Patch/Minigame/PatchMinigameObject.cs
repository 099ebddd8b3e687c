namespace Ardo.Assets;

/// <summary>A hole in the patch minigame from which a target appears.</summary>
public sealed class PatchMinigameObject : Component
{
    const float RISES = 0.18f, SINKS = 0.22f, HIT = 0.3f, DEEP = 96;

    static readonly string[] s_Faces = ["minigame_duck", "minigame_duck_gold", "minigame_bomb"];

    public Sprite m_sprFace = null!;
    public Node m_objStar = null!;

    Action<MiniGameObjectTypes> m_onTouched = _ => { };
    MiniGameObjectTypes m_type;
    float m_fPassed, m_fStays, m_fLeft = float.MaxValue;
    bool m_isHit;

    /// <summary>Whether a target is visible.</summary>
    public bool IsOut { get; private set; }

    public void Initialize(MiniGameObjectTypes type, float stays, Action<MiniGameObjectTypes> onTouched)
    {
        (m_type, m_onTouched, m_fPassed, m_fStays, m_fLeft, m_isHit, IsOut) = (type, onTouched, 0, stays, float.MaxValue, false, true);
        m_sprFace.SpriteName = s_Faces[(int)type];
        Show(0);
    }

    /// <summary>Hides the target at once.</summary>
    public void Restore()
    {
        IsOut = m_isHit = false;
        Show(0);
    }

    protected override void Update()
    {
        if (!IsOut) return;
        m_fPassed += Clock.RealDelta;
        if (!m_isHit && m_fLeft == float.MaxValue && m_fPassed > RISES + m_fStays) m_fLeft = m_fPassed;
        float sinks = m_fPassed - m_fLeft - (m_isHit ? HIT : 0);
        if (sinks > SINKS) Restore();
        else Show(m_fLeft == float.MaxValue ? Math.Min(1, m_fPassed / RISES) : 1 - Math.Max(0, sinks / SINKS));
    }

    /// <summary>Counts a hit, unless the target has been hit or is already disappearing.</summary>
    [Bound]
    void OnTouched()
    {
        if (!IsOut || m_fLeft != float.MaxValue) return;
        (m_isHit, m_fLeft) = (true, m_fPassed);
        m_onTouched(m_type);
    }

    void Show(float part)
    {
        m_sprFace.Node.LocalPosition = new(0, -DEEP * (1 - part), 0);
        m_sprFace.Active = IsOut;
        m_objStar.Active = m_isHit;
    }
}
