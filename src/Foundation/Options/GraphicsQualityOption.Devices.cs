namespace Ardo.Options;

// Chooses a preset by the device's processor, memory and screen, without drawing anything. The game itself measures its frames instead.
public sealed partial class GraphicsQualityOption
{
    /// <summary>Version of the shaders that all graphics cards have on which the game runs, times ten.</summary>
    const int SHADER_LEVEL = 40;

    /// <summary>By how much a preset above the lowest one costs more than the screen's size alone.</summary>
    static readonly float[] s_costs = [30, 80, 130];

    public void AutoQualityOptionSetting() => ChangePresetOption(PresetFor(
        (int)Device.ScreenSize.X, (int)Device.ScreenSize.Y, SHADER_LEVEL, Device.Processors, Device.GraphicsMemoryMb));

    /// <summary>Returns the flags of one of the four lower presets.</summary>
    internal static long PresetFor(int width, int height, int shaderLevel, int processors, int memoryMb)
    {
        int capability = (shaderLevel > 29 ? 3000 : 2000) * (processors > 5 ? 3 : processors >= 3 ? 2 : 1);
        capability = memoryMb >= 512 ? capability * 2 : memoryMb <= 128 ? capability / 2 : capability;
        float screen = ((float)(width * height) + 120_000) * 6e-5f;
        return QualityOptions[s_costs.TakeWhile(cost => screen * cost < capability).Count()];
    }
}
