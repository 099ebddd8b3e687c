namespace Ardo.Engine;

/// <summary>Makes its node receive touches, in the rectangle of its widget or in one of its own size.</summary>
public sealed class TouchArea : Component
{
    Matrix4x4 m_toLocal;
    int m_pose = -1;

    /// <summary>Centre of the area in local space, if <see cref="Size"/> is set.</summary>
    public Vector2 Center { get; set; }

    /// <summary>Size of the area; zero uses the widget's rectangle.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Distance by which the area is extended on all sides.</summary>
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

    /// <summary>The widget or panel on the same node, cached after each change of the tree.</summary>
    internal UiRect? Rectangle;

    /// <summary>The real time at which the area began to receive touches. It stays the same if the area is disabled for less than a frame.</summary>
    internal double Since;

    double m_left = double.MinValue;

    /// <summary>Whether a ray hits the area. Also works while the component is disabled.</summary>
    public bool Meets(Ray ray)
    {
        int pose = Node.PoseVersion;
        if (pose != m_pose && Matrix4x4.Invert(Node.WorldMatrix, out m_toLocal))
            m_pose = pose;
        return UiHit.OnPlane(ray, m_toLocal) is { } point && Area.Contains(new(point.X, point.Y));
    }

    // Changes the tree's version, so that panels update their lists of touch areas.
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
