namespace Ardo.Engine;

/// <summary>Base class of everything that is drawn on a panel: a coloured rectangle that creates its own quads.</summary>
public class Widget : UiRect
{
    int m_width = 100, m_height = 100, m_depth;
    Color m_color = Color.White;
    Pivot m_pivot = Pivot.Center;
    Color m_tint = Color.White;
    Material? m_material;
    Texture? m_texture;

    public Widget()
    {
        Shape = new(this);
        Ui.Add(this);
    }

    /// <summary>Whether the widget's node is active.</summary>
    [NotCopied]
    public bool Active { get => Node.Active; set => Node.Active = value; }

    /// <summary>Width in canvas units. On a widget that is anchored at both sides, setting it changes the anchors' offsets.</summary>
    public int Width
    {
        get
        {
            Settle();
            return m_width;
        }
        set
        {
            value = Math.Max(MinWidth, value);
            int more = value - Width;
            if (more == 0)
                return;
            if (AnchoredAcross)
                Stretch(LeftAnchor, RightAnchor, m_pivot.Offset().X, more);
            SetSize(value, m_height);
        }
    }

    /// <summary>Height in canvas units. On a widget that is anchored at both sides, setting it changes the anchors' offsets.</summary>
    public int Height
    {
        get
        {
            Settle();
            return m_height;
        }
        set
        {
            value = Math.Max(MinHeight, value);
            int more = value - Height;
            if (more == 0)
                return;
            if (AnchoredUpright)
                Stretch(BottomAnchor, TopAnchor, m_pivot.Offset().Y, more);
            SetSize(m_width, value);
        }
    }

    public virtual int MinWidth => 1;

    public virtual int MinHeight => 1;

    public Color Color
    {
        get => m_color;
        set
        {
            if (m_color.Equals(value))
                return;
            m_color = value;
            Redraw();
        }
    }

    /// <summary>
    /// The point of the widget that is at its node's position. Changing it on an active widget moves the node, so that the widget stays in place.
    /// </summary>
    public Pivot Pivot
    {
        get => m_pivot;
        set
        {
            if (m_pivot == value)
                return;
            Vector2 step = (value.Offset() - m_pivot.Offset()) * new Vector2(Width, Height);
            m_pivot = value;
            SizeVersion++;
            Redraw();
            if (Runs)
                Node.LocalPosition += Vector3.Transform(new Vector3(step, 0) * Node.LocalScale, Node.LocalRotation);
        }
    }

    public override int Depth
    {
        get => m_depth;
        set
        {
            if (m_depth == value)
                return;
            m_depth = value;
            Shape.Panel?.Content.DepthChanged();
        }
    }

    /// <summary>The panel that draws the widget: on the same node or the nearest one above.</summary>
    public Panel? Panel => PanelOf(Node);

    /// <summary>The material of the quads; null for the default UI shader.</summary>
    [NotCopied]
    public virtual Material? material
    {
        get => m_material;
        set
        {
            if (ReferenceEquals(m_material, value))
                return;
            m_material = value;
            Redraw();
        }
    }

    /// <summary>The texture of the quads. Nothing is drawn if both texture and material are null.</summary>
    [NotCopied]
    public virtual Texture? mainTexture
    {
        get => m_texture;
        set
        {
            if (ReferenceEquals(m_texture, value))
                return;
            m_texture = value;
            Redraw();
        }
    }

    public override Rect Area
    {
        get
        {
            Vector2 size = new(Width, Height), offset = m_pivot.Offset() * size;
            return new(-offset.X, -offset.Y, size.X, size.Y);
        }
    }

    internal WidgetQuads Shape { get; }

    /// <summary>Whether <see cref="UiBounds"/> includes the widget.</summary>
    internal virtual bool CountsInBounds => true;

    /// <summary>Whether the widget is drawn.</summary>
    internal virtual bool Shows => Runs;

    private protected override Look Own => m_tint == Color.White ? Look.Plain : new(1, 0, m_tint);

    private protected override UiRect? Above => Node.Get<Panel>() is { Runs: true } own ? own : RectAbove(Node);

    /// <summary>Adds the widget's quads with four vertices each, in local space. The inherited opacity and tint are applied later.</summary>
    public virtual void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
    }

    /// <summary>Makes the widget create its quads again before it is next drawn.</summary>
    public void Redraw() => Shape.Stale = true;

    /// <summary>Sets width and height without changing the anchors.</summary>
    public void SetSize(int width, int height)
    {
        (width, height) = (Math.Max(MinWidth, width), Math.Max(MinHeight, height));
        if (width == m_width && height == m_height)
            return;
        (m_width, m_height) = (width, height);
        SizeVersion++;
        Redraw();
        OnResized();
    }

    /// <summary>Called when width or height has changed, also through an anchor.</summary>
    protected virtual void OnResized()
    {
    }

    /// <summary>Sets the tint for a control's state, which is multiplied with the widget's own colour.</summary>
    internal void StateTint(Color tint)
    {
        if (m_tint == tint)
            return;
        m_tint = tint;
        Ui.LookChanged();
    }

    private protected override void Place(float? left, float? bottom, float? right, float? top)
    {
        Vector3 place = Node.LocalPosition;
        Vector2 pivot = m_pivot.Offset();
        (place.X, int width) = Place(place.X, pivot.X, m_width, MinWidth, left, right);
        (place.Y, int height) = Place(place.Y, pivot.Y, m_height, MinHeight, bottom, top);
        Node.LocalPosition = place;
        SetSize(width, height);
    }

    static (float Place, int Size) Place(float place, float pivot, int size, int least, float? low, float? high)
    {
        if (low is { } from && high is { } to)
            size = Math.Max(least, (int)MathF.Floor(to - from + 0.5f));
        if (low is { } start)
            return (start + pivot * size, size);
        return high is { } end ? (end - (1 - pivot) * size, size) : (place, size);
    }

    // Adjusts the anchor of the side opposite the pivot, or both sides for a centred pivot.
    static void Stretch(Anchor low, Anchor high, float pivot, int more)
    {
        if (high.Target.Live() == null || low.Target.Live() == null)
            return; // The side without an anchor follows the size by itself.
        if (pivot == 0)
            high.Absolute += more;
        else if (pivot == 1)
            low.Absolute -= more;
        else
        {
            int half = (int)MathF.Floor(more / 2f);
            low.Absolute -= half;
            high.Absolute += more - half;
        }
    }

    internal static Panel? PanelOf(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Panel>() is { Enabled: true } panel)
                return panel;
        return null;
    }
}
