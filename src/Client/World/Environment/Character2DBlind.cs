namespace Ardo.World;

/// <summary>Darkens the picture of a character, for example while somebody else speaks.</summary>
public sealed class Character2DBlind : Component
{
    public EBliendMode m_blindMode = EBliendMode.BLINDED;
    public Color m_blindColor = Color.Black;

    /// <summary>Opacity of the colour over the picture when it is fully darkened, 0 to 1.</summary>
    public float m_maxBlindPower = 1;

    /// <summary>Speed of the change: at 1 it takes π seconds.</summary>
    public float m_exitSpeed = 1;

    EBliendMode m_prevBlindMode = EBliendMode.BLINDED;
    float m_accmulatedTime;

    public enum EBliendMode
    {
        /// <summary>The picture gets dark.</summary>
        ENTER,
        BLINDED,

        /// <summary>The picture gets bright again.</summary>
        EXIT,
    }

    protected override void Update()
    {
        if (m_blindMode != m_prevBlindMode) (m_prevBlindMode, m_accmulatedTime) = (m_blindMode, 0);
        m_accmulatedTime = Math.Min(MathF.PI, m_accmulatedTime + (Clock.Delta * m_exitSpeed));
        float wave = MathF.Cos(m_accmulatedTime);
        Vector4 values = m_blindMode switch
        {
            EBliendMode.ENTER => new(wave, 0, -1, m_maxBlindPower),
            EBliendMode.EXIT => new(-wave, 1, 1, m_maxBlindPower),
            _ => new(-1, 1, 1, m_maxBlindPower),
        };
        if (Node.Get<Renderer>()?.Material is not { } material) return;
        material.Set("_BlindLerpParams", values);
        material.Set("_BlindColor", m_blindColor);
    }
}
