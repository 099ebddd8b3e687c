using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Receives the list of zones that are open to the player.</summary>
sealed class WorldMapReceiver : FeatureReceiver
{
    void sa_zone_worldmap_list(sa_zone_worldmap_list answer)
    {
        Model<Data.World>().SetActiveZone(answer.Activate_zone_ids ?? []);
        UIManager.Instance?.Refresh(eUI_TYPE.WorldMap);
    }
}
