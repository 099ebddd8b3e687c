namespace Ardo.Engine;

/// <summary>Shows a value from 0 to 1 by how far it is filled.</summary>
public class Bar : Control
{
    /// <summary>Between the ground's edge and the fill.</summary>
    const float Inset = 2;

    const float TrailWait = 0.3f, TrailTime = 0.4f;

    float m_value, m_trail, m_trailFrom, m_trailAge;
    string m_fill = "", m_trailSprite = "";
    Color m_fillColor = Color.White;
    BarDirection m_direction;

    /// <summary>Called on every change of the value, by the player or by code.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Called when the player lets go.</summary>
    public Signal DragFinished { get; } = new();

    /// <summary>Kept within 0 and 1; what is no number counts as 0.</summary>
    public virtual float Value { get => m_value; set => SetValue(value, notify: true); }

    /// <summary>The picture that fills the bar, of the same atlas as its ground.</summary>
    public string FillSprite { get => m_fill; set => Set(ref m_fill, value ?? ""); }

    public Color FillColor { get => m_fillColor; set => Set(ref m_fillColor, value); }

    /// <summary>Shows for a while what a falling value just lost; empty shows nothing.</summary>
    public string TrailSprite { get => m_trailSprite; set => Set(ref m_trailSprite, value ?? ""); }

    /// <summary>Where the full end is.</summary>
    public BarDirection Direction { get => m_direction; set => Set(ref m_direction, value); }

    private protected bool IsUpright => m_direction is BarDirection.Up or BarDirection.Down;

    /// <summary>From the left or the bottom, although the value may count from the other end.</summary>
    private protected bool IsReversed => m_direction is BarDirection.Left or BarDirection.Down;

    private protected override Button.State Mood => Enabled ? Button.State.Normal : Button.State.Disabled;

    /// <summary>Changes the value, with or without a call to the handlers.</summary>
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

    /// <summary>Round ends need a picture of about the right size: the plain one, "_small" or "_big".</summary>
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

    /// <summary>The part between two values, with this much left free at the edges.</summary>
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
