namespace Ardo.Engine;

/// <summary>Passes touches, mouse and mouse wheel input to the nodes of the UI.</summary>
sealed class UiTouches : EngineSystem
{
    /// <summary>Distances in canvas units from which a touch is a drag, and from which it is no longer a click.</summary>
    const float DragStart = 4, ClickReach = 10;

    const double DoubleClickTime = 0.35;

    /// <summary>While the mouse rests, the node under it is determined again after this number of frames.</summary>
    const int RestFrames = 4;

    readonly List<UiTouch> m_down = [];
    readonly MisclickGuard m_latest = new();
    Node? m_clicked, m_focus;
    double m_clickTime = double.MinValue;
    (Vector2 Mouse, int Tree) m_looked;
    int m_rest;

    /// <summary>The UI cameras that receive touches. The front-most one with a hit gets the touch.</summary>
    public List<UiCamera> Cameras { get; } = [];

    /// <summary>All active toggles, for switching off others in a group.</summary>
    public List<Toggle> Toggles { get; } = [];

    public UiTouch? Current { get; private set; }

    public Button? Button { get; set; }

    public Signal<string> Refused { get; } = new();

    public Toggle? Toggle { get; set; }

    public Node? Hovered { get; private set; }

    public ControlScheme Scheme { get; private set; }

    /// <summary>Whether any touch that started on the UI is still held.</summary>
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
            // Also notifies a node that is being disabled, otherwise an input field would keep the keyboard.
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

    /// <summary>Ends the touches of a node that is disabled or destroyed.</summary>
    public void Drop(Node node)
    {
        foreach (UiTouch touch in m_down)
            if (ReferenceEquals(touch.Target, node))
                (touch.Pressed, touch.Target) = (false, null);
        if (ReferenceEquals(Hovered, node))
            Hovered = null;
    }

    /// <summary>Whether a press at this position is probably a mistake: it follows right after a click there, and another control has appeared since.</summary>
    public bool IsHasty(Vector2 place) => IsHasty(place, HitAt(place)?.Area);

    /// <summary>Must be called when this node or a node below it shows new content, which the player can't have read yet.</summary>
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
            // A click on an area that only blocks the controls behind it, such as while waiting for the server, doesn't start the misclick guard's time.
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

    // Updates the node under the mouse. While touches are held, only their targets can be hovered.
    void Hover()
    {
        (Vector2, int) now = (Input.MousePosition, App.Tree.Version);
        // Nodes may move under a resting mouse, so it is still checked every few frames.
        if (now == m_looked && m_down.Count == 0 && ++m_rest % RestFrames != 0)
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
