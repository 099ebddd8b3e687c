namespace Ardo.Engine;

/// <summary>The size of the UI in canvas units: 1280 × 720, with more width on wider screens and more height on taller ones.</summary>
public static class Canvas
{
    public const float BaseWidth = 1280, BaseHeight = 720;

    public static Vector2 Size
    {
        get
        {
            Vector2 screen = Device.ScreenSize;
            if (screen.X < 1 || screen.Y < 1)
                return new(BaseWidth, BaseHeight);
            float aspect = screen.X / screen.Y;
            return aspect >= BaseWidth / BaseHeight ? new(BaseHeight * aspect, BaseHeight) : new(BaseWidth, BaseWidth / aspect);
        }
    }

    public static float Width => Size.X;

    public static float Height => Size.Y;
}
