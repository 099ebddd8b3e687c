namespace Ardo.Engine;

/// <summary>The panels of a run in their drawing order, and what they show.</summary>
public sealed class UiScene : EngineSystem
{
    readonly List<Panel> m_panels = [], m_order = [];
    readonly List<Widget> m_loose = [];
    readonly List<UiRect> m_anchored = [];
    readonly List<UiRoot> m_roots = [];
    readonly List<Grid> m_grids = [];
    readonly List<WindowFadeOut> m_closed = [];
    readonly int m_worldLayer = Layers.Mask("ScreenUI"), m_hiddenLayer = Layers.Mask("HideUI");
    Vector2 m_canvas;
    int m_seen = -1, m_pass;
    bool m_sorted, m_inLayout;

    /// <summary>Shared by all widgets while they fill, so that filling allocates nothing.</summary>
    internal readonly List<Vector3> Vertices = [];
    internal readonly List<Vector2> Uvs = [];
    internal readonly List<Color> Colors = [];

    internal Signal Resized { get; } = new();

    /// <summary>Another number whenever an alpha, a state or the tree changed.</summary>
    internal int LookStamp { get; private set; } = 1;

    /// <summary>Number of the layout pass that runs, 0 outside of one.</summary>
    internal int Pass => m_inLayout ? m_pass : 0;

    /// <summary>Active panels, lowest first.</summary>
    internal IReadOnlyList<Panel> Panels
    {
        get
        {
            Collect();
            return m_order;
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
        m_closed.RemoveAll(static picture => picture.Gone);
        foreach (Camera camera in App.System<RenderScene>().Cameras)
        {
            camera.Batches.Clear();
            AddBatches(camera.Mask, camera.Batches, camera.ShowsWindows);
        }
    }

    /// <summary>Adds what a camera that sees these layers draws of the interface, lowest first: of the windows, or of what stands in the world.</summary>
    public void AddBatches(int layers, List<UiBatch> batches, bool windows = true)
    {
        Collect();
        layers &= ~m_hiddenLayer & (windows ? ~m_worldLayer : -1);
        int closed = windows ? 0 : m_closed.Count;
        foreach (Panel panel in m_order)
        {
            for (; closed < m_closed.Count && m_closed[closed].Depth <= panel.DrawDepth; closed++)
                m_closed[closed].AddBatches(layers, batches);
            if (panel.InWindow == windows || (!windows && (layers & m_worldLayer) != 0))
                panel.Content.AddBatches(panel.InWindow && !windows ? layers & m_worldLayer : layers, batches);
        }
        for (; closed < m_closed.Count; closed++)
            m_closed[closed].AddBatches(layers, batches);
    }

    /// <summary>Lets what a window showed last fade after it.</summary>
    internal void KeepPicture(Node window)
    {
        Panel[] panels = [.. m_order.Where(panel => panel is { Destroyed: false, InWindow: true } && IsPartOf(window, panel.Node))];
        if (panels.Length == 0)
            return;
        WindowFadeOut picture = new(panels);
        int place = m_closed.FindIndex(other => other.Depth > picture.Depth);
        m_closed.Insert(place < 0 ? m_closed.Count : place, picture);
        App.System<UiAnimations>().Add(picture);
    }

    /// <summary>Whether a renderer is part of a model that a window shows.</summary>
    internal bool IsInWindow(Renderer renderer) => renderer.WindowStamp == m_seen;

    internal void Add(Panel panel) => m_panels.Add(panel);

    internal void Add(Widget widget) => m_loose.Add(widget);

    internal void AddLayout(Grid grid) => m_grids.Add(grid);

    internal void Add(UiRoot root) => m_roots.Add(root);

    internal void Remove(UiRoot root) => m_roots.Remove(root);

    internal void AddAnchored(UiRect rect) => m_anchored.Add(rect);

    internal void LookChanged() => LookStamp++;

    internal void DepthChanged() => m_sorted = false;

    void Layout()
    {
        Fit();
        m_pass++;
        m_inLayout = true;
        int kept = 0;
        for (int i = 0; i < m_anchored.Count; i++)
        {
            UiRect rect = m_anchored[i];
            if (rect.FollowAnchors())
                m_anchored[kept++] = rect;
        }
        m_anchored.RemoveRange(kept, m_anchored.Count - kept);
        m_inLayout = false;
        for (int i = 0; i < m_grids.Count; i++)
            m_grids[i].LayOut();
        m_grids.Clear();
    }

    /// <summary>A window of another size: another canvas.</summary>
    void Fit()
    {
        Vector2 canvas = Canvas.Size;
        if (canvas == m_canvas)
            return;
        bool first = m_canvas == default;
        m_canvas = canvas;
        foreach (Panel panel in m_panels)
            panel.CanvasChanged();
        foreach (UiRoot root in m_roots)
            root.Fit();
        if (!first)
            Resized.Invoke();
    }

    /// <summary>After a change of the tree: which widgets lie on which panel now.</summary>
    void Collect()
    {
        if (m_seen != App.Tree.Version)
        {
            GivePanels();
            m_seen = App.Tree.Version;
            LookStamp++;
            m_panels.RemoveAll(static p => p.Destroyed);
            m_order.RemoveAll(static p => !p.Runs);
            foreach (Panel panel in m_panels)
            {
                if (!panel.Runs)
                    continue;
                if (!panel.Ordered)
                    m_order.Add(panel);
                panel.InWindow = panel.Node.GetAbove<UiRoot>() != null;
                panel.Content.Collect(panel.InWindow ? m_seen : 0);
            }
            foreach (Panel panel in m_panels)
                panel.Ordered = panel.Runs;
            m_sorted = false;
        }
        if (m_sorted)
            return;
        m_sorted = true;
        Sort(m_order);
    }

    /// <summary>A widget outside of all panels gets one on its root.</summary>
    void GivePanels()
    {
        for (int i = m_loose.Count - 1; i >= 0; i--)
        {
            Widget widget = m_loose[i];
            bool inTree = widget.Node != null && !widget.Destroyed && widget.Node.Scene != null;
            if (inTree && widget.Panel == null)
            {
                if (!widget.Runs)
                    continue;
                widget.Node!.Root.Add<Panel>();
            }
            m_loose[i] = m_loose[^1];
            m_loose.RemoveAt(m_loose.Count - 1);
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
