using System.Text.RegularExpressions;

namespace Ardo.Engine;

/// <summary>Positions a node as its template line says: at an offset from the centre of its parent, or anchored to the parent's sides.</summary>
static partial class TemplatePosition
{
    /// <summary>
    /// Applies a position such as "0,150", "left+170,middle" or "right-180,top-190", or "2,0,-3" for 3D objects. Returns false for invalid text.
    /// </summary>
    public static bool Put(Node node, string text, Vector2 step)
    {
        string[] parts = text.Split(',');
        if (parts.Length == 3 && TemplateValues.Numbers(text) is [var worldX, var worldY, var worldZ])
        {
            node.LocalPosition = new(worldX + step.X, worldY + step.Y, worldZ);
            return true;
        }
        if (parts.Length != 2 || Coordinate().Match(parts[0]) is not { Success: true } x
            || Coordinate().Match(parts[1]) is not { Success: true } y) return false;
        if (x.Groups["side"].Value is "top" or "middle" or "bottom" || y.Groups["side"].Value is "left" or "center" or "right") return false;
        Vector2 offset = new Vector2(Offset(x), Offset(y)) + step;
        Vector2 middle = Middle(node.Parent);
        node.LocalPosition = new(middle + offset, node.LocalPosition.Z);
        Hold(node, x.Groups["side"].Value, offset.X);
        Hold(node, y.Groups["side"].Value, offset.Y);
        return true;
    }

    /// <summary>Anchors the widget to all sides of its parent, with the margins "left,bottom,right,top". Returns false for invalid numbers.</summary>
    public static bool Fill(Node node, string insets)
    {
        float[]? edges = insets.Length == 0 ? [0, 0, 0, 0] : TemplateValues.Numbers(insets);
        if (edges is not [var left, var bottom, var right, var top]) return false;
        if (RectAround(node) is { } around) Rect(node).AnchorTo(around, (int)left, (int)bottom, -(int)right, -(int)top);
        return true;
    }

    /// <summary>Returns the node's widget or panel; adds a widget if there is none.</summary>
    public static UiRect Rect(Node node) => UiRect.RectOn(node) ?? node.Add<Widget>();

    static void Hold(Node node, string side, float offset)
    {
        if (side is "" or "middle" or "center" || RectAround(node) is not { } around) return;
        UiRect rect = Rect(node);
        Rect area = rect.Area;
        // A template gives the position of the pivot, but an anchor holds that of a side, so the distance from the pivot to the side is added.
        (Anchor anchor, Anchor opposite, float share, float edge, float across) = side switch
        {
            "left" => (rect.LeftAnchor, rect.RightAnchor, 0, area.X, area.Width),
            "right" => (rect.RightAnchor, rect.LeftAnchor, 1, area.X + area.Width, -area.Width),
            "bottom" => (rect.BottomAnchor, rect.TopAnchor, 0, area.Y, area.Height),
            _ => (rect.TopAnchor, rect.BottomAnchor, 1f, area.Y + area.Height, -area.Height),
        };
        anchor.Set(around, share, (int)MathF.Round(offset + edge));
        // A widget with a single anchor moves, but a panel is stretched. So the panel's opposite side is anchored, too.
        if (rect is Panel) opposite.Set(around, share, (int)MathF.Round(offset + edge + across));
    }

    static Node? RectAround(Node node)
    {
        for (Node? above = node.Parent; above != null; above = above.Parent) if (UiRect.RectOn(above) != null) return above;
        return null;
    }

    static Vector2 Middle(Node? node)
    {
        Rect area = node == null ? default : UiRect.RectOn(node)?.Area ?? default;
        return new(area.X + (area.Width / 2), area.Y + (area.Height / 2));
    }

    static float Offset(Match coordinate) => TemplateValues.Numbers(coordinate.Groups["offset"].Value) is [var number] ? number : 0;

    [GeneratedRegex(@"^(?<side>left|center|right|top|middle|bottom)?(?<offset>[+-]?\d*\.?\d+)?$")]
    private static partial Regex Coordinate();
}
