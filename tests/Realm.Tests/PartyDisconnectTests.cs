using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_matching;
using item_meta;
using minigame_meta;
using money_meta;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>
/// Four players go through a dungeon, a mini-game or a guild war with the real game data. The first player loses the connection at each stage: before the
/// start, while loading, in the fight, while dead, at the end and at the result. Each time she must find everything as it was, and the others must be able to
/// go on.
/// </summary>
public sealed class PartyDisconnectTests() : WorldHost(new RealmHost(settings => settings with { Data = null, ContentFolder = Content() }))
{
    const int Warrior = 101, Loading = 22;

    static readonly string[] s_names = ["Annabel", "Bertram", "Carlotta", "Dietrich"];

    readonly List<TestClient> m_clients = [];
    bool m_startsAnew;

    Character Anna => Who(0);

    Run Run => Game.Get<RunRegistry>().Of(Anna) ?? throw new InvalidOperationException("She belongs to no run.");

    public static IEnumerable<object[]> Plays =>
        from play in new[] { "dungeon", nameof(minigame_type.racing), nameof(minigame_type.hide_seek), nameof(minigame_type.funkyfunky), "war" }
        from startsAnew in new[] { false, true }
        select new object[] { play, startsAnew };

    public override void Dispose()
    {
        m_clients.ForEach(client => client.Dispose());
        base.Dispose();
    }

