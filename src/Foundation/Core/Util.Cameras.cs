using Ardo.Ui;

namespace Ardo.Core;

// Functions for cameras and screen positions.
public static partial class Util
{
    /// <summary>Moves a node that is out of view to the nearest edge of the screen.</summary>
    public static void pushObjectBackInFrustum(Node obj)
    {
        if (IWorldCamera.Instance?.MainCamera is not { } camera) return;
        Vector3 seen = camera.ToViewport(obj.Position);
        obj.Position = FromViewport(camera, new(Math.Clamp(seen.X, 0, 1), Math.Clamp(seen.Y, 0, 1), seen.Z));
    }

    /// <summary>Returns the world position at a pixel. Without a camera, returns the pixel's offset from the centre of the screen.</summary>
    public static Vector3 getWorldPoint(Vector3 screenPoint, Camera? cam)
    {
        Vector2 size = Device.ScreenSize;
        return cam is null
            ? new(MathF.Round(screenPoint.X - (size.X / 2)), MathF.Round(screenPoint.Y - (size.Y / 2)), screenPoint.Z)
            : FromViewport(cam, new(Math.Clamp(screenPoint.X / size.X, 0, 1), Math.Clamp(screenPoint.Y / size.Y, 0, 1), screenPoint.Z));
    }

    /// <summary>Gives the world camera a fixed aspect ratio. A screen with another aspect ratio gets black bars.</summary>
    public static void setupCamera(float targetWidthAspect, float targetHeightAspect)
    {
        if (IWorldCamera.Instance?.MainCamera is not { } camera) return;
        camera.Aspect = targetWidthAspect / targetHeightAspect;
        float a = Device.ScreenSize.X / targetWidthAspect, b = Device.ScreenSize.Y / targetHeightAspect;
        float side = a < b ? 0 : ((b / a) - 1) / 2, top = a < b ? ((a / b) - 1) / 2 : 0;
        Rect old = camera.Rect;
        camera.Rect = new(old.X - side, old.Y - top, old.Width + (2 * side), old.Height + (2 * top));
    }

    /// <summary>Restricts the camera to a part of the screen, without changing the scale or position of what it shows.</summary>
    public static void SetScissorRect(Camera cam, Rect r)
    {
        float x = Math.Max(r.X, 0), y = Math.Max(r.Y, 0);
        float width = Math.Min(r.Width + Math.Min(r.X, 0), 1 - x), height = Math.Min(r.Height + Math.Min(r.Y, 0), 1 - y);
        cam.Rect = ScreenArea.GetFullRect();
        Matrix4x4 whole = cam.Lens();
        cam.Rect = new(x, y, width, height);
        cam.Projection = whole * Matrix4x4.CreateScale(1 / width, 1 / height, 1)
            * Matrix4x4.CreateTranslation(((1 - (2 * x)) / width) - 1, ((1 - (2 * y)) / height) - 1, 0);
    }

    static Vector3 FromViewport(Camera camera, Vector3 point)
    {
        Rect part = camera.Rect;
        return camera.ToWorld(new(
            (part.X + (point.X * part.Width)) * Device.ScreenSize.X, (part.Y + (point.Y * part.Height)) * Device.ScreenSize.Y, point.Z));
    }
}
