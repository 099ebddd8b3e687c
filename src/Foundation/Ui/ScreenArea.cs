namespace Ardo.Ui;

/// <summary>The shape of the screen, and what a window may use of it.</summary>
public static class ScreenArea
{
    static readonly List<Vector3> sPositions = [];
    static readonly List<Vector3> sProjectedPositions = [];

    /// <summary>How much a picture of this shape must grow in width or height to cover the screen.</summary>
    public static Vector2 GetScreenAspcectRate(float width, float height)
    {
        float design = width / height, screen = Device.ScreenSize.X / Device.ScreenSize.Y;
        Debug.Log("[test] GetScreenAspcectRate : ", design, " ", screen);
        return design > screen ? new(design / screen, 1) : design < screen ? new(1, screen / design) : Vector2.One;
    }

    /// <summary>The whole screen, as cameras measure it.</summary>
    public static Rect GetFullRect() => new(0, 0, 1, 1);

    /// <summary>Whether the screen has edges that a window's parts must avoid; desktops have none.</summary>
    public static bool IOSXCheck() => false;

    /// <summary>How far the left edge must stay free.</summary>
    public static float IOSXSafeX() => Device.SafeArea.X;

    /// <summary>What is left of the width without that edge.</summary>
    public static float IOSXSafeWidth() => Device.SafeArea.Width - Device.SafeArea.X;

    /// <summary>The points of the world that lie at the middle and the corners of a box's outline on the screen.</summary>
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
