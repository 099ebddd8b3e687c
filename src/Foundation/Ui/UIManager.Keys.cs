namespace Ardo.Ui;

// Keyboard control of windows: Tab moves the focus, Enter clicks the focused control or the default button of the uppermost window.
public sealed partial class UIManager
{
    /// <summary>Controls whose centres differ by less than this in height count as one row.</summary>
    const float ROW = 20;

    /// <summary>How much larger the focus frame is than its control.</summary>
    const int AROUND = 8;

    /// <summary>Seconds during which a new window ignores keys, since a key pressed just then was meant for the previous one.</summary>
    const double GLANCE = 0.5;

    /// <summary>The frame around the focused control. Needed because some controls don't look different when they have the focus.</summary>
    public Sprite? m_keyFrame;

    Control? m_keyControl;
    InputField? m_writing, m_wrote;

    /// <summary>Whether the last press of Enter was meant for the window; false if it ended a text input.</summary>
    bool m_bEnter;

    double m_askedSince;

    /// <summary>Whether keys control windows at the moment. In the game they control the character unless a popup or menu is open.</summary>
    bool TakesKeys => MayPress && (IPlayerInput.Instance?.HasWorld != true || IsOpenPopup() || IsOpenMenu());

    bool MayPress => m_bBackButtonActive && !IsBlocked && !IsGuided;

    /// <summary>
    /// Whether Enter would click a button of an open window, even if the window doesn't interrupt the game. Otherwise Enter opens the chat input.
    /// </summary>
    public bool AwaitsEnter => MayPress && Answer(Reachable()) is not null;

    /// <summary>Whether Enter would click the control that the player has reached with Tab. Windows that read Enter themselves then ignore it.</summary>
    public bool IsFramed => m_keyControl.Live() is { } control and not InputField && PlaceOf(control) is not null && TakesKeys;

    /// <summary>Restarts the time during which keys are ignored, because the player sees something new.</summary>
    /// <param name="shown">A node whose controls stay in place but now have another meaning; null for none.</param>
    public void ResetReadTime(Node? shown = null)
    {
        (m_askedSince, m_bEnter) = (Clock.RealTime, false);
        if (shown is not null) UiCamera.Renew(shown);
    }

    /// <summary>Whether a window has been visible long enough for the player to have read it.</summary>
    public bool IsRead => Clock.RealTime - m_askedSince > GLANCE;

    void UpdateKeys()
    {
        InputField? wrote = m_writing;
        m_writing = UiCamera.Focus?.Get<InputField>();
        wrote ??= m_writing;
        if (Input.KeyPressed("Enter")) m_bEnter = wrote is null && IsRead;
        // Drop destroyed controls, since a reference would keep their whole window in memory.
        (m_wrote, m_keyControl) = ((m_writing ?? m_wrote).Live(), m_keyControl.Live());
        if (Input.Touches.Count > 0) Stress(null);
        if (Stroke("Tab") is { } tab)
        {
            if (TakesKeys) GoOn(tab.Shift ? -1 : 1);
        }
        else if (PressedWay() is var way && way != Vector2.Zero)
        {
            if (IsRead && TakesKeys) GoTowards(way);
        }
        // An input field with its own handler for Enter keeps the key.
        else if (wrote is null ? m_bEnter && Input.KeyReleased("Enter") : wrote is { Submitted.Count: 0, Left.Count: 0 } && Stroke("Enter") is not null)
        {
            if (IsRead && MayPress && ControlForEnter() is { } pressed) ClickLater(pressed);
        }
        else if (Input.Pressed(Command.Attack)) OnAttackButton(wrote is not null);
        Frame();
    }

    void Frame()
    {
        if (m_keyFrame is not { } frame) return;
        frame.Active = IsFramed;
        if (!frame.Active) return;
        Bounds place = m_keyControl!.In(frame.Node.Parent!);
        frame.Node.LocalPosition = place.Center with { Z = 0 };
        frame.SetSize((int)place.Size.X + AROUND, (int)place.Size.Y + AROUND);
    }

