namespace Ardo.Engine;

/// <summary>What one camera shows in one frame.</summary>
sealed class CameraView(Camera camera)
{
    public Camera Camera { get; } = camera;
    public Matrix4x4 ViewProjection { get; } = camera.ViewProjection;
}
