namespace Ardo.Host;

public partial class TestHost
{
    /// <summary>Taps the middle of a widget.</summary>
    public void Tap(UiRect widget) => Tap(Place(widget));

    /// <summary>Taps the active widget on the first object of this name.</summary>
    public void Tap(string name) => Tap(Place(name));

    /// <summary>Drags from the middle of a widget by this many canvas units.</summary>
    public void Drag(UiRect widget, Vector2 way, int frames = 10) =>
        Drag(Place(widget), Place(widget) + way * (ScreenSize.Y / Canvas.Height), frames);

    /// <summary>Moves the mouse over the middle of a widget without pressing.</summary>
    public void Point(UiRect widget)
    {
        Devices.Mouse(Place(widget), pressed: false);
        Step();
    }

    /// <summary>Where the middle of a widget is on the screen, in pixels.</summary>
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
