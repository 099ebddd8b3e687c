namespace Ardo.Engine;

/// <summary>Draws all widgets below it as one layer, and can clip them to a region.</summary>
public sealed class Panel : UiRect
{
    int? m_depth;
    Rect m_region;
    Vector2 m_offset, m_softness;
    bool m_clips;

    public Panel()
    {
        Content = new(this);
        Ui.Add(this);
    }

    /// <summary>Drawing order among all panels. If it was never set, the panel is drawn right above the panel that contains it.</summary>
    public override int Depth
    {
        get => m_depth ?? 0;
        set
        {
            if (m_depth == value)
                return;
            m_depth = value;
            Ui.DepthChanged();
        }
    }

    /// <summary>Whether the widgets are clipped to the region.</summary>
    public bool Clips
    {
        get => m_clips;
        set
        {
            m_clips = value;
            SizeVersion++;
        }
    }

    /// <summary>
    /// Whether the widgets are clipped inside the region instead of outside. The content behind the panel is visible through this hole and receives the touches
    /// there.
    /// </summary>
    public bool Hole { get; set; }

    /// <summary>The clip region without the clip offset, in local space. An empty region stands for the whole canvas.</summary>
    public Rect ClipRegion
    {
        get
        {
            Settle();
            return m_region;
        }
        set
        {
            m_region = value;
            SizeVersion++;
        }
    }

    public Vector2 ClipOffset
    {
        get => m_offset;
        set
        {
            m_offset = value;
            SizeVersion++;
        }
    }

    /// <summary>Width in canvas units over which clipped content fades out at the region's edges.</summary>
    public Vector2 Softness { get => m_softness; set => m_softness = Vector2.Max(value, Vector2.Zero); }

    /// <summary>The clip region, moved by the clip offset.</summary>
    public Rect FinalClip
    {
        get
        {
            Rect region = ClipRegion;
            return new(region.X + m_offset.X, region.Y + m_offset.Y, region.Width, region.Height);
        }
    }

    /// <summary>Width of the clip region, or of the canvas if there is no clip region.</summary>
    public int Width => (int)MathF.Round(Area.Width);

    public int Height => (int)MathF.Round(Area.Height);

    public override Rect Area
    {
        get
        {
            Rect region = FinalClip;
            if (region.Width > 0 && region.Height > 0)
                return region;
            Vector2 canvas = Canvas.Size;
            return new(region.X - canvas.X / 2, region.Y - canvas.Y / 2, canvas.X, canvas.Y);
        }
    }

    internal PanelContent Content { get; }

    internal bool Ordered;

    /// <summary>Whether the panel belongs to the UI on the screen and not to the 3D world.</summary>
    internal bool InWindow;

    internal int DrawDepth => m_depth ?? PanelAbove?.DrawDepth ?? 0;

    internal Panel? PanelAbove => Node.Parent?.GetAbove<Panel>();

    private protected override UiRect? Above => RectAbove(Node);

    /// <summary>
    /// Returns the distance by which content with these bounds, in local space, must move to lie inside the region, or to fill it if the content is larger.
    /// </summary>
    public Vector2 Correction(Bounds bounds)
    {
        Rect clip = Area;
        Vector2 soft = m_clips ? m_softness : Vector2.Zero;
        return new(
            Correction(bounds.Min.X, bounds.Max.X, clip.X + soft.X, clip.X + clip.Width - soft.X),
            Correction(bounds.Min.Y, bounds.Max.Y, clip.Y + soft.Y, clip.Y + clip.Height - soft.Y));
    }

    internal void CanvasChanged() => SizeVersion++;

    /// <summary>Whether the panel's content is clipped at this point in local space.</summary>
    internal bool Hides(Vector3 point) =>
        VisibleArea() is { } seen && (point.X >= seen.X && point.X < seen.Right && point.Y >= seen.Y && point.Y < seen.Top) == Hole;

    /// <summary>Returns the visible area in local space, which the surrounding panels may also clip; null if nothing clips it.</summary>
    internal Rect? VisibleArea()
    {
        Rect? seen = m_clips ? Area : null;
        if (PanelAbove is not { } above || above.VisibleArea() is not { } outer)
            return seen;
        Vector3 low = Node.ToLocal(above.Node.ToWorld(new(outer.X, outer.Y, 0)));
        Vector3 high = Node.ToLocal(above.Node.ToWorld(new(outer.X + outer.Width, outer.Y + outer.Height, 0)));
        (low, high) = (Vector3.Min(low, high), Vector3.Max(low, high));
        if (seen is { } own)
        {
            low = Vector3.Max(low, new(own.X, own.Y, 0));
            high = Vector3.Min(high, new(own.X + own.Width, own.Y + own.Height, 0));
        }
        return new(low.X, low.Y, Math.Max(0, high.X - low.X), Math.Max(0, high.Y - low.Y));
    }

    private protected override void Place(float? left, float? bottom, float? right, float? top)
    {
        Vector3 origin = Node.LocalPosition;
        Rect region = m_region;
        float x0 = left - origin.X - m_offset.X ?? region.X, x1 = right - origin.X - m_offset.X ?? region.X + region.Width;
        float y0 = bottom - origin.Y - m_offset.Y ?? region.Y, y1 = top - origin.Y - m_offset.Y ?? region.Y + region.Height;
        ClipRegion = new(x0, y0, Math.Max(0, x1 - x0), Math.Max(0, y1 - y0));
    }

    static float Correction(float min, float max, float low, float high)
    {
        float spare = Math.Max(0, max - min - (high - low));
        return min < low - spare ? low - spare - min : max > high + spare ? high + spare - max : 0;
    }
}
