using Ardo.Realm.Runs;
using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>Content that players are matched for: dungeons, colosseum matches, mini games. Features that implement this are found by reflection.</summary>
public interface IMatchContent
{
    /// <summary>Whether the zone belongs to this content and takes more than one player.</summary>
    bool Handles(zone_data zone);

    /// <summary>Returns how many players the zone takes, all teams together.</summary>
    int SizeOf(zone_data zone);

    /// <summary>Returns how many players can enter as one party. If this is less than the zone takes, the others are their opponents.</summary>
    int PartySizeOf(zone_data zone) => SizeOf(zone);

    /// <summary>Whether bots of a player's party come along. If not, they would be opponents, so other bots fill the free places.</summary>
    bool TakesCompanions(zone_data zone) => true;

    /// <summary>Returns why the character can't enter the zone; null if the character can.</summary>
    ResultCode_e? Problem(Character character, zone_data zone);

    /// <summary>Returns the opening times of zones of this type; empty for content that is always open, such as dungeons.</summary>
    IEnumerable<ardo_msg_dungeon.active_info> OpeningsOf(AreaType_e type) => [];

    /// <summary>Whether every player has to confirm once more before the run starts.</summary>
    bool NeedsReadyCheck(zone_data zone) => false;

    /// <summary>Whether a party may start with free places.</summary>
    bool TakesFewer => false;

    /// <summary>Whether bots of any level fill the free places. Otherwise those whose own level is closest to the players' are preferred.</summary>
    bool TakesAllLevels => false;

    /// <summary>Whether these two characters may be matched, given the longer of their waiting times.</summary>
    bool CanMatch(Character one, Character other, zone_data zone, TimeSpan waited) => true;

    /// <summary>Opens a run for the players (<paramref name="people"/>) and the bots (<paramref name="neighbours"/>), who have no client.</summary>
    Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours);
}
