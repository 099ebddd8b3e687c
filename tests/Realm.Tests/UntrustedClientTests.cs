/*
 * Sends false, excessive or untimely requests to a running realm and checks what other players and
 * the server's state show of them. Typically one client misbehaves while another, often Anna,
 * observes: her messages are cleared with `Forget`, the requests are sent, and what arrived is
 * counted. Path finding, the login limit and the accept loop are tested directly on their classes,
 * without a client. Limits are checked as ranges with a lower bound where it matters, so a server
 * that drops everything fails as well.
 */
using System.Diagnostics;
using System.Numerics;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_event;
using ardo_msg_skill;
using emoticon_meta;
using warppoint_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The server trusts no client: false requests must neither disturb other players nor bring an advantage.</summary>
public sealed class UntrustedClientTests : WorldHost
{
    // Requests that end the session, so they can't be tested together with the others.
    static readonly Id_e[] s_farewells = [Id_e.cq_auth_logout, Id_e.cq_zone_to_lobby, Id_e.cq_zone_leave, Id_e.cq_reconnect, Id_e.cq_auth_login];

    [Fact]
    public void No_request_troubles_the_realm_whatever_it_says()
    {
        TestClient liar = Play("Liar");
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (liar)
        using (anna)
        {
            // Takes the names that begin with `cq_` or `cn_`, the messages that a client sends.
            // Ids without a message type are skipped below.
            foreach (Id_e id in Enum.GetValues<Id_e>().Distinct().Where(id => id.ToString() is ['c', 'q' or 'n', '_', ..]).Except(s_farewells))
            {
                if (Messages.Find(id) is { } type)
                    MalformedRequests.TellAll(liar, MalformedRequests.Filled(type));
            }
            Pass(1);
            // Anna can still walk and ask for her position, which shows that the realm goes on
            // working after all those messages.
            anna.Tell(new cn_zone_move_unit { Dest_x = 3, Dest_z = 2 });
            Pass(1);
            Assert.Equal(3, anna.Ask<sa_zone_character_info2>(new cq_zone_character_info()).CharacterInfo.Pos_x);
        }
    }

    /// <summary>Fails for a new request in the protocol that no feature handles.</summary>
    [Fact]
    public void Each_request_has_somebody_who_takes_it()
    {
        Assert.Empty(UnhandledRequests.FindMissing(Game.Handlers));
        // The counter-check: without any handlers the search must report something, otherwise the
        // empty result above would prove nothing.
        Assert.Contains(Id_e.cq_emoticon, UnhandledRequests.FindMissing(new()));
    }

    [Fact]
    public void Nobody_takes_the_others_turns_or_is_kept_what_he_never_reads()
    {
        TestClient flood = Play("Flood");
        TestClient anna = Play("Anna");
        using (flood)
        using (anna)
        {
            // The client never reads its answers. When the socket buffers are full the server has to close the connection.
            Thread sender = new(() =>
            {
                // The loop has no other end than the exception that is thrown when the server
                // closes the connection. As a background thread it can't keep the test process
                // alive if that never happens.
                try
                {
                    while (true)
                        flood.Send(new cq_zone_character_info());
                }
                catch (System.Net.Sockets.SocketException)
                {
                }
            }) { IsBackground = true };
            sender.Start();
            // Anna's 200 requests run while the flood goes on. Ten seconds allow 50 ms for each.
            Stopwatch time = Stopwatch.StartNew();
            for (int i = 0; i < 200; i++)
                anna.Ask<sa_zone_character_info2>(new cq_zone_character_info());
            Assert.InRange(time.Elapsed.TotalSeconds, 0, 10);
            // True only if the sender has ended within a minute, that is, if its connection was
            // closed.
            Assert.True(sender.Join(TimeSpan.FromMinutes(1)));
        }
    }

    [Fact]
    public void A_blow_counts_once_for_each_it_meets_and_only_monsters_are_pulled()
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        TestClient bert = Play("Bert", out CharacterInfo2 other, zone: RealmHost.Field);
        using (anna)
        using (bert)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            int id = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
            anna.Tell(new cn_skill_shot { Skill_meta_id = RealmHost.Blow, Dst_x = 8, Dst_z = 8 });
            // Ten messages for one blow: five different values of `SkillHitIndex`, each sent
            // twice. Neither a repeated message nor a new index may count as another hit.
            for (int number = 0; number < 5; number++)
            {
                cn_skill_hit hit = Hit(RealmHost.Blow, id);
                hit.SkillHitIndex = number;
                anna.Tell(hit);
                anna.Tell(hit);
            }
            // Takes the one hit that is allowed. Any further one would still be there for the next
            // line.
            anna.Expect<sn_skill_hit>();
            Assert.False(anna.Has(Id_e.sn_skill_hit));

