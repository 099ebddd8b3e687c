/*
 * Turns the tree below a panel into a sorted list of members, and that list into runs that each
 * fill one batch. Collect rebuilds the list after a tree change, and Sort repairs its order after
 * a depth change. Refresh then decides whether to patch vertices in place, rewrite single runs or
 * regroup them. m_sorted, m_grouped and each run's Stale flag carry outdated state between these
 * steps, so AddBatches must sort before it refreshes. Hit tests walk the same list backwards, so
 * that the member drawn last is hit first.
 */
namespace Ardo.Engine;

/// <summary>The widgets and 3D models of a panel in drawing order, grouped into batches. Only changed batches are rebuilt.</summary>
sealed class PanelContent(Panel panel)
{
    readonly List<Run> m_runs = [];
    /// <summary>
    /// The two lists swap roles when a collection finds a difference, so the old list serves as the
    /// buffer for the next one.
    /// </summary>
    List<Member> m_members = [], m_found = [];
    /// <summary>
    /// Only the first m_used runs belong to the current grouping; later ones are kept for reuse
    /// with their vertex arrays.
    /// </summary>
    int m_used;
    bool m_grouped, m_sorted;

    /// <summary>
    /// What Visit found in a subtree. Rects also stands for touch areas and nested panels, since
    /// each of these keeps the subtree from becoming a single model entry.
    /// </summary>
    [Flags]
    enum Has
    {
        Nothing = 0,
        Rects = 1,
        Models = 2,
    }

    /// <summary>
    /// Only marks the order as outdated; the next drawing or hit test sorts once, however many
    /// depths have changed.
    /// </summary>
    public void DepthChanged() => m_sorted = false;

