namespace Ardo.Engine;

/// <summary>
/// Base class of sprites that the player can touch. Each state can have its own sprite, whose name ends with a suffix for the state. The fade to a highlighted
/// state is fast, the fade back is slower.
/// </summary>
public abstract class Control : Sprite, IHover, IPress, IUiAnimation
{
    private protected const float WarmTime = 0.08f, CoolTime = 0.25f;

    // Tints for texts on a pressed and on a disabled control, relative to their normal colour.
    static readonly Color s_pressedTint = new(0.941f, 0.909f, 0.841f), s_disabledTint = new(0.604f, 0.634f, 0.626f);

    string m_shown = "", m_old = "";
    float m_blend = 1, m_speed;
    Widget? m_tintTarget;
    bool m_tints = true;

    /// <summary>The widget that is tinted if there is no sprite for the current state: the control itself, another widget, or null for none.</summary>
    public Widget? TintTarget
    {
        get => m_tints ? m_tintTarget ?? this : null;
        set
        {
            (m_tints, m_tintTarget) = (value != null, ReferenceEquals(value, this) ? null : value);
            Ui.LookChanged();
        }
    }

    /// <summary>Tint for texts on the control while it is switched on, for sprites that are bright in that state.</summary>
    public Color OnTint { get; set; } = Color.White;

    /// <summary>Tint for texts on the control while it is neither switched on nor touched.</summary>
    public Color RestTint { get; set; } = Color.White;

    /// <summary>Whether the mouse pointer is over the control.</summary>
    protected bool Over { get; private set; }

    /// <summary>Whether a touch or mouse button holds the control.</summary>
    protected bool Held { get; private set; }

    /// <summary>A control stays visible while only its component is disabled.</summary>
    internal override bool Shows => !Destroyed && Node.ActiveInTree;

    private protected override string ShownSprite => m_shown.Length > 0 ? m_shown : SpriteName;

    private protected override Look ForBelow =>
        Button.State.Pressed == ShownState ? new(1, 1, s_pressedTint) : ShownState == Button.State.Disabled ? new(1, 0, s_disabledTint) : Look.Plain;

    private protected abstract Button.State ShownState { get; }

    public virtual void OnHover(bool over)
    {
        Over = over;
        Refresh();
    }

    public virtual void OnPress(bool pressed)
    {
        Held = pressed;
        Refresh();
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        if (m_blend >= 1 || m_old.Length == 0)
        {
            base.OnFill(verts, uvs, cols);
            return;
        }
        // The old sprite fades out late, so that the background doesn't show through while the new one fades in.
        Color color = Color;
        AddSprite(verts, uvs, cols, m_old, Area, color with { A = color.A * (1 - m_blend * m_blend * m_blend) });
        AddSprite(verts, uvs, cols, ShownSprite, Area, color with { A = color.A * m_blend });
    }

    bool IUiAnimation.Move(float seconds)
    {
        m_blend = Math.Min(1, m_blend + seconds * m_speed);
        Redraw();
        return MoveMore(seconds) | (m_blend < 1 && Node.ActiveInTree);
    }

    /// <summary>Advances further animations of the control; returns whether one is still running.</summary>
    private protected virtual bool MoveMore(float seconds) => false;

    /// <summary>Returns the name of the sprite for the current state, or of the normal one if there is none.</summary>
    private protected virtual string StateSprite()
    {
        string name = SpriteName + ShownState switch
        {
            Button.State.Hover => "_hover",
            Button.State.Pressed => "_down",
            Button.State.Disabled => "_off",
            _ => "",
        };
        return HasSprite(name) ? name : SpriteName;
    }

    /// <summary>Changes to the sprite and tint of the current state.</summary>
    private protected void Refresh(bool immediate = false)
    {
        string next = StateSprite();
        TintTarget?.StateTint(next != SpriteName ? Color.White : ShownState switch
        {
            Button.State.Pressed => new(0.8f, 0.8f, 0.8f),
            Button.State.Disabled => new(0.5f, 0.5f, 0.5f),
            _ => Color.White,
        });
        Ui.LookChanged();
        string shown = ShownSprite;
        if (next == shown && m_blend >= 1)
            return;
        bool warmer = ShownState is Button.State.Hover or Button.State.Pressed;
        m_speed = 1 / (warmer ? WarmTime : CoolTime);
        if (next == m_old && m_blend < 1)
            (m_old, m_blend) = (shown, 1 - m_blend);
        else if (next != shown)
            (m_old, m_blend) = (shown, 0);
        m_shown = next;
        Redraw();
        if (immediate || ShownState == Button.State.Pressed || !Node.ActiveInTree)
            m_blend = 1;
        else
            App.System<UiAnimations>().Add(this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh(immediate: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Over = Held = false;
        Refresh(immediate: true);
    }

    private protected override void OnSpriteChanged()
    {
        (m_shown, m_old, m_blend) = ("", "", 1);
        if (Node != null)
            Refresh(immediate: true);
    }
}