    static KeyStroke? Stroke(string key)
    {
        for (int i = 0; i < Input.Strokes.Count; i++)
            if (Input.Strokes[i].Key == key) return Input.Strokes[i];
        return null;
    }

    // Delayed, so that the same key press doesn't also reach the window below.
    static void ClickLater(Control control) => App.Post(() => (control.Live() as IClick)?.OnClick());

    /// <summary>Gives the focus back to the input field that the player used before a message box opened.</summary>
    void GoOnWriting(eUI_TYPE closed)
    {
        if (closed == eUI_TYPE.MsgBox && m_wrote.Live() is { Node.ActiveInTree: true } field) field.Selected = true;
    }

    void GoOn(int step)
    {
        List<Control> all = Reachable();
        if (all.Count == 0) return;
        int now = all.IndexOf(m_writing ?? m_keyControl!);
        Stress(all[now < 0 ? (step > 0 ? 0 : all.Count - 1) : (now + step + all.Count) % all.Count]);
    }

    /// <summary>Moves the focus to a control and highlights it; an input field is selected for typing.</summary>
    void Stress(Control? control)
    {
        if (m_keyControl == control) return;
        m_keyControl.Live()?.OnHover(false);
        m_keyControl = control;
        if (control is null) return;
        UiCamera.Focus = control is InputField ? control.Node : null;
        (control as InputField)?.SelectAll();
        control.OnHover(true);
    }

    /// <summary>Returns the control that Enter clicks: the focused one, else the default button of the uppermost window.</summary>
    Control? ControlForEnter()
    {
        List<Control> all = Reachable();
        if (!TakesKeys) return Answer(all);
        if (IsFramed) return m_keyControl;
        return ControlToPass(all) ?? Answer(all);
    }

    Control? Answer(List<Control> all) => all.Where(control => control is Button { Enter: true } && (IsOfUppermost(control) || IsBeside(control)))
        .MaxBy(control => control.Node.GetAbove<UIBase2D>()?.GetDepth());

    static bool IsBeside(Control control) => control.Node.GetAbove<UIBase2D>() is { IsDoNotIncludeStack: true };

    Control? ControlToPass(List<Control> all) => all.Find(control => control.Node.Get<PressedByDialogKeys>() is not null && IsOfUppermost(control));

    /// <summary>
    /// Whether a control belongs to the uppermost window. Invitations from other players don't count, so that Enter can't accept them by accident.
    /// </summary>
    bool IsOfUppermost(Control control)
    {
        if (!m_pUIStack.IsStackList()) return true;
        UIBase2D? window = control.Node.GetAbove<UIBase2D>();
        while (window is not null && !IsUppermost(window.GetUIType())) window = window.Node.Parent?.GetAbove<UIBase2D>();
        return window is not null;
    }

    /// <summary>Returns all controls that a click could reach, in reading order.</summary>
    List<Control> Reachable()
    {
        List<(Control Control, Vector2 Place)> found = [];
        foreach (Control control in Node.GetAll<Control>(below: true))
            if (PlaceOf(control) is { } place) found.Add((control, place));
        float height = ROW * Device.ScreenSize.Y / Canvas.Height, row = float.MaxValue;
        return [.. found.OrderByDescending(each => each.Place.Y)
            .Select(each => (each.Control, Row: row = row - each.Place.Y < height ? row : each.Place.Y, each.Place.X))
            .OrderByDescending(each => each.Row).ThenBy(each => each.X).Select(each => each.Control)];
    }

    /// <summary>
    /// Returns the screen position of a control's middle; null if a click there wouldn't reach the control. Hidden windows lie outside the screen.
    /// </summary>
    Vector2? PlaceOf(Control control)
    {
        if (m_uiCamera is not { } camera) return null;
        Vector3 middle = camera.Camera.ToScreen((control.Corners[0] + control.Corners[2]) / 2);
        Vector2 place = new(middle.X, middle.Y);
        return ScreenRect.Contains(place) && camera.HitAt(place)?.Node == control.Node ? place : null;
    }
}
