/*
 * Keeps scroll bars and content in step in both directions. UpdateScrollbars turns the content's
 * bounds into bar sizes and values, while a moved bar goes through OnBar to SetDragAmount.
 * mIgnoreCallbacks is set while the values are written, so that the bars' own change callbacks
 * don't scroll the content again.
 */
namespace Ardo.Engine;

// The scroll bars, which show the visible part of the content.
public partial class ScrollView
{
    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;

    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (recalculateBounds)
        {
            m_measured = -1;
            mShouldMove = shouldMove;
        }
        if (horizontalScrollBar.Live() == null && verticalScrollBar.Live() == null)
            return;
        mIgnoreCallbacks = true;
        Rect clip = panel.Area;
        Vector2 soft = SoftEdge;
        Bounds content = bounds;
        if (horizontalScrollBar.Live() is { } across && content.Size.X > 0)
            SetBar(across, clip.X + soft.X - content.Min.X, content.Max.X - clip.Right + soft.X, content.Size.X, fromEnd: false);
        if (verticalScrollBar.Live() is { } upright && content.Size.Y > 0)
            SetBar(upright, clip.Y + soft.Y - content.Min.Y, content.Max.Y - clip.Top + soft.Y, content.Size.Y, fromEnd: true);
        mIgnoreCallbacks = false;
    }

    /// <summary>
    /// Takes the content lengths hidden at the two ends. With a size of 1000, 200 before and 300
    /// after, the bar size is 0.5 and the value 0.2 / 0.5 = 0.4, or 0.6 with fromEnd, because a
    /// vertical bar counts from the top.
    /// </summary>
    void SetBar(ScrollBar bar, float before, float after, float size, bool fromEnd)
    {
        (before, after) = (Math.Clamp(before / size, 0, 1), Math.Clamp(after / size, 0, 1));
        float hidden = before + after, value = hidden > 0.001f ? before / hidden : 0;
        bar.BarSize = 1 - hidden;
        bar.Value = fromEnd && hidden > 0.001f ? 1 - value : value;
    }

    void Follow(ScrollBar? bar, Action moved)
    {
        bar.Live()?.Changed.Add(moved);
        bar.Live()?.List = this;
    }

    /// <summary>
    /// Only the bar that moved must exist; a missing other bar counts as 0.
    /// </summary>
    void OnHorizontalBar() => OnBar(horizontalScrollBar!.Value, verticalScrollBar.Live()?.Value ?? 0);

    void OnVerticalBar() => OnBar(horizontalScrollBar.Live()?.Value ?? 0, verticalScrollBar!.Value);

    void OnBar(float x, float y)
    {
        if (!mIgnoreCallbacks)
            SetDragAmount(x, y, false);
    }

    void FadeBars(float seconds)
    {
        // The call at the start passes float.MaxValue and shows all needed bars.
        bool moving = seconds == float.MaxValue || showScrollBars != ShowCondition.WhenDragging || mDragID != NoDrag || mMomentum.Length() > 0.01f;
        Fade(horizontalScrollBar, shouldMoveHorizontally);
        Fade(verticalScrollBar, shouldMoveVertically);

        void Fade(ScrollBar? bar, bool needed)
        {
            // Fading in takes about 1/6 s and fading out 1/3 s; the cap limits the step for
            // float.MaxValue to 1.
            if (bar.Live() != null)
                bar!.Alpha += showScrollBars == ShowCondition.Always || (needed && moving) ? Math.Min(1, seconds * 6) : -Math.Min(1, seconds * 3);
        }
    }
}
