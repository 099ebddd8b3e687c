/*
 * Plots an easing curve, with time running to the right. Show keeps the type and leaves 25 small
 * copies of the dot as a trace, and Update moves the dot along the same path, as both use PlaceAt.
 */
namespace Ardo.Gallery.Sheets;

/// <summary>A dot that moves along an easing curve and leaves a trace.</summary>
public sealed class MotionsCurve : Component
{
    const int Steps = 24;

    public Sprite m_dot = null!;
    public Label m_name = null!;

    EaseType m_ease;
    float m_time;

    public void Show(EaseType ease)
    {
        (m_ease, m_name.Text) = (ease, ease.ToString());
        for (int i = 0; i <= Steps; i++)
        {
            Sprite trace = m_dot.Copy(Node);
            (trace.SpriteName, trace.Alpha) = ("white", 0.5f);
            trace.SetSize(3, 3);
            trace.Node.LocalPosition = PlaceAt(i / (float)Steps);
        }
    }

    protected override void Update()
    {
        m_time = (m_time + (Clock.Delta / 2)) % 1;
        m_dot.Node.LocalPosition = PlaceAt(m_time);
    }

    /// <summary>
    /// The range 0 to 1 fills a box of 100 by 72 around the centre: time 0.5 on a linear curve
    /// gives (0, 0). A curve that overshoots 1 rises above 36.
    /// </summary>
    Vector3 PlaceAt(float time) => new(-50 + (100 * time), -36 + (72 * Ease.At(m_ease, time)), 0);
}
