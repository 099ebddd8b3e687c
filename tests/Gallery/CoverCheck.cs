using Ardo.Content;

namespace Ardo.Gallery;

/// <summary>Finds buttons that a click can't reach because something invisible in the same window lies over them, such as an empty list.</summary>
static class CoverCheck
{
    /// <summary>Parts of a button's width and height at which it is tested. One point in reach is enough, since a button may contain smaller buttons.</summary>
    static readonly (float X, float Y)[] s_points = [(0.5f, 0.5f), (0.25f, 0.5f), (0.75f, 0.5f), (0.5f, 0.25f), (0.5f, 0.75f), (0.1f, 0.1f), (0.9f, 0.9f)];

    /// <summary>Returns one line for each covered button of the open windows.</summary>
    public static IEnumerable<string> FindCovered()
    {
        UiCamera eye = Node.Find<UiCamera>()!;
        foreach (Button button in UIManager.Instance!.Node.GetAll<Button>(below: true))
        {
            if (!button.Node.ActiveInTree || !button.isEnabled || button.Node.Get<UiRect>() is not { FinalAlpha: > 0.05f } rect) continue;
            Node[] hits = [.. PointsOf(rect).Select(point => eye.HitAt(point, eye.EventMask)?.Node).OfType<Node>()];
            if (hits.Length > 0 && hits.All(hit => !IsBelow(hit, button.Node) && WindowOf(hit) == WindowOf(button.Node) && IsObstacle(hit)))
                yield return $"{button.Node.Name} is covered by {hits[0].Parent?.Name}/{hits[0].Name}";
        }
    }

    /// <summary>The points on the screen, without those that a scrolled list cuts off.</summary>
    static IEnumerable<Vector2> PointsOf(UiRect rect)
    {
        Vector3[] corners = rect.Corners;
        Panel? panel = rect.Node.GetAbove<Panel>();
        foreach ((float x, float y) in s_points)
        {
            Vector3 point = corners[0] + ((corners[2] - corners[0]) * new Vector3(x, y, 0));
            if (panel?.Hides(panel.Node.ToLocal(point)) == true) continue;
            Vector3 place = Node.Find<UiCamera>()!.Camera.ToScreen(point);
            yield return new(place.X, place.Y);
        }
    }

    /// <summary>
    /// Whether the control is invisible and doesn't react to clicks. The invisible areas that close a popup when the player clicks beside it do react.
    /// </summary>
    static bool IsObstacle(Node node) => node.Get<Button>() is not { Clicked.Count: > 0 } && node.Get<EventTrigger>() is not { Clicked.Count: > 0 }
        && node.Name != nameof(HideAndSeekGameBoardUI.m_objCollider) // blocks the skills on purpose
        && !node.GetAll<Sprite>(below: true).Exists(sprite => sprite.SpriteName != "" && sprite.FinalAlpha > 0.05f)
        && !node.GetAll<Label>(below: true).Exists(label => label.Text != "" && label.FinalAlpha > 0.05f);

    static UIBase2D? WindowOf(Node node) => node.Get<UIBase2D>() ?? node.GetAbove<UIBase2D>();

    static bool IsBelow(Node? node, Node top)
    {
        while (node is not null && node != top) node = node.Parent;
        return node is not null;
    }
}
