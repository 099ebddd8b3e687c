namespace Ardo.Engine;

/// <summary>A text field. Its sprite's name gets the suffix "_on" while the field has the focus, and "_bad" for an invalid value.</summary>
public class InputField : Control, ISelect, IDrag, IDoubleClick
{
    const float Blink = 0.5f;
    const int Margin = 16;

    static readonly Color s_faded = new(145 / 255f, 127 / 255f, 83 / 255f);

    readonly TextEdit m_edit = new();
    Label? m_label;
    string m_placeholder = "";
    bool m_password, m_bad, m_selected;
    float m_blink;

    /// <summary>The text. Setting a different one invokes <see cref="Changed"/>.</summary>
    public string Value
    {
        get => m_edit.Text;
        set => Set(value, notify: true);
    }

    /// <summary>Text that is shown while the field is empty.</summary>
    public string Placeholder
    {
        get => m_placeholder;
        set
        {
            m_placeholder = value ?? "";
            Show();
        }
    }

    /// <summary>Maximum number of characters as the player sees them, so that a letter with its accents counts as one; 0 for no limit.</summary>
    public int CharacterLimit { get => m_edit.Limit; set => m_edit.Limit = value; }
    public bool NumbersOnly { get => m_edit.NumbersOnly; set => m_edit.NumbersOnly = value; }

    /// <summary>Whether a dot is shown for each character. The text can't be copied then.</summary>
    public bool Password
    {
        get => m_password;
        set
        {
            m_password = value;
            Show();
        }
    }

    /// <summary>Whether the value is marked as invalid.</summary>
    public bool Bad
    {
        get => m_bad;
        set
        {
            m_bad = value;
            if (Node != null) Refresh();
        }
    }

    /// <summary>The label that shows the text; created if none is set.</summary>
    public Label? Label { get => m_label.Live(); set => m_label = value; }

    /// <summary>Whether the field has the keyboard focus.</summary>
    [NotCopied]
    public bool Selected
    {
        get => m_selected;
        set => App.System<UiTouches>().Focus = value ? Node : m_selected ? null : App.System<UiTouches>().Focus;
    }

    /// <summary>Invoked when the value changes, by the player or by code.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Invoked only when the player presses Enter, before <see cref="Left"/>.</summary>
    public Signal Submitted { get; } = new();

    /// <summary>Invoked when the field loses the focus for any reason, except when it is disabled or destroyed.</summary>
    public Signal Left { get; } = new();

    /// <summary>Whether the player ended the last input with Escape.</summary>
    [NotCopied]
    public bool GivenUp { get; private set; }

    /// <summary>Whether the field takes the focus when it is shown, as in a window that only asks for one text.</summary>
    public bool First { get; set; }

    private protected override Button.State ShownState =>
        !Enabled || Node.Get<TouchArea>() is { Enabled: false } ? Button.State.Disabled : Over ? Button.State.Hover : Button.State.Normal;

    /// <summary>Sets the text. notify selects whether <see cref="Changed"/> is invoked.</summary>
    public void Set(string value, bool notify) => Edit(edit => edit.Set(value ?? ""), notify);

    /// <summary>Selects the whole text, so that the next input replaces it.</summary>
    public void SelectAll() => Edit(edit => edit.Select(0, edit.Text.Length));

    public virtual void OnSelect(bool selected)
    {
        if (m_selected == selected) return;
        m_selected = selected;
        if (selected) (Input.Writing, GivenUp) = (true, false);
        else GiveKeyboardBack();
        m_blink = 0;
        Refresh();
        Show();
        if (!selected && Runs) Left.Invoke();
    }

    public override void OnPress(bool pressed)
    {
        base.OnPress(pressed);
        if (pressed && LetterUnderTouch() is { } letter) Place(letter, letter);
    }

    public void OnDrag(Vector2 delta)
    {
        if (LetterUnderTouch() is { } letter) Place(m_edit.Anchor, letter);
    }

