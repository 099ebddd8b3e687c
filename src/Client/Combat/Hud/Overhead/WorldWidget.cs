namespace Ardo.Combat;

/// <summary>Hangs widgets in the world so that they look as on the screen: facing the camera, of the same size at any distance.</summary>
public static class WorldWidget
{
    public static void Place(Node widget, Vector3 position, Camera camera, float scale = 1)
    {
        (widget.Position, widget.Rotation) = (position, camera.Node.Rotation);
        float distance = Math.Max(camera.Near, Vector3.Dot(position - camera.Node.Position, camera.Node.Forward));
        widget.LocalScale =
            new(scale * 2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / Canvas.Height / widget.Parent!.Scale.X);
    }
}
