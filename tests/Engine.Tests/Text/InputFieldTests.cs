/*
 * Checks text fields from the user's side: simulated keys, typed letters and taps go in, and
 * values, selection and events are compared. The constructor builds a window with two fields and a
 * button from a template and writes the events of m_field and the button to m_log, each with the
 * value at that moment. Most tests therefore compare the order of events as well as the text.
 * Type, Tap and Press come from the host and let frames pass, while calls on Devices only queue
 * input until the next frame.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Text;

public sealed class InputFieldTests : TestHost
{
    readonly InputField m_field, m_other;
    readonly Button m_button;
    readonly List<string> m_log = [];

    public InputFieldTests()
    {
        Node root = new("ui");
        root.Add<UiRoot>();
        new Node("camera", root) { LocalPosition = new(0, 0, -500) }.Add<UiCamera>();
        List<TemplateProblem> problems = [];
        // limit=5 on the first field shapes the expected values of several tests below. The second
        // field has no limit.
        Node window = Engine.Templates.Read("window", """
            . panel
            name   input  300x44 0,100 limit=5
            other  input  300x44 0,0
            ok     button 100x44 0,-100
            """, _ => null, problems).Copy(root);
        Assert.Empty(problems);
        (m_field, m_other) = (Find<InputField>("name"), Find<InputField>("other"));
        m_button = Find<Button>("ok");
        m_field.Changed.Add(() => m_log.Add("changed " + m_field.Value));
        m_field.Submitted.Add(() => m_log.Add("submitted " + m_field.Value));
        m_field.Left.Add(() => m_log.Add("left " + m_field.Value));
        m_button.Clicked.Add(() => m_log.Add("clicked " + m_field.Value));
        Step();

        T Find<T>(string name) where T : Component => window.Children.First(node => node.Name == name).Get<T>()!;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFieldThatGoesAwayGivesTheKeyboardBack(bool destroyed)
    {
        m_field.Selected = true;
        // It is the parent that goes away, not the field, so the field has to notice it without
        // being addressed itself.
        if (destroyed) m_field.Node.Parent!.Destroy();
        else m_field.Node.Parent!.Active = false;
        Step();
        Assert.False(Input.Writing);
        // Losing the field this way raises neither Left nor Submitted.
        Assert.Empty(m_log);
    }

    /// <summary>
    /// Shortcuts go by the letter printed on the key, which the engine learns from typed letters: a French keyboard has A where others have Q.
    /// </summary>
    [Fact]
    public void CommandsGoByTheLetterThatIsPrintedOnTheKey()
    {
        // With an input method, the letter of a key that is still held may come together with the next key.
        Devices.Key("A", down: true);
        Step();
        // A is still down when this "a" arrives, so the letter may belong to A. That is why the
        // key Q must not take it over yet.
        Devices.Writes("Q", "a");
        Devices.Key("A", down: false);
        Step();
        Assert.Equal("Q", Input.CapOf("Q"));
        Devices.Writes("Q", "a");
        Devices.Writes("E", "э");
        // Only Q was seen writing a Latin letter that differs. From this one letter the engine
        // takes over the whole French layout, so W is Z as well. The Cyrillic letter leaves E as
        // it is, and a name that is no letter key, such as One, comes back unchanged.
        Assert.Equal("A Q Z E One", string.Join(' ', new[] { "Q", "A", "W", "E", "One" }.Select(Input.CapOf)));
        m_field.Value = "Isa";
        m_field.Selected = true;
        Step();
        // The key Q now prints A, so this is the command to select all, and the B replaces "Isa".
        Press("LeftControl", "Q");
        Type("B");
        Assert.Equal("B", m_field.Value);
        // A q from the key Q contradicts the French layout, and W is called W again.
        Devices.Writes("Q", "q");
        Assert.Equal("W", Input.CapOf("W"));
        // If the operating system reports the layout, it is known before the first letter is typed. An empty report is ignored.
        Devices.Prints(key => key == 'Y' ? "Z" : key == 'Z' ? "Y" : key.ToString());
        Assert.Equal("Z", Input.CapOf("Y"));
        // The swap from the earlier report doesn't outlast this one: Y is called Y again.
        Devices.Prints(_ => "");
        Assert.Equal("Y", Input.CapOf("Y"));
    }

    [Fact]
    public void Typing_changes_the_value_and_only_Enter_submits_it()
    {
        // No field is selected yet, so this letter goes nowhere and leaves no entry in the log.
        Type("x");
        Tap(m_field);
        Assert.True(Input.Writing);
        Type("Isa");
        Type("beau");
        Tap(m_button);
        // "Isa" and "beau" would make seven letters, and the limit keeps "Isabe". The field is
        // left before the button's handler runs, so the handler already sees the final value.
        Assert.Equal(["changed Isa", "changed Isabe", "left Isabe", "clicked Isabe"], m_log);
        Assert.False(m_field.Selected || Input.Writing);
        m_log.Clear();
        Tap(m_field);
        Press("Escape");
        Tap(m_field);
        Press("Enter");
        // Escape leaves the field without submitting, and the typed text stays. Enter submits
        // first and leaves after that.
        Assert.Equal(["left Isabe", "submitted Isabe", "left Isabe"], m_log);

        // At a low frame rate the last letters and Enter can arrive in the same frame.
        m_field.Value = "Isa";
        m_log.Clear();
        Tap(m_field);
        // Queued without a frame in between, unlike Type, so that Press delivers letters and Enter
        // together.
        Devices.Type("be");
        Press("Enter");
        Assert.Equal(["changed Isabe", "submitted Isabe", "left Isabe"], m_log);

        // If Escape and Enter arrive in the same frame, Escape wins and nothing is submitted.
        m_log.Clear();
        Tap(m_field);
        Devices.Key("Escape", down: true);
        Press("Enter");
        Devices.Key("Escape", down: false);
        Assert.Equal(["left Isabe"], m_log);
    }

    [Fact]
    public void Keys_edit_as_on_any_desktop()
    {
        m_field.Value = "ab";
        Tap(m_field);
        Press("Home");
        Type("x");
        Press("LeftShift", "End");
        Press("LeftControl", "C");
        Press("Delete");
        // Home and x make "xab", Shift+End selects "ab", which is copied and then deleted.
        Assert.Equal("x", m_field.Value);
        Press("LeftControl", "V");
        Press("LeftControl", "V");
        // Two pastes of "ab" bring the text to exactly the limit of five letters.
        Assert.Equal("xabab", m_field.Value);
        Press("LeftControl", "A");
        Press("LeftControl", "X");
        Assert.Equal(("", "xabab"), (m_field.Value, Device.Clipboard));

        m_field.Value = "abcde";
        Devices.Key("Backspace", down: true);
        Pass(0.6f); // held keys repeat
        Devices.Key("Backspace", down: false);
        Step();
        // A single press would leave four letters, so fewer than four proves that the held key
        // repeated.
        Assert.True(m_field.Value.Length < 4, m_field.Value);
    }

    [Fact]
    public void The_key_that_ends_the_writing_reaches_nothing_else()
    {
        Tap(m_field);
        Devices.Key("Escape", down: true);
        Step();
        Assert.False(m_field.Selected);
        Devices.Key("Escape", down: false);
        Step();
        // Writing ended when the key went down. Its release a frame later must not look like a
        // fresh Escape to the window, which might close itself.
        Assert.False(Input.KeyReleased("Escape"));
        Step();
        Assert.False(Input.Writing);
        Press("Escape");
        Tap(m_field);
        Tap(m_other);
        // Moving straight from one field to another must not switch writing off when the first one
        // lets go.
        Assert.True(m_other.Selected && Input.Writing);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("Isa", false)]
    public void A_window_s_first_field_has_the_keyboard_and_keeps_Escape_only_for_what_was_written(string written, bool reachesTheWindow)
    {
        m_field.Node.Active = false;
        // First acts when the field appears, so the node is switched off before and on again
        // afterwards.
        m_field.First = true;
        Step();
        m_field.Node.Active = true;
        Step();
        Step();
        Assert.True(m_field.Selected);
        Type(written);
        Devices.Key("Escape", down: true);
        Step();
        Devices.Key("Escape", down: false);
        Step();
        // The field is left in both cases. With nothing written, the release of Escape is passed
        // on; after "Isa" the field uses it up.
        Assert.Equal((false, reachesTheWindow), (m_field.Selected, Input.KeyReleased("Escape")));
    }

    [Fact]
    public void Passwords_show_dots_and_can_t_be_copied()
    {
        Device.Clipboard = "old";
        m_field.Password = true;
        Tap(m_field);
        Type("geheim");
        Press("LeftControl", "A");
        Press("LeftControl", "C");
        // The limit cuts "geheim" to five letters, hence five dots. Copying leaves the old
        // clipboard as it was.
        Assert.Equal(("old", "•••••", "gehei"), (Device.Clipboard, m_field.Label!.Text, m_field.Value));
    }

    [Fact]
    public void What_is_too_long_scrolls_with_the_caret_and_is_cut_at_the_edges()
    {
        m_other.Value = "The lightkeeper of Ardo waits for the evening and its flame";
        Tap(m_other);
        Press("End");
        FieldText text = (FieldText)m_other.Label!;
        Assert.Equal(1, text.Layout.Lines.Length);
        // With the caret at the end, the line starts to the left of the visible area.
        Assert.True(text.LineStart(0).X < text.Area.X);
        List<Vector3> corners = [];
        // Looks at the corners that would really be drawn: letters across an edge have to be cut
        // there, not just moved.
        text.OnFill(corners, [], []);
        Assert.All(corners, corner => Assert.InRange(corner.X, text.Area.X, text.Area.X + text.Area.Width));
        Press("Home");
        Assert.Equal(text.Area.X, text.LineStart(0).X);
    }
}
