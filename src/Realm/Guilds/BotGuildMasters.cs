using Ardo.Realm.Dungeons;
using ardo_define_guild;
using dungeon_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// Lets the bots that lead guilds open guild raids, accept quests and so on. They do this at fixed minutes of each local hour, which the guild's notice
/// announces, and only while a player of the guild is online.
/// </summary>
public sealed class BotGuildMasters(GameServer server) : IFeature
{
    internal const string DefaultNotice =
        "Every hour: quests and skills at ten past, the cellar at half past, things from the store room at ten to. Whoever does much for us becomes a deputy.";

    /// <summary>The contribution at which a member becomes a deputy. A player earns it in about three evenings.</summary>
    const int Much = 100;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        At(0, Look);
        At(10, guild =>
        {
            server.Get<GuildQuests>().AcceptAll(guild);
            server.Get<GuildBuffs>().Begin(guild);
        });
        At(30, OpenGuildRaid);
        At(50, guild => server.Get<GuildStorage>().Share(guild));
    }

    void At(int minute, Action<Guild> deed) => server.Scheduler.Every(TimeSpan.FromHours(1), () =>
    {
        // A transaction for each guild, so that an error in one doesn't affect the others.
        foreach (long id in server.Get<BotGuilds>().All.Where(guild => Guilds.Listeners(guild).Any()).Select(guild => guild.Id).ToList())
        {
            server.Scheduler.After(TimeSpan.Zero, () =>
            {
                if (Guilds.Find(id) is { } guild)
                    deed(guild);
            });
        }
    }, TimeSpan.FromMinutes(minute) - server.Calendar.Zone.GetUtcOffset(server.Now));

    void Look(Guild guild)
    {
        if (guild.Notice.Length == 0)
            guild.Notice = DefaultNotice;
        // Guilds led by bots accept everybody, whatever a deputy has changed.
        if (!guild.TakesAll || guild.LeastLevel > 1)
        {
            (guild.TakesAll, guild.LeastLevel) = (true, 1);
            server.Get<GuildManagement>().Changed(guild);
        }
        server.Get<BotGuilds>().Return(guild);
        foreach (GuildMember member in guild.Members
            .Where(member => member.Grade == GuildMemberGrade_e.Normal && member.Contribution >= Much && !server.Get<GuildMembers>().IsBot(member)).ToList())
            server.Get<GuildManagement>().SetGrade(guild, member, GuildMemberGrade_e.SemiMaster);
    }

    /// <summary>Opens the most difficult guild raid that the guild can pay for and whose level all players who are online have reached.</summary>
    void OpenGuildRaid(Guild guild)
    {
        int level = Guilds.Listeners(guild).Min(player => player.Session!.Character!.Level);
        IEnumerable<DungeonStep> rooms = server.Data.Rows<zone_data>().Values.Select(zone => DungeonStep.Of(zone.Meta_id, server.Data)).OfType<DungeonStep>()
            .Where(place => place.Dungeon.Type == DungeonType_e.GuildDungeonRaid && place.Step.LimitLevel <= level)
            .OrderByDescending(place => place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id));
        if (!server.Get<GuildRaids>().IsOpen(guild))
            _ = rooms.FirstOrDefault(place => server.Get<GuildRaids>().Open(guild, guild.Master!, place) is null);
    }
}
