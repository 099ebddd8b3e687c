namespace Ardo.Engine;

/// <summary>Hands the player's touches, the mouse and its wheel to the objects of the interface.</summary>
sealed class UiTouches : EngineSystem
{
    /// <summary>Canvas units that a touch may wander before it drags, and before it is no click.</summary>
    const float DragStart = 4, ClickReach = 10;

    const double DoubleClickTime = 0.35;

    /// <summary>How many frames may pass until a resting mouse notices what came below it.</summary>
    const int RestFrames = 4;

    readonly List<UiTouch> m_down = [];
    readonly MisclickGuard m_latest = new();
    Node? m_clicked, m_focus;
    double m_clickTime = double.MinValue;
    (Vector2 Mouse, int Tree) m_looked;
    int m_rest;

    /// <summary>Those that look for touches, the front-most decides.</summary>
    public List<UiCamera> Cameras { get; } = [];

    /// <summary>All active ones, for their groups.</summary>
    public List<Toggle> Toggles { get; } = [];

    public UiTouch? Current { get; private set; }

    public Button? Button { get; set; }

    public Signal<string> Refused { get; } = new();

    public Toggle? Toggle { get; set; }

    public Node? Hovered { get; private set; }

    public ControlScheme Scheme { get; private set; }

    /// <summary>True while any touch that came down on the interface is held.</summary>
    public bool Holding => m_down.Exists(static touch => touch.Pressed);

    public Node? Focus
    {
        get => m_focus.Live();
        set
        {
            if (ReferenceEquals(m_focus, value))
                return;
            Node? old = m_focus;
            m_focus = value;
            // Also those that are just going away, or the keys would stay theirs for good.
            foreach (Component component in old?.Components ?? SnapshotList<Component>.Empty)
                if (component is ISelect)
                    Guard(component, false, static (x, on) => ((ISelect)x).OnSelect(on));
            if (value != null && ReferenceEquals(m_focus, value))
                Tell<ISelect, bool>(value, true, static (x, on) => x.OnSelect(on));
        }
    }

    public override void Run(Phase phase)
    {
        if (phase != Phase.Touch)
            return;
        if (m_focus is { ActiveInTree: false })
            m_focus = null;
        m_latest.Look();
        foreach (Touch touch in Input.Touches)
            Take(touch);
        Hover();
        Turn(Input.Axis("Mouse ScrollWheel"));
    }

    /// <summary>An object that goes away, or takes no touches any more, loses those it holds.</summary>
    public void Drop(Node node)
    {
        foreach (UiTouch touch in m_down)
            if (ReferenceEquals(touch.Target, node))
                (touch.Pressed, touch.Target) = (false, null);
        if (ReferenceEquals(Hovered, node))
            Hovered = null;
    }

    /// <summary>Whether a press comes so soon after a click there that it isn't meant for what lies there now.</summary>
    public bool IsHasty(Vector2 place) => IsHasty(place, HitAt(place)?.Area);

    /// <summary>What lies at or below this object says something else from now on: whoever has just clicked there hasn't read it.</summary>
    public void Renew(Node shown) => m_latest.Renew(shown);

    bool IsHasty(Vector2 place, TouchArea? met) => m_latest.IsHasty(met, place, ClickReach * UnitPixels);

    void Take(Touch touch)
    {
        UiTouch? held = m_down.Find(x => x.Id == touch.Id);
        if (touch.Phase == TouchPhase.Began)
        {
            if (held != null)
                Lift(held, click: false);
            Press(touch);
            return;
        }
        if (held == null)
            return;
        held.Delta = touch.Position - held.Position;
        held.Position = touch.Position;
        Drag(held);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            Lift(held, touch.Phase == TouchPhase.Ended);
    }

    void Press(Touch touch)
    {
        Scheme = touch.Id == 0 ? ControlScheme.Mouse : ControlScheme.Touch;
        UiHit? hit = HitAt(touch.Position);
        UiTouch held = new(touch.Id, touch.Position, hit?.Camera) { Target = hit?.Area.Node, Hasty = IsHasty(touch.Position, hit?.Area) };
        if (held.Hasty)
        {
            held.Target = null;
            m_latest.Refuse(hit?.Area);
        }
        m_down.Add(held);
        Current = held;
        Focus = held.Target is { } target && Has<ISelect>(target) ? target : null;
        if (held.Target != null)
        {
            if (!Has<IDrag>(held.Target) && held.Target.GetAbove<ScrollView>() is { Runs: true } scroll)
            {
                held.Scroll = scroll;
                Guard(scroll, true, static (x, on) => x.Press(on));
            }
            Tell<IPress, bool>(held.Target, true, static (x, on) => x.OnPress(on));
        }
        Current = null;
    }

