namespace Ardo.Engine;

/// <summary>A bar whose value the player sets by touching or dragging.</summary>
public class Slider : Bar, IDrag
{
    const int MostMarks = 12;

    static readonly Color s_passed = new(1, 0.718f, 0.31f), s_ahead = new(0.333f, 0.49f, 0.451f), s_ink = new(0.051f, 0.09f, 0.086f);

    int m_steps;
    string m_thumb = "";
    Node? m_thumbNode;

    /// <summary>The number of possible values, including both ends; below 2 the slider is continuous.</summary>
    public int Steps
    {
        get => m_steps;
        set
        {
            m_steps = value;
            Redraw();
            OnValueChanged();
        }
    }

    /// <summary>The value, rounded to the nearest step; a value half way between two steps belongs to the lower one.</summary>
    public override float Value
    {
        get => m_steps > 1 ? (int)MathF.Ceiling((base.Value * (m_steps - 1)) - 0.5f) / (m_steps - 1f) : base.Value;
        set => base.Value = value;
    }

    /// <summary>Name of the sprite for the thumb, which the slider draws itself.</summary>
    public string ThumbSprite { get => m_thumb; set => Set(ref m_thumb, value ?? ""); }

    /// <summary>A node that is moved to the value's position, in place of the thumb sprite.</summary>
    public Node? Thumb
    {
        get => m_thumbNode.Live();
        set
        {
            m_thumbNode = value;
            OnValueChanged();
        }
    }

    private protected override Button.State ShownState =>
        !Enabled || Node.Get<TouchArea>() is { Enabled: false } ? Button.State.Disabled : Button.State.Normal;

    // Texts on a slider don't move or change colour when it is pressed.
    private protected override Look ForBelow => Look.Plain;

    public override void OnPress(bool pressed)
    {
        base.OnPress(pressed);
        if (pressed)
            Follow();
        else
            DragFinished.Invoke();
    }

    public virtual void OnDrag(Vector2 delta) => Follow();

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        base.OnFill(verts, uvs, cols);
        if (m_steps is > 1 and <= MostMarks)
            for (int i = 0; i < m_steps; i++)
                AddMark(verts, uvs, cols, (float)i / (m_steps - 1));
        if (m_thumb.Length > 0)
            AddSprite(verts, uvs, cols, ShownState == Button.State.Disabled && HasSprite(m_thumb + "_off") ? m_thumb + "_off" : m_thumb, ThumbArea, Color);
    }

    private protected virtual Rect ThumbArea
    {
        get
        {
            Vector2 size = App.System<Atlases>().SizeOf(Atlas, m_thumb), place = ThumbPlace;
            return new(place.X - size.X / 2, place.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// <summary>Length of the thumb as a share of the slider's length.</summary>
    private protected virtual float ThumbShare => 0;

    Vector2 ThumbPlace => Stretch(Value, Value, 0) is var at && IsUpright ? new(at.X + at.Width / 2, at.Y) : new(at.X, at.Y + at.Height / 2);

    private protected override void OnValueChanged()
    {
        if (Thumb is { } thumb && Node != null)
            thumb.Position = Node.ToWorld(new(ThumbPlace, 0));
    }

    protected override void OnResized()
    {
        base.OnResized();
        OnValueChanged();
    }

    /// <summary>Adds a small diamond at a step, highlighted up to the current value.</summary>
    void AddMark(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, float at)
    {
        Rect place = Stretch(at, at, 0);
        Vector2 middle = place.Center;
        AddDiamond(verts, uvs, cols, middle, 5.5f, s_ink);
        AddDiamond(verts, uvs, cols, middle, 3.8f, at <= Value + 0.001f ? s_passed : s_ahead);
    }

    /// <summary>Sets the value to the position of the touch.</summary>
    void Follow()
    {
        if (UiCamera.Touch is not { } touch || ShownState == Button.State.Disabled)
            return;
        Vector3 point = touch.On(Node);
        Rect area = Area;
        float at = IsUpright ? (point.Y - area.Y) / Math.Max(1, area.Height) : (point.X - area.X) / Math.Max(1, area.Width);
        at = IsReversed ? 1 - at : at;
        float free = 1 - ThumbShare;
        Value = free > 0 ? (at - ThumbShare / 2) / free : 0;
    }
}
