namespace Ardo.Ui;

/// <summary>The small plate that says what lies under the resting mouse, and why a grey button is grey. Fingers get none.</summary>
public sealed class MouseTooltip : Component
{
    const float REST = 0.35f, STILL = 0.1f;

    /// <summary>Whoever plays on by keys leaves the mouse where it was; the plate must not lie there for good.</summary>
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
        // Whoever presses knows; and what has come below the mouse by itself, as with a new window, nobody has pointed at.
        if (Input.Touches.Count > 0 || (over != m_over && m_fStill > STILL)) m_vPressed = m_vMouse;
        if (over != m_over || (over is null && m_fStill == 0)) m_fRest = 0;
        m_over = over;
        float rested = m_fRest;
        m_fRest = m_vMouse == m_vPressed ? 0 : m_fRest + Clock.RealDelta;
        if (rested < REST && m_fRest >= REST) m_told = UiCamera.Scheme == ControlScheme.Mouse ? over ?? OffButton() : null;
        Tell(m_fRest is >= REST and < REST + READ ? m_told : null);
    }

    /// <summary>Lays the plate beside something, or takes it away.</summary>
    public void Tell(Node? over)
    {
        bool shows = over.Live() is { ActiveInTree: true } told && Show(told, WordsOf(told));
        if (m_sprBack.Active != shows) m_sprBack.Active = shows;
    }

    /// <summary>A grey button says why it is grey, unless whatever it stands for says more.</summary>
    static (string Name, string Help) WordsOf(Node over)
    {
        string why = over.Get<Button>()?.DisabledReason ?? over.Get<Toggle>()?.DisabledReason ?? "";
        return over.GetAbove<IHasTooltip>()?.Tooltip is { Name.Length: > 0 } hint ? (hint.Name, hint.Help.Length > 0 ? hint.Help : why) : ("", why);
    }

    /// <summary>A button that is off takes no mouse, but may have its name all the same.</summary>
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

        // Above what lies in the lower half of the screen, below what lies in the upper one, and never over the edge.
        Vector3[] corners = [.. target.Corners.Select(screen.ToLocal)];
        Vector3 middle = (corners[0] + corners[2]) / 2;
        float away = (Math.Abs(corners[2].Y - corners[0].Y) / 2) + GAP + (m_sprBack.Height / 2f);
        float side = Math.Max(0, ((Canvas.Width - m_sprBack.Width) / 2) - MARGIN);
        Node.LocalPosition = new(Math.Clamp(middle.X, -side, side), middle.Y + (middle.Y < 0 ? away : -away), 0);
        return true;
    }
}
