namespace Ardo.Engine;

/// <summary>A rectangle of the interface: what widgets and panels share.</summary>
public abstract partial class UiRect : Component
{
    readonly Vector3[] m_corners = new Vector3[4];
    float m_alpha = 1;
    Look m_look = Look.Plain;
    int m_lookStamp;

    private protected UiRect() => Ui = App.System<UiScene>();

    /// <summary>Own opacity, 0 to 1.</summary>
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

    /// <summary>Own opacity times that of everything above.</summary>
    public float FinalAlpha => m_alpha * (Above?.FinalAlpha ?? 1);

    /// <summary>Keeps its own colours whatever state the control around it shows, as a mark that must be noticed.</summary>
    public bool Untinted { get; set; }

    /// <summary>Higher ones are drawn later: panels among all panels, widgets within their panel.</summary>
    public abstract int Depth { get; set; }

    /// <summary>Bottom left, top left, top right and bottom right in the world; the same array each time.</summary>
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

    /// <summary>The rectangle in the object's own space.</summary>
    public abstract Rect Area { get; }

    private protected UiScene Ui { get; }

    /// <summary>Whose opacity this one inherits.</summary>
    private protected abstract UiRect? Above { get; }

    /// <summary>The one above as the last look at the tree found it.</summary>
    internal UiRect? ShownAbove;

    /// <summary>How it is drawn now, with all that comes from above.</summary>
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

    /// <summary>What its state adds to itself and all below it.</summary>
    private protected virtual Look Own => Look.Plain;

    /// <summary>What its state adds to all below it.</summary>
    private protected virtual Look ForBelow => Look.Plain;

    // Panels keep a list of what they draw and look again when the tree has changed.
    protected override void OnEnabled() => App.Tree.Version++;

    protected override void OnDisabled() => App.Tree.Version++;

    private protected static UiRect? RectAbove(Node node)
    {
        for (Node? above = node.Parent; above != null; above = above.Parent)
            if (RectOn(above) is { } rect)
                return rect;
        return null;
    }

    /// <summary>The rectangle that an object has for others: its widget, else its panel.</summary>
    internal static UiRect? RectOn(Node node) => node.Get<Widget>() ?? (UiRect?)node.Get<Panel>();
}
