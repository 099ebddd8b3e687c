/*
 * Checks single UI components on nodes built by hand, without opening windows. Callbacks write
 * words into m_heard, so one comparison shows which of them ran, how often and in what order.
 * Clicks and presses are made by calling the components directly, and Step and Pass move time on
 * for presses, tweens and effects.
 */
using Ardo.Options;

namespace Ardo.Ui;

public sealed class ButtonTests : TestHost
{
    /// <summary>
    /// xUnit creates a new instance for each test, so the list starts empty every time.
    /// </summary>
    readonly List<string> m_heard = [];

    [Fact]
    public void AButtonThatExplainsItselfKeepsItsTouchesWhileDisabled()
    {
        UIButtonMultiWidget button = new Node("button").Add<UIButtonMultiWidget>();
        TouchArea area = button.Node.Add<TouchArea>();
        Widget mark = new Node("mark").Add<Widget>();
        button.m_listWidget.Add(new() { m_Widget = mark, m_colorDisabled = Color.Black });
        button.m_objDisable = new("why", button.Node) { Active = false };
        button.Clicked.Add(() => m_heard.Add("clicked"));

        // With nothing to explain, disabling the button also switches off its touch area.
        button.isEnabled = false;
        Assert.False(area.Enabled);
        button.AddDisableCallback(() => m_heard.Add("why"));
        button.SetLocalString("Not yet");
        // With a callback and a text for the disabled state, the area takes touches again, though
        // the button itself still counts as disabled.
        Assert.True(area.Enabled);
        Assert.Equal((false, Color.Black, true), (button.isEnabled, mark.Color, button.m_objDisable.Active));
        // While disabled, a click runs the disable callback instead of Clicked; after enabling, it
        // is the other way round.
        button.OnClick();
        button.isEnabled = true;
        button.OnClick();
        Assert.Equal((true, Color.White, false), (button.isEnabled, mark.Color, button.m_objDisable.Active));
        Assert.Equal(["why", "clicked"], m_heard);
    }

    /// <summary>
    /// A press of 0.2 seconds is reported as a press, after its end. One of a second is reported as
    /// long while still held, and its release gives only the end, with no press.
    /// </summary>
    [Theory]
    [InlineData(0.2f, "end, press")]
    [InlineData(1f, "long, end")]
    public void AHeldPressIsToldApart(float seconds, string heard)
    {
        ButtonPress press = new Node("press").Add<ButtonPress>();
        press.onPress.Add(() => m_heard.Add("press"));
        press.onLongPress.Add(() => m_heard.Add("long"));
        press.onPressEnd.Add(() => m_heard.Add("end"));
        Step();
        ((IPress)press).OnPress(true);
        Pass(seconds);
        ((IPress)press).OnPress(false);
        Step();
        Step();
        Assert.Equal(heard, string.Join(", ", m_heard));
    }

    [Fact]
    public void ATweenListTellsItsEndOnceAndHidesWhatArrived()
    {
        UICustomPlayTween player = new Node("player").Add<UICustomPlayTween>();
        UICustomTweenList list = new() { disableWhenFinished = UICustomTweenList.DisableCondition.DisableAfterForward };
        player.m_arrayTween.Add(list);
        Node first = Faded("first", 0.2f), second = Faded("second", 0.4f);
        // A tween of another type on the same node: playing eTweenAlpha must leave it disabled.
        ScaleTween grow = second.Add<ScaleTween>();
        grow.Enabled = false;
        list.m_listPlay.AddRange([first, second]);
        player.SetFinished(0, () => m_heard.Add("finished"));

        player.Play(forward: true, 0, eTWEEN_TYPE.eTweenAlpha);
        Assert.True(first.Active && second.Active && !grow.Enabled);
        // 0.3 seconds lie between the two durations of 0.2 and 0.4. The first node has arrived and
        // is hidden, but the list isn't finished until the second arrives too.
        Pass(0.3f);
        Assert.True(!first.Active && second.Active);
        Assert.Empty(m_heard);
        Pass(0.3f);
        Assert.False(second.Active);
        Assert.Equal(["finished"], m_heard);

        // The direction comes from the list this time. After 0.1 of 0.2 seconds, the first node is
        // on its way from 1 back to 0.
        list.playDirection = UICustomTweenList.Direction.Reverse;
        player.Play();
        Pass(0.1f);
        Assert.InRange(first.Get<Widget>()!.Alpha, 0.1f, 0.9f);
        Pass(1.2f);
        // DisableAfterForward hides nodes only after a forward run, so the node stays active here
        // although its alpha is 0.
        Assert.Equal((0f, true), (first.Get<Widget>()!.Alpha, first.Active));

        Node Faded(string name, float seconds)
        {
            // Node and tween both start switched off, so whatever is seen later comes from Play.
            Node node = new(name) { Active = false };
            node.Add<Widget>();
            AlphaTween fade = node.Add<AlphaTween>();
            (fade.From, fade.To, fade.Duration, fade.Enabled) = (0, 1, seconds, false);
            return node;
        }
    }

    [Fact]
    public void AComboBoxTellsOnlyANewChoice()
    {
        UIComboBox box = new Node("box").Add<UIComboBox>();
        (box.m_objListRoot, box.m_lbSelected, box.m_btnOpenList, box.m_btnCloseList) = (new("list"), Make<Label>(), Make<Button>(), Make<Button>());
        box.m_Items = [.. "abc".Select(letter => new UIComboBox.Item { button = Make<Button>(), label = Make<Label>(letter.ToString()) })];
        box.Initialize();
        box.SetEvent(i => m_heard.Add($"{i}"));
        box.m_btnOpenList.OnClick();
        Assert.True(box.m_objListRoot.Active);
        box.m_Items[2].button.OnClick();
        Assert.Equal((false, "c", 2), (box.m_objListRoot.Active, box.m_lbSelected.Text, box.SelectedIndex));
        // Choosing the selected item again isn't a new choice, so "2" is heard only once.
        box.m_Items[2].button.OnClick();
        Assert.Equal(["2"], m_heard);
        // Three items have the indexes 0 to 2, so 3 is refused.
        Assert.False(box.SetSelect(3));

        static T Make<T>(string text = "")
            where T : Widget, new()
        {
            T made = new Node("part").Add<T>();
            if (made is Label label) label.Text = text;
            return made;
        }
    }

    [Fact]
    public void EffectsEndAfterTheirTimeAlthoughTheGameStands()
    {
        // Stops game time; the effect has to count its life in real time.
        Clock.Scale = 0;
        Node root = new("root") { LocalPosition = new(5, 0, 0) };
        FxClear effect = new Node("effect").Add<FxClear>();
        // Being attached makes root the parent, and the offset (0, 1, 0) becomes the local
        // position without root's own (5, 0, 0) added.
        effect.Initialize(new("", EffectPlayTypes.None, root, new(0, 1, 0), default, default, 7, bAttached: true, bUIEffect: true));
        Assert.Equal((root, new Vector3(0, 1, 0), 7), (effect.Node.Parent!, effect.Node.LocalPosition, effect.ownerDbId));
        // The effect is still there after 1.9 seconds and gone after 2.1, which puts its life at
        // about two seconds.
        Pass(1.9f);
        Assert.NotNull(effect.Live());
        Pass(0.2f);
        Assert.Null(effect.Live());
        // The scale is static and would otherwise stay at 0 for tests that run later.
        Clock.Scale = 1;
    }
}
