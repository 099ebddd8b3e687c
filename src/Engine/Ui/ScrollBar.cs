namespace Ardo.Engine;

/// <summary>Shows which part of a scroll view is visible, and scrolls it when dragged. The value of a vertical bar counts from the top.</summary>
public sealed class ScrollBar : Slider, IScroll
{
    const float LeastThumb = 24;

    float m_size = 1;

    public ScrollBar() => Direction = BarDirection.Down;

    /// <summary>The visible share of the content, 0 to 1.</summary>
    public float BarSize { get => m_size; set => Set(ref m_size, float.IsNaN(value) ? 1 : Math.Clamp(value, 0, 1)); }

    /// <summary>The scroll view of this bar. Turning the mouse wheel over the bar scrolls it.</summary>
    internal ScrollView? List { get; set; }

    void IScroll.OnScroll(float delta) => List.Live()?.Scroll(delta);

    private protected override float ThumbShare
    {
        get
        {
            Rect area = Area;
            return Math.Clamp(Math.Max(m_size, LeastThumb / Math.Max(1, IsUpright ? area.Height : area.Width)), 0, 1);
        }
    }

    private protected override Rect ThumbArea
    {
        get
        {
            float start = Value * (1 - ThumbShare);
            return Stretch(start, start + ThumbShare, 0);
        }
    }
}
