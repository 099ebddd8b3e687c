namespace Ardo.Engine;

// Smooth movement of the content to a position, or back into its bounds.
public partial class ScrollView
{
    /// <summary>Whether the content is moving to a target position.</summary>
    public bool Springing => m_springStrength > 0;

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, canMoveHorizontally, canMoveVertically);

    /// <summary>Moves content that is out of bounds back, at once or smoothly; returns false if it wasn't out of bounds.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical)
    {
        Vector3 correction = Correction(horizontal, vertical);
        if (correction.Length() <= 1)
            return false;
        if (!instant && dragEffect == DragEffect.MomentumAndSpring)
            SpringTo(Rounded(Node.LocalPosition + correction), SpringBack, OnSpringArrived);
        else
        {
            MoveRelative(correction);
            mMomentum = Vector3.Zero;
            mScroll = 0;
        }
        return true;
    }

    /// <summary>Moves the content smoothly until the node has this local position. A strength of 1000 moves it at once. Calls end on arrival.</summary>
    public void SpringTo(Vector3 position, float strength, Action? end = null)
    {
        (m_springTarget, m_springStrength, m_springEnd) = (position, Math.Max(0.1f, strength), end);
        if (strength >= 1000)
            MoveSpring(0);
    }

    public virtual void DisableSpring() => (m_springStrength, m_springEnd) = (0, null);

    /// <summary>Called when content that was out of bounds has moved back.</summary>
    protected virtual void OnSpringArrived()
    {
    }

    /// <summary>
    /// Returns the distance by which the content must move to be in bounds again. Content that is smaller than the region returns to its start.
    /// </summary>
    protected Vector3 Correction(bool horizontal, bool vertical)
    {
        Bounds content = bounds;
        if (content.IsEmpty)
            return Vector3.Zero;
        Rect clip = panel.Area;
        Vector2 correction = panel.Correction(content), room = new(clip.Width - content.Size.X, clip.Height - content.Size.Y);
        if (room.X > 0 && canMoveHorizontally)
            correction.X = clip.X + room.X * relativePositionOnReset.X - content.Min.X;
        if (room.Y > 0 && canMoveVertically)
            correction.Y = clip.Y + room.Y * (1 - relativePositionOnReset.Y) - content.Min.Y;
        return new(horizontal ? correction.X : 0, vertical ? correction.Y : 0, 0);
    }

    void MoveSpring(float seconds)
    {
        Vector3 place = Node.LocalPosition, next = m_springStrength >= 1000 ? m_springTarget : Spring.Lerp(place, m_springTarget, m_springStrength, seconds);
        bool there = Vector3.DistanceSquared(next, m_springTarget) < 0.01f;
        MoveRelative((there ? m_springTarget : next) - place);
        if (!there)
            return;
        Action? end = m_springEnd;
        DisableSpring();
        end?.Invoke();
    }

    static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z));
}
