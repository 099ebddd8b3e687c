using ardo_define;
using ardo_msg_area;
using warppoint_meta;
using zone_meta;

namespace Ardo.Tests;

/// <summary>The way to a PK zone and back, and the fight of everybody against everybody there.</summary>
sealed class PkZoneScreen(RandomPlayer player) : ScreenPart(player)
{
    public override IEnumerable<Deed> Deeds =>
    [
        new(Player.Part<RunScreen>().IsOpen ? 0 : 3, () => new cq_move_warppoint { Warppoint_meta_id = WarpPoint(isPk: !Log.OneIn(3)) }),
        new(1, () => new cq_change_pk_mode { Pk_mode = !Log.OneIn(3) }),
        new(1, () => Log.OneIn(2) ? new cq_pkzone_info() : new cq_pkzone_wanted_player_list()),
    ];

    /// <summary>Returns the first warp point of the town or of a PK zone.</summary>
    int WarpPoint(bool isPk) => Play.Game.Data.Rows<warppoint_data>().Values.OrderBy(point => point.Meta_id)
        .FirstOrDefault(point => Play.Game.Data.Find<zone_data>(point.Zone_meta_id) is { } zone && (isPk ? zone.Pk_zone : zone.Type == AreaType_e.Town))
        ?.Meta_id ?? 0;
}
