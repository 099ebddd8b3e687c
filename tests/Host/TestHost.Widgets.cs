namespace Ardo.Host;

public partial class TestHost
{
    const int MostTabs = 30;

    /// <summary>Clicks the middle of a widget.</summary>
    public virtual void Tap(UiRect widget) => Tap(Place(widget));

    /// <summary>Clicks the widget of the first active node with this name.</summary>
    public void Tap(string name) => Tap(Place(name));

    /// <summary>Drags from the middle of a widget by this distance in canvas units.</summary>
    public void Drag(UiRect widget, Vector2 way, int frames = 10) =>
        Drag(Place(widget), Place(widget) + way * (ScreenSize.Y / Canvas.Height), frames);

    /// <summary>Moves the mouse to the middle of a widget without pressing.</summary>
    public void Point(UiRect widget)
    {
        Devices.Mouse(Place(widget), pressed: false);
        Step();
    }

    /// <summary>Presses Tab until the frame that marks the focus surrounds the widget, then Enter. The click follows in the next frame.</summary>
    public void PressByKeys(UiRect widget, Widget frame)
    {
        for (int i = 0; i < MostTabs && !(frame.Active && Vector2.Distance(Place(frame), Place(widget)) < 1); i++)
            Press("Tab");
        Press("Enter");
        Step();
    }

    /// <summary>Returns the screen position of a widget's middle in pixels.</summary>
    public static Vector2 Place(UiRect widget)
    {
        Vector3[] corners = widget.Corners;
        Vector3 place = (Node.Find<UiCamera>() ?? throw new InvalidOperationException("There is no interface camera."))
            .Camera.ToScreen((corners[0] + corners[2]) / 2);
        return new(place.X, place.Y);
    }

    static Vector2 Place(string name) =>
        Place(Node.Find(name)?.Get<UiRect>() ?? throw new InvalidOperationException($"There is no active widget \"{name}\"."));
}