            int own = Variables(other)[SyncVar.UNIT_INSTANT_ID];
            // Names Bert, a player, as the one who is pulled. He must not hear of it.
            anna.Tell(new cn_skill_pull { PulledObjectInfo = [new() { DefenderInstantId = own, Dest_x = 9 }], Sensitivity = 1 });
            bert.Tell(new cn_zone_move_unit());
            Assert.False(bert.Has(Id_e.sn_skill_pull));
        }
    }

    [Fact]
    public void Whoever_leaves_fallen_comes_back_at_the_sanctuary()
    {
        // With so much attack power the fight is decided at once, so somebody falls within the
        // eight seconds after the strike.
        Host.Settings.Data!.Find<abilitygroup_meta.abilitygroup_data>(2)!.Attackpower = 1_000_000;
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        Strike(anna, RealmHost.Blow, Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID]);
        Pass(8);
        anna.Expect<sn_zone_unit_dead>();
        CharacterInfo2 back = EnterZone(anna, 0).Self;
        // She is back at the origin with 800 hit points, not at the place near (8, 8) where she
        // fought.
        Assert.Equal((0.0, 0.0, 800), (back.Pos_x, back.Pos_z, Variables(back)[SyncVar.UNIT_HP]));
    }

    [Fact]
    public void Strangers_see_what_somebody_wears_but_neither_purse_nor_bag()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        TestClient bert = Play("Bert");
        using (anna)
        using (bert)
        {
            Pass(0.5);
            // The owner does see her gold. Without this check its absence for strangers below
            // could also mean that it is never sent.
            Assert.Equal(50, Variables(self)[SyncVar.PC_GOLD2]);
            int id = Variables(self)[SyncVar.UNIT_INSTANT_ID];
            CharacterInfo2 seen = bert.Ask<sa_zone_other_character_info2>(new cq_zone_other_character_info { Unit_instant_id = id }).CharacterInfo;
            Assert.Equal(RealmHost.Sword, Assert.Single(seen.Items).Item_meta_id);
            // A stranger learns about a character in two ways, by asking for it and from the
            // message with which it appears. Both have to contain the level and leave out the
            // gold.
            foreach (Dictionary<SyncVar, int> variables in new[] { Variables(seen), Variables(See(bert, 100000)) })
                Assert.Equal((true, false), (variables.ContainsKey(SyncVar.UNIT_LEVEL), variables.ContainsKey(SyncVar.PC_GOLD2)));

            // A chat line must not carry additional data to other players.
            bert.Tell(new cq_chatting { ChattingType = ChattingType_e.All, Target = new string('x', 4000), Contents = "hello" });
            Assert.Equal("", anna.Expect<sn_chatting>().Target);
        }
    }

    [Fact]
    public void A_warp_point_stays_locked_until_its_quest_is_done()
    {
        // Only the first point requires a quest, which Anna hasn't done.
        Host.Settings.Data!.With(
            new warppoint_data { Meta_id = 1, Zone_meta_id = RealmHost.Town, Position = new() { X = 30 }, Prior_quest_id = 1 },
            new warppoint_data { Meta_id = 2, Zone_meta_id = RealmHost.Town, Position = new() { X = 40 } });
        using TestClient anna = Play("Anna");
        anna.Tell(new cq_move_warppoint { Warppoint_meta_id = 1 });
        anna.Tell(new cq_move_warppoint { Warppoint_meta_id = 2 });
        // Both requests are sent before any answer is read. If the locked point had worked, its
        // warp to X = 30 would have arrived first.
        Assert.Equal(40, anna.Expect<sn_event_warp>().WarpArea.X);
    }

    /// <summary>Whether a place can be reached, on a square of 20 × 20 m that is divided by a wall with a gap at its far end.</summary>
    [Theory]
    [InlineData(8, 1, 12, 1, false)]
    [InlineData(8, 19, 12, 19, true)]
    [InlineData(8, 17, 12, 17, true)]
    [InlineData(2, 1, 8, 15, true)]
    [InlineData(8, 1, 10, 1, false)]
    [InlineData(10, 17, 12, 17, true)]
    public void A_way_leads_round_a_corner_but_not_through_a_wall(double x, double z, double toX, double toZ, bool leads)
    {
        // Twelve corners in three rows of four, numbered row by row: index 6 is the third corner
        // of the second row, (10.5, 18).
        Vector3[] points = [.. from z1 in new[] { 0, 18, 20 } from x1 in new[] { 0, 9.5f, 10.5f, 20 } select new Vector3(x1, 0, z1)];
        // Each four indices form one area, five in all. The area 1, 2, 6, 5 is left out: this is
        // the wall, from x = 9.5 to 10.5 and up to z = 18. Beyond it the strip 5, 6, 10, 9 joins
        // both sides.
        Ground ground = Ground.Read(NavMeshTests.File(points, [0, 1, 5, 4, 2, 3, 7, 6, 4, 5, 9, 8, 5, 6, 10, 9, 6, 7, 11, 10]));
        // A destination that can't be moved onto the ground counts as unreachable. (10, 1) lies
        // deep in the wall and fails, while (10, 17), only 1 m from the gap, is accepted as a
        // start.
        Assert.Equal(leads, ground.Snap(new(toX, 0, toZ)) is { } position && Pathfinding.IsReachable(ground, new(x, 0, z), position));
    }

    [Fact]
    public void Password_guesses_are_slowed_down_but_not_the_owner()
    {
        TestClock clock = new();
        LoginAttemptLimit limit = new(() => clock.GetUtcNow().UtcDateTime);
        int tried = 0;
        // One guess per second for an hour. Of the 3600 only 60 to 140 may be let through, about
        // one or two a minute.
        for (int i = 0; i < 3600; i++, clock.Advance(TimeSpan.FromSeconds(1)))
            tried += limit.Allow("anna", "thief") ? 1 : 0;
        Assert.InRange(tried, 60, 140);
        // The same account from another address is still let in, so the guesses don't lock out the
        // owner. `Forgive` then makes this address known to the account, which the last check
        // relies on.
        Assert.True(limit.Allow("anna", "home"));
        limit.Forgive("anna", "home");

        // Login attempts for many accounts reach the limit of the address, which doesn't apply to a client that the account knows.
        tried = Enumerable.Range(0, 1000).Count(i => limit.Allow("somebody" + i, "home"));
        // The clock stands still during these 1000 attempts, so the 10 to 30 that pass are what an
        // address may do at once.
        Assert.InRange(tried, 10, 30);
        Assert.True(limit.Allow("anna", "home"));
    }

    /// <summary>Entering the same zone again must neither reset cool-downs nor allow the character to move faster.</summary>
    [Fact]
    public void Entering_ones_own_zone_again_gains_nothing()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        // A minute is far longer than the four rounds below take, so a second hit would mean that
        // entering the zone had reset the cool-down.
        Host.Settings.Data!.Find<skill_meta.skill_data>(RealmHost.Slash)!.CoolTime = 60_000;
        anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        long own = Find("Anna").Id;
        int blows = 0;
        for (int i = 0; i < 4; i++)
        {
            Strike(anna, RealmHost.Slash, Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID]);
            blows += anna.Has(Id_e.sn_skill_hit) ? 1 : 0;
            anna.Forget();
            EnterZone(anna, own);
            Pass(0.2);
        }
        Assert.Equal(1, blows);

        double before = EnterZone(anna, own).Self.Pos_x;
        // Each message claims a place 8 m further on, 160 m in the end, with a new entry after
        // each one. Hardly any time passes, so at most 12 m may be gained.
        for (int i = 1; i <= 20; i++)
        {
            anna.Tell(new cn_zone_stop_unit { StopPosition_x = before + (i * 8), StopPosition_z = 8 });
            EnterZone(anna, own);
        }
        Assert.InRange(EnterZone(anna, own).Self.Pos_x - before, 0, 12);
    }

    [Fact]
    public void Whoever_hasnt_loaded_a_zone_strikes_nobody_there()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        // The id is taken while the zone is loaded. It is a real target, so the missing hit below
        // comes from the entry that was begun but not completed.
        int foe = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
        anna.Forget();
        // Only the request to enter is sent. `EnterZone` isn't used because it would also complete
        // the loading.
        anna.Ask<sa_zone_enter>(new cq_zone_enter());
        Strike(anna, RealmHost.Blow, foe);
        Assert.False(anna.Has(Id_e.sn_skill_hit));
    }

    /// <summary>All messages that a player can send to others share one limit.</summary>
    [Fact]
    public void Emoticons_and_invitations_are_rate_limited()
    {
        Host.Settings.Data!.With(new emoticon_data { Meta_id = 1 });
        TestClient pest = Play("Pest");
        TestClient anna = Play("Anna");
        using (pest)
        using (anna)
        {
            Pass(1);
            anna.Forget();
            for (int i = 0; i < 100; i++)
                pest.Send(new cq_emoticon { Emoticon_meta_id = 1 });
            // The answer to Pest shows that the server has handled all emoticons sent before.
            // Anna's answer then arrives behind everything passed on to her, so the count is
            // complete.
            pest.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
            anna.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
            Assert.InRange(anna.Arrived.Count(id => id == Id_e.sn_emoticon), 1, 10);

            // An invitation can be withdrawn and sent again, but not without limit.
            Pass(1.1);
            pest.Send(new ardo_msg_party.cq_party_create());
            long victim = Find("Anna").Id;
            // Removing the invited player again makes the next invitation possible, so just the
            // shared limit can stop these 50.
            for (int i = 0; i < 50; i++)
            {
                pest.Send(new ardo_msg_party.cq_party_invite { Target_pc_db_id = victim });
                pest.Send(new ardo_msg_party.cq_party_remove_member { Remove_pc_db_id = victim });
            }
            pest.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
            anna.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
            Assert.InRange(anna.Arrived.Count(id => id == Id_e.sn_party_invited), 1, 10);
        }
    }

    /// <summary>Movement messages have a limit, too. It is wide enough for everything that a player did while the server was hanging.</summary>
    [Fact]
    public void A_flood_of_steps_reaches_nobody_else()
    {
        TestClient pest = Play("Pest");
        TestClient anna = Play("Anna");
        using (pest)
        using (anna)
        {
            Pass(1);
            // The limit allows a burst: 150 steps at once arrive without loss.
            Assert.Equal(150, Heard(150));
            Pass(10);
            // After ten seconds of rest the burst is available again, but of 3000 steps no more
            // than 400 get through.
            Assert.InRange(Heard(3000), 150, 400);
            // After a second other players receive the player's movements again.
            Pass(1);
            Assert.Equal(50, Heard(50));
        }

        // Returns how many of Pest's steps reach Anna. They are sent without waiting for an
        // answer, and `Sit` alternates so that each one differs from the one before. The two
        // requests at the end make sure that all have been handled and delivered before the count.
        int Heard(int count)
        {
            anna.Forget();
            for (int i = 0; i < count; i++)
                pest.Send(new cn_update_ani { Sit = i % 2 == 0 });
            pest.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
            anna.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
            return anna.Arrived.Count(id => id == Id_e.sn_update_ani);
        }
    }

    /// <summary>Connections without a login must not keep players out. Each uses a file handle, and the server can only open a limited number.</summary>
    [Fact]
    public void Silent_strangers_make_room_for_players()
    {
        using TestClient anna = Play("Anna");
        List<System.Net.Sockets.TcpClient> strangers = [];
        // None of these connections ever sends anything. They stay open until the end of the test,
        // so Bert has to get in while they are there.
        for (int i = 0; i < 400; i++)
            strangers.Add(new("127.0.0.1", Host.Realm.Address.GamePort));
        using TestClient bert = Play("Bert");
        // Lower than the 400 connections made, so many strangers must have been dropped, while at
        // least two remain. The next request shows that Anna is still served.
        Assert.InRange(Game.Players.Count, 2, 200);
        anna.Ask<sa_zone_character_info2>(new cq_zone_character_info());
        strangers.ForEach(stranger => stranger.Dispose());
    }

    [Fact]
    public void A_crowd_at_the_door_under_one_new_name_holds_nobody_up()
    {
        using TestClient anna = Play("Anna");
        TestClient[] crowd = [.. Enumerable.Range(0, 60).Select(_ => new TestClient(Host.Realm))];
        // All requests arrive before the first one has created the account. Later ones would count as password attempts.
        Game.Do(() =>
        {
            // All use the same name and password, so whichever comes first creates the account and
            // the others match it.
            foreach (TestClient one in crowd)
                one.Send(TestClient.Request("Crowd", "secret"));
            // Occupies the game for half a second, in which all 60 requests arrive but none can be
            // handled.
            Thread.Sleep(500);
        });
        anna.Ask<sa_zone_character_info2>(new cq_zone_character_info());
        // She has her answer while passwords of the crowd are still being checked.
        Game.Do(() => Assert.Contains(Game.Players, player => player.IsLoggingIn));
        // Nobody in the crowd may be forgotten: each one gets an answer to its login.
        Assert.All(crowd, one => one.Expect<ardo_msg_auth.sa_auth_login>());
        Array.ForEach(crowd, one => one.Dispose());
    }

    [Fact]
    public async Task Accept_loop_survives_a_failed_connection()
    {
        int tries = 0;
        List<int> inside = [];
        // The first call throws, and the next two return 2 and 3. The loop must swallow the
        // exception and hand on both later connections; it stops once three calls have been made.
        await AcceptLoop.RunAsync(() => ++tries == 1 ? throw new System.Net.Sockets.SocketException(24) : Task.FromResult(tries), inside.Add, () => tries >= 3);
        Assert.Equal([2, 3], inside);
    }
}
