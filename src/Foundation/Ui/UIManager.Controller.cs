namespace Ardo.Ui;

// Game controllers in windows: the D-pad moves the focus, and the attack button clicks like Enter.
public sealed partial class UIManager
{
    /// <summary>Seconds for which a window ignores a player who presses the attack button again and again, since he may still be fighting.</summary>
    const double HURRY = 2;

    /// <summary>How much farther a control counts for the D-pad if it lies beside the direction.</summary>
    const float ASIDE = 2;

    static readonly (Command Command, Vector2 Way)[] s_pad =
    [
        (Command.FirstRoleSkill, -Vector2.UnitX), (Command.ThirdRoleSkill, Vector2.UnitX), (Command.SecondRoleSkill, Vector2.UnitY),
        (Command.Sit, -Vector2.UnitY),
    ];

    /// <summary>When the attack button was pressed last.</summary>
    double m_attacked = double.NegativeInfinity;

    /// <summary>
    /// Handles the attack button. The keyboard's only closes what the player has read. A controller's also answers questions; if a question has no main button,
    /// the first press only moves the focus to the first answer.
    /// </summary>
    void OnAttackButton(bool writes)
    {
        bool hurries = Clock.RealTime - m_attacked < GLANCE && Clock.RealTime - m_askedSince < HURRY;
        m_attacked = Clock.RealTime;
        if (!IsRead || !TakesKeys) return;
        bool answers = Input.ByController && !hurries;
        if ((answers ? ControlForEnter() : writes ? null : ControlToPass(Reachable())) is { } pressed) ClickLater(pressed);
        else if (answers && Reachable().Find(IsAnswer) is { } first)
        {
            Stress(first);
            ResetReadTime();
        }
    }

    /// <summary>Whether a control belongs to the uppermost window, and this is a popup. In dialogues, the attack button turns the page.</summary>
    bool IsAnswer(Control control) => control.Node.GetAbove<UIBase2D>()?.GetLayer() == eUI_LAYER.POPUP && IsOfUppermost(control);

    /// <summary>Returns the direction in which the player presses the D-pad in this frame; zero for none.</summary>
    static Vector2 PressedWay() => Input.ByController ? Array.Find(s_pad, static way => Input.Pressed(way.Command)).Way : Vector2.Zero;

    /// <summary>Moves the focus to the nearest control in this direction, beginning at the main button or at the middle of the screen.</summary>
    void GoTowards(Vector2 way)
    {
        List<Control> all = Reachable();
        Control? now = m_writing ?? (IsFramed ? m_keyControl : ControlToPass(all) ?? Answer(all));
        Vector2 start = now is null ? Vector2.Zero : PlaceIn(now);
        Stress(all.Where(control => Vector2.Dot(PlaceIn(control) - start, way) > 1).MinBy(Distance) ?? now);

        Vector2 PlaceIn(Control control) => control.In(Node).Center is var middle ? new(middle.X, middle.Y) : default;
        float Distance(Control control)
        {
            Vector2 path = PlaceIn(control) - start;
            return Vector2.Dot(path, way) + (ASIDE * MathF.Abs((path.X * way.Y) - (path.Y * way.X)));
        }
    }
}
