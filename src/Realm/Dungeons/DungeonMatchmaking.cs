using Ardo.Realm.Matching;
using Ardo.Realm.Runs;
using dungeon_meta;
using zone_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Matchmaking for dungeon steps that are played in teams.</summary>
public sealed class DungeonMatchmaking(GameServer server) : IFeature, IMatchContent
{
    /// <summary>Whether the zone is a dungeon with matchmaking. Garden dungeons use rooms instead, and guild raids are joined in the guild.</summary>
    public bool Handles(zone_data zone) =>
        DungeonStep.Of(zone.Meta_id, server.Data) is { IsForTeams: true } place
        && place.Dungeon.Type
            is DungeonType_e.Abyss or DungeonType_e.Nest or DungeonType_e.Hell or DungeonType_e.SpecialDungeon or DungeonType_e.SpecialWyrmhold;

    public bool TakesFewer => true;

    public int SizeOf(zone_data zone) => DungeonStep.Of(zone.Meta_id, server.Data)!.Step.Max_player_count;

    public ResultCode_e? Problem(Character character, zone_data zone) => server.Get<Dungeons>().Problem(character, zone.Meta_id);

    /// <summary>Whether players must confirm that they are ready: only for Nest and Hell dungeons, whose entry costs a key.</summary>
    public bool NeedsReadyCheck(zone_data zone) => DungeonStep.Of(zone.Meta_id, server.Data) is { } place
        && Wire.EntryRequirements.NeedsReadyCheck(place.Dungeon);

    public Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) =>
        server.Get<Dungeons>().Open(zone.Meta_id, people, neighbours);
}
