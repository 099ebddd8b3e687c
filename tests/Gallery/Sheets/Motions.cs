/*
 * Starts the animated widgets of one sheet. Start gives each MotionsCurve an easing type, and the
 * curve then draws its trace and moves its dot itself.
 */
namespace Ardo.Gallery.Sheets;

/// <summary>Tweens, easing curves and other animated widgets.</summary>
[Needs(typeof(Panel))]
public sealed class Motions : Component
{
    public List<MotionsCurve> m_curves = [];
    public UICustomPlayTween m_play = null!;
    public Widget m_grid = null!;
    public UIRectSprite m_half = null!;

    protected override void Start()
    {
        EaseType[] curves = [EaseType.linear, EaseType.easeInQuad, EaseType.easeOutCubic, EaseType.easeInOutSine, EaseType.easeOutBack, EaseType.easeOutBounce,
            EaseType.easeOutElastic, EaseType.spring];
        // Zip stops at the shorter list, so a ninth curve would get no type and no trace.
        foreach ((MotionsCurve curve, EaseType ease) in m_curves.Zip(curves)) curve.Show(ease);
        m_half.mRect = new(0, 0, 0.5f, 1);
        m_half.Redraw();
        m_play.Play();
    }
}
