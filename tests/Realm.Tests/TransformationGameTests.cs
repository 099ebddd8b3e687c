/*
 * Plays the duck game and hide-and-seek from start to end with test clients against a running
 * realm, and checks points, ranks, roles and pay. `Grounds` first adds the zones, units and
 * rewards the games read. `Play` then opens a game, lets the clients enter and waits for the
 * start. From there a test places avatars with `Stand`, strikes with `Strike` and lets time go by
 * with `Pass`. Clients, `s_names` and `MiniGamePlayer.Number` share one order, so a player's
 * number is also the index of the client and of the name.
 */
using action_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg_chatting;
using ardo_msg_minigame;
using ardo_msg_skill;
using minigame_meta;
using mobileunit_meta;
using result_code;
using reward_meta;
using skill_meta;
using unit_meta;
using Xunit;
using zone_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Tests;

/// <summary>The mini-games in which players are transformed: the duck game and hide-and-seek.</summary>
public sealed class TransformationGameTests() : WorldHost(Grounds(RealmHost.World()))
{
    /// <summary>
    /// The first four ids each name a mini-game row and also the zone it is played in, so `Grounds`
    /// can link the two by the same number. The others are units, a skill and a buff.
    /// </summary>
    const int Pond = 31, Quarry = 32, CrowdedPond = 33, CrowdedQuarry = 34, Duck = 701, Kettle = 702, Goose = 703, Crumb = 30911,
        GoldenCrumb = 30912, Peck = 970, LunchBox = 704, Counting = 9482;

