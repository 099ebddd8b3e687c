namespace Ardo.Combat;

/// <summary>Places widgets in the 3D world so that they face the camera and keep their size on the screen at any distance.</summary>
public static class WorldWidget
{
    /// <param name="lift">How much higher the widget appears on the screen, in UI units.</param>
    public static void Place(Node widget, Vector3 position, Camera camera, float scale = 1, float lift = 0)
    {
        float distance = Math.Max(camera.Near, Vector3.Dot(position - camera.Node.Position, camera.Node.Forward));
        float unit = 2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / Canvas.Height;
        (widget.Position, widget.Rotation) = (position + (camera.Node.Up * (lift * unit)), camera.Node.Rotation);
        widget.LocalScale = new(scale * unit / widget.Parent!.Scale.X);
    }
}