    public void OnDoubleClick()
    {
        m_edit.SelectWord(m_edit.Caret);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Label == null)
        {
            Node node = new("text", Node) { Layer = Node.Layer };
            Label = node.Add<FieldText>();
            Label.AnchorTo(Node, Margin, 0, -Margin, 0);
        }
        Show();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Takes the focus in the next frame, since the click that opened the window would otherwise take the focus away again.
        if (First) App.Post(() => Selected |= this.Live() is { Runs: true });
    }

    protected override void OnDisabled()
    {
        if (m_selected) Selected = false;
        base.OnDisabled();
    }

    protected override void Update()
    {
        if (!m_selected) return;
        foreach (KeyStroke stroke in Input.Strokes)
        {
            // Keys that follow Enter or Escape in the same frame are no longer meant for the field.
            if (m_selected) Take(stroke);
        }
        if (m_selected) Write();
        float before = m_blink;
        m_blink = (m_blink + Clock.RealDelta) % (2 * Blink);
        if (before < Blink != m_blink < Blink) Show();
    }

    private protected override string StateSprite()
    {
        string name = SpriteName + (m_bad ? "_bad" : m_selected ? "_on" : "");
        return HasSprite(name) ? name : base.StateSprite();
    }

    // Gives the keyboard back to the game when the key that ended the input has been released. Otherwise its release would close the window as well.
    static void GiveKeyboardBack()
    {
        Keys keys = App.System<DeviceInput>().Keys;
        if (UiCamera.Focus?.Get<InputField>() != null) return;
        if (keys.IsHeld("Enter") || keys.IsHeld("Escape") || keys.Released.Count > 0) App.Post(GiveKeyboardBack);
        else Input.Writing = false;
    }

    void Take(KeyStroke stroke)
    {
        (string key, bool shift, bool control) = stroke;
        // Shortcuts such as Ctrl+A go by the letter that is printed on the key.
        if (control) key = Input.CapOf(key);
        switch (key)
        {
            case "Left" or "Right":
                Edit(edit => edit.Step(key == "Left" ? -1 : 1, control, shift));
                break;
            case "Home" or "End":
                Edit(edit => edit.Move(key == "Home" ? 0 : edit.Text.Length, shift));
                break;
            case "Up" or "Down":
                Edit(edit => edit.Move(OnOtherLine(key == "Up" ? 1 : -1), shift));
                break;
            case "Backspace" or "Delete":
                Edit(edit => edit.Delete(key == "Backspace" ? -1 : 1, control));
                break;
            case "Enter":
                // Adds what was typed in the same frame before Enter, as happens in slow frames.
                Write();
                // Must come before the focus is lost: a handler of Left may remove the field, and Submitted would never be invoked.
                Submitted.Invoke();
                Selected = false;
                break;
            case "Escape":
                GivenUp = true;
                Selected = false;
                // With an empty field Escape is meant for the window, so the window may read the key in this frame.
                if (First && m_edit.Text.Length == 0) Input.Writing = false;
                break;
            case "A" when control:
                SelectAll();
                break;
            case "C" or "X" when control && !m_password && m_edit.Selected.Length > 0:
                Device.Clipboard = m_edit.Selected;
                if (key == "X") Edit(edit => edit.Insert(""));
                break;
            case "V" when control:
                Edit(edit => edit.Insert(Device.Clipboard));
                break;
        }
    }

    void Write()
    {
        if (Input.Typed.Length > 0) Edit(edit => edit.Insert(Input.Typed));
    }

    void Edit(Action<TextEdit> change, bool notify = true)
    {
        string before = m_edit.Text;
        change(m_edit);
        m_blink = 0;
        if (m_edit.Text != before) Bad = false;
        Show();
        if (notify && m_edit.Text != before) Changed.Invoke();
    }

    void Place(int anchor, int caret) => Edit(edit => edit.Select(anchor, caret));

    void Show()
    {
        if (Node == null || Label is not { } label) return;
        bool empty = m_edit.Text.Length == 0;
        label.Text = empty ? m_selected ? "" : m_placeholder : m_password ? new string('•', m_edit.Text.Length) : m_edit.Text;
        label.StateTint(empty ? s_faded : Color.White);
        if (label is not FieldText text) return;
        if (m_selected) text.Mark(m_blink < Blink ? m_edit.Caret : -1, m_edit.SelectionStart, m_edit.SelectionEnd, m_edit.Caret);
        else text.Mark(-1, 0, 0, -1);
    }

    int OnOtherLine(int up)
    {
        if (Label is not FieldText text || text.Layout.Lines.Length == 0) return m_edit.Caret;
        TextLayout layout = text.Layout;
        int line = layout.LineOf(m_edit.Caret);
        if (line - up < 0) return 0;
        if (line - up >= layout.Lines.Length) return m_edit.Text.Length;
        Vector2 start = text.LineStart(line - up);
        return text.LetterNear(new(start.X + layout.LetterX(layout.Lines[line], m_edit.Caret), start.Y - (layout.Style.LineStep / 2), 0));
    }

    int? LetterUnderTouch() =>
        UiCamera.Touch is { } touch && Label is FieldText text && m_edit.Text.Length > 0 ? text.LetterNear(touch.On(text.Node)) : null;
}
