namespace Ardo.Engine;

/// <summary>The camera that draws the UI on its layers, in the order of the panels, and receives touches for it.</summary>
public sealed class UiCamera : Component
{
    Camera? m_camera;

    public Camera Camera => m_camera.Live() ?? (m_camera = Node.Get<Camera>() ?? Node.Add<Camera>());

    /// <summary>The layers on which touch areas receive touches.</summary>
    public int EventMask { get; set; } = -1;

    /// <summary>The touch whose callbacks are running now, or null.</summary>
    public static UiTouch? Touch => App.System<UiTouches>().Current;

    /// <summary>The node with the focus, such as an input field in which the player is typing, or null.</summary>
    public static Node? Focus { get => App.System<UiTouches>().Focus; set => App.System<UiTouches>().Focus = value; }

    /// <summary>The node under the mouse pointer, or null.</summary>
    public static Node? Hovered => App.System<UiTouches>().Hovered;

    public static ControlScheme Scheme => App.System<UiTouches>().Scheme;

    /// <summary>Invoked after each change of the window's size.</summary>
    public static Signal Resized => App.System<UiScene>().Resized;

    /// <summary>Whether a press at this position is probably a mistake: it follows right after a click there, and another control has appeared since.</summary>
    public static bool IsHasty(Vector2 place) => App.System<UiTouches>().IsHasty(place);

    /// <summary>Must be called when existing controls show a new question or message, so that a quick second press doesn't confirm it unread.</summary>
    public static void Renew(Node shown) => App.System<UiTouches>().Renew(shown);

    /// <summary>Returns the topmost touch area at a screen position on the layers of the mask, or null.</summary>
    public TouchArea? HitAt(Vector2 point, int mask = -1)
    {
        Ray ray = Camera.RayAt(point);
        IReadOnlyList<Panel> panels = App.System<UiScene>().Panels;
        for (int i = panels.Count - 1; i >= 0; i--)
            if (panels[i].Content.HitAt(ray, mask) is { } area)
                return area;
        return null;
    }

    protected override void OnCreated() => (Camera.Orthographic, Camera.Size, Camera.ShowsWindows) = (true, 1, true);

    protected override void OnEnabled() => App.System<UiTouches>().Cameras.Add(this);

    protected override void OnDisabled() => App.System<UiTouches>().Cameras.Remove(this);
}
