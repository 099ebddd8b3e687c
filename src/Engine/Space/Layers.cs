namespace Ardo.Engine;

/// <summary>The fixed layers of nodes. Cameras, touch input and physics queries select layers by bit masks.</summary>
public static class Layers
{
    static readonly string[] s_names =
    [
        "Default", "TransparentFX", "UI", "UI_Reflect_Target", "Water", "ScreenUI", "HideUI", "player", "OtherPC", "Monster", "NPC", "Actor", "IngameFX",
        "Background", "Background_Terrain", "Background_Static", "Background_ViewBlock_Passless", "Background_ViewBlock_AlphaBlend",
        "Background_Burshed_Object", "Background_ChunkParticle", "Background_Engine_StaticBatching",
    ];

    /// <summary>Returns the layer's index, or −1 if there is none of this name.</summary>
    public static int Index(string name) => Array.IndexOf(s_names, name);

    public static string Name(int layer) => layer >= 0 && layer < s_names.Length ? s_names[layer] : "";

    /// <summary>Returns a mask with a bit for each of these layers.</summary>
    public static int Mask(params string[] names)
    {
        int mask = 0;
        foreach (string name in names)
            if (Index(name) is >= 0 and var layer)
                mask |= 1 << layer;
        return mask;
    }
}
