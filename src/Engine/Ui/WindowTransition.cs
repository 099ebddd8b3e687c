/*
 * Replays a growth and fade-in each time the component is enabled, with Move advancing the age
 * that Show turns into scale and opacity.
 */
namespace Ardo.Engine;

/// <summary>Animates a window: it grows slightly and fades in when it opens, and fades out when it closes.</summary>
public sealed class WindowTransition : Component, IUiAnimation
{
    const float Time = 0.2f, SizeAtFirst = 0.96f;

    Vector3 m_size = Vector3.One;
    float m_age = Time;

    bool IUiAnimation.Move(float seconds)
    {
        m_age = Math.Min(Time, m_age + seconds);
        Show();
        return m_age < Time && Runs;
    }

    protected override void OnCreated() => m_size = Node.LocalScale;

    protected override void OnEnabled()
    {
        m_age = 0;
        Show();
        App.System<UiAnimations>().Add(this);
    }

    protected override void OnDisabled()
    {
        App.System<UiScene>().FadeOutWindow(Node);
        // An age of Time makes Show restore the full size and opacity, even if closing interrupts
        // the opening.
        m_age = Time;
        Show();
    }

    void Show()
    {
        float way = Ease.At(EaseType.easeOutCubic, m_age / Time);
        // Halfway, at 0.1 s, way is 0.875 and the scale 0.995 of m_size.
        Node.LocalScale = m_size * (SizeAtFirst + (1 - SizeAtFirst) * way);
        UiRect.RectOn(Node)?.Alpha = way;
    }
}
