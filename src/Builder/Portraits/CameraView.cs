namespace Ardo.Builder.Portraits;

/// <summary>A camera view: the centre and height of the visible area in metres, the camera's rotation in degrees, and the image size in canvas units.</summary>
public sealed record CameraView(Vector3 Middle, float Height, float Turn, float Tilt, float Size)
{
    /// <summary>The rotation of the camera.</summary>
    public Matrix4x4 Turned => Matrix4x4.CreateRotationY(Turn * MathF.PI / 180) * Matrix4x4.CreateRotationX(Tilt * MathF.PI / 180);

    /// <summary>Returns a view from the same direction that shows the whole model, whatever its size.</summary>
    public CameraView Around(IEnumerable<Vector3> model)
    {
        const float Room = 1.06f;
        Matrix4x4 turned = Turned;
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (Vector3 place in model)
        {
            Vector3 seen = Vector3.Transform(place, turned);
            (least, most) = (Vector3.Min(least, seen), Vector3.Max(most, seen));
        }
        Vector3 size = most - least;
        return this with { Middle = Vector3.Transform((least + most) / 2, Matrix4x4.Transpose(turned)), Height = MathF.Max(size.X, size.Y) * Room };
    }
}
