/*
 * Caches the quads that one widget creates in local space and copies them, transformed and tinted,
 * into the vertex array of a batch. Refresh has to run before Write: it refills the cache if it is
 * stale, takes over the node's pose, layer and look, and returns how much of the batch is
 * affected. Write then relies on the count and look stored by that call. Filling goes through the
 * lists of UiScene that all widgets share, so their content is only valid within one Fill.
 */
namespace Ardo.Engine;

/// <summary>The current quads of a widget and their position in its batch.</summary>
sealed class WidgetQuads(Widget widget)
{
    UiVertex[] m_quads = [];
    int m_pose = -1;
    bool m_regroup;
    Look m_look;

    /// <summary>Whether the quads must be created again.</summary>
    public bool Stale = true;
    public Panel? Panel;
    public Texture? Texture;
    public Material? Material;
    public int Batch, Start, Layer;

    public enum Change
    {
        None,

        /// <summary>Vertices have changed, but not their number.</summary>
        Values,

        /// <summary>The number of vertices has changed.</summary>
        Count,

        /// <summary>Texture, material or layer has changed, so the widget may need another batch.</summary>
        Group,
    }

    public int Count { get; private set; }

    public bool Visible => Count > 0 && m_look.Visible;

    /// <summary>Updates the quads and returns what has changed.</summary>
    public Change Refresh(UiScene ui)
    {
        Change change = Change.None;
        // Both are read before Fill and the new look can change them, as they are compared with
        // the new state below.
        bool visible = Visible;
        int count = Count;
        if (Stale)
        {
            Fill(ui);
            change = Count == count ? Change.Values : Change.Count;
        }
        if (Layer != widget.Node.Layer)
            (Layer, m_regroup) = (widget.Node.Layer, true);
        int pose = widget.Node.PoseVersion;
        ref readonly Look look = ref widget.Shown;
        if (pose != m_pose || look != m_look)
        {
            (m_pose, m_look) = (pose, look);
            // A changed count outranks changed values, so it must not be overwritten here.
            change = change == Change.None ? Change.Values : change;
        }
        // Appearing or disappearing counts as a regrouping, while changes to a widget that stays
        // hidden are reported as None.
        if (visible == Visible && !m_regroup)
            return Visible ? change : Change.None;
        m_regroup = false;
        return Change.Group;
    }

    /// <summary>Writes the quads to a batch, in world space.</summary>
    public void Write(UiVertex[] target, int start)
    {
        Start = start;
        Matrix4x4 world = widget.Node.WorldMatrix;
        // Moves the quads down along the node's own Y axis, by Sunk in local units.
        world.Translation -= new Vector3(world.M21, world.M22, world.M23) * m_look.Sunk;
        ReadOnlySpan<UiVertex> from = m_quads.AsSpan(0, Count);
        Span<UiVertex> to = target.AsSpan(start, Count);
        for (int i = 0; i < from.Length; i++)
        {
            ref readonly UiVertex corner = ref from[i];
            to[i].Position = Vector3.Transform(corner.Position, world);
            to[i].Uv = corner.Uv;
            to[i].Rgba = m_look.Apply(corner.Rgba);
            // Checked at each quad's fourth corner. The top byte is alpha, and the combined value
            // is 0 there only if all four corners have none.
            if (i % 4 == 3 && Material == null && (to[i].Rgba | to[i - 1].Rgba | to[i - 2].Rgba | to[i - 3].Rgba) >> 24 == 0)
                // Collapses fully transparent quads, so that no pixels are drawn for them.
                to[i].Position = to[i - 1].Position = to[i - 2].Position = to[i - 3].Position;
        }
    }

    void Fill(UiScene ui)
    {
        // Reset before OnFill, so that a Redraw during it still counts and a failing widget isn't
        // filled again each time.
        Stale = false;
        (List<Vector3> vertices, List<Vector2> uvs, List<Color> colors) = (ui.Vertices, ui.Uvs, ui.Colors);
        vertices.Clear();
        uvs.Clear();
        colors.Clear();
        Texture? texture = null;
        Material? material = null;
        try
        {
            widget.OnFill(vertices, uvs, colors);
            (texture, material) = (widget.mainTexture.Live(), widget.material.Live());
        }
        catch (Exception e)
        {
            Log.Fault(e, widget, nameof(Widget.OnFill));
            vertices.Clear();
        }
        m_regroup |= !ReferenceEquals(texture, Texture) || !ReferenceEquals(material, Material);
        (Texture, Material) = (texture, material);
        // Rounds down to whole quads: 10 vertices, 9 UVs and 10 colours give 8, thus two quads.
        Count = texture == null && material == null ? 0 : Math.Min(vertices.Count, Math.Min(uvs.Count, colors.Count)) & ~3;
        // Doubles the array, but with at most 256 spare vertices: for length 400 and count 404 it
        // becomes 660.
        if (m_quads.Length < Count)
            m_quads = new UiVertex[Math.Max(Count, Math.Min(m_quads.Length * 2, Count + 256))];
        Color last = default;
        uint rgba = 0;
        for (int i = 0; i < Count; i++)
        {
            Color color = colors[i];
            if (!color.Equals(last))
                (last, rgba) = (color, color.ToRgba());
            m_quads[i] = new() { Position = vertices[i], Uv = uvs[i], Rgba = rgba };
        }
    }
}
