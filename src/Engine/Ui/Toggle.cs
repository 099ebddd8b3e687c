namespace Ardo.Engine;

/// <summary>A switch that is on or off. At most one toggle in a group is on.</summary>
public class Toggle : Control, IClick
{
    bool m_value, m_started;
    float m_place;
    Widget? m_mark;
    string m_thumb = "";

    /// <summary>The toggle whose Changed handlers are running now, or null.</summary>
    [NotCopied]
    public static Toggle? Current { get => App.System<UiTouches>().Toggle; set => App.System<UiTouches>().Toggle = value; }

    /// <summary>Invoked on each change, by the player or by code, and once at the start.</summary>
    public Signal Changed { get; } = new();

    public bool StartValue { get; set; }

    [NotCopied]
    public bool Value { get => m_started ? m_value : StartValue; set => Set(value, notify: true); }

    /// <summary>Toggles with the same number switch each other off; 0 for no group.</summary>
    public int Group { get; set; }

    /// <summary>Whether the player can switch off the toggle that is on in its group.</summary>
    public bool CanBeNone { get; set; }

    /// <summary>Called before each change with the new value; returning false prevents the change.</summary>
    [NotCopied]
    public Func<bool, bool>? Guard { get; set; }

    /// <summary>
    /// Why the player can't change the toggle, as a text for the player; "" if it can be changed. The reason is shown in the same way as <see
    /// cref="Button.DisabledReason"/>.
    /// </summary>
    [NotCopied]
    public string DisabledReason
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Refresh();
        }
    } = "";

    /// <summary>A widget that is only visible while the toggle is on.</summary>
    public Widget? Mark
    {
        get => m_mark;
        set
        {
            m_mark = value;
            ShowMark();
        }
    }

    /// <summary>Name of a sprite that moves from the left to the right end when the toggle is switched on.</summary>
    public string ThumbSprite { get => m_thumb; set => Set(ref m_thumb, value ?? ""); }

    private protected override Button.State ShownState =>
        !IsUsable ? Button.State.Disabled : Held && Over ? Button.State.Pressed : Over ? Button.State.Hover : Button.State.Normal;

    private protected override Look ForBelow => (Value, ShownState) switch
    {
        (true, not Button.State.Disabled) when OnTint != Color.White => new(1, 0, OnTint),
        (false, Button.State.Normal) => new(1, 0, RestTint),
        _ => base.ForBelow,
    };

    bool IsUsable => Enabled && DisabledReason.Length == 0 && Node.Get<TouchArea>() is not { Enabled: false };

    /// <summary>Sets the value. notify selects whether <see cref="Changed"/> is invoked.</summary>
    public void Set(bool value, bool notify)
    {
        if (!m_started)
        {
            StartValue = value;
            Show(immediate: true);
            return;
        }
        if (value == m_value || Guard?.Invoke(value) == false)
            return;
        m_value = value;
        if (value && Group != 0)
            SwitchOthersOff(notify);
        Show(immediate: false);
        if (notify)
            Tell();
    }

    public virtual void OnClick()
    {
        if (DisabledReason.Length > 0)
            Button.Refused.Invoke(DisabledReason);
        if (IsUsable && !(Value && Group != 0 && !CanBeNone))
            Value = !Value;
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        base.OnFill(verts, uvs, cols);
        if (m_thumb.Length == 0)
            return;
        Rect area = Area;
        float size = area.Height - 2, left = area.X + 1 + (area.Width - 2 - size) * Ease.At(EaseType.easeOutQuad, m_place);
        string thumb = !IsUsable && HasSprite(m_thumb + "_off") ? m_thumb + "_off" : m_thumb;
        AddSprite(verts, uvs, cols, thumb, new(left, area.Y + 1, size, size), Color);
    }

    private protected override string StateSprite()
    {
        string on = SpriteName + "_on";
        return Value && IsUsable && HasSprite(on) ? on : base.StateSprite();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        App.System<UiTouches>().Toggles.Add(this);
        Show(immediate: true);
    }

    protected override void OnDisabled()
    {
        App.System<UiTouches>().Toggles.Remove(this);
        base.OnDisabled();
    }

    protected override void Start()
    {
        m_value = StartValue;
        m_started = true;
        if (m_value && Group != 0)
            SwitchOthersOff(notify: true);
        Show(immediate: true);
        Tell();
    }

    void Tell()
    {
        if (Current != null) // If a handler sets a toggle, the handlers aren't called again recursively.
            return;
        Current = this;
        Changed.Invoke();
        Current = null;
    }

    void SwitchOthersOff(bool notify)
    {
        foreach (Toggle other in App.System<UiTouches>().Toggles.ToArray())
            if (other != this && other.Group == Group && other.m_started && other.m_value)
                other.Set(false, notify);
    }

    void Show(bool immediate)
    {
        if (Node == null)
            return;
        ShowMark();
        Refresh(immediate);
        if (m_thumb.Length == 0)
            return;
        if (immediate)
            m_place = Value ? 1 : 0;
        else
            App.System<UiAnimations>().Add(this);
        Redraw();
    }

    private protected override bool MoveMore(float seconds)
    {
        float end = Value ? 1 : 0;
        if (m_thumb.Length == 0 || m_place == end)
            return false;
        m_place = Math.Clamp(m_place + (end > m_place ? seconds : -seconds) / 0.15f, 0, 1);
        return m_place != end;
    }

    void ShowMark()
    {
        if (m_mark.Live() is { } mark)
            mark.Alpha = Value ? 1 : 0;
    }
}
