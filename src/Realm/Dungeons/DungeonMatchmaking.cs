using Ardo.Realm.Matching;
using Ardo.Realm.Runs;
using dungeon_meta;
using zone_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Steps for several, into which people are brought together.</summary>
public sealed class DungeonMatchmaking(GameServer server) : IFeature, IMatchContent
{
    public void Register(RequestHandlers handlers)
    {
    }

    /// <summary>People gather for the garden in rooms, and for a guild's cellar in the guild.</summary>
    public bool Handles(zone_data zone) =>
        DungeonStep.Of(zone.Meta_id, server.Data) is { IsForTeams: true } place
        && place.Dungeon.Type
            is DungeonType_e.Abyss or DungeonType_e.Nest or DungeonType_e.Hell or DungeonType_e.SpecialDungeon or DungeonType_e.SpecialWyrmhold;

    public bool TakesFewer => true;

    public int SizeOf(zone_data zone) => DungeonStep.Of(zone.Meta_id, server.Data)!.Step.Max_player_count;

    public ResultCode_e? Problem(Character character, zone_data zone) => server.Get<Dungeons>().Problem(character, zone.Meta_id);

    /// <summary>A key is spent there.</summary>
    public bool NeedsReadyCheck(zone_data zone) => DungeonStep.Of(zone.Meta_id, server.Data) is { } place
        && Wire.EntryRequirements.NeedsReadyCheck(place.Dungeon);

    public Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) =>
        server.Get<Dungeons>().Open(zone.Meta_id, people, neighbours);
}
