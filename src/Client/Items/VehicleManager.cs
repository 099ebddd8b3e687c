using Ardo.Data;
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>Knows the mounts that the player can ride.</summary>
public static class VehicleManager
{
    /// <summary>Where the model of a mount lies; empty when it has none.</summary>
    public static string GetVehicleResourcePath(int itemMetaId) =>
        ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(itemMetaId), sex_e.male) is { Length: > 0 } path ? ConfigData.BundleRootPath + path : "";
}
