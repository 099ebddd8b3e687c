namespace Ardo.Engine;

/// <summary>The panels of a run in their drawing order, and what they show.</summary>
public sealed class UiScene : EngineSystem
{
    readonly List<Panel> _panels = [], _order = [];
    readonly List<Widget> _loose = [];
    readonly List<UiRect> _anchored = [];
    readonly List<UiRoot> _roots = [];
    readonly List<Grid> _grids = [];
    readonly List<Afterimage> _closed = [];
    readonly int _worldLayer = Layers.Mask("ScreenUI"), _hiddenLayer = Layers.Mask("HideUI");
    Vector2 _canvas;
    int _seen = -1, _pass;
    bool _sorted, _inLayout;

    /// <summary>Shared by all widgets while they fill, so that filling allocates nothing.</summary>
    internal readonly List<Vector3> Vertices = [];
    internal readonly List<Vector2> Uvs = [];
    internal readonly List<Color> Colors = [];

    internal Signal Resized { get; } = new();

    /// <summary>Another number whenever an alpha, a state or the tree changed.</summary>
    internal int LookStamp { get; private set; } = 1;

    /// <summary>Number of the layout pass that runs, 0 outside of one.</summary>
    internal int Pass => _inLayout ? _pass : 0;

    /// <summary>Active panels, lowest first.</summary>
    internal IReadOnlyList<Panel> Panels
    {
        get
        {
            Collect();
            return _order;
        }
    }

    /// <summary>Before the drawing.</summary>
    public override int Order => -10;

    public override void Run(Phase phase)
    {
        if (phase == Phase.Layout)
            Layout();
        if (phase != Phase.Draw)
            return;
        _closed.RemoveAll(static picture => picture.Gone);
        foreach (Camera camera in App.System<Stage>().Cameras)
        {
            camera.Batches.Clear();
            AddBatches(camera.Mask, camera.Batches, camera.ShowsWindows);
        }
    }

    /// <summary>Adds what a camera that sees these layers draws of the interface, lowest first: of the windows, or of what stands in the world.</summary>
    public void AddBatches(int layers, List<UiBatch> batches, bool windows = true)
    {
        Collect();
        layers &= ~_hiddenLayer & (windows ? ~_worldLayer : -1);
        int closed = windows ? 0 : _closed.Count;
        foreach (Panel panel in _order)
        {
            for (; closed < _closed.Count && _closed[closed].Depth <= panel.DrawDepth; closed++)
                _closed[closed].AddBatches(layers, batches);
            if (panel.InWindow == windows || (!windows && (layers & _worldLayer) != 0))
                panel.Content.AddBatches(panel.InWindow && !windows ? layers & _worldLayer : layers, batches);
        }
        for (; closed < _closed.Count; closed++)
            _closed[closed].AddBatches(layers, batches);
    }

    /// <summary>Lets what a window showed last fade after it.</summary>
    internal void KeepPicture(Node window)
    {
        Panel[] panels = [.. _order.Where(panel => panel is { Destroyed: false, InWindow: true } && IsPartOf(window, panel.Node))];
        if (panels.Length == 0)
            return;
        Afterimage picture = new(panels);
        int place = _closed.FindIndex(other => other.Depth > picture.Depth);
        _closed.Insert(place < 0 ? _closed.Count : place, picture);
        App.System<UiMotions>().Add(picture);
    }

    /// <summary>Whether a renderer is part of a model that a window shows.</summary>
    internal bool IsInWindow(Renderer renderer) => renderer.WindowStamp == _seen;

    internal void Add(Panel panel) => _panels.Add(panel);

    internal void Add(Widget widget) => _loose.Add(widget);

    internal void AddLayout(Grid grid) => _grids.Add(grid);

    internal void Add(UiRoot root) => _roots.Add(root);

    internal void Remove(UiRoot root) => _roots.Remove(root);

    internal void AddAnchored(UiRect rect) => _anchored.Add(rect);

    internal void LookChanged() => LookStamp++;

    internal void DepthChanged() => _sorted = false;

    void Layout()
    {
        Fit();
        _pass++;
        _inLayout = true;
        int kept = 0;
        for (int i = 0; i < _anchored.Count; i++)
        {
            UiRect rect = _anchored[i];
            if (rect.FollowAnchors())
                _anchored[kept++] = rect;
        }
        _anchored.RemoveRange(kept, _anchored.Count - kept);
        _inLayout = false;
        for (int i = 0; i < _grids.Count; i++)
            _grids[i].LayOut();
        _grids.Clear();
    }

    /// <summary>A window of another size: another canvas.</summary>
    void Fit()
    {
        Vector2 canvas = Canvas.Size;
        if (canvas == _canvas)
            return;
        bool first = _canvas == default;
        _canvas = canvas;
        foreach (Panel panel in _panels)
            panel.CanvasChanged();
        foreach (UiRoot root in _roots)
            root.Fit();
        if (!first)
            Resized.Invoke();
    }

    /// <summary>After a change of the tree: which widgets lie on which panel now.</summary>
    void Collect()
    {
        if (_seen != App.Tree.Version)
        {
            GivePanels();
            _seen = App.Tree.Version;
            LookStamp++;
            _panels.RemoveAll(static p => p.Destroyed);
            _order.RemoveAll(static p => !p.Runs);
            foreach (Panel panel in _panels)
            {
                if (!panel.Runs)
                    continue;
                if (!panel.Ordered)
                    _order.Add(panel);
                panel.InWindow = panel.Node.GetAbove<UiRoot>() != null;
                panel.Content.Collect(panel.InWindow ? _seen : 0);
            }
            foreach (Panel panel in _panels)
                panel.Ordered = panel.Runs;
            _sorted = false;
        }
        if (_sorted)
            return;
        _sorted = true;
        Sort(_order);
    }

    /// <summary>A widget outside of all panels gets one on its root.</summary>
    void GivePanels()
    {
        for (int i = _loose.Count - 1; i >= 0; i--)
        {
            Widget widget = _loose[i];
            bool inTree = widget.Node != null && !widget.Destroyed && widget.Node.Scene != null;
            if (inTree && widget.Panel == null)
            {
                if (!widget.Runs)
                    continue;
                widget.Node!.Root.Add<Panel>();
            }
            _loose[i] = _loose[^1];
            _loose.RemoveAt(_loose.Count - 1);
        }
    }

    static bool IsPartOf(Node window, Node? node)
    {
        while (node != null && node != window)
            node = node.Parent;
        return node != null;
    }

    // Mostly in order already, and equal ones must keep to the tree.
    static void Sort(List<Panel> panels)
    {
        for (int i = 1; i < panels.Count; i++)
        {
            Panel panel = panels[i];
            int place = i;
            for (; place > 0 && Compare(panels[place - 1], panel) > 0; place--)
                panels[place] = panels[place - 1];
            panels[place] = panel;
        }
    }

    static int Compare(Panel a, Panel b)
    {
        int depths = a.DrawDepth.CompareTo(b.DrawDepth);
        return depths != 0 ? depths : TreeOrder.Compare(a.Node, b.Node);
    }
}
