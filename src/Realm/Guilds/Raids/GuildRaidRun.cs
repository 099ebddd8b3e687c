using Ardo.Realm.Dungeons;

namespace Ardo.Realm.Guilds;

/// <summary>A guild's way through a step of its cellar: whoever comes later helps as well, until the room's time is over.</summary>
sealed class GuildRaidRun(GameServer server, DungeonStep place, long guild, OpenGuildRaid room, Character first, IEnumerable<Character> company)
    : DungeonRun(server, place, [first], company)
{
    const int Most = 16;

    static readonly TimeSpan s_farewell = TimeSpan.FromMinutes(1);

    readonly TimeSpan m_time = room.Until - server.Now;

    /// <summary>Whether there is room for one more, perhaps because somebody has been away for long.</summary>
    internal bool HasRoom() => People.Count < Most || MakeRoom(_ => true);

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Started => m_time,
        Event_Zone_Step_e.Ended => s_farewell,
        _ => base.TimeOf(step),
    };

    /// <summary>People come and go for half an hour.</summary>
    protected override bool IsOneDeedEnough => true;

    protected override void Finish()
    {
        if (IsWon)
            Server.Get<GuildRaids>().Clear(guild, Where);
        base.Finish();
    }
}