    /// <summary>
    /// Adds the rows to the given data and returns the same object. It runs while the argument of
    /// the base constructor is evaluated, so it has to be static and the rows exist before the
    /// tests start.
    /// </summary>
    static GameData Grounds(GameData data)
    {
        // Start places lie in a row 3 apart: the third of three players begins at X = 6, Z = 40.
        // The one reward range, 0 to 999 points, leads to reward 5, so those who are paid get 1000
        // gold however few points they have. The values in `Points` are the ones that the expected
        // scores below are built from.
        minigame_data Row(int id, minigame_type type, int players, int time) => new()
        {
            Meta_id = id, Type = type, Match_player_count = players, Time_countdown = 1000, Time_play = time,
            Rewards = [new() { Reward_type = MiniRewardType_e.point, Min_value = 0, Max_value = 999, Reward_meta_id = 5 }],
            Positions = [.. Enumerable.Range(0, players).Select(i => new UnitPosition { X = i * 3, Z = 40 })],
            Points = type == minigame_type.crazyduck
                ? [new() { Point_type = MiniPointType_e.gimmick_meta_id, Value = 1, Point_num = 1 }, new() { Point_type = MiniPointType_e.kill, Value = 3 },
                    new() { Point_type = MiniPointType_e.loser, Value = 2 }]
                : [new() { Point_type = MiniPointType_e.good, Value = 1 }, new() { Point_type = MiniPointType_e.survivor, Value = 2 },
                    new() { Point_type = MiniPointType_e.kill, Value = 2 }],
            Transformations = type == minigame_type.crazyduck
                ? [new() { Transformation_type = MiniTransformationType_e.treasurehunter, Transformation_unit_meta_id = Duck }]
                : [new() { Transformation_type = MiniTransformationType_e.tagger, Transformation_unit_meta_id = Goose },
                    new() { Transformation_type = MiniTransformationType_e.runner, Transformation_unit_meta_id = Kettle }],
        };
        // Two or three test clients are enough for Pond and Quarry. The crowded ones have eight
        // places, which leaves room for neighbours when one or two people open them. The duck
        // games last 180 s and hide-and-seek 240 s; the tests that wait for the end depend on
        // these times.
        data.With(
            Row(Pond, minigame_type.crazyduck, 2, 180_000),
            Row(Quarry, minigame_type.hide_seek, 3, 240_000),
            Row(CrowdedPond, minigame_type.crazyduck, 8, 180_000),
            Row(CrowdedQuarry, minigame_type.hide_seek, 8, 240_000));
        data.With(((int[])[Pond, Quarry, CrowdedPond, CrowdedQuarry])
            .Select(id => new zone_data { Meta_id = id, Type = AreaType_e.MiniGame, Zone_ex_meta_id = id, StartPosition = new() }));
        // Several expectations rest on these rows. `Counting` lasts 20 s and its -10,000 brings
        // the speed factor of the seekers down to 0. Reward 60840 is the 15 gold from a lunch box,
        // whose casting takes 3 s. Duck and Goose get `Peck` through the skill group of mobile
        // unit 70, while Kettle has no mobile unit and so nothing to strike with.
        data.With(
            new reward_data { Meta_id = 5, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 1000 }] },
            new reward_data { Meta_id = 60840, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 15 }] },
            new buff_meta.buff_data
            {
                Meta_id = Counting, BuffFunction = buff_meta.BuffFunction_e.Paramater,
                Level_data_list = [new() { Duration_time = 20_000, Ability_meta_id = Counting }],
            },
            new ability_meta.ability_data { Meta_id = Counting, AbilityType01 = StatType_e.MoveSpeedUp_Rate, Value01 = -10_000 },
            new unit_data { Meta_id = LunchBox, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = 70 },
            new gimmick_meta.gimmick_data { Meta_id = 70, Default_state = ObjectStateType_e.Close, Casting_time = 3000, Casting_range = 2, Cooltime = 100 },
            new unit_data { Meta_id = Duck, UnitType = UnitType_e.Npc, Mobileunit_meta_id = 70 },
            new unit_data { Meta_id = Goose, UnitType = UnitType_e.Npc, Mobileunit_meta_id = 70 },
            new unit_data { Meta_id = Kettle, UnitType = UnitType_e.Npc },
            new unit_data { Meta_id = Crumb, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = 1 },
            new unit_data { Meta_id = GoldenCrumb, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = 1 },
            new mobileunit_data { Meta_id = 70, AiBossSkillGroups = [new() { Skill_meta_id01 = Peck }] },
            new skill_data { Meta_id = Peck, SkillType = SkillType_e.AI_Assult, Shot_start = 1970, CoolTime = 1000 },
            new action_data
            {
                Meta_id = 1970,
                Events =
                [
                    new()
                    {
                        // A sector of 60 degrees to either side, reaching 1.5. Players whom the
                        // tests put 1 apart are in reach if the striker faces them.
                        Event_type = TimeLineEventType_e.EventCrashForSector, Event_frame = 8, Range_attack_start_angle = -60, Range_attack_end_angle = 60,
                        Range_attack_end_dist = 1.5,
                    },
                ],
            });
        return data;
    }

    /// <summary>
    /// Opens a game for the clients' characters and returns it once it has started. The characters
    /// are looked up by position in `s_names`, so the clients have to be passed in the order Anna,
    /// Bert, Cleo. No neighbours are passed in.
    /// </summary>
    T Play<T>(Func<GameServer, zone_data, IReadOnlyList<Character>, IReadOnlyList<Character>, T> open, int zone, params TestClient[] people)
        where T : MiniGame
    {
        T game = Game.Read(() => open(Game, Game.Data.Find<zone_data>(zone)!, [.. people.Select((_, i) => Game.Accounts.FindCharacter(s_names[i])!)], []));
        foreach (TestClient client in people)
            EnterZone(client, 0);
        // The countdown is one second, so three are enough for the start. The tests that calculate
        // with the playing time count these three seconds in.
        Pass(3);
        Assert.Equal(Event_Zone_Step_e.Started, game.Step);
        return game;
    }

    static readonly string[] s_names = ["Anna", "Bert", "Cleo"];

    /// <summary>
    /// Clears the goal together with setting the position, otherwise an avatar still on its way
    /// would walk on from the new place. At angle 0 it looks towards greater z, at 180 towards
    /// smaller z. The player must have an avatar already.
    /// </summary>
    void Stand(MiniGamePlayer miniGamePlayer, double x, double z, double angle = 0) =>
        Game.Do(() => (miniGamePlayer.Avatar!.Goal, miniGamePlayer.Avatar.Position) = (null, new(x, 0, z, angle)));

    /// <summary>
    /// Sends a skill from the place and angle the avatar has now, so the angle given to `Stand`
    /// decides who is hit. `client` has to be the one that plays `by`. The second afterwards gives
    /// the blow time to land before the caller looks at the points.
    /// </summary>
    void Strike(TestClient client, MiniGamePlayer by, int skill)
    {
        Position position = by.Avatar!.Position;
        client.Tell(new cn_skill_shot { Skill_meta_id = skill, Dst_x = position.X, Dst_z = position.Z, Src_angle = position.Angle });
        Pass(1);
    }

    [Fact]
    public void A_duck_eats_what_it_swims_over_and_pecks_whoever_has_more()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        // Outside the mini-game the skill `Peck` can't be used.
        anna.Tell(new cn_skill_shot { Skill_meta_id = Peck });
        Assert.Null(AvatarOf("Anna").SkillCast);
        (Character annas, Character berts) = (Find("Anna"), Find("Bert"));
        // `Join` returns null when it succeeds, so this both forms the party and checks that it
        // was formed.
        Game.Do(() => Assert.Null(Game.Get<Parties>().Join(Game.Get<Parties>().Open(annas), berts)));

        CrazyDuck game = Play((server, zone, people, neighbours) => new CrazyDuck(server, zone, people, neighbours), Pond, anna, bert);
        (MiniGamePlayer one, MiniGamePlayer other) = (game.Entrants[0], game.Entrants[1]);
        Assert.Equal(Duck, one.Avatar!.Variables[SyncVar.UNIT_META_ID_DISPLAY]);
        // Members of a party play against each other here, but can still use the party's chat.
        Assert.True(one.Avatar.IsEnemy(other.Avatar!));
        anna.Tell(new cq_chatting { ChattingType = ChattingType_e.Party, Contents = "Mine!" });
        Assert.Equal("Mine!", bert.Expect<sn_chatting>().Contents);
        // Without a party the chat line is refused.
        anna.Forget();
        Game.Do(() => Game.Get<Parties>().Leave(annas, ardo_msg_party.party_remove_member_reason.leave));
        Assert.Equal(ResultCode_e.PARTY_NOT_MEMBER,
            anna.Refused<sn_chatting>(new cq_chatting { ChattingType = ChattingType_e.Party, Contents = "Mine?" }));
        // The place is remembered before the duck gets there. Afterwards the test looks for a
        // crumb at just this place rather than counting them, so crumbs elsewhere don't matter.
        Position bread = game.Crumbs[0].Position;
        Stand(one, bread.X, bread.Z);
        Pass(1);
        Assert.True(one.Points > 0);
        Assert.DoesNotContain(game.Crumbs, crumb => crumb.Position == bread);

        // The two stand 1 apart and face each other, so each is within the 1.5 of the other's
        // `Peck`.
        Stand(one, 200, 200);
        Stand(other, 200, 201, 180);
        Game.Do(() => (one.Points, other.Points) = (1, 10));
        // A transformed player can't use the skills of the character's class.
        Strike(anna, one, RealmHost.Blow);
        Assert.Equal((1, 10), (one.Points, other.Points));
        Strike(anna, one, Peck);
        // Anna has 1 point and pecks Bert, who has 10. The `kill` value gives her 3 and the
        // `loser` value takes 2 from him: 1 + 3 = 4 and 10 - 2 = 8.
        Assert.Equal((4, 8), (one.Points, other.Points));
        Pass(1);
        // The cool-down of one second is over and Bert is put back in reach, yet neither peck
        // changes the score. Anna's comes shortly after her first one, and Bert, with 8 points,
        // strikes somebody who has only 4.
        Stand(other, 200, 201, 180);
        Strike(anna, one, Peck);
        Strike(bert, other, Peck);
        Assert.Equal((4, 8), (one.Points, other.Points));
    }

    [Fact]
    public void Ducks_with_equal_points_share_a_rank()
    {
        TestClient[] clients = [.. s_names.Select(name => Play(name))];
        CrazyDuck game = Play((server, zone, people, neighbours) => new CrazyDuck(server, zone, people, neighbours), Pond, clients);
        Game.Do(() =>
        {
            (game.Entrants[0].Points, game.Entrants[1].Points, game.Entrants[2].Points) = (5, 9, 9);
            // Points are set and the game is ended within one `Game.Do`, so no crumb eaten in
            // between can change the numbers.
            game.End();
        });
        // A rank is one more than the number of players with more points. Both ducks with 9 are
        // first, and the one with 5 is third, as two are ahead of it.
        Assert.Equal([3, 1, 1], game.Entrants.Select(duck => duck.Rank));
        foreach (TestClient client in clients)
            client.Dispose();
    }

    [Fact]
    public void Who_is_found_is_a_goose_and_the_last_one_ends_it()
    {
        TestClient[] clients = [Play("Anna"), Play("Bert"), Play("Cleo")];
        HideAndSeek game = Play((server, zone, people, neighbours) => new HideAndSeek(server, zone, people, neighbours), Quarry, clients);
        // Of three players two seek and one hides, which is why `Single` is possible here. The
        // second goose does nothing in this test.
        MiniGamePlayer hider = game.Hidden.Single(), goose = game.Seekers.First();
        TestClient hidden = clients[hider.Number];
        Assert.Equal(Kettle, hidden.Expect<sn_minigame_hidenseek_runner>().Transform_meta_id);
        // Builds a request to take the shape `thing`, for the hider unless `who` says otherwise. 0
        // stands for taking the disguise off.
        cq_minigame_hidenseek_hide wish(int thing, MiniGamePlayer? who = null) =>
            new() { Player_instant_id = (who ?? hider).UnitId, Transform_meta_id = thing };
        // Three requests that must be refused: taking off a disguise that isn't worn, taking the
        // shape of a seeker, and naming somebody else's unit.
        foreach (cq_minigame_hidenseek_hide lie in (cq_minigame_hidenseek_hide[])[wish(0), wish(Goose), wish(Kettle, goose)])
            Assert.Equal(ResultCode_e.TARGET_CANNOT_FOUND, hidden.Refused<sa_minigame_hidenseek_hide>(lie));
        // A seeker can't hide, even if it names its own unit and a shape that is allowed for
        // hiders.
        Assert.Equal(ResultCode_e.TARGET_CANNOT_FOUND, clients[goose.Number].Refused<sa_minigame_hidenseek_hide>(wish(Kettle, goose)));
        hidden.Ask<sa_minigame_hidenseek_hide>(wish(Kettle));
        Assert.True(game.IsDisguised(hider));
        // The same request was refused above. Now it is accepted, because there is a disguise to
        // take off.
        hidden.Ask<sa_minigame_hidenseek_hide>(wish(0));
        // The transformation can't be changed again for some seconds.
        Assert.Equal(ResultCode_e.TARGET_CANNOT_FOUND, hidden.Refused<sa_minigame_hidenseek_hide>(wish(Kettle)));
        Pass(10);
        hidden.Ask<sa_minigame_hidenseek_hide>(wish(Kettle));
        MalformedRequests.TellAll(hidden, wish(Kettle));

        Stand(goose, 0, 0);
        Stand(hider, 0, 1);
        // The seekers are still counting, as fewer than 20 s of the game have passed. The hider
        // stands right in front of the goose and must stay hidden all the same.
        Strike(clients[goose.Number], goose, Peck);
        Assert.Single(game.Hidden);
        // Goes past the end of the counting. Meanwhile the hider has gained 1 point and the goose
        // none.
        Pass(22);
        Assert.Equal((1, 0), (hider.Points, goose.Points));
        Strike(clients[goose.Number], goose, Peck);
        // The same blow counts now. The goose gets the 2 points for `kill`, and the hider keeps
        // its 1 point but goes on as a goose.
        Assert.Equal((Goose, 1, 2), (game.TransformationOf(hider), hider.Points, goose.Points));
        long gold = goose.Character.Gold;
        Pass(5);
        // With nobody left to find the game ends long before its 240 s. Ranks don't follow the
        // points here: the found hider has become a goose and shares the first rank with the other
        // one, 1 point against 2.
        Assert.Equal((Event_Zone_Step_e.Ended, 1, 1), (game.Step, hider.Rank, goose.Rank));
        Assert.Equal(gold + 1000, goose.Character.Gold);
        foreach (TestClient client in clients)
            client.Dispose();
    }

    [Fact]
    public void Only_hiders_profit_from_a_lunch_box_and_the_seekers_hear_it()
    {
        TestClient[] clients = [.. s_names.Select(name => Play(name))];
        HideAndSeek game = Play((server, zone, people, neighbours) => new HideAndSeek(server, zone, people, neighbours), Quarry, clients);
        (MiniGamePlayer goose, MiniGamePlayer hider) = (game.Seekers.First(), game.Hidden.Single());
        Creature box = Game.Read(() => hider.Avatar!.Zone.SpawnNear(LunchBox, new(0, 0, 0, 0), 0));
        // The goose tries first and gets nothing, then the hider gets 15 gold from the same box.
        // So the box was usable, and the goose's failure is due to its role.
        foreach ((MiniGamePlayer user, int gold) in ((MiniGamePlayer, int)[])[(goose, 0), (hider, 15)])
        {
            Stand(user, 0, 1);
            long before = user.Character.Gold;
            // Cleared in each round, so the position message expected at the end can only come
            // from the hider's turn.
            clients[goose.Number].Forget();
            clients[user.Number].Tell(new ardo_msg_event.cn_casting_gimmick_start { Gimmick_instant_id = box.Id });
            // Casting takes 3 s, and the player stands 1 away from the box, within its range of 2.
            // A fourth second leaves time for the reward.
            Pass(4);
            Assert.Equal(before + gold, user.Character.Gold);
        }
        Assert.Equal(hider.UnitId, clients[goose.Number].Expect<sn_minigame_hidenseek_pos>().Player_instant_id);
        foreach (TestClient client in clients)
            client.Dispose();
    }

    [Fact]
    public void Who_never_comes_seeks_nobody_and_is_not_paid()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        // Opened without `Play`, because that would let both clients enter. Bert is logged in but
        // never comes to the zone.
        HideAndSeek game = Game.Read(() => new HideAndSeek(Game, Game.Data.Find<zone_data>(CrowdedQuarry)!, [Find("Anna"), Find("Bert")], []));
        EnterZone(anna, 0);
        // Waits for the step instead of a fixed time, since the start can be delayed while
        // somebody is missing.
        while (game.Step < Event_Zone_Step_e.Started)
            Pass(1);
        Assert.Equal(2, game.Seekers.Count());
        Game.Do(game.End);
        Assert.Empty(Find("Bert").Get<Realm.Social.Inbox>().Letters);
    }

    [Fact]
    public void Whoever_has_not_come_after_half_a_minute_is_out_of_it()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => new CrazyDuck(Game, Game.Data.Find<zone_data>(Pond)!, [Find("Anna"), Find("Bert")], []));
        EnterZone(anna, 0);
        // The game is looked up through Anna, so this also needs a new game to be registered for
        // its people as soon as it is constructed.
        Realm.Runs.Run game = Game.Get<Realm.Runs.RunRegistry>().Of(Find("Anna"))!;
        while (game.Step < Event_Zone_Step_e.Started)
            Pass(1);
        // The two checks enclose the limit of half a minute: 28 s after the start Bert is still
        // among the people, at 31 s he is gone.
        Pass(28);
        Assert.Equal(2, game.People.Count);
        Pass(3);
        Assert.Equal("Anna", Assert.Single(game.People).Name);
    }

    /// <summary>A player who leaves hide-and-seek can't be found. That must not count as a victory, and the others must not have to wait.</summary>
    [Theory]
    [InlineData(true, false, 31)]
    [InlineData(true, true, 31)]
    [InlineData(false, true, 31)]
    // Leaving just before the end is no victory, either.
    [InlineData(true, true, 5)]
    public void Whoever_stays_away_neither_hides_nor_seeks_and_wins_nothing(bool isHider, bool closes, int seconds)
    {
        TestClient[] clients = [.. s_names.Select(name => Play(name))];
        HideAndSeek game = Play((server, zone, people, neighbours) => new HideAndSeek(server, zone, people, neighbours), Quarry, clients);
        // Either the only hider goes and both seekers stay, or both seekers go and the hider
        // stays.
        MiniGamePlayer[] gone = isHider ? [game.Hidden.Single()] : [.. game.Seekers], there = [.. game.Entrants.Except(gone)];
        long[] before = [.. s_names.Select(name => Find(name).Gold)];
        // `Play` has used up 3 of the 240 s. For `seconds` = 5 this passes 232 more, so the
        // players leave about 5 s before the end.
        if (seconds < 30)
            Pass(237 - seconds);
        // `Close` and merely dropping the connection must lead to the same result.
        foreach (TestClient client in gone.Select(miniGamePlayer => clients[miniGamePlayer.Number]))
        {
            if (closes)
                Close(client);
            else
                client.Dispose();
        }
        AwaitPlayers(there.Length);
        if (seconds > 30)
        {
            // After 25 s the game still waits and all three belong to it, as a player may come
            // back. The 10 s below bring the absence to 35 s, past the half minute. In the case
            // with 5 s they bring the regular end.
            Pass(25);
            Assert.Equal((Event_Zone_Step_e.Started, 3), (game.Step, game.People.Count));
        }
        Pass(10);
        Assert.Equal(Event_Zone_Step_e.Ended, game.Step);
        // Whoever stayed is first and gets the 1000 gold, even seekers who have found nobody.
        Assert.All(there, miniGamePlayer => Assert.Equal((1, before[miniGamePlayer.Number] + 1000), (miniGamePlayer.Rank, miniGamePlayer.Character.Gold)));
        // Leaving shortly before the end is too late to be removed, so the player is still ranked,
        // but second. `Single` holds since only the hider leaves in this case.
        if (seconds < 30)
            Assert.Equal(2, Assert.Single(gone).Rank);
        else
            Assert.All(gone, miniGamePlayer => Assert.Empty(miniGamePlayer.Character.Get<Inbox>().Letters));
        // Some clients were disposed above already, so `Dispose` has to bear a second call.
        foreach (TestClient client in clients)
            client.Dispose();
    }

    [Fact]
    public void It_waits_for_the_first_who_comes_however_late()
    {
        using TestClient anna = Play("Anna");
        HideAndSeek game = Game.Read(() => new HideAndSeek(Game, Game.Data.Find<zone_data>(CrowdedQuarry)!, [Find("Anna")], []));
        // Nobody enters for 54 s, longer than the half minute that an absent player is given once
        // a game has started. The small request in each round keeps Anna's connection from being
        // silent all that time.
        for (int i = 0; i < 6; i++)
        {
            Pass(9);
            anna.Tell(new ardo_msg_auth.ca_server_time_sync());
        }
        Assert.Equal(CrowdedQuarry, EnterZone(anna, 0).Zone);
        Pass(1);
        // Anna is the only person, so the neighbours must fill both roles: two seek and somebody
        // hides.
        Assert.Equal(2, game.Seekers.Count());
        Assert.NotEmpty(game.Hidden);
    }

    [Fact]
    public void Who_comes_back_hears_who_seeks()
    {
        TestClient[] clients = [.. s_names.Select(name => Play(name))];
        HideAndSeek game = Play((server, zone, people, neighbours) => new HideAndSeek(server, zone, people, neighbours), Quarry, clients);
        int hider = game.Hidden.Single().Number;
        clients[hider].Dispose();
        // Far less than half a minute, so the hider still belongs to the game and is led back to
        // it instead of to another zone.
        Pass(2);
        clients[hider] = new(Host.Realm);
        clients[hider].Login(s_names[hider]);
        Assert.Equal(Quarry, EnterZone(clients[hider], Find(s_names[hider]).Id).Zone);
        // The returning client has to be told about each goose. A set is used because neither the
        // order nor a repeated message matters, and score messages with another `Point_type` are
        // skipped.
        HashSet<int> geese = [.. game.Seekers.Select(goose => goose.UnitId)];
        while (geese.Count > 0)
        {
            if (clients[hider].Expect<sn_minigame_hidenseek_score>() is { Point_type: 0 } news)
                geese.Remove(news.Tagger_instant_id);
        }
        foreach (TestClient client in clients)
            client.Dispose();
    }

    [Fact]
    public void Seekers_stand_still_until_the_others_have_hidden_even_if_they_lost_the_line_at_the_start()
    {
        TestClient[] clients = [.. s_names.Select(name => Play(name))];
        HideAndSeek game = Game.Read(() => new HideAndSeek(Game, Game.Data.Find<zone_data>(Quarry)!, [.. s_names.Select(Game.Accounts.FindCharacter)!], []));
        foreach (TestClient client in clients)
            EnterZone(client, 0);
        foreach (TestClient client in clients)
            client.Dispose();
        // The connections must be gone before the game starts, otherwise the seekers would still
        // be present when the counting begins.
        AwaitPlayers(0);
        while (game.Step < Event_Zone_Step_e.Started)
            Pass(1);
        Pass(4);
        for (int i = 0; i < clients.Length; i++)
        {
            clients[i] = new(Host.Realm);
            clients[i].Login(s_names[i]);
            EnterZone(clients[i], Find(s_names[i]).Id);
        }
        Assert.Equal([0, 0], game.Seekers.Select(goose => goose.Avatar!.SpeedFactor));
        // `Passed` is the time the game has run, so this stops at 21 s, one second after the 20 s
        // of `Counting`, however long the logins took.
        Pass(21 - game.Passed.TotalSeconds);
        Assert.Equal([1, 1], game.Seekers.Select(goose => goose.Avatar!.SpeedFactor));
        foreach (TestClient client in clients)
            client.Dispose();
    }

    [Theory]
    [InlineData(CrowdedPond)]
    [InlineData(CrowdedQuarry)]
    public void Neighbours_play_along_to_the_end(int zone)
    {
        using TestClient anna = Play("Anna");
        // The type argument is written out because the lambda returns one of two classes.
        MiniGame game = Play<MiniGame>((server, row, people, neighbours) =>
            zone == CrowdedPond ? new CrazyDuck(server, row, people, neighbours) : new HideAndSeek(server, row, people, neighbours), zone, anna);
        MiniGamePlayer[] neighbours = [.. game.Entrants.Where(miniGamePlayer => miniGamePlayer.Bot is not null)];
        Assert.NotEmpty(neighbours);
        // Longer than both games, 180 s and 240 s.
        Pass(245);
        Assert.Equal(Event_Zone_Step_e.Ended, game.Step);
        Assert.Contains(neighbours, neighbour => neighbour.Points > 0);
    }
}
