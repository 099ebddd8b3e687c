namespace Ardo.Engine;

// What brings the content to a place, or back inside its bounds.
public partial class ScrollView
{
    /// <summary>Whether a spring moves the content.</summary>
    public bool Springing => m_springStrength > 0;

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, canMoveHorizontally, canMoveVertically);

    /// <summary>Brings content that left its bounds back, at once or with a spring; false when there is nothing to do.</summary>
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

    /// <summary>Has the content approach a place of the panel's object; strength 1000 means at once.</summary>
    public void SpringTo(Vector3 position, float strength, Action? end = null)
    {
        (m_springTarget, m_springStrength, m_springEnd) = (position, Math.Max(0.1f, strength), end);
        if (strength >= 1000)
            MoveSpring(0);
    }

    public virtual void DisableSpring() => (m_springStrength, m_springEnd) = (0, null);

    /// <summary>That spring has arrived.</summary>
    protected virtual void OnSpringArrived()
    {
    }

    /// <summary>How far the content must move to lie right again; small content belongs to its start.</summary>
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
