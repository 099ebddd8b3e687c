namespace Ardo.Ui;

/// <summary>The screen's aspect ratio and safe area.</summary>
public static class ScreenArea
{
    static readonly List<Vector3> sPositions = [];
    static readonly List<Vector3> sProjectedPositions = [];

    /// <summary>Returns the factors by which an image of this size must be enlarged in width and height to cover the screen.</summary>
    public static Vector2 GetScreenAspcectRate(float width, float height)
    {
        float design = width / height, screen = Device.ScreenSize.X / Device.ScreenSize.Y;
        Debug.Log("[test] GetScreenAspcectRate : ", design, " ", screen);
        return design > screen ? new(design / screen, 1) : design < screen ? new(1, screen / design) : Vector2.One;
    }

    /// <summary>Returns the whole screen in viewport coordinates.</summary>
    public static Rect GetFullRect() => new(0, 0, 1, 1);

    /// <summary>Whether the screen has a notch or rounded corners that windows must avoid; never true on desktops.</summary>
    public static bool IOSXCheck() => false;

    /// <summary>Returns the width of the unsafe area at the left edge.</summary>
    public static float IOSXSafeX() => Device.SafeArea.X;

    /// <summary>Returns the width of the safe area minus that of the unsafe area at the left edge.</summary>
    public static float IOSXSafeWidth() => Device.SafeArea.Width - Device.SafeArea.X;

    /// <summary>Projects a box onto the screen and returns the world positions of the centre and corners of its outline.</summary>
    public static void CalculateProjectedCenter(
        Vector3 min, Vector3 size, out Vector3 resultCenter, out Vector3 resultMin, out Vector3 resultMax, Camera targetCamera)
    {
        sPositions.Clear();
        sProjectedPositions.Clear();
        for (int corner = 0; corner < 8; corner++)
            sPositions.Add(min + (size * new Vector3(corner & 1, corner >> 1 & 1, corner >> 2)));
        foreach (Vector3 position in sPositions) sProjectedPositions.Add(targetCamera.ToScreen(position));
        Vector3 low = sProjectedPositions.Aggregate(Vector3.Min), high = sProjectedPositions.Aggregate(Vector3.Max);
        resultCenter = targetCamera.ToWorld((low + high) / 2);
        resultMin = targetCamera.ToWorld(low);
        resultMax = targetCamera.ToWorld(high);
    }
}
