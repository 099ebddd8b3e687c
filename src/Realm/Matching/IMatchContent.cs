using Ardo.Realm.Runs;
using zone_meta;

namespace Ardo.Realm.Matching;

/// <summary>Something for which people are brought together: dungeons, matches, games. A feature that is one is found by itself.</summary>
public interface IMatchContent
{
    /// <summary>Whether this zone is one of its places, and is played by several.</summary>
    bool Handles(zone_data zone);

    /// <summary>How many it takes, all sides together.</summary>
    int SizeOf(zone_data zone);

    /// <summary>How many can go there together; the others come as their opponents.</summary>
    int PartySizeOf(zone_data zone) => SizeOf(zone);

    /// <summary>What speaks against somebody's going there; none if nothing does.</summary>
    ResultCode_e? Problem(Character character, zone_data zone);

    /// <summary>When its places are open, as the windows of their kind list it; those of a dungeon always are.</summary>
    IEnumerable<ardo_msg_dungeon.active_info> OpeningsOf(AreaType_e type) => [];

    /// <summary>Whether everybody is asked once more before it begins.</summary>
    bool NeedsReadyCheck(zone_data zone) => false;

    /// <summary>Whether a party may go in without anybody for its free places.</summary>
    bool TakesFewer => false;

    /// <summary>Whether these two may be matched, after the longer wait of the two.</summary>
    bool CanMatch(Character one, Character other, zone_data zone, TimeSpan waited) => true;

    /// <summary>Opens it for them. Neighbours have no game: they are put into the run's zone as <see cref="Ardo.Realm.Bots.BotSpawner"/>.</summary>
    Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours);
}