    void Drag(UiTouch touch)
    {
        if (touch.Target == null || touch.Delta == Vector2.Zero)
            return;
        float distance = touch.TotalDelta.Length() / UnitPixels;
        touch.Dragging |= distance > DragStart;
        if (!touch.Dragging)
            return;
        Current = touch;
        if (touch.Scroll.Live() is { } scroll)
            Guard(scroll, 0, static (x, _) => x.Drag());
        else
        {
            touch.ClickNeedsRest |= Has<IDrag>(touch.Target);
            Tell<IDrag, Vector2>(touch.Target, touch.Delta, static (x, delta) => x.OnDrag(delta));
        }
        touch.Moved |= distance > ClickReach;
        Current = null;
    }

    void Lift(UiTouch touch, bool click)
    {
        m_down.Remove(touch);
        touch.Pressed = false;
        if (touch.Target is not { } target)
        {
            if (click && !touch.Hasty && touch.TotalDelta.Length() <= ClickReach * UnitPixels && HitAt(touch.Start) == null)
                m_latest.Take(null, touch.Position);
            return;
        }
        Current = touch;
        if (touch.Scroll.Live() is { } scroll)
            Guard(scroll, false, static (x, on) => x.Press(on));
        Tell<IPress, bool>(target, false, static (x, on) => x.OnPress(on));
        click &= !(touch.ClickNeedsRest && touch.Moved) && touch.Target != null;
        if (click && ReferenceEquals(HitAt(touch.Position)?.Area.Node, target))
        {
            // What only covers others, as while an answer is on its way, was not meant.
            if (Has<IClick>(target) || Has<IPress>(target) || Has<IDrag>(target))
                m_latest.Take(target, touch.Position);
            Click(target);
        }
        Current = null;
    }

    void Click(Node target)
    {
        bool second = ReferenceEquals(target, m_clicked) && Clock.RealTime - m_clickTime <= DoubleClickTime;
        (m_clicked, m_clickTime) = (second ? null : target, Clock.RealTime);
        Tell<IClick, int>(target, 0, static (x, _) => x.OnClick());
        if (second)
            Tell<IDoubleClick, int>(target, 0, static (x, _) => x.OnDoubleClick());
    }

    // While a touch is held, only what it holds notices the mouse.
    void Hover()
    {
        (Vector2, int) now = (Input.MousePosition, App.Tree.Version);
        if (now == m_looked && m_down.Count == 0 && ++m_rest % RestFrames != 0) // things may still move under a mouse that rests
            return;
        m_looked = now;
        Node? over = Cameras.Count == 0 || Scheme == ControlScheme.Touch ? null : HitAt(Input.MousePosition)?.Area.Node;
        foreach (UiTouch touch in m_down)
            if (touch.Target != null && !ReferenceEquals(touch.Target, over))
                over = null;
        if (ReferenceEquals(over, Hovered))
            return;
        Node? left = Hovered.Live();
        Hovered = over;
        if (left != null)
            Tell<IHover, bool>(left, false, static (x, on) => x.OnHover(on));
        if (over != null)
            Tell<IHover, bool>(over, true, static (x, on) => x.OnHover(on));
    }

    void Turn(float delta)
    {
        if (delta == 0 || Hovered.Live() is not { } over)
            return;
        if (Has<IScroll>(over))
            Tell<IScroll, float>(over, delta, static (x, turn) => x.OnScroll(turn));
        else if (over.GetAbove<ScrollView>() is { Runs: true } scroll)
            Guard(scroll, delta, static (x, turn) => x.Scroll(turn));
    }

    UiHit? HitAt(Vector2 point)
    {
        UiCamera? front = null;
        UiHit? best = null;
        foreach (UiCamera camera in Cameras)
            if ((front == null || camera.Camera.Depth > front.Camera.Depth) && camera.HitAt(point, camera.EventMask) is { } area)
                (front, best) = (camera, new(area, camera));
        return best;
    }

    static float UnitPixels => Math.Max(0.1f, Device.ScreenSize.Y / Canvas.Height);

    static bool Has<T>(Node node) where T : class
    {
        foreach (Component component in node.Components)
            if (component is T && (component is not IConditionalHandler maybe || maybe.Hears<T>()))
                return true;
        return false;
    }

    static void Tell<T, TValue>(Node node, TValue value, Action<T, TValue> call) where T : class
    {
        foreach (Component component in node.Components)
            if (component is T hears && component.Runs)
                Guard(component, (hears, value, call), static (_, x) => x.call(x.hears, x.value));
    }

    static void Guard<T, TValue>(T component, TValue value, Action<T, TValue> call) where T : Component
    {
        try
        {
            call(component, value);
        }
        catch (Exception e)
        {
            Log.Fault(e, component, "touch");
        }
    }
}
