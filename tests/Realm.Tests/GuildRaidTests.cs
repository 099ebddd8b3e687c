/*
 * Tests the dungeons that belong to guilds: raid rooms, which are paid for with the guild's keys,
 * and the dungeons of a territory, which depend on who holds it. World builds small dungeon data
 * on top of GuildWorld, and Found puts a guild with three keys directly into the registry. The
 * tests then send requests as Anna and Boris and move the clock, because rooms open, finish and
 * close with time. Into, Below and Enter build the requests and rely on World giving a zone and
 * its step the same id.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_dungeon;
using ardo_msg_guild;
using ardo_msg_territory;
using dungeon_meta;
using dungeon_step_meta;
using guild_meta;
using result_code;
using reward_meta;
using territory_meta;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>Guild raids, which officers open for all members.</summary>
public sealed class GuildRaidTests() : WorldHost(World())
{
    /// <summary>
    /// World separates raids from territory dungeons with step &lt; Watch, so the ids of raid steps
    /// have to stay below 63.
    /// </summary>
    const int First = 61, Second = 62, Watch = 63, Later = 64, Beacon = 502;

    [Fact]
    public void Officers_open_a_guild_raid_once_and_all_members_can_join()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        long moles = Found("Anna", "Boris");
        long keys = 0;
        // Boris is an ordinary member, so he can't open the room, though he may enter it once Anna
        // has opened it.
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_guild_raid_enter>(Into(First)));
        // The second step can't be opened while the first one hasn't been cleared. After the
        // victory below, the same request gets past this check and fails for lack of keys.
        Assert.Equal(ResultCode_e.GUILD_RAID_INVALID_STATE, anna.Refused<sa_guild_raid_enter>(Into(Second)));
        // A raid can't be entered through the request for ordinary dungeons, which would go round
        // the guild's keys.
        Assert.Equal(ResultCode_e.NOT_DUNGEON, anna.Refused<sa_dungeon_select>(new cq_dungeon_select { Zone_meta_id = First, Dungeon_step_meta_id = First }));

        Enter(anna, First);
        Assert.Equal(guild_raid_state_e.OPEN, boris.Expect<sn_guild_raid_update>().Raid_room_info.Guild_raid_state);
        Pass(7);
        Enter(boris, First);
        // Loads the guild again, as the server does after the garbage collector has removed the guild's object.
        Game.Do(() => keys = Game.Get<GuildRegistry>().Find(moles)!.Keys);
        // The room costs 2 of the 3 keys once, although two people entered, which leaves 1. Single
        // also proves that Boris joined Anna's run instead of starting another.
        Assert.Equal((1L, 2), (keys, Game.Get<RunRegistry>().All.Single().People.Count));

        // A member who leaves can enter again without paying.
        boris.Send(new cq_zone_leave());
        EnterZone(boris, 0);
        Enter(boris, First);
        // The raid must go on when the garbage collector has removed the guild's object.
        GC.Collect();
        Pass(16);
        Assert.Equal(guild_raid_state_e.CLEAR, boris.Expect<sn_guild_raid_update>().Raid_room_info.Guild_raid_state);
        Assert.Equal((150L, 150L), (Find("Anna").Gold, Find("Boris").Gold));
        sa_guild_raid_list list = boris.Ask<sa_guild_raid_list>(new cq_guild_raid_list());
        // The key 1 is the id of the raid dungeon, and the value 0 is the position of First in its
        // Step_meta_ids.
        Assert.Equal((0, guild_raid_state_e.CLEAR), (list.Raid_clear_infos[1], Assert.Single(list.Raid_room_infos).Guild_raid_state));
        // One key is left and the second step costs two.
        Assert.Equal(ResultCode_e.GUILD_NOT_ENOUGH_MONEY, anna.Refused<sa_guild_raid_enter>(Into(Second)));
    }

    [Fact]
    public void Everybody_sees_when_the_time_of_a_room_is_over()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Found("Anna", "Boris");
        // Anna opens the room but doesn't go in, so it can't be won and has to run out of time.
        anna.Ask<sa_guild_raid_enter>(Into(First));
        Assert.Equal(guild_raid_state_e.OPEN, boris.Expect<sn_guild_raid_update>().Raid_room_info.Guild_raid_state);
        Clock.Advance(TimeSpan.FromHours(1));
        Assert.Equal(guild_raid_state_e.CLOSE, boris.Expect<sn_guild_raid_update>().Raid_room_info.Guild_raid_state);
    }

    [Fact]
    public void A_guild_of_the_coast_opens_a_room_for_which_nobody_is_too_weak()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Pass(10);
        Game.Do(() =>
        {
            Guild coast = Game.Get<BotGuilds>().All.First();
            coast.Keys = 10;
            Game.Get<GuildRegistry>().Get<GuildRaidState>(coast).Cleared[1] = 0;
            foreach (string name in new[] { "Anna", "Boris" })
                Game.Get<GuildMembers>().Join(coast, Find(name));
            // The chained assignment sets the level limit of Second and Boris's level to 20. He
            // could enter Second, but Anna couldn't.
            Game.Data.Find<dungeon_step_data>(Second)!.LimitLevel = Find("Boris").Level = 20;
        });
        Clock.Advance(TimeSpan.FromHours(1));
        // Cleared[1] = 0 counts First as done, so Second would be next. The guild falls back to
        // First because Second would shut Anna out.
        Assert.Equal(First, anna.Expect<sn_guild_raid_update>().Raid_room_info.Zone_meta_id);
    }

    [Fact]
    public void Territory_dungeon_is_open_to_the_holding_guild_only()
    {
        using TestClient anna = Play("Anna");
        long moles = Found("Anna");
        // The cycle is -1 as long as the guild doesn't hold the territory, and 0 right after it
        // has taken it.
        Assert.Equal(-1, Cycle(anna));
        Assert.Equal(ResultCode_e.TERRITORY_CANT_USE, anna.Refused<sa_dungeon_select>(Below(Watch)));
        Game.Do(() =>
        {
            Territory territory = Game.Get<Territories>().Of(Beacon);
            (territory.Holder, territory.Since) = (moles, Game.Now);
        });
        Assert.Equal(0, Cycle(anna));
        // Holding the territory at cycle 0 opens Watch, the first step of the dungeon. Later is
        // the second step and stays closed.
        Assert.Equal(ResultCode_e.TERRITORY_CANT_USE, anna.Refused<sa_dungeon_select>(Below(Later)));
        anna.Ask<sa_dungeon_select>(Below(Watch));
    }

    /// <summary>
    /// Single works because World defines one territory with one dungeon. More of them would break
    /// this helper.
    /// </summary>
    static int Cycle(TestClient client) => Assert.Single(client.Ask<sa_territory_dungeon_list>(new cq_territory_dungeon_list()).Infos).Occupation_cycle;

    static cq_dungeon_select Below(int step) => new() { Zone_meta_id = step, Dungeon_step_meta_id = step };

    static cq_guild_raid_enter Into(int step) => new() { Zone_meta_id = step, Dungeon_step_meta_id = step };

    static void Enter(TestClient client, int step)
    {
        client.Ask<sa_guild_raid_enter>(Into(step));
        // The answer to the raid request doesn't move the player. The change of zone is a separate
        // step, and its result shows whether he arrived in the right room.
        Assert.Equal(step, EnterZone(client, 0).Zone);
    }

    /// <summary>Creates a guild with three keys.</summary>
    long Found(string master, params string[] others)
    {
        long id = 0;
        // The id is assigned inside Game.Do and returned after it, so this relies on Do having
        // finished when it returns.
        Game.Do(() =>
        {
            Guild guild = Game.Get<GuildRegistry>().Add("Moles");
            (id, guild.Keys) = (guild.Id, 3);
            Game.Get<GuildMembers>().Enter(guild, Find(master), GuildMemberGrade_e.Master);
            foreach (string other in others)
                Game.Get<GuildMembers>().Enter(guild, Find(other), GuildMemberGrade_e.Normal);
        });
        return id;
    }

    /// <summary>Returns a world whose raids have no monsters, so that a raid is won as soon as it has begun and all members are there.</summary>
    static GameData World()
    {
        GameData data = new(GuildWorld.Make());
        // Found doesn't raise the guild's level, so the unlock has to be available from level 1.
        data.Find<guild_data>(52000001)!.Unlocks.Add(new() { Level = 1, Type = GuildUnlockType_e.Nest, Value = 1 });
        foreach (int step in (int[])[First, Second, Watch, Later])
        {
            // Raids take two players and territory dungeons one. A price of 2 keys lets Found's
            // three keys pay for one room but not for two.
            data.With(
                new zone_data
                {
                    Meta_id = step, Type = AreaType_e.Dungeon, Zone_ex_meta_id = step < Watch ? 1 : 2, Step_meta_id = step, StartPosition = new(),
                },
                new dungeon_step_data
                {
                    Meta_id = step, Zone_meta_id = step, Max_player_count = step < Watch ? 2 : 1, Need_money_count = 2, Reward_meta_id = 70,
                });
        }
        // The order of Step_meta_ids matters: the tests expect the second step to stay closed
        // until the first is cleared or the territory has been held for longer.
        data.With(
            new dungeon_data
            {
                Meta_id = 1, Type = DungeonType_e.GuildDungeonRaid, Step_meta_ids = [First, Second], Time_play = 60_000, Time_start_countdown = 20_000,
            },
            new dungeon_data { Meta_id = 2, Type = DungeonType_e.GuildDungeon, Step_meta_ids = [Watch, Later], Time_play = 60_000 },
            new reward_data { Meta_id = 70, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 100 }] },
            new territory_data { Meta_id = Beacon, Dungeons = [2] });
        return data;
    }
}
