namespace Ardo.Options;

// Chooses a preset by the device's processors, graphics memory and screen size. Only a developer command uses it; the game itself measures frame times.
public sealed partial class GraphicsQualityOption
{
    /// <summary>The shader version, times ten, that every supported graphics card has.</summary>
    const int SHADER_LEVEL = 40;

    /// <summary>
    /// Cost factors of the presets above the lowest one. A device can use a preset if this factor times the size of its screen is below its capability.
    /// </summary>
    static readonly float[] s_costs = [30, 80, 130];

    public void AutoQualityOptionSetting() => ChangePresetOption(PresetFor(
        (int)Device.ScreenSize.X, (int)Device.ScreenSize.Y, SHADER_LEVEL, Device.Processors, Device.GraphicsMemoryMb));

    /// <summary>Returns the flags of the highest preset that the device can use. The highest of all presets is never chosen.</summary>
    internal static long PresetFor(int width, int height, int shaderLevel, int processors, int memoryMb)
    {
        int capability = (shaderLevel > 29 ? 3000 : 2000) * (processors > 5 ? 3 : processors >= 3 ? 2 : 1);
        capability = memoryMb >= 512 ? capability * 2 : memoryMb <= 128 ? capability / 2 : capability;
        float screen = ((float)(width * height) + 120_000) * 6e-5f;
        return QualityOptions[s_costs.TakeWhile(cost => screen * cost < capability).Count()];
    }
}