    /// <summary>Finds the widgets and models that belong to the panel. Called after a change of the tree.</summary>
    public void Collect(int stamp)
    {
        m_found.Clear();
        panel.ShownAbove = panel.PanelAbove == null ? null : AboveOf(panel);
        Visit(panel.Node, panel, stamp, top: true);
        m_found.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Order.CompareTo(b.Order));
        if (Same(m_found, m_members))
            return;
        (m_members, m_found) = (m_found, m_members);
        m_grouped = false;
        // The new list was just sorted by current depths, but the runs still hold indices into the
        // old one.
        m_sorted = true;
    }

    /// <summary>Updates the batches on these layers for drawing and adds them to the list.</summary>
    public void AddBatches(int layers, List<UiBatch> batches)
    {
        if (!panel.Shown.Visible)
            return;
        Sort();
        Refresh();
        Rect? seen = panel.VisibleArea();
        // A null area means that nothing clips the panel, and passes this test.
        if (seen is { Width: <= 0 } or { Height: <= 0 })
            return;
        // The clip is passed as centre and half size: X = -100 with a width of 200 becomes 0 and
        // 100.
        Vector4? clip = seen is { } area ? new Vector4(area.X + area.Width / 2, area.Y + area.Height / 2, area.Width / 2, area.Height / 2) : null;
        Matrix4x4 toClip = Matrix4x4.Identity;
        if (clip != null)
            Matrix4x4.Invert(panel.Node.WorldMatrix, out toClip);
        for (int i = 0; i < m_used; i++)
        {
            UiBatch batch = m_runs[i].Batch;
            if ((layers >> batch.Layer & 1) == 0)
                continue;
            (batch.Clip, batch.Softness, batch.WorldToClip, batch.Hole) = (clip, panel.Softness, toClip, panel.Hole);
            batches.Add(batch);
        }
    }

    /// <summary>Adds copies of the batches as they were last drawn, without 3D models.</summary>
    public void CopyBatches(List<UiBatch> batches)
    {
        if (!panel.Shown.Visible)
            return;
        // Neither Sort nor Refresh runs here, so the copies keep the vertices that were written
        // last.
        foreach (Run run in m_runs.Take(m_used))
            if (run.Batch is { Model: null, Count: > 0 } batch)
                batches.Add(batch.Copy());
    }

    /// <summary>Returns the topmost touch area that a ray hits within the panel's visible area, or null.</summary>
    public TouchArea? HitAt(Ray ray, int layers)
    {
        if (UiHit.OnPlane(ray, panel.Node) is not { } onPanel || panel.Hides(onPanel))
            return null;
        // Depths may have changed since the last drawing, and the loop relies on the topmost
        // member being last.
        Sort();
        for (int i = m_members.Count - 1; i >= 0; i--)
            if (m_members[i].Touch is { } touch && (layers >> touch.Node.Layer & 1) != 0
                && touch.Meets(ray))
                return touch;
        return null;
    }

    static UiRect? AboveOf(Panel panel)
    {
        for (Node? node = panel.Node.Parent; node != null; node = node.Parent)
            if (UiRect.RectOn(node) is { } rect)
                return rect;
        return null;
    }

    static bool Same(List<Member> a, List<Member> b)
    {
        if (a.Count != b.Count)
            return false;
        for (int i = 0; i < a.Count; i++)
            if (!ReferenceEquals(a[i].Widget, b[i].Widget) || !ReferenceEquals(a[i].Model, b[i].Model) || !ReferenceEquals(a[i].Touch, b[i].Touch)
                || a[i].Depth != b[i].Depth)
                return false;
        return true;
    }

    /// <summary>
    /// Adds the entries of a node and its active descendants in tree order, and returns what they
    /// contain. A subtree with nothing but models is reduced to one entry for its root. If A has
    /// only the children B and C, both with renderers, their two entries are replaced by one for A.
    /// </summary>
    Has Visit(Node node, UiRect above, int stamp, bool top = false)
    {
        Has own = Has.Nothing;
        UiRect next = above;
        // Entries without a widget of their own take the depth of the widget above, or 0 directly
        // below the panel. The start index marks where this subtree's entries begin.
        int depth = above is Widget ? above.Depth : 0, start = m_found.Count;
        Widget? carrier = null;
        TouchArea? touch = null;
        foreach (Component component in node.Components)
        {
            if (component is UiRect)
                own |= Has.Rects;
            else if (component is Renderer renderer)
            {
                own |= Has.Models;
                renderer.WindowStamp = stamp;
            }
            else if (component is TouchArea { Runs: true } area)
                touch = area;
            if (component is not Widget { Shows: true } widget)
                continue;
            widget.ShownAbove = above;
            widget.Shape.Panel = panel;
            // The first shown widget of the node becomes the parent rectangle for its children and
            // carries its touch area and model.
            if (next == above)
                next = carrier = widget;
            // The running number breaks ties in depth, because List.Sort isn't stable. A parent
            // thus comes before its children at equal depth.
            m_found.Add(new(widget, null, null, widget.Depth, m_found.Count));
        }
        if (touch != null)
        {
            own |= Has.Rects;
            touch.Rectangle = carrier ?? (UiRect?)node.Get<Panel>();
            m_found.Add(new(null, null, touch, carrier?.Depth ?? depth, m_found.Count));
        }
        if (carrier != null && (own & Has.Models) != 0) // The widget determines the position of the model in the drawing order.
            m_found.Add(new(null, node, null, carrier.Depth, m_found.Count));

        foreach (Node child in node.Children)
        {
            if (!child.ActiveInTree)
                continue;
            // A running nested panel isn't entered, as it collects its own members.
            if (child.Get<Panel>() is { Runs: true })
                own |= Has.Rects;
            else
                own |= Visit(child, next, stamp);
        }
        if (top || own != Has.Models)
            return own;
        m_found.RemoveRange(start, m_found.Count - start); // A model is a single entry, however many nodes it has.
        m_found.Add(new(null, node, null, depth, m_found.Count));
        return own;
    }

    void Sort()
    {
        if (m_sorted)
            return;
        m_sorted = true;
        // Depths are copied into the members, so they must be read again before sorting. Members
        // without a widget keep theirs.
        for (int i = 0; i < m_members.Count; i++)
            if (m_members[i].Widget is { } widget)
                m_members[i] = m_members[i] with { Depth = widget.Depth };
            else if (m_members[i].Touch?.Node.Get<Widget>() is { } touched)
                m_members[i] = m_members[i] with { Depth = touched.Depth };
        m_members.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Order.CompareTo(b.Order));
        m_grouped = false;
    }

    void Refresh()
    {
        UiScene ui = App.System<UiScene>();
        // Each shape is refreshed even if regrouping is already certain; the cases for single runs
        // are then skipped, since Group marks all used runs as stale.
        bool regroup = !m_grouped;
        foreach (Member member in m_members)
        {
            if (member.Widget is not { } widget)
                continue;
            WidgetQuads shape = widget.Shape;
            switch (shape.Refresh(ui))
            {
                case WidgetQuads.Change.Values when !regroup:
                    shape.Write(m_runs[shape.Batch].Batch.Vertices, shape.Start);
                    m_runs[shape.Batch].Batch.Version++;
                    break;
                // A different vertex count shifts the shapes behind it, so the whole run is
                // written again.
                case WidgetQuads.Change.Count when !regroup:
                    m_runs[shape.Batch].Stale = true;
                    break;
                case WidgetQuads.Change.Group:
                    regroup = true;
                    break;
            }
        }
        if (regroup)
            Group();
        for (int i = 0; i < m_used; i++)
            if (m_runs[i].Stale)
                Write(m_runs[i]);
    }

    /// <summary>Groups consecutive widgets with the same texture and material into batches.</summary>
    void Group()
    {
        m_used = 0;
        Run? run = null;
        for (int i = 0; i < m_members.Count; i++)
        {
            Member member = m_members[i];
            // A model gets a run of its own and ends the current one. Two widgets with the same
            // texture before and after a model therefore land in separate batches, which keeps the
            // drawing order.
            if (member.Model != null)
            {
                Next(null, null, member.Model, i).Batch.Layer = member.Model.Layer;
                run = null;
            }
            else if (member.Widget?.Shape is { Visible: true } shape)
            {
                if (run == null || !ReferenceEquals(run.Batch.Texture, shape.Texture) || !ReferenceEquals(run.Batch.Material, shape.Material)
                    || run.Batch.Layer != shape.Layer)
                {
                    run = Next(shape.Texture, shape.Material, null, i);
                    run.Batch.Layer = shape.Layer;
                }
                // Refresh uses this index to find the run of a changed shape. Invisible shapes get
                // none and don't interrupt a run.
                shape.Batch = m_used - 1;
                run.End = i + 1;
            }
        }
        m_grouped = true;
    }

    /// <summary>
    /// Takes the next run, reusing an old one if possible. Its range starts empty and stays so for
    /// a model, so that Write adds no vertices.
    /// </summary>
    Run Next(Texture? texture, Material? material, Node? model, int first)
    {
        if (m_used == m_runs.Count)
            m_runs.Add(new());
        Run run = m_runs[m_used++];
        (run.Batch.Texture, run.Batch.Material, run.Batch.Model) = (texture, material, model);
        (run.First, run.End, run.Stale) = (first, first, true);
        return run;
    }

    void Write(Run run)
    {
        UiBatch batch = run.Batch;
        run.Stale = false;
        batch.Count = 0;
        batch.Version++;
        for (int i = run.First; i < run.End; i++)
        {
            if (m_members[i].Widget?.Shape is not { Visible: true } shape)
                continue;
            int count = batch.Count + shape.Count;
            // Grows to at least double the length: from 100, a need for 130 gives 200, and a need
            // for 250 gives 250.
            if (batch.Vertices.Length < count)
                Array.Resize(ref batch.Vertices, Math.Max(count, batch.Vertices.Length * 2));
            shape.Write(batch.Vertices, batch.Count);
            batch.Count = count;
        }
    }

    /// <summary>A widget, the root node of a 3D model or a touch area, with its position in the drawing order.</summary>
    public readonly record struct Member(Widget? Widget, Node? Model, TouchArea? Touch, int Depth, int Order);

    sealed class Run
    {
        public readonly UiBatch Batch = new();
        /// <summary>
        /// Range of indices into m_members, with End exclusive.
        /// </summary>
        public int First, End;
        public bool Stale;
    }
}
