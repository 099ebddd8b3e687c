using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>A number or word on the screen that rises, slows down and disappears by itself.</summary>
public sealed class DamageFontUI : Component
{
    /// <summary>The speed at which the number rises, in units per second, and the factor by which it changes in each frame.</summary>
    public float m_Offset = 1, m_SpeedRate = 0.98f;

    public float m_LifeTime = 1, m_ScaleTime = 0.5f;

    /// <summary>Distance between two digits.</summary>
    public float m_Spacing;

    public Vector3 m_SourScale = Vector3.One, m_DestScale = new(1.2f);

    float m_fScaleRate, m_fScaleTick;

    /// <summary>Returns the decimal digits of a number, the last one first.</summary>
    public static List<int> MakeArray(int number)
    {
        List<int> digits = [];
        for (; number > 0; number /= 10) digits.Add(number % 10);
        return digits;
    }

    /// <summary>Places sprites of digits side by side.</summary>
    public void Sort(List<Widget> digits)
    {
        if (digits.Count == 0) return;
        float half = ((digits[0].Width * digits.Count) - (m_Spacing * digits.Count)) * 0.25f;
        for (int i = 0; i < digits.Count; i++) digits[i].Node.LocalPosition = new((m_Spacing * i) + ((i + 1) * digits[i].Width) - half, 0, 0);
    }

    /// <summary>Moves the number to the screen position of a point in the world.</summary>
    public void SetStartPosition(Vector3 place)
    {
        if (CameraHandler.Instance?.MainCamera is { } world && UIManager.Instance?.p_UICamera is { } ui) Node.LocalPosition = ui.ToWorld(world.ToScreen(place));
    }

    /// <summary>Continues the change of size by one frame. Update doesn't call this method.</summary>
    public void UpdateScale()
    {
        if (m_fScaleTick > 1) return;
        Node.LocalScale = Vector3.Lerp(m_SourScale, m_DestScale, m_fScaleTick);
        m_fScaleTick += m_fScaleRate * Clock.Delta;
    }

    protected override void Start()
    {
        m_ScaleTime = Math.Min(m_ScaleTime, m_LifeTime);
        m_fScaleRate = 1 / m_ScaleTime;
        After(m_LifeTime, () => Node.Destroy());
    }

    protected override void Update()
    {
        Node.Position += Node.Up * (Clock.Delta * m_Offset);
        m_Offset *= m_SpeedRate;
    }
}
