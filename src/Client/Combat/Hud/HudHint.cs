using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>The small plate that says what lies under the resting mouse. Fingers get none.</summary>
public sealed class HudHint : Component
{
    const float REST = 0.35f;

    /// <summary>Whoever plays on by keys leaves the mouse where it was; the plate must not lie there for good.</summary>
    const float READ = 8;

    const int GAP = 12, MARGIN = 8, PADDING = 12, WIDEST = 260;

    public Sprite m_sprBack = null!;
    public Label m_lbName = null!, m_lbHelp = null!;

    Node? m_over;
    float m_fRest;
    Vector2 m_vPressed;
    List<Button> m_listButton = [];

    // The mouse still rests where it was before the screen came, as on the button that led here.
    protected override void Start() =>
        (m_listButton, m_vPressed) = (Node.GetAbove<InGameInfoUI>()?.Node.GetAll<Button>(below: true, inactive: true) ?? [], Input.MousePosition);

    protected override void Update()
    {
        Node? over = UiCamera.Scheme == ControlScheme.Mouse ? UiCamera.Hovered.Live() ?? OffButton() : null;
        if (over != m_over) (m_over, m_fRest) = (over, 0);
        // Who presses knows, also when another place has come below the mouse meanwhile.
        if (Input.Touches.Count > 0) m_vPressed = Input.MousePosition;
        m_fRest = Input.MousePosition == m_vPressed ? 0 : m_fRest + Clock.RealDelta;
        bool shows = m_fRest is >= REST and < REST + READ && over?.GetAbove<IHinted>() is { Hint: { Name.Length: > 0 } hint } && Show(over, hint);
        if (m_sprBack.Active != shows) m_sprBack.Active = shows;
    }

    /// <summary>A button that is off takes no mouse, but has its name all the same, and says why it is off.</summary>
    Node? OffButton()
    {
        if (UIManager.Instance?.p_UICamera is not { } eye) return null;
        Ray look = eye.RayAt(Input.MousePosition);
        return m_listButton.Find(button => button.Live() is { isEnabled: false, Node.ActiveInTree: true } && button.Node.Get<TouchArea>()?.Meets(look) == true)?.Node;
    }

    bool Show(Node over, (string Name, string Help) hint)
    {
        if (over.Get<UiRect>() is not { } target || Node.Parent is not { } screen) return false;
        (m_lbName.Text, m_lbHelp.Text) = (hint.Name, hint.Help);
        m_lbHelp.Active = hint.Help != "";
        m_lbHelp.Width = WIDEST;
        int text = m_lbHelp.Active ? (int)m_lbHelp.TextSize.Y : 0;
        m_sprBack.Width = (2 * PADDING) + Math.Max((int)m_lbName.TextSize.X, m_lbHelp.Active ? (int)m_lbHelp.TextSize.X : 0);
        m_sprBack.Height = (2 * PADDING) + m_lbName.Height + text;
        float top = (m_sprBack.Height / 2f) - PADDING, left = PADDING - (m_sprBack.Width / 2f);
        m_lbName.Node.LocalPosition = new(left, top - (m_lbName.Height / 2f), 0);
        m_lbHelp.Node.LocalPosition = new(left, top - m_lbName.Height, 0);

        // Above what lies in the lower half of the screen, below what lies in the upper one, and never over the edge.
        Vector3[] corners = [.. target.Corners.Select(screen.ToLocal)];
        Vector3 middle = (corners[0] + corners[2]) / 2;
        float away = (Math.Abs(corners[2].Y - corners[0].Y) / 2) + GAP + (m_sprBack.Height / 2f);
        float side = Math.Max(0, ((TheGlobal.UIWIdth - m_sprBack.Width) / 2) - MARGIN);
        Node.LocalPosition = new(Math.Clamp(middle.X, -side, side), middle.Y + (middle.Y < 0 ? away : -away), 0);
        return true;
    }
}
