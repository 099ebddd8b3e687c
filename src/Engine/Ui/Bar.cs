namespace Ardo.Engine;

/// <summary>A progress bar for a value from 0 to 1.</summary>
public class Bar : Control
{
    /// <summary>Space between the background's edge and the fill, in canvas units.</summary>
    const float Inset = 2;

    const float TrailWait = 0.3f, TrailTime = 0.4f;

    float m_value, m_trail, m_trailFrom, m_trailAge;
    string m_fill = "", m_trailSprite = "";
    Color m_fillColor = Color.White;
    BarDirection m_direction;

    /// <summary>Invoked when the value changes, by the player or by code.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Invoked when the player ends a drag.</summary>
    public Signal DragFinished { get; } = new();

    /// <summary>The value, limited to 0 to 1. NaN counts as 0.</summary>
    public virtual float Value { get => m_value; set => SetValue(value, notify: true); }

    /// <summary>Name of the sprite that fills the bar, from the same atlas as the background.</summary>
    public string FillSprite { get => m_fill; set => Set(ref m_fill, value ?? ""); }

    public Color FillColor { get => m_fillColor; set => Set(ref m_fillColor, value); }

    /// <summary>Name of the sprite that shows for a moment by how much the value has fallen; empty for none.</summary>
    public string TrailSprite { get => m_trailSprite; set => Set(ref m_trailSprite, value ?? ""); }

    /// <summary>The side towards which the bar fills.</summary>
    public BarDirection Direction { get => m_direction; set => Set(ref m_direction, value); }

    private protected bool IsUpright => m_direction is BarDirection.Up or BarDirection.Down;

    /// <summary>Whether the value counts from the right or the top.</summary>
    private protected bool IsReversed => m_direction is BarDirection.Left or BarDirection.Down;

    private protected override Button.State ShownState => Enabled ? Button.State.Normal : Button.State.Disabled;

    /// <summary>Sets the value. notify selects whether <see cref="Changed"/> is invoked.</summary>
    public void SetValue(float value, bool notify)
    {
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        if (value == m_value)
            return;
        if (value < m_value && m_trailSprite.Length > 0 && Node is { ActiveInTree: true })
        {
            (m_trailFrom, m_trailAge) = (Math.Max(m_trail, m_value), 0);
            m_trail = m_trailFrom;
            App.System<UiAnimations>().Add(this);
        }
        m_value = value;
        Redraw();
        OnValueChanged();
        if (notify)
            Changed.Invoke();
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        base.OnFill(verts, uvs, cols);
        float shown = Value;
        if (m_trail > shown)
            Fill(m_trailSprite, m_trail, Color);
        Fill(m_fill, shown, Color * m_fillColor);

        void Fill(string sprite, float to, Color color)
        {
            Rect area = Stretch(0, to, Inset);
            if (to > 0 && area.Width >= 0.5f && area.Height >= 0.5f)
                AddSprite(verts, uvs, cols, Sized(sprite, Thickness - 2 * Inset), area, color);
        }
    }

    private protected override string StateSprite() => Sized(SpriteName, Thickness);

    protected override void OnResized()
    {
        if (Node != null)
            Refresh(immediate: true);
    }

    private protected override bool MoveMore(float seconds)
    {
        m_trailAge += seconds;
        float way = Math.Clamp((m_trailAge - TrailWait) / TrailTime, 0, 1);
        m_trail = m_trailFrom + (m_value - m_trailFrom) * Ease.At(EaseType.easeInOutQuad, way);
        if (way < 1 && m_trail > m_value)
            return true;
        m_trail = 0;
        return false;
    }

    private protected virtual void OnValueChanged()
    {
    }

    float Thickness => IsUpright ? Width : Height;

    /// <summary>
    /// Returns the variant of a sprite ("", "_small" or "_big") whose height is closest to the thickness, since rounded ends can't be scaled well.
    /// </summary>
    string Sized(string sprite, float thickness)
    {
        Atlases atlases = App.System<Atlases>();
        string best = sprite;
        float off = Off(sprite);
        foreach (string size in (ReadOnlySpan<string>)["_small", "_big"])
            if (off > 0 && Off(sprite + size) is var other && other < off)
                (best, off) = (sprite + size, other);
        return best;

        float Off(string name) => atlases.SizeOf(Atlas, name).Y is > 0 and var own ? MathF.Abs(own - thickness) : float.MaxValue;
    }

    /// <summary>Returns the area between two values, without the inset at the edges.</summary>
    private protected Rect Stretch(float from, float to, float inset)
    {
        Rect area = Area;
        if (IsReversed)
            (from, to) = (1 - to, 1 - from);
        float width = area.Width - 2 * inset, height = area.Height - 2 * inset;
        return IsUpright
            ? new(area.X + inset, area.Y + inset + height * from, width, height * (to - from))
            : new(area.X + inset + width * from, area.Y + inset, width * (to - from), height);
    }
}