    [Theory]
    [MemberData(nameof(Plays))]
    public void Whoever_loses_the_line_comes_back_to_what_she_had(string play, bool startsAnew)
    {
        m_startsAnew = startsAnew;
        Gather(play);
        long[] before = [.. s_names.Select((_, i) => Wealth(i))];
        if (play == "war")
            Declare();
        else
            Ask(play);
        Run run = Run;
        Assert.Equal(4, run.People.Count);

        // The first player loses the connection while loading. The others wait only for a limited time, and she joins them later.
        Enter(1, 2, 3);
        m_clients[0].Ask<sa_zone_enter>(new cq_zone_enter());
        Lose();
        Live(Loading);
        Assert.True(play == "war" || run.Step > Event_Zone_Step_e.Wait, "the others still wait");
        Return(run);
        while (run.Step < Event_Zone_Step_e.Started)
            Live(1);

        // The first player loses the connection in the fight.
        Live(3);
        Avatar body = Body(run);
        Game.Do(() => (body.Totals.DamageDealt, body.Hp) = (500, body.MaxHp / 2));
        (int id, int hp) = (body.Id, body.Hp);
        Lose();
        Return(run);
        body = Body(run);
        Assert.Equal((id, hp, 500), (body.Id, body.Hp, body.Totals.DamageDealt));

        // The first player loses the connection while she is dead.
        if (play is "dungeon" or "war")
        {
            Game.Do(() => HitResolver.Damage(body, run.Zone.Avatars.First(other => other != body), int.MaxValue));
            Assert.True(body.IsDead);
            Lose();
            Return(run);
            Assert.True(Body(run).IsDead);
            if (play == "dungeon")
                m_clients[0].Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Point });
            else
                Pass(15);
            Assert.False(Body(run).IsDead);
        }

        // The first player loses the connection just before the run ends.
        Lose();
        Game.Do(() => Win(run));
        Live(1);
        Return(run);
        Assert.True(m_clients[0].Has(ResultOf(play)), "she doesn't read how it went");

        // The first player loses the connection while the result is shown.
        Lose();
        Return(run);
        Assert.True(m_clients[0].Has(ResultOf(play)), "she doesn't read any more how it went");
        foreach (TestClient client in m_clients)
        {
            client.Tell(new cq_zone_leave());
            Assert.NotEqual(run.Zone.Row.Meta_id, EnterZone(client, 0).Zone);
        }
        if (play != "war")
            Assert.All(before, (had, i) => Assert.True(Wealth(i) > had, $"{s_names[i]} got nothing"));
    }

    [Fact]
    public void What_was_won_stays_when_the_realm_dies_right_after()
    {
        Gather("dungeon");
        Ask("dungeon");
        Enter(0, 1, 2, 3);
        while (Run.Step < Event_Zone_Step_e.Started)
            Live(1);
        long before = Wealth(0);
        Game.Do(() => Win(Run));
        long won = Wealth(0);
        Assert.True(won > before);
        m_clients.ForEach(client => client.Dispose());
        m_clients.Clear();
        Host.Restart();
        TestClient anna = new(Host.Realm);
        m_clients.Add(anna);
        anna.Login(s_names[0]);
        Assert.Equal(AreaType_e.Town, Game.Data.Find<zone_data>(EnterZone(anna, Anna.Id).Zone)!.Type);
        Assert.Equal(won, Wealth(0));
    }

    static string Content()
    {
        DirectoryInfo? folder = new(AppContext.BaseDirectory);
        while (folder is not null && !Directory.Exists(Path.Combine(folder.FullName, "build", "content")))
            folder = folder.Parent;
        return Path.Combine(folder!.FullName, "build", "content");
    }

    static Id_e ResultOf(string play) => play switch
    {
        "dungeon" => Id_e.sa_dungeon_complete,
        "war" => Id_e.sn_guildwar_freeforall_gameend,
        _ => Id_e.sn_minigame_complete,
    };

    static void Win(Run run)
    {
        if (run is DungeonRun dungeon)
            dungeon.Win();
        else
            run.End();
    }

    Character Who(int i) => Find(s_names[i]);

    Avatar Body(Run run) => run.Present.Single(avatar => avatar.Character == Anna);

    /// <summary>Returns a number that grows with every type of reward, whether it has been paid out or waits in a mail.</summary>
    long Wealth(int i)
    {
        Character who = Who(i);
        return Game.Read(() => who.Gold + who.Exp + ((long)who.Level << 40) + who.Items.Sum(item => (long)item.Count) + who.Get<Inbox>().Letters.Count
            + Enum.GetValues<money_type_e>().Distinct().Where(type => type is not (money_type_e.gold or money_type_e.energy))
                .Sum(type => Wallet.AmountOf(who, type)));
    }

    void Gather(string play)
    {
        // Each mini-game is open for a quarter of each hour.
        int quarter = play == nameof(minigame_type.hide_seek) ? 3 : play == nameof(minigame_type.funkyfunky) ? 1 : 0;
        Clock.Is(new(2026, 1, 3, 12, (quarter * 15) + 1, 0, DateTimeKind.Utc));
        int mount = Game.Data.Rows<item_data>().Values.First(item => item.Item_type == ItemType_e.Vehicle).Meta_id;
        foreach (string name in s_names)
        {
            TestClient client = new(Host.Realm);
            m_clients.Add(client);
            client.Login(name);
            long id = client.MakeWarrior(name, Warrior);
            Game.Do(() =>
            {
                Game.Accounts.FindCharacter(name)!.Level = 30;
                // The race needs a vehicle.
                Game.Inventory.Give(Game.Accounts.FindCharacter(name)!, mount, 1);
            });
            EnterZone(client, id);
        }
        Pass(1);
    }

    /// <summary>
    /// All four players search for the same match. The first one loses the connection while they are asked whether they are ready, and has to be asked again.
    /// </summary>
    void Ask(string play)
    {
        zone_data place = Game.Data.Rows<zone_data>().Values.First(zone => play == "dungeon"
            ? DungeonStep.Of(zone.Meta_id, Game.Data) is { Dungeon.Type: dungeon_meta.DungeonType_e.Nest, Step.Max_player_count: 4 }
            : zone.Type == AreaType_e.MiniGame && Game.Data.Find<minigame_data>(zone.Zone_ex_meta_id)?.Type.ToString() == play);
        if (play == "dungeon")
            Game.Do(() => Enumerable.Range(0, 4).ToList()
                .ForEach(i => Equip(Game.Accounts.FindCharacter(s_names[i])!, DungeonStep.Of(place.Meta_id, Game.Data)!)));
        foreach (TestClient client in m_clients)
            client.Ask<sa_matching_register>(new cq_matching_register { Zone_meta_id = place.Meta_id });
        while (!IsAsked(m_clients[0]))
            Pass(1);
        Lose();
        foreach (TestClient client in m_clients.Skip(1))
            client.Tell(new cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes });
        Pass(5);
        Return(null);
        Assert.True(IsAsked(m_clients[0]), "nobody asks her any more");
        m_clients[0].Tell(new cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes });
        Pass(1);
    }

    static bool IsAsked(TestClient client)
    {
        client.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
        return client.Has(Id_e.sn_matching_state) && client.Latest<sn_matching_state>().Teamstate == MatchingTeamState_e.Match;
    }

    void Equip(Character who, DungeonStep place)
    {
        who.Level = Math.Max(who.Level, place.Step.LimitLevel);
        if (place.Dungeon.Quest_meta_condition > 0)
            who.DoneQuests.Add(place.Dungeon.Quest_meta_condition);
        if (place.Step.Need_item_meta_id > 0)
            Game.Inventory.Give(who, place.Step.Need_item_meta_id, Math.Max(1, place.Step.Need_item_count));
        who.Energy = 100;
    }

    /// <summary>Starts a war between two guilds, with two of the players on each side.</summary>
    void Declare()
    {
        GuildWar? war = null;
        Guild[] guilds = [];
        Game.Do(() =>
        {
            guilds = [Game.Get<GuildRegistry>().Add("Moths"), Game.Get<GuildRegistry>().Add("Beetles")];
            war = Game.Get<GuildWars>().Add(GuildWarType_e.FreeForAll, Game.Now.AddSeconds(30), guilds[0], guilds[1]);
        });
        Pass(2);
        Game.Do(() =>
        {
            for (int i = 0; i < 4; i++)
                Assert.True(Game.Get<GuildWars>().RunOf(war!)!.Take(Game.Accounts.FindCharacter(s_names[i])!, guilds[i % 2].Id));
        });
    }

    void Enter(params int[] who)
    {
        foreach (int i in who)
            EnterZone(m_clients[i], 0);
    }

    /// <summary>Lets time pass, and heals the players meanwhile.</summary>
    void Live(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            Pass(1);
            Game.Do(() =>
            {
                foreach (Avatar avatar in Game.Players.Select(player => player.Avatar).OfType<Avatar>().Where(avatar => !avatar.IsDead))
                    avatar.Hp = avatar.MaxHp;
            });
        }
    }

    void Lose()
    {
        m_clients[0].Dispose();
        AwaitPlayers(3);
        foreach (TestClient client in m_clients.Skip(1))
            client.Forget();
    }

    /// <summary>Reconnects, or logs in with a new client, and checks that this has moved no player to another zone.</summary>
    void Return(Run? run)
    {
        long id = 0;
        if (m_startsAnew)
        {
            m_clients[0] = new(Host.Realm);
            m_clients[0].Login(s_names[0]);
            id = Anna.Id;
        }
        else
        {
            m_clients[0] = m_clients[0].Return(Host.Realm);
        }
        int zone = EnterZone(m_clients[0], id).Zone;
        foreach (TestClient client in m_clients)
            client.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
        if (run is null)
            return;
        Assert.Equal((run.Zone.Row.Meta_id, 4, 4), (zone, run.People.Count, run.Present.Count(avatar => !avatar.Player.IsBot)));
        Assert.DoesNotContain(m_clients, client => client.Has(Id_e.sn_event_zone_change));
    }
}
