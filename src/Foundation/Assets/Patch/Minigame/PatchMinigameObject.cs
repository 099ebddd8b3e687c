namespace Ardo.Assets;

/// <summary>A hole in the patch minigame from which a target appears.</summary>
public sealed class PatchMinigameObject : Component
{
    const float RISES = 0.18f, SINKS = 0.22f, HIT = 0.3f, DEEP = 96, PEEPS = 0.45f, LEANS = 0.3f, SWAYS = 10, SWAY_SPEED = 7;

    /// <summary>Sprite and score of each type of target. A negative score ends the game.</summary>
    static readonly (string Face, int Score)[] s_Kinds =
    [
        ("minigame_duck_pink", 15), ("minigame_duck", 10), ("minigame_bomb", -1), ("minigame_duck_blue", 20), ("minigame_duck_red", 30), ("minigame_duck_gold", 50),
    ];

    static readonly Color s_Hit = new(1, 0.72f, 0.31f, 0.69f), s_Fail = new(1, 0.3f, 0.2f, 0.69f);

    /// <summary>The target, and the glow when it is hit.</summary>
    public Sprite m_sprFace = null!, m_objStar = null!;

    /// <summary>Seconds that a target stays if its way of appearing has no time of its own.</summary>
    public float m_idleTime = 2;

    Action<int> m_onTouched = _ => { };
    MinigameAnimPatternTypes m_animType;
    int m_score;
    float m_fPassed, m_fStays, m_fLeft = float.MaxValue;
    bool m_isHit;

    /// <summary>Whether a target is visible.</summary>
    public bool IsOut { get; private set; }

    /// <summary>Whether a touch would hit the target now: not while it rises or disappears.</summary>
    public bool CanBeHit => IsOut && m_fPassed >= RISES && m_fLeft == float.MaxValue && m_animType != MinigameAnimPatternTypes.Pattern_3;

    /// <param name="stays">Seconds that the target stays; 0 for <see cref="m_idleTime"/>.</param>
    /// <param name="onTouched">Called with the target's score when it is hit.</param>
    public void Initialize(MiniGameObjectTypes type, MinigameAnimPatternTypes animType, float stays, Action<int> onTouched)
    {
        (m_animType, m_onTouched, m_fPassed, m_fStays) = (animType, onTouched, 0, stays > 0 ? stays : m_idleTime);
        (m_fLeft, m_isHit, IsOut) = (float.MaxValue, false, true);
        (m_sprFace.SpriteName, m_score) = s_Kinds[(int)type];
        m_objStar.Color = m_score < 0 ? s_Fail : s_Hit;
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

    [Bound]
    void OnTouched()
    {
        if (!CanBeHit) return;
        (m_isHit, m_fLeft) = (true, m_fPassed);
        m_onTouched(m_score);
    }

    void Show(float part)
    {
        if (m_animType == MinigameAnimPatternTypes.Pattern_3) part *= PEEPS;
        float aside = m_animType == MinigameAnimPatternTypes.Pattern_2 ? SWAYS * MathF.Sin(m_fPassed * SWAY_SPEED) : 0;
        m_sprFace.Node.LocalPosition = new(aside, -DEEP * (1 - part), 0);
        m_sprFace.Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, m_animType == MinigameAnimPatternTypes.Pattern_1 ? LEANS : 0);
        m_sprFace.Active = IsOut;
        m_objStar.Active = m_isHit;
    }
}
