namespace Ardo.Engine;

/// <summary>All panels in their drawing order, and the layout of the UI.</summary>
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

    /// <summary>Buffers in which a widget creates its quads. All widgets use the same ones, so that nothing is allocated.</summary>
    internal readonly List<Vector3> Vertices = [];
    internal readonly List<Vector2> Uvs = [];
    internal readonly List<Color> Colors = [];

    internal Signal Resized { get; } = new();

    /// <summary>Changes when an opacity, a control's state or the tree changes.</summary>
    internal int LookStamp { get; private set; } = 1;

    /// <summary>Number of the current layout pass; 0 while no layout pass is running.</summary>
    internal int Pass => m_inLayout ? m_pass : 0;

    /// <summary>The active panels in their drawing order.</summary>
    internal IReadOnlyList<Panel> Panels
    {
        get
        {
            Collect();
            return m_order;
        }
    }

    /// <summary>Runs before the cameras draw.</summary>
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

    /// <summary>
    /// Adds the UI batches that a camera with these layers draws, in drawing order. If windows is true, these are the ones on the screen, otherwise those in
    /// the 3D world.
    /// </summary>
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

    /// <summary>Keeps the last image of a closing window and lets it fade out.</summary>
    internal void FadeOutWindow(Node window)
    {
        Panel[] panels = [.. m_order.Where(panel => panel is { Destroyed: false, InWindow: true } && IsPartOf(window, panel.Node))];
        if (panels.Length == 0)
            return;
        WindowFadeOut picture = new(panels);
        int place = m_closed.FindIndex(other => other.Depth > picture.Depth);
        m_closed.Insert(place < 0 ? m_closed.Count : place, picture);
        App.System<UiAnimations>().Add(picture);
    }

    /// <summary>Whether a renderer belongs to a 3D model in the UI.</summary>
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

    /// <summary>Updates panels and roots after a change of the window's size.</summary>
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

    /// <summary>Updates the lists of panels and their widgets after a change of the tree.</summary>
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

    /// <summary>Adds a panel to the root node of each widget that has no panel above it.</summary>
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

    // Insertion sort: the list is mostly sorted already, and panels of equal depth must keep their tree order.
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
