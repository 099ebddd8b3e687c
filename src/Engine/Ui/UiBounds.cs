namespace Ardo.Engine;

/// <summary>Calculates the bounds of widgets.</summary>
public static class UiBounds
{
    /// <summary>Returns the box around all active widgets on a node and below it, in the local space of another node; empty if there are none.</summary>
    public static Bounds Of(Node node, Node? space = null, bool inactive = false)
    {
        Bounds bounds = Bounds.Empty;
        space ??= node;
        Matrix4x4.Invert(space.WorldMatrix, out Matrix4x4 toSpace);
        Include(node, toSpace, inactive, ref bounds);
        return bounds;
    }

    /// <summary>Returns the box around all active widgets below a node, without the widgets on the node itself, in the local space of another node.</summary>
    public static Bounds Below(Node node, Node? space = null)
    {
        Bounds bounds = Bounds.Empty;
        Matrix4x4.Invert((space ?? node).WorldMatrix, out Matrix4x4 toSpace);
        foreach (Node child in node.Children)
            if (child.Active)
                Include(child, toSpace, false, ref bounds);
        return bounds;
    }

    /// <summary>Returns the box around a single rectangle in the local space of another node.</summary>
    public static Bounds In(this UiRect rect, Node space)
    {
        Matrix4x4.Invert(space.WorldMatrix, out Matrix4x4 toSpace);
        return Box(rect, toSpace);
    }

    static void Include(Node node, in Matrix4x4 toSpace, bool inactive, ref Bounds bounds)
    {
        foreach (Component component in node.Components)
        {
            if (component is Panel { Clips: true } panel)
            {
                bounds.Include(Box(panel, toSpace)); // Content of a clipping panel isn't visible beyond the panel's region.
                return;
            }
            if (component is Widget { CountsInBounds: true, Destroyed: false } widget)
                bounds.Include(Box(widget, toSpace));
        }
        foreach (Node child in node.Children)
            if (inactive || child.Active)
                Include(child, toSpace, inactive, ref bounds);
    }

    static Bounds Box(UiRect rect, in Matrix4x4 toSpace)
    {
        Rect area = rect.Area;
        return new Bounds(new(area.X, area.Y, 0), new(area.Right, area.Top, 0)).In(rect.Node.WorldMatrix * toSpace);
    }
}
