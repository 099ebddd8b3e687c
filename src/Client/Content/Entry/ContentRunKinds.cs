/*
 * Finds the run kind of a zone: the zone's type selects the table, Zone_ex_meta_id the row, and
 * that row's own type the kind. A missing row passes the default type on, and other zones give
 * null.
 */
using Ardo.Data;
using Ardo.Runs;
using ardo_define;
using dungeon_meta;
using guildwar_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Content;

sealed class ContentRunKinds : IRunKinds
{
    public RunKind? Of(zone_data zone) => zone.Type switch
    {
        AreaType_e.Dungeon => DungeonKind.Of(Row<dungeon_data>(zone)?.Type ?? default),
        AreaType_e.MiniGame => MiniGameKind.Of(Row<minigame_data>(zone)?.Type ?? default),
        AreaType_e.Colosseum => ColosseumKind.Of(Row<guildwar_data>(zone)?.Guild_war_type ?? default),
        _ => null,
    };

    static T? Row<T>(zone_data zone)
        where T : Schema.Record => MetaTable.Instance.Get<T>(zone.Zone_ex_meta_id);
}
