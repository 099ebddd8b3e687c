namespace Ardo.Engine;

/// <summary>A line that the player writes in. Its sprite adds "_on" while it has the keyboard and "_bad" for wrong input.</summary>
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

    /// <summary>Setting it tells <see cref="Changed"/> if it differs.</summary>
    public string Value
    {
        get => m_edit.Text;
        set => Edit(edit => edit.Set(value ?? ""));
    }

    /// <summary>Shown while the field is empty.</summary>
    public string Placeholder
    {
        get => m_placeholder;
        set
        {
            m_placeholder = value ?? "";
            Show();
        }
    }

    /// <summary>Most letters as readers count them, marks and joined parts included; 0 for any number.</summary>
    public int CharacterLimit { get => m_edit.Limit; set => m_edit.Limit = value; }
    public bool NumbersOnly { get => m_edit.NumbersOnly; set => m_edit.NumbersOnly = value; }

    /// <summary>Shows a dot for each letter; nothing of it can be copied.</summary>
    public bool Password
    {
        get => m_password;
        set
        {
            m_password = value;
            Show();
        }
    }

    /// <summary>Shows that the value is not allowed.</summary>
    public bool Bad
    {
        get => m_bad;
        set
        {
            m_bad = value;
            if (Node != null) Refresh();
        }
    }

    /// <summary>Where the text stands; made if there is none.</summary>
    public Label? Label { get => m_label.Live(); set => m_label = value; }

    /// <summary>Whether it has the keyboard.</summary>
    [NotCopied]
    public bool Selected
    {
        get => m_selected;
        set => App.System<UiTouches>().Focus = value ? Node : m_selected ? null : App.System<UiTouches>().Focus;
    }

    /// <summary>Called when the value differs from before, by the player or by code.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Called on Enter and on nothing else, before <see cref="Left"/>.</summary>
    public Signal Submitted { get; } = new();

    /// <summary>Called when the player stops writing, however he does so; not when the field goes away.</summary>
    public Signal Left { get; } = new();

    /// <summary>The player ended his writing with Escape.</summary>
    [NotCopied]
    public bool GivenUp { get; private set; }

    /// <summary>Has the keyboard as soon as it is shown, as in a window that asks for one word.</summary>
    public bool First { get; set; }

    private protected override Button.State Mood =>
        !Enabled || Node.Get<TouchArea>() is { Enabled: false } ? Button.State.Disabled : Over ? Button.State.Hover : Button.State.Normal;

    /// <summary>What is typed next replaces the whole text.</summary>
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
        // Later, so that the click that led here doesn't end it at once.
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
            // Keys that come in the same frame as the one that ended the writing aren't for it any more.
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

    // The key that ended the writing must not close the window when it goes up.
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
        // Commands have the letter that one reads.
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
                // What came within the same frame, on a slow machine, was written before.
                Write();
                // Whoever leaves may put the field away, and nothing would be heard of it any more.
                Submitted.Invoke();
                Selected = false;
                break;
            case "Escape":
                GivenUp = true;
                Selected = false;
                // Whoever hasn't begun to write means the window.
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

    void Edit(Action<TextEdit> change)
    {
        string before = m_edit.Text;
        change(m_edit);
        m_blink = 0;
        if (m_edit.Text != before) Bad = false;
        Show();
        if (m_edit.Text != before) Changed.Invoke();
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
