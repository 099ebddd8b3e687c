namespace Ardo.Engine;

/// <summary>Lets its object take touches: in the rectangle of the widget there, unless it has a size of its own.</summary>
public sealed class TouchArea : Component
{
    Matrix4x4 m_toLocal;
    int m_pose = -1;

    /// <summary>Middle of an own size, in the object's space.</summary>
    public Vector2 Center { get; set; }

    /// <summary>Zero takes the widget's rectangle.</summary>
    public Vector2 Size { get; set; }

    /// <summary>How much further than the rectangle touches count, on every side.</summary>
    public float Margin { get; set; }

    public Rect Area
    {
        get
        {
            Rect area = Size != Vector2.Zero ? new(Center.X - Size.X / 2, Center.Y - Size.Y / 2, Size.X, Size.Y)
                : (Rectangle ?? UiRect.RectOn(Node))?.Area ?? default;
            return new(area.X - Margin, area.Y - Margin, area.Width + 2 * Margin, area.Height + 2 * Margin);
        }
    }

    /// <summary>The one on its object, as the last look at the tree found it.</summary>
    internal UiRect? Rectangle;

    /// <summary>When it began to take touches; what is back within the same frame was never away.</summary>
    internal double Since;

    double m_left = double.MinValue;

    /// <summary>Whether a look meets it, also while it takes no touches.</summary>
    public bool Meets(Ray ray)
    {
        int pose = Node.PoseVersion;
        if (pose != m_pose && Matrix4x4.Invert(Node.WorldMatrix, out m_toLocal))
            m_pose = pose;
        return UiHit.OnPlane(ray, m_toLocal) is { } point && Area.Contains(new(point.X, point.Y));
    }

    // Panels keep a list of what takes touches and look again when the tree has changed.
    protected override void OnEnabled()
    {
        if (m_left < Clock.RealTime)
            Since = Clock.RealTime;
        App.Tree.Version++;
    }

    protected override void OnDisabled()
    {
        m_left = Clock.RealTime;
        App.Tree.Version++;
        App.System<UiTouches>().Drop(Node);
    }
}
