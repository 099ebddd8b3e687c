/*
 * Simulates mouse input on a small UI tree and compares what the widgets log with the expected
 * entries. The constructor builds a root, a camera and a window. `Touchable` puts an `Ear` with a
 * touch area into that window, and the ear writes its callbacks to `s_heard`. A test then taps or
 * drags, and `Expect` compares the whole log and empties it. Widgets share one spot unless a test
 * moves them, so depth, creation order and visibility decide which one is hit.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Ui;

/// <summary>Which widgets receive a touch, in which order, and which must not receive one.</summary>
public sealed class TouchTests : TestHost
{
    /// <summary>
    /// Static because the nested widget classes have no reference to the test instance. xUnit
    /// creates a new instance for each test while this list lives on, so the constructor has to
    /// empty it.
    /// </summary>
    static readonly List<string> s_heard = [];

    readonly Node m_window;

    public TouchTests()
    {
        s_heard.Clear();
        Node root = new("root");
        root.Add<UiRoot>();
        Node camera = new("camera", root) { LocalPosition = new(0, 0, -500) };
        camera.Add<UiCamera>();
        m_window = new("window", root);
        m_window.Add<Panel>();
    }

    [Fact]
    public void ATapIsPressReleaseClickAndASecondOneADoubleClick()
    {
        Ear ear = Touchable("a");
        Tap(ear);
        Expect("a down", "a up", "a click");
        Tap(ear);
        Expect("a down", "a up", "a click", "a double");
        // The double click has used up the pair, so the third tap counts as a first click again.
        // Without the pause that follows, the fourth tap would complete a new pair.
        Tap(ear);
        Expect("a down", "a up", "a click");
        Pass(0.4f);
        Tap(ear);
        Expect("a down", "a up", "a click");
    }

    [Fact]
    public void AQuickSecondPressReachesOnlyWhatWasThereAtTheFirst()
    {
        Ear window = Touchable("window"), below = Touchable("below");
        // At equal depth the widget added later lies on top, so `below` has to be lowered to end
        // up under the window.
        below.Depth = -1;
        window.Node.Add<EventTrigger>().Clicked.Add(() => window.Active = false);
        Tap(window);
        // The window closed itself on the first click, so this tap lands on `below`. The log stays
        // without any entry of `below` because the tap comes too soon at the same place.
        Tap(below);
        Expect("window down", "window up", "window click");
        // A click at another position reaches the widget below at once. At the old position clicks are ignored until the player has had time to see that
        // widget.
        Tap(Place(below) + new Vector2(40, 0));
        Expect("below down", "below up", "below click");
        Read();
        Tap(below);
        Expect("below down", "below up", "below click");
        // A button takes clicks in quick succession, unless it was hidden in between or its window shows another question.
        (Action Change, int Heard)[] cases =
        [
            (() => { }, 4), (() => UiCamera.Renew(m_window), 0),
            (() =>
            {
                below.Active = false;
                // Lets a frame pass while the widget is hidden, before it is shown again.
                Step();
                below.Active = true;
            }, 0),
        ];
        foreach ((Action change, int heard) in cases)
        {
            Read();
            Tap(below);
            // Drops the entries of the first tap, so that only the second is counted: 4 stands for
            // down, up, click and double, 0 for an ignored tap.
            s_heard.Clear();
            change();
            Tap(below);
            Assert.Equal(heard, s_heard.Count);
        }
    }

    [Fact]
    public void RepeatedTapsAfterAWindowClosedAreIgnored()
    {
        Ear window = Touchable("window"), below = Touchable("below");
        below.Depth = -1;
        Tap(window);
        window.Active = false;
        s_heard.Clear();
        // The four pauses add up to 1.4 seconds, more than the 0.6 of `Read`, and still no tap
        // gets through. The waiting time therefore starts again with each ignored tap, and only a
        // real pause of the player ends it.
        for (int press = 0; press < 4; press++)
        {
            Pass(0.35f);
            Tap(below);
        }
        Expect();
        Read();
        Tap(below);
        Expect("below down", "below up", "below click");
    }

    [Fact]
    public void WhatOnlyCoversAButtonForAMomentMakesItNotNew()
    {
        Ear button = Touchable("button");
        Widget cover = new Node("cover", m_window).Add<Widget>();
        (cover.Depth, cover.Width, cover.Height) = (5, 500, 500);
        // The cover takes the touch but is no `Ear`, so the first tap leaves the log empty.
        cover.Node.Add<TouchArea>();
        Tap(button);
        Expect();
        cover.Active = false;
        // There is deliberately no `Read` before this tap: the button has to answer at once after
        // the cover is gone.
        Tap(button);
        Expect("button down", "button up", "button click");
    }

    /// <summary>
    /// A steady button, such as a skill slot, takes a click as soon as it appears. It ignores only a second click that was aimed at a window that has just
    /// closed.
    /// </summary>
    [Fact]
    public void SteadyButtonsTakeTapsAtOnce()
    {
        Ear skill = Touchable("skill"), other = Touchable("other"), window = Touchable("window");
        window.Depth = 5;
        foreach (Ear slot in new[] { skill, other }) slot.Node.Add<Button>().Steady = true;
        other.Active = window.Active = false;
        Tap(skill);
        (skill.Active, other.Active) = (false, true);
        // `Tap` uses its argument only for the position. `skill` is hidden now, so the tap reaches
        // `other`, which lies at the same place.
        Tap(skill);
        Expect("skill down", "skill up", "skill click", "other down", "other up", "other click");
        other.Active = false;
        // Nothing is active at this place, so the tap is lost. The button that appears afterwards
        // must still take the next tap without a pause.
        Tap(skill);
        skill.Active = true;
        Tap(skill);
        Expect("skill down", "skill up", "skill click");
        window.Active = true;
        Read();
        Tap(skill);
        window.Active = false;
        Tap(skill);
        Expect("window down", "window up", "window click");
        // The second click was still aimed at the window and was ignored. The third one is meant for the skill.
        Tap(skill);
        Expect("skill down", "skill up", "skill click");
    }

    [Fact]
    public void OnlyTheFirstPressBehindAWindowIsKeptFromTheWorld()
    {
        Ear window = Touchable("window");
        Vector2 place = Place(window);
        Tap(window);
        window.Active = false;
        // The window took the last tap here and is gone, so the next press counts as hasty. That
        // press uses the state up, without any time having to pass.
        Assert.True(UiCamera.IsHasty(place));
        Tap(place);
        Assert.False(UiCamera.IsHasty(place));
    }

    [Fact]
    public void TheTopMostAreaInDrawingOrderTakesTheTouch()
    {
        Ear below = Touchable("below"), above = Touchable("above");
        Tap(below);
        Expect("above down", "above up", "above click");
        below.Depth = 1;
        // The new depth brings another widget to the top at the same point, which would ignore a
        // tap that follows too soon.
        Read();
        Tap(below);
        Expect("below down", "below up", "below click");
        Panel lift = above.Node.Add<Panel>();
        // The depth of a panel outranks that of widgets: `above` wins again although its own depth
        // is still lower than the 1 of `below`.
        lift.Depth = 5;
        Read();
        Tap(below);
        Expect("above down", "above up", "above click");
        above.Node.Layer = 7;
        // Clears bit 7 of the mask, so the camera skips `above` on layer 7 and the touch goes on
        // to the widget underneath.
        Node.Find<UiCamera>()!.EventMask = ~(1 << 7);
        Read();
        Tap(below);
        Expect("below down", "below up", "below click");
        m_window.LocalPosition = new(0, 3000, 0);
        // A fixed point, because `Place` would follow the window to its new position.
        Tap(new Vector2(640, 360));
        Expect();
    }

    [Fact]
    public void ClippedPartsAndHolesLetTouchesThrough()
    {
        Ear ground = Touchable("ground", 600);
        Node list = new("list", m_window);
        Panel panel = list.Add<Panel>();
        (panel.Clips, panel.ClipRegion) = (true, new(-50, -50, 100, 100));
        Touchable("row", 400, list);
        Tap(ground);
        Expect("row down", "row up", "row click");
        // The row is 400 wide and reaches 200 from its centre, so it covers this point as well. It
        // is the clipping that lets the touch through to the ground.
        Tap(Place(ground) + new Vector2(60, 0));
        Expect("ground down", "ground up", "ground click");
        // A hole turns the region round: touches inside it pass through, and those outside it hit
        // the row.
        panel.Hole = true;
        // Long enough for the next click on the ground not to become a double click.
        Pass(0.4f);
        Tap(ground);
        Expect("ground down", "ground up", "ground click");
        Tap(Place(ground) + new Vector2(60, 0));
        Expect("row down", "row up", "row click");
    }

    [Fact]
    public void ADragIsNoClickAndNeitherIsAReleaseElsewhere()
    {
        Dragged dragged = Touchable<Dragged>("drag");
        // 40 units over 2 frames give two moves of 20. Having moved that far, the release is no
        // click.
        Drag(dragged, new(40, 0), frames: 2);
        Expect("drag down", "drag by 20", "drag by 20", "drag up");
        Drag(dragged, new(3, 0), frames: 1); // too short to count as a drag
        Expect("drag down", "drag up", "drag click");
        dragged.Active = false;
        Ear ear = Touchable("ear");
        Read();
        // A plain `Ear` doesn't handle drags. Its half width is 50, so after 30 units the release
        // is still on it and counts as a click. After 200 units it is outside: the ear hears "up"
        // but no click.
        Drag(ear, new(30, 0));
        Expect("ear down", "ear up", "ear click");
        Drag(ear, new(200, 0));
        Expect("ear down", "ear up");
    }

    [Fact]
    public void AnObjectThatGoesAwayLosesItsTouch()
    {
        Ear ear = Touchable("ear");
        Devices.Mouse(Place(ear), pressed: true);
        Step();
        // The ear keeps the touch from its `OnPress`, since `UiCamera.Touch` is null again once
        // the handlers have run.
        UiTouch touch = ear.Touch!;
        Assert.True(touch.Pressed);
        Assert.Null(UiCamera.Touch);
        ear.Active = false;
        // Hiding ends the touch at once, even when the widget is back before the next frame. The
        // later release then brings neither "up" nor a click.
        ear.Active = true;
        Assert.False(touch.Pressed);
        Devices.Mouse(Place(ear), pressed: false);
        Step();
        Expect("ear down");
    }

    [Fact]
    public void AFailingHandlerStopsNobodyElse()
    {
        Ear ear = Touchable("ear");
        ear.Node.Add<EventTrigger>().Clicked.Add(() => throw new InvalidOperationException("no"));
        ear.Node.Add<EventTrigger>().Clicked.Add(() => s_heard.Add("ear told"));
        Tap(ear);
        Expect("ear down", "ear up", "ear click", "ear told");
        // The exception must not vanish either: it has to turn up exactly once among the logged
        // errors.
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void TheFocusIsTakenBeforeAnotherObjectActs()
    {
        Writer writer = Touchable<Writer>("writer");
        Ear ear = Touchable("ear");
        ear.Node.LocalPosition = new(300, 0, 0);
        Tap(writer);
        Tap(ear);
        // The writer loses the focus before the ear hears "down", so an input can finish its work
        // before another control acts on it. The ear logs no focus because it doesn't implement
        // `ISelect`.
        Expect("writer focus True", "writer down", "writer up", "writer click", "writer focus False", "ear down", "ear up", "ear click");
    }

    [Fact]
    public void ButtonsShowWhatTheMouseDoes()
    {
        Button button = new Node("button", m_window).Add<Button>();
        button.Node.Add<TouchArea>();
        button.Clicked.Add(() => s_heard.Add($"clicked {Button.Current?.Node.Name}"));
        Point(button);
        Assert.Equal(Button.State.Hover, button.CurrentState);
        Devices.Mouse(Place(button), pressed: true);
        Step();
        Assert.Equal(Button.State.Pressed, button.CurrentState);
        // Moving away with the button held down takes the pressed look off, and the release out
        // there must not click.
        Devices.Mouse(Vector2.Zero, pressed: true);
        Step();
        Assert.Equal(Button.State.Normal, button.CurrentState);
        Devices.Mouse(Vector2.Zero, pressed: false);
        Step();
        Expect();
        Tap(button);
        Expect("clicked button");
        button.isEnabled = false;
        Tap(button);
        Expect();
        Assert.Equal(Button.State.Disabled, button.CurrentState);
        button.isEnabled = true;
        Tap(button);
        Expect("clicked button");
    }

    [Fact]
    public void AGreyButtonSaysWhy()
    {
        Button button = new Node("button", m_window).Add<Button>();
        button.Node.Add<TouchArea>();
        button.Clicked.Add(() => s_heard.Add("clicked"));
        Button.Refused.Add(why => s_heard.Add(why));
        button.DisabledReason = "You are alone.";
        Assert.False(button.isEnabled);
        Tap(button);
        Expect("You are alone.");
        Assert.Equal(Button.State.Disabled, button.CurrentState);
        button.DisabledReason = "";
        Assert.True(button.isEnabled);
        Tap(button);
        Expect("clicked");
        // Setting `isEnabled` also clears the reason that was given for disabling the button.
        button.DisabledReason = "It is night.";
        button.isEnabled = true;
        Tap(button);
        Expect("clicked");
        button.DisabledReason = "It is night.";
        button.isEnabled = false;
        Tap(button);
        Expect();
    }

    [Fact]
    public void AGreyToggleSaysWhy()
    {
        Toggle toggle = new Node("toggle", m_window).Add<Toggle>();
        toggle.Node.Add<TouchArea>();
        Button.Refused.Add(why => s_heard.Add(why));
        toggle.DisabledReason = "You are alone.";
        // The tap on the disabled toggle reports the reason and leaves the value as it was.
        Tap(toggle);
        Expect("You are alone.");
        Assert.False(toggle.Value);
        toggle.DisabledReason = "";
        Tap(toggle);
        Expect();
        Assert.True(toggle.Value);
    }

    [Fact]
    public void TogglesKeepTheirGroupTheirGuardAndTheirManners()
    {
        Toggle[] tabs = [.. Enumerable.Range(0, 3).Select(i =>
        {
            Toggle tab = new Node($"tab{i}", m_window) { LocalPosition = new(i * 120, 0, 0) }.Add<Toggle>();
            (tab.Group, tab.StartValue) = (4, i == 1);
            tab.Node.Add<TouchArea>();
            tab.Changed.Add(() => s_heard.Add($"{Toggle.Current!.Node.Name} {Toggle.Current.Value}"));
            return tab;
        })];
        Step();
        // Each tab reports its start value in the first frame, including those that start switched
        // off.
        Expect("tab0 False", "tab1 True", "tab2 False");
        // The chosen tab of a group can't be switched off by a tap, so nothing changes and nothing
        // is reported.
        Tap(tabs[1]);
        Expect();
        Tap(tabs[2]);
        Expect("tab1 False", "tab2 True");
        // The guard gets the wanted value and returns whether it is allowed. Here it refuses true,
        // so `tabs[2]` stays chosen.
        tabs[0].Guard = on => !on;
        Tap(tabs[0]);
        Expect();
        // Moves the choice from the third tab to the second without a report from either of them,
        // which is why the values are compared directly.
        tabs[1].Set(true, notify: false);
        Expect();
        Assert.Equal([false, true, false], tabs.Select(tab => tab.Value));
    }

    [Fact]
    public void ASliderFollowsTheFingerInSteps()
    {
        Slider slider = new Node("slider", m_window).Add<Slider>();
        (slider.Width, slider.Steps) = (200, 5);
        slider.Node.Add<TouchArea>();
        slider.Changed.Add(() => s_heard.Add($"{slider.Value}"));
        slider.DragFinished.Add(() => s_heard.Add("finished"));
        // Five steps allow 0, 0.25, 0.5, 0.75 and 1. Pressing the centre gives 0.5; 60 of 200
        // units further is 0.8, which snaps to 0.75.
        Drag(slider, new(60, 0), frames: 1);
        Expect("0.5", "0.75", "finished");
        // NaN becomes 0, and values beyond the range are cut to its end.
        slider.Value = float.NaN;
        Assert.Equal(0, slider.Value);
        slider.Value = 7;
        Assert.Equal(1, slider.Value);
    }

    /// <summary>Waits until a widget that has appeared since the last click accepts clicks.</summary>
    void Read() => Pass(0.6f);

    /// <summary>
    /// Compares the entries in order and then clears them, so each call covers what was heard since
    /// the last one. Without arguments it demands silence.
    /// </summary>
    static void Expect(params string[] wanted)
    {
        Assert.Equal(wanted, s_heard);
        s_heard.Clear();
    }

    Ear Touchable(string name, int size = 100, Node? parent = null)
    {
        Ear ear = Touchable<Ear>(name, parent);
        ear.SetSize(size, size);
        return ear;
    }

    /// <summary>
    /// Without a parent the node goes to the origin of the window, on top of earlier widgets of the
    /// same depth.
    /// </summary>
    T Touchable<T>(string name, Node? parent = null) where T : Ear, new()
    {
        T ear = new Node(name, parent ?? m_window).Add<T>();
        ear.Node.Add<TouchArea>();
        return ear;
    }

    class Ear : Widget, IClick, IPress, IDoubleClick
    {
        public UiTouch? Touch;

        public void OnClick() => Say("click");

        public void OnDoubleClick() => Say("double");

        public void OnPress(bool pressed)
        {
            Touch = UiCamera.Touch;
            Say(pressed ? "down" : "up");
        }

        protected void Say(string what) => s_heard.Add($"{Node.Name} {what}");
    }

    sealed class Dragged : Ear, IDrag
    {
        public void OnDrag(Vector2 delta) => Say($"by {delta.X:0}");
    }

    sealed class Writer : Ear, ISelect
    {
        public void OnSelect(bool selected) => Say($"focus {selected}");
    }
}
