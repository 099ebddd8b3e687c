using Ardo.Realm.Matching;
using Ardo.Realm.Runs;
using ardo_msg_dungeon;
using minigame_meta;
using zone_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>The mini games: which of them is open at present, and who may join.</summary>
public sealed class MiniGameSchedule(GameServer server) : IFeature, IMatchContent
{
    delegate MiniGame Opening(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours);

    /// <summary>Creates the run for each type of game; other types can't be played.</summary>
    static readonly Dictionary<minigame_type, Opening> s_games = new()
    {
        [minigame_type.racing] = (server, zone, people, neighbours) => new Race(server, zone, people, neighbours),
        [minigame_type.crazyduck] = (server, zone, people, neighbours) => new CrazyDuck(server, zone, people, neighbours),
        [minigame_type.hide_seek] = (server, zone, people, neighbours) => new HideAndSeek(server, zone, people, neighbours),
        [minigame_type.funkyfunky] = (server, zone, people, neighbours) => new FunkyFunky(server, zone, people, neighbours),
        [minigame_type.pet] = (server, zone, people, neighbours) => new DeliveryKing(server, zone, people, neighbours),
    };

    /// <summary>The quarter of each hour (0 to 3) in which a game is open. Games that aren't listed are always open.</summary>
    static readonly Dictionary<minigame_type, int> s_quarters = new()
    {
        [minigame_type.racing] = 0,
        [minigame_type.funkyfunky] = 1,
        [minigame_type.crazyduck] = 2,
        [minigame_type.hide_seek] = 3,
    };

    /// <summary>Number of hours for which opening times are sent. It covers today and tomorrow in any time zone.</summary>
    internal const int Announced = 48;

    static readonly TimeSpan s_hour = TimeSpan.FromHours(1), s_quarter = TimeSpan.FromMinutes(15);

    /// <summary>Players who registered in time can still enter a game for this long after it has closed.</summary>
    static readonly TimeSpan s_late = TimeSpan.FromMinutes(1);

    public bool Handles(zone_data zone) => RowOf(zone) is { } row && s_games.ContainsKey(row.Type);

    public int SizeOf(zone_data zone) => RowOf(zone)?.Match_player_count ?? 0;

    public ResultCode_e? Problem(Character character, zone_data zone) =>
        RowOf(zone) is not { } row || !(IsOpen(row.Type, server.Now) || IsOpen(row.Type, server.Now - s_late)) ? ResultCode_e.MATCHING_REGISTER
        : Wire.EntryRequirements.Of(row).ProblemOf(EntryCandidates.Of(character, server.Data));

    public IEnumerable<active_info> OpeningsOf(AreaType_e type)
    {
        if (type != AreaType_e.MiniGame)
            yield break;
        DateTime hour = new(server.Now.Ticks / s_hour.Ticks * s_hour.Ticks, DateTimeKind.Utc);
        foreach (zone_data zone in server.Data.Rows<zone_data>().Values.Where(Handles))
        {
            bool hasHours = s_quarters.TryGetValue(RowOf(zone)!.Type, out int quarter);
            for (int i = 0; i < (hasHours ? Announced : 1); i++)
            {
                DateTime opens = hour + (i * s_hour) + (quarter * s_quarter);
                yield return new()
                {
                    Event_zone_meta_id = zone.Meta_id, Zone_ex_meta_id = zone.Zone_ex_meta_id,
                    Open_time = opens.Ticks, Close_time = (opens + (hasHours ? s_quarter : 24 * s_hour)).Ticks,
                };
            }
        }
    }

    public Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) =>
        s_games[RowOf(zone)!.Type](server, zone, people, neighbours);

    static bool IsOpen(minigame_type type, DateTime now) => !s_quarters.TryGetValue(type, out int quarter) || now.Minute / 15 == quarter;

    minigame_data? RowOf(zone_data zone) => zone.Type == AreaType_e.MiniGame ? server.Data.Find<minigame_data>(zone.Zone_ex_meta_id) : null;
}
