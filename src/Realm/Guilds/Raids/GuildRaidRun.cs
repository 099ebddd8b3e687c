using Ardo.Realm.Dungeons;

namespace Ardo.Realm.Guilds;

/// <summary>A guild raid in progress. Guild members can join and leave until the raid's time is over.</summary>
sealed class GuildRaidRun(GameServer server, DungeonStep place, long guild, OpenGuildRaid room, Character first, IEnumerable<Character> company)
    : DungeonRun(server, place, [first], company)
{
    const int Most = 16;

    static readonly TimeSpan s_farewell = TimeSpan.FromMinutes(1);

    readonly TimeSpan m_time = room.Until - server.Now;

    /// <summary>Whether another guild member can join the raid. If it is full, a player who has been offline for a long time is removed.</summary>
    internal bool HasRoom() => People.Count < Most || MakeRoom(_ => true);

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Started => m_time,
        Event_Zone_Step_e.Ended => s_farewell,
        _ => base.TimeOf(step),
    };

    protected override bool FollowsClock => true;

    /// <summary>Members come and go during a raid, so a single contribution is enough for a share of the reward.</summary>
    protected override bool IsOneDeedEnough => true;

    /// <summary>
    /// Keeps the share of the reward for a member who has contributed and lost the connection, even if another player takes the place. A member whose player is
    /// still online, also with another character, has to come back for the share.
    /// </summary>
    protected override void OnLeft(Character character)
    {
        if (Members.FirstOrDefault(member => member.Character == character && member.HasHelped) is not { } helper)
            base.OnLeft(character);
        else if (Server.Players.Any(player => player.Account == character.Account))
            helper.HasGivenUp = true;
    }

    protected override void Finish()
    {
        if (IsWon)
            Server.Get<GuildRaids>().Clear(guild, DungeonStep);
        base.Finish();
    }
}
