namespace Ardo.Engine;

// The bars beside the content show which part of it is in sight.
public partial class ScrollView
{
    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;

    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (recalculateBounds)
        {
            _measured = -1;
            ShouldMove = shouldMove;
        }
        if (horizontalScrollBar.Live() == null && verticalScrollBar.Live() == null)
            return;
        _ignoreBars = true;
        Rect clip = panel.Area;
        Vector2 soft = SoftEdge;
        Bounds content = bounds;
        if (horizontalScrollBar.Live() is { } across && content.Size.X > 0)
            SetBar(across, clip.X + soft.X - content.Min.X, content.Max.X - clip.Right + soft.X, content.Size.X, fromEnd: false);
        if (verticalScrollBar.Live() is { } upright && content.Size.Y > 0)
            SetBar(upright, clip.Y + soft.Y - content.Min.Y, content.Max.Y - clip.Top + soft.Y, content.Size.Y, fromEnd: true);
        _ignoreBars = false;
    }

    void SetBar(ScrollBar bar, float before, float after, float size, bool fromEnd)
    {
        (before, after) = (Math.Clamp(before / size, 0, 1), Math.Clamp(after / size, 0, 1));
        float hidden = before + after, value = hidden > 0.001f ? before / hidden : 0;
        bar.BarSize = 1 - hidden;
        bar.Value = fromEnd && hidden > 0.001f ? 1 - value : value;
    }

    void OnBar()
    {
        if (!_ignoreBars)
            SetDragAmount(horizontalScrollBar.Live()?.Value ?? 0, verticalScrollBar.Live()?.Value ?? 0, false);
    }

    void FadeBars(float seconds)
    {
        bool moving = showScrollBars != ShowCondition.WhenDragging || _drag != null || _momentum.Length() > 0.01f;
        Fade(horizontalScrollBar, shouldMoveHorizontally);
        Fade(verticalScrollBar, shouldMoveVertically);

        void Fade(ScrollBar? bar, bool needed)
        {
            if (bar.Live() != null)
                bar!.Alpha += showScrollBars == ShowCondition.Always || (needed && moving) ? Math.Min(1, seconds * 6) : -Math.Min(1, seconds * 3);
        }
    }
}
