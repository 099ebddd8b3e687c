namespace Ardo.Engine;

/// <summary>The camera of the interface: what lies on its layers is drawn in the order of the panels, and takes touches.</summary>
public sealed class UiCamera : Component
{
    Camera? m_camera;

    public Camera Camera => m_camera.Live() ?? (m_camera = Node.Get<Camera>() ?? Node.Add<Camera>());

    /// <summary>Layers whose touch areas answer.</summary>
    public int EventMask { get; set; } = -1;

    /// <summary>The touch whose callbacks run now.</summary>
    public static UiTouch? Touch => App.System<UiTouches>().Current;

    /// <summary>The object that has the focus, as an input field while the player writes.</summary>
    public static Node? Focus { get => App.System<UiTouches>().Focus; set => App.System<UiTouches>().Focus = value; }

    /// <summary>The object under the mouse.</summary>
    public static Node? Hovered => App.System<UiTouches>().Hovered;

    public static ControlScheme Scheme => App.System<UiTouches>().Scheme;

    /// <summary>Once for each new size of the window.</summary>
    public static Signal Resized => App.System<UiScene>().Resized;

    /// <summary>Whether a press comes so soon after a click at the same place that it can't be meant for what lies there now.</summary>
    public static bool IsHasty(Vector2 place) => App.System<UiTouches>().IsHasty(place);

    /// <summary>The same controls ask or tell something new: a quick second press isn't meant for it.</summary>
    public static void Renew(Node shown) => App.System<UiTouches>().Renew(shown);

    /// <summary>The top-most touch area under a point of the screen, of the layers in the mask.</summary>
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
