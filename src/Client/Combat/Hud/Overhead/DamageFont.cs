namespace Ardo.Combat;

/// <summary>A number in the world whose digits are billboards. It rises, slows down, grows and disappears by itself.</summary>
public sealed class DamageFont : Component
{
    /// <summary>The speed at which the number rises, in metres per second, and the factor by which it changes in each frame.</summary>
    public float m_Offset = 1, m_SpeedRate = 0.98f;

    public float m_LifeTime = 1, m_ScaleTime = 0.5f;

    /// <summary>Distance between two digits in metres.</summary>
    public float m_Spacing;

    /// <summary>By how much the scale grows from 1, within <see cref="m_ScaleTime"/> seconds.</summary>
    public Vector3 m_AdditiveScale = new(1.2f);

    public List<Billboard> m_listNumbers = [];

    float m_fScaleRate, m_fScaleTick;

    public void SetNumber() => Sort(m_listNumbers);

    /// <summary>Places the digits side by side.</summary>
    public void Sort(List<Billboard> listNumbers)
    {
        if (listNumbers.Count == 0) return;
        float half = ((listNumbers[0].Width * listNumbers.Count) - (m_Spacing * listNumbers.Count)) * 0.25f;
        for (int i = 0; i < listNumbers.Count; i++)
            listNumbers[i].Node.LocalPosition = new((listNumbers[i].Width * 0.5f * (i + 1)) + (m_Spacing * i) - half, 0, 0);
    }

    protected override void Start()
    {
        m_fScaleRate = 1 / m_ScaleTime;
        After(m_LifeTime, () => Node.Destroy());
    }

    protected override void Update()
    {
        Node.Position += Node.Up * (Clock.Delta * m_Offset);
        m_Offset *= m_SpeedRate;
        Billboard.TurnToCamera(Node);
        if (m_fScaleTick > m_ScaleTime) return;
        Node.LocalScale = Vector3.One + (m_AdditiveScale * (m_fScaleTick * m_fScaleRate));
        m_fScaleTick += Clock.Delta;
    }
}
