namespace Ardo.Combat;

/// <summary>Makes a widget in the 3D world clickable. It receives only clicks that no screen widget has taken.</summary>
public class WorldButton : Component
{
    public Signal Clicked { get; } = new();

    /// <summary>Returns whether the widget covers this screen position.</summary>
    public virtual bool Covers(Camera camera, Vector2 pos)
    {
        if (!Node.ActiveInTree || Node.Layer != Layers.Index("ScreenUI") || Node.Get<Widget>() is not { } widget) return false;
        Vector2 size = widget is Label label ? label.TextSize : new(widget.Width, widget.Height);
        Vector3 middle = camera.ToScreen(Node.Position);
        Vector2 way = Vector2.Abs(pos - new Vector2(middle.X, middle.Y)) * Canvas.Height / Device.ScreenSize.Y;
        return middle.Z > 0 && way.X < size.X / 2 && way.Y < size.Y / 2;
    }

    public virtual void Touch() => Clicked.Invoke();
}
