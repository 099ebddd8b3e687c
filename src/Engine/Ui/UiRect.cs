namespace Ardo.Engine;

/// <summary>Base class of widgets and panels: a rectangle in the UI.</summary>
public abstract partial class UiRect : Component
{
    readonly Vector3[] m_corners = new Vector3[4];
    float m_alpha = 1;
    Look m_look = Look.Plain;
    int m_lookStamp;

    private protected UiRect() => Ui = App.System<UiScene>();

    /// <summary>The rectangle's own opacity, 0 to 1.</summary>
    public float Alpha
    {
        get => m_alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (m_alpha == value || float.IsNaN(value))
                return;
            m_alpha = value;
            Ui.LookChanged();
        }
    }

    /// <summary>The rectangle's own opacity multiplied with that of all rectangles above.</summary>
    public float FinalAlpha => m_alpha * (Above?.FinalAlpha ?? 1);

    /// <summary>Whether the widget keeps its colours when the control around it is pressed or disabled, as for a notification mark.</summary>
    public bool Untinted { get; set; }

    /// <summary>Drawing order, the highest value last: of a panel among all panels, of a widget among the widgets on the same panel.</summary>
    public abstract int Depth { get; set; }

    /// <summary>The corners in world space: bottom left, top left, top right, bottom right. The array is reused.</summary>
    public Vector3[] Corners
    {
        get
        {
            Rect area = Area;
            ref readonly Matrix4x4 world = ref Node.WorldMatrix;
            m_corners[0] = Vector3.Transform(new Vector3(area.X, area.Y, 0), world);
            m_corners[1] = Vector3.Transform(new Vector3(area.X, area.Y + area.Height, 0), world);
            m_corners[2] = Vector3.Transform(new Vector3(area.X + area.Width, area.Y + area.Height, 0), world);
            m_corners[3] = Vector3.Transform(new Vector3(area.X + area.Width, area.Y, 0), world);
            return m_corners;
        }
    }

    /// <summary>The rectangle in local space.</summary>
    public abstract Rect Area { get; }

    private protected UiScene Ui { get; }

    /// <summary>The rectangle from which this one inherits its opacity, or null.</summary>
    private protected abstract UiRect? Above { get; }

    /// <summary>The same as <see cref="Above"/>, cached after each change of the tree.</summary>
    internal UiRect? ShownAbove;

    /// <summary>The current opacity, offset and tint, including those inherited from above.</summary>
    internal ref readonly Look Shown
    {
        get
        {
            if (m_lookStamp == Ui.LookStamp)
                return ref m_look;
            m_lookStamp = Ui.LookStamp;
            m_look = ShownAbove == null ? Look.Plain : ShownAbove.Shown.With(ShownAbove.ForBelow);
            if (Untinted)
                m_look = new(m_look.Alpha, 0, Color.White);
            m_look = m_look.With(new(m_alpha, 0, Color.White)).With(Own);
            return ref m_look;
        }
    }

    /// <summary>The opacity, offset and tint that the current state adds to this rectangle and to all below it.</summary>
    private protected virtual Look Own => Look.Plain;

    /// <summary>The opacity, offset and tint that the current state adds to all rectangles below, but not to this one.</summary>
    private protected virtual Look ForBelow => Look.Plain;

    // Changes the tree's version, so that panels update their lists of widgets.
    protected override void OnEnabled()
    {
        App.Tree.Version++;
        StartFollowing();
    }

    protected override void OnDisabled() => App.Tree.Version++;

    private protected static UiRect? RectAbove(Node node)
    {
        for (Node? above = node.Parent; above != null; above = above.Parent)
            if (RectOn(above) is { } rect)
                return rect;
        return null;
    }

    /// <summary>Returns the widget of a node, or its panel if it has none, or null.</summary>
    internal static UiRect? RectOn(Node node) => node.Get<Widget>() ?? (UiRect?)node.Get<Panel>();
}
