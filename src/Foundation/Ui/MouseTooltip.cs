namespace Ardo.Ui;

/// <summary>The tooltip for the control under the resting mouse, which also explains why a button is disabled. Not shown with touch control.</summary>
public sealed class MouseTooltip : Component
{
    const float REST = 0.35f, STILL = 0.1f;

    /// <summary>Seconds after which the tooltip disappears, since a player who goes on with the keyboard leaves the mouse where it is.</summary>
    const float READ = 8;

    const int GAP = 12, MARGIN = 8, PADDING = 12, WIDEST = 260;

    public Sprite m_sprBack = null!;
    public Label m_lbName = null!, m_lbHelp = null!;

    Node? m_over, m_told;
    float m_fRest, m_fStill;
    Vector2 m_vMouse, m_vPressed;

    protected override void Update()
    {
        Node? over = UiCamera.Scheme == ControlScheme.Mouse ? UiCamera.Hovered.Live() : null;
        m_fStill = Input.MousePosition == m_vMouse ? m_fStill + Clock.RealDelta : 0;
        m_vMouse = Input.MousePosition;
        // No tooltip after a click, nor for a control that has appeared under the resting mouse, for example in a new window.
        if (Input.Touches.Count > 0 || (over != m_over && m_fStill > STILL)) m_vPressed = m_vMouse;
        if (over != m_over || (over is null && m_fStill == 0)) m_fRest = 0;
        m_over = over;
        float rested = m_fRest;
        m_fRest = m_vMouse == m_vPressed ? 0 : m_fRest + Clock.RealDelta;
        if (rested < REST && m_fRest >= REST) m_told = UiCamera.Scheme == ControlScheme.Mouse ? over ?? OffButton() : null;
        ShowFor(m_fRest is >= REST and < REST + READ ? m_told : null);
    }

    /// <summary>Shows the tooltip of a control; null hides it.</summary>
    public void ShowFor(Node? over)
    {
        bool shows = over.Live() is { ActiveInTree: true } told && Show(told, WordsOf(told));
        if (m_sprBack.Active != shows) m_sprBack.Active = shows;
    }

    /// <summary>Returns the name and help text of a control's tooltip. Without a help text, returns the reason why the control is disabled instead.</summary>
    static (string Name, string Help) WordsOf(Node over)
    {
        string why = over.Get<Button>()?.DisabledReason ?? over.Get<Toggle>()?.DisabledReason ?? "";
        return over.GetAbove<IHasTooltip>()?.Tooltip is { Name.Length: > 0 } hint ? (hint.Name, hint.Help.Length > 0 ? hint.Help : why) : ("", why);
    }

    /// <summary>Returns a disabled button under the mouse. Disabled buttons get no mouse events but can have a tooltip.</summary>
    static Node? OffButton()
    {
        if (UIManager.Instance is not { p_UICamera: { } eye } manager) return null;
        Ray look = eye.RayAt(Input.MousePosition);
        return manager.Node.GetAll<Button>(below: true)
            .Find(button => !button.isEnabled && button.Node.Get<TouchArea>()?.Meets(look) == true && button.Node.GetAbove<IHasTooltip>() is not null)?.Node;
    }

    bool Show(Node over, (string Name, string Help) hint)
    {
        if ((hint.Name.Length == 0 && hint.Help.Length == 0) || over.Get<UiRect>() is not { } target || Node.Parent is not { } screen) return false;
        (m_lbName.Text, m_lbHelp.Text) = hint;
        (m_lbName.Active, m_lbHelp.Active) = (hint.Name != "", hint.Help != "");
        m_lbHelp.Width = WIDEST;
        Vector2 name = m_lbName.Active ? new(m_lbName.TextSize.X, m_lbName.Height) : default, help = m_lbHelp.Active ? m_lbHelp.TextSize : default;
        m_sprBack.Width = (2 * PADDING) + (int)Math.Max(name.X, help.X);
        m_sprBack.Height = (2 * PADDING) + (int)(name.Y + help.Y);
        float top = (m_sprBack.Height / 2f) - PADDING, left = PADDING - (m_sprBack.Width / 2f);
        m_lbName.Node.LocalPosition = new(left, top - (name.Y / 2), 0);
        m_lbHelp.Node.LocalPosition = new(left, top - name.Y, 0);

        // Placed above controls in the lower half of the screen and below those in the upper half, within the screen's edges.
        Vector3[] corners = [.. target.Corners.Select(screen.ToLocal)];
        Vector3 middle = (corners[0] + corners[2]) / 2;
        float away = (Math.Abs(corners[2].Y - corners[0].Y) / 2) + GAP + (m_sprBack.Height / 2f);
        float side = Math.Max(0, ((Canvas.Width - m_sprBack.Width) / 2) - MARGIN);
        Node.LocalPosition = new(Math.Clamp(middle.X, -side, side), middle.Y + (middle.Y < 0 ? away : -away), 0);
        return true;
    }
}
