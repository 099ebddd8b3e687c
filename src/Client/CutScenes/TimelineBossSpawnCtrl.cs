using Ardo.Assets;
using Ardo.Data;
using Ardo.World;
using unit_meta;

namespace Ardo.CutScenes;

/// <summary>Gives the boss model of a cut-scene the texture of the boss that spawns.</summary>
public sealed class TimelineBossSpawnCtrl : Component
{
    public Renderer? renderer;

    public void SetUnitRenderer(int unitMetaId)
    {
        if (MetaTable.Instance.Get<unit_data>(unitMetaId)?.Variation_texture is not { Length: > 0 } name) return;
        if (RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.BundleRootPath + name) is { } texture)
            renderer?.Material?.Set(UnitRender.MAIN_TEXTURE, texture);
    }
}
