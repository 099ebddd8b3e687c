namespace Ardo.Ui;

// Windows by keyboard: Tab goes from one control to the next, Enter presses it, or else what answers the uppermost window.
public sealed partial class UIManager
{
    /// <summary>Controls whose middles lie less than this apart stand in one row.</summary>
    const float ROW = 20;

    /// <summary>How much larger the frame is than the control that it lies around.</summary>
    const int AROUND = 8;

    /// <summary>Seconds for which a new question takes no key: one pressed in haste was meant for what stood there before.</summary>
    const double GLANCE = 0.5;

    /// <summary>Shows to which control the keys have come: not every look tells it.</summary>
    public Sprite? m_keyFrame;

    Control? m_keyControl;
    InputField? m_writing, m_wrote;

    /// <summary>Whether Enter went down for the window: what ends a text ends only that.</summary>
    bool m_bEnter;

    double m_askedSince;

    /// <summary>In the field the keys belong to the character, unless a window lies over it.</summary>
    bool TakesKeys => MayPress && (IPlayerInput.Instance?.HasWorld != true || IsOpenPopup() || IsOpenMenu());

    bool MayPress => m_bBackButtonActive && !IsBlocked && !IsGuided;

    /// <summary>Whether something on the screen waits for Enter, also beside the game or in the place of it; else the player begins to write.</summary>
    public bool AwaitsEnter => MayPress && Answer(Reachable()) is not null;

    /// <summary>The player sees something else than a moment ago, and hasn't read it yet.</summary>
    /// <param name="shown">Where controls that stay in their place ask or tell something new.</param>
    public void ResetReadTime(Node? shown = null)
    {
        (m_askedSince, m_bEnter) = (Clock.RealTime, false);
        if (shown is not null) UiCamera.Renew(shown);
    }

    /// <summary>Whether the player may have read what he is asked.</summary>
    public bool IsRead => Clock.RealTime - m_askedSince > GLANCE;

    void UpdateKeys()
    {
        InputField? wrote = m_writing;
        m_writing = UiCamera.Focus?.Get<InputField>();
        wrote ??= m_writing;
        if (Input.KeyPressed("Enter")) m_bEnter = wrote is null && IsRead;
        // Whoever keeps a control that is gone keeps its whole window.
        (m_wrote, m_keyControl) = ((m_writing ?? m_wrote).Live(), m_keyControl.Live());
        if (Input.Touches.Count > 0) Stress(null);
        if (Stroke("Tab") is { } tab)
        {
            if (TakesKeys) GoOn(tab.Shift ? -1 : 1);
        }
        // A field with a use of its own for Enter keeps it.
        else if (wrote is null ? m_bEnter && Input.KeyReleased("Enter") : wrote is { Submitted.Count: 0, Left.Count: 0 } && Stroke("Enter") is not null)
        {
            if (IsRead && MayPress && ControlForEnter() is { } pressed) ClickLater(pressed);
        }
        else if (wrote is null && Input.ButtonPressed(0) && IsRead && TakesKeys && ControlToPass(Reachable()) is { } read) ClickLater(read);
        Frame();
    }

    void Frame()
    {
        if (m_keyFrame is not { } frame) return;
        frame.Active = m_keyControl is not (null or InputField) && m_keyControl.Node.ActiveInTree;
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

    // Later, so that the same key doesn't also mean something to what the window covers.
    static void ClickLater(Control control) => App.Post(() => (control.Live() as IClick)?.OnClick());

    /// <summary>After a message the player goes on writing where they were.</summary>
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

    /// <summary>Warms the control that Enter would press, or lets the player write in it.</summary>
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

    /// <summary>The control that the player has chosen by keys, else the answer to what the uppermost window asks.</summary>
    Control? ControlForEnter()
    {
        List<Control> all = Reachable();
        if (!TakesKeys) return Answer(all);
        if (m_keyControl is not (null or InputField) && all.Contains(m_keyControl)) return m_keyControl;
        return ControlToPass(all) ?? Answer(all);
    }

    Control? Answer(List<Control> all) => all.Where(control => control is Button { Enter: true } && (IsOfUppermost(control) || IsBeside(control)))
        .MaxBy(control => control.Node.GetAbove<UIBase2D>()?.GetDepth());

    static bool IsBeside(Control control) => control.Node.GetAbove<UIBase2D>() is { IsDoNotIncludeStack: true };

    Control? ControlToPass(List<Control> all) => all.Find(control => control.Node.Get<PressedByDialogKeys>() is not null && IsOfUppermost(control));

    /// <summary>Others' requests lie beside the player's windows, and no key says yes to them.</summary>
    bool IsOfUppermost(Control control)
    {
        if (!m_pUIStack.IsStackList()) return true;
        UIBase2D? window = control.Node.GetAbove<UIBase2D>();
        while (window is not null && !IsUppermost(window.GetUIType())) window = window.Node.Parent?.GetAbove<UIBase2D>();
        return window is not null;
    }

    /// <summary>What a click could reach, in reading order.</summary>
    List<Control> Reachable()
    {
        if (m_uiCamera is not { } camera) return [];
        List<(Control Control, Vector2 Place)> found = [];
        foreach (Control control in Node.GetAll<Control>(below: true))
        {
            Vector3 place = camera.Camera.ToScreen((control.Corners[0] + control.Corners[2]) / 2);
            if (camera.HitAt(new(place.X, place.Y))?.Node == control.Node) found.Add((control, new(place.X, place.Y)));
        }
        float height = ROW * Device.ScreenSize.Y / Canvas.Height, row = float.MaxValue;
        return [.. found.OrderByDescending(each => each.Place.Y)
            .Select(each => (each.Control, Row: row = row - each.Place.Y < height ? row : each.Place.Y, each.Place.X))
            .OrderByDescending(each => each.Row).ThenBy(each => each.X).Select(each => each.Control)];
    }
}
