namespace Ardo.Builder.World;

/// <summary>The colours of a dungeon. All dungeons share the same models of walls, pipes and lamps, and differ in stone, metal and accent colour.</summary>
public sealed record CellarColors(Vector3 Low, Vector3 Middle, Vector3 High, Vector3 Metal, Vector3 MetalDark, Vector3 MetalLight, Vector3 Accent)
{
    static readonly Dictionary<string, CellarColors> All = new()
    {
        ["rain"] = Of(0x1F4152, 0x437A84, 0x9CC4B4, 0xC27A4C, 0x3C7A74, 0xF0B47C, 0x55B394),
        ["fire"] = Of(0x30243E, 0x5E4660, 0xA87872, 0x3E3444, 0x241C2C, 0x86626A, 0xE9743A),
        ["nest"] = Of(0x4A2C56, 0x86506E, 0xDDA27C, 0xC98A44, 0x6E4472, 0xF2CC80, 0xF0B04A),
        ["watch"] = Of(0x1E2444, 0x3C4A74, 0x7C90B4, 0x6A6E8C, 0x2C3050, 0xA8B4CC, 0xE9B44A),
        ["mint"] = Of(0x5A3440, 0x9A5E50, 0xE2AE74, 0xD9804A, 0x8E4A38, 0xFFC080, 0xE9B44A),
        ["books"] = Of(0x4C3044, 0x8A5A50, 0xD2AA7C, 0xB98252, 0x5B3A33, 0xE9C48A, 0x2E8C88),
        ["night"] = Of(0x18183A, 0x34346A, 0x7474B4, 0x4C5088, 0x20204A, 0x9AA4E0, 0x8AA8FF),
        ["paper"] = Of(0x5E4458, 0xA87C78, 0xF0D8B0, 0xB98252, 0x8A5638, 0xFFF3DA, 0xD9603F),
    };

    public static CellarColors Read(ContentLine line) =>
        All.GetValueOrDefault(line.Setting("dress", "rain")) ?? throw line.Error($"unknown dress {line.Setting("dress")}: use {string.Join(", ", All.Keys)}");

    /// <summary>Returns the colour of the stone at a relative height of the wall, from 0 to 1.</summary>
    public Vector3 Stone(float height) => Mix(Mix(Low, Middle, SmoothStep(0, .5f, height)), High, SmoothStep(.5f, 1.1f, height));

    static CellarColors Of(uint low, uint middle, uint high, uint metal, uint dark, uint light, uint accent) =>
        new(Hex(low), Hex(middle), Hex(high), Hex(metal), Hex(dark), Hex(light), Hex(accent));
}
