/*
 * Plays fights between players against a running world: duels in a field, matches opened through
 * Colosseum, and PK zones with opening hours. Test clients send the messages, Game.Do changes the
 * world's state directly, and Pass lets game time go by in seconds, after which messages, records
 * and wallets are checked. Many expected results depend on the sums of those seconds, measured
 * against the times that Grounds sets. Tests change the shared game data before they open a match,
 * since the match is built from it. In HitResolver.Damage and Game.ReportKill the victim comes
 * first and the attacker second.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Pvp;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_field_pvp;
using ardo_msg_pvp;
using guildwar_meta;
using money_meta;
using rank_meta;
using result_code;
using reward_meta;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>Duels, PK zones and matches in the colosseum.</summary>
public sealed class PvpTests() : WorldHost(Grounds(RealmHost.World()))
{
    /// <summary>
    /// Each pair is the id of a colosseum zone and the id of the match rules played in it: 30 with
    /// 602, 31 with 601, 32 with 603. Grounds joins them, and tests pass the zone's id to Open but
    /// change the rules through the other id.
    /// </summary>
    const int Ring = 30, Duel = 602, TeamRing = 31, Teams = 601, RingForAll = 32, ForAll = 603;

    // Ids of the messages about an interrupted match: the payment was returned, or the match was lost.
    const int GivenBack = 20037, WentOn = 20038;

    /// <summary>
    /// Adds the rules, rings and rewards to the data of the common test world and returns the same
    /// object. It runs as an argument of the base constructor, so it has to be static and is
    /// finished before the host gets the data.
    /// </summary>
    static GameData Grounds(GameData data)
    {
        // The field becomes a place for both duels and PK mode. Tests of either kind therefore
        // only need to let their players start there.
        zone_data field = data.Find<zone_data>(RealmHost.Field)!;
        (field.Pvp, field.Pk_zone) = (true, true);
        // Times are in milliseconds. A match counts down for 5 seconds and is played for 120, so
        // it is over 125 seconds after the countdown began. Only the duel has a time to wait for
        // missing players, 30 seconds. Match_max_player_count is the size of one team in the first
        // two rules, but the number of all fighters in the free-for-all.
        data.With(
            new guildwar_data
            {
                Meta_id = Duel, Guild_war_type = GuildWarType_e.Dualmatch, Time_wait = 30_000, Time_countdown = 5000, Time_play = 120_000,
                Match_max_player_count = 1, Rank_point_value = 48, Blue_team_x = -1, Red_team_x = 1, Winner_rewards = [new() { Reward_meta_id = 5 }],
            },
            new guildwar_data
            {
                Meta_id = Teams, Guild_war_type = GuildWarType_e.TeamDeathmatch, Time_countdown = 5000, Time_play = 120_000, Match_max_player_count = 1,
                Winner_rewards = [new() { Reward_meta_id = 5 }],
            },
            new guildwar_data
            {
                Meta_id = ForAll, Guild_war_type = GuildWarType_e.ColosseumFreeForAll, Time_countdown = 5000, Time_play = 120_000,
                Match_max_player_count = 2, Winner_rewards = [new() { Reward_meta_id = 5 }, new()],
            });
        // Zone_ex_meta_id is what leads from a ring to its rules. For example, the pair (30, 602)
        // becomes a colosseum zone 30 that is played as a Dualmatch.
        data.With(new[] { (Ring, Duel), (TeamRing, Teams), (RingForAll, ForAll) }.Select(ring => new zone_data
        {
            Meta_id = ring.Item1, Type = AreaType_e.Colosseum, Zone_ex_meta_id = ring.Item2, StartPosition = new(),
        }));
        // The prize that the rules above refer to by the id 5. It explains the 40 colosseum points
        // expected throughout the tests.
        data.With(new reward_data { Meta_id = 5, Reward_type_value_list = [new() { Type = RewardType_e.colosseum_point, Value = 40 }] });
        return data;
    }

    /// <summary>Disconnects one of two players and waits until the server has noticed.</summary>
    void LoseLine(TestClient client)
    {
        // The server notices a lost connection some time after the client is gone. Without the
        // wait, the next Pass could run while the player still counts as connected. The wait is
        // for one remaining player, so this helper suits tests with exactly two connected clients.
        client.Dispose();
        AwaitPlayers(1);
    }

    [Fact]
    public void A_duel_is_asked_for_fought_and_leaves_nothing()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert", zone: RealmHost.Field);
        (Avatar one, Avatar other) = (AvatarOf("Anna"), AvatarOf("Bert"));
        // A player can refuse all duels, and can only have one open challenge.
        Game.Do(() => other.Character.Get<Realm.Social.InvitationSettings>().Duel = ardo_msg_define.Invitation_e.None);
        // The refusal comes from Bert's setting and leaves no open challenge behind, as the same
        // request succeeds once the setting is back to All.
        Assert.Equal(ResultCode_e.FIELD_PVP_OPTION_DENY, anna.Refused<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = other.Id }));
        Game.Do(() => other.Character.Get<Realm.Social.InvitationSettings>().Duel = ardo_msg_define.Invitation_e.All);
        anna.Ask<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = other.Id });
        bert.Expect<sa_field_pvp_ask>();
        // Cleo challenges Anna, who is still waiting for Bert's answer. Having asked somebody
        // makes a player as unavailable as having been asked. The block ends Cleo's connection
        // before the duel begins.
        using (TestClient cleo = Play("Cleo", zone: RealmHost.Field))
            Assert.Equal(ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY, cleo.Refused<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = one.Id }));

        // If two players challenge each other, the duel begins.
        bert.Tell(new cq_field_pvp_ask { Defender_instant_id = one.Id });
        anna.Expect<sa_field_pvp_countdown>();
        // She has pressed the button once more just before she learned it. A refusal would end the duel on her screen.
        anna.Tell(new cq_field_pvp_ask { Defender_instant_id = other.Id });
        // The answer to the first challenge was already taken by Ask, so a message of this type
        // among the arrived ones could only belong to the second.
        Assert.DoesNotContain(ardo_msg.Id_e.sa_field_pvp_ask, anna.Arrived);
        // One second into the countdown a blow must do nothing. Bert's full health shows that
        // being in a duel isn't enough, it also has to have started.
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(1);
        Assert.Equal(other.MaxHp, other.Hp);
        // Cool-downs are reset for the duel and restored after it.
        const int Used = 7;
        // One minute is longer than the whole duel in this test. If the entry is missing during
        // the fight and back afterwards, that comes from resetting and restoring, and not from the
        // time having run out.
        DateTime rested = Game.Now.AddMinutes(1);
        Game.Do(() => one.Ready[Used] = rested);
        Pass(5);
        anna.Expect<sa_field_pvp_start>();
        // The duel also forbids vehicles while it lasts.
        Assert.Equal(ResultCode_e.VEHICLE_USE_NOT_DEAD, anna.Refused<sa_zone_vehicle>(new cq_zone_vehicle { VehicleId = 1 }));
        Assert.DoesNotContain(Used, one.Ready.Keys);
        // A monster interferes and hurts one of the players.
        Game.Do(() => HitResolver.Damage(one, one.Zone.Creatures.First(), one.MaxHp / 2));
        // With one health point left, a single blow decides the duel whatever damage it does.
        Game.Do(() => other.Hp = 1);
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(1);
        Assert.Equal(one.Id, bert.Expect<sa_field_pvp_end>().Winner_instant_id);
        // The loser of a duel doesn't die. He gets his full health back, his side returns to 0,
        // which means no side, and the winner is free for another duel.
        Assert.Equal((other.MaxHp, 0L, false), (other.Hp, other.Side, Game.Get<FieldPvp>().IsBusy(one)));
        Assert.Equal(rested, one.Ready[Used]);
        // The winner keeps the wound from the monster: she is neither healed to the full nor dead.
        Assert.InRange(one.Hp, 1, one.MaxHp - 1);
        // The ranking counts the duel for both players and the victory for one.
        Assert.Equal((1, 1, 0, 1), (PointsOf(anna, rank_second_type_e.COUNT_WIN), PointsOf(anna, rank_second_type_e.COUNT_PLAY),
            PointsOf(bert, rank_second_type_e.COUNT_WIN), PointsOf(bert, rank_second_type_e.COUNT_PLAY)));

        // Reads the player's own row from one of the duel rankings. The victories and the duels
        // played are separate lists, chosen by the second type, so both players are asked twice.
        static int PointsOf(TestClient client, rank_second_type_e list) => (int)client.Ask<ardo_msg_rank.sa_rank_list>(
            new ardo_msg_rank.cq_rank_list { Type = rank_type_e.fieldpvp, Second_type = list, Rank_begin = 1, Rank_end = 300 }).My_info.My_rank_point_64;
    }

    [Fact]
    public void Players_in_dialogues_cannot_be_challenged()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert", zone: RealmHost.Field);
        // The same request is sent before and after the dialogue, so the dialogue is the only
        // difference between refusal and success.
        cq_field_pvp_ask wish = new() { Defender_instant_id = AvatarOf("Bert").Id };
        bert.Tell(new cn_event_npc_dialogue_start());
        Assert.Equal(ResultCode_e.FIELD_PVP_UNIT_IS_NOT_READY, anna.Refused<sa_field_pvp_ask>(wish));
        bert.Tell(new cn_event_npc_dialogue_stop());
        anna.Ask<sa_field_pvp_ask>(wish);
        // A dialogue opens before Bert accepts the duel, so the duel is cancelled.
        bert.Tell(new cn_event_npc_dialogue_start());
        bert.Tell(new cq_field_pvp_accept());
        Assert.Null(anna.ExpectAny<sa_field_pvp_cancel>());
        Assert.Null(bert.ExpectAny<sa_field_pvp_cancel>());
        // The cancelled challenge must not leave Bert marked as busy, or nobody could challenge
        // him afterwards.
        Assert.False(Game.Get<FieldPvp>().IsBusy(AvatarOf("Bert")));
    }

    [Fact]
    public void Who_runs_away_from_a_duel_has_lost_it()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        // Not declared with using, because LoseLine disposes this client in the middle of the
        // test.
        TestClient bert = Play("Bert", zone: RealmHost.Field);
        (Avatar one, Avatar other) = (AvatarOf("Anna"), AvatarOf("Bert"));
        anna.Ask<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = other.Id });
        bert.Tell(new cq_field_pvp_accept());
        // Six seconds are enough for the countdown to end, so the players are fighting from here
        // on.
        Pass(6);
        // Setting the computer's clock ahead doesn't end the duel.
        Game.Do(() => HitResolver.Damage(one, other, 10));
        // Only the wall clock moves here. The length of a duel is measured in the game time that
        // Pass lets go by, so an hour's jump leaves the fight running.
        Clock.Advance(TimeSpan.FromHours(1));
        Assert.True(Game.Get<FieldPvp>().Fights(one));
        LoseLine(bert);
        Pass(1);
        // Anna was wounded and Bert was not, so by health he would have won. Her victory can only
        // come from his lost connection.
        Assert.Equal(one.Id, anna.Expect<sa_field_pvp_end>().Winner_instant_id);
    }

    [Fact]
    public void A_foe_fells_whoever_fights_a_duel_and_nobody_has_won()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert", zone: RealmHost.Field);
        (Avatar one, Avatar other) = (AvatarOf("Anna"), AvatarOf("Bert"));
        anna.Ask<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = other.Id });
        bert.Tell(new cq_field_pvp_accept());
        Pass(6);
        // The damage comes from a creature and not from the opponent. It kills Anna, while a
        // deciding blow from her opponent would have left her alive.
        Game.Do(() => HitResolver.Damage(one, one.Zone.Creatures.First(), 1_000_000));
        Pass(1);
        Assert.True(one.IsDead);
        // A winner id of 0 means that nobody has won. Bert was still standing, but he gets no
        // victory from a monster's blow.
        Assert.Equal(0, bert.Expect<sa_field_pvp_end>().Winner_instant_id);
        Assert.False(Game.Get<FieldPvp>().IsBusy(other));
        // Otherwise potions would stay forbidden after the revival.
        Assert.Equal(0, one.Side);
    }

    [Fact]
    public void Both_know_each_other_before_they_meet_and_friends_stand_on_one_side()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert"), cleo = Play("Cleo");
        // Gives the character type a role that can be recognised in the message. It has to be set
        // before the match is opened and its members are described.
        Game.Data.Find<character_meta.character_data>(RealmHost.Warrior)!.Role1 = Role_e.Tanker;
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        // Sends the request by hand instead of using EnterZone, because the team lists in the
        // answer are what is tested. Anna's answer already names Bert, who hasn't entered yet.
        anna.Tell(new cq_zone_enter());
        sa_zone_enter way = anna.Expect<sa_zone_enter>();
        bert.Tell(new cq_zone_enter());
        sa_zone_enter other = bert.Expect<sa_zone_enter>();
        // Each player sees their own team as the blue one.
        Assert.Equal(("Anna", "Bert"), (way.Blue_team_members!.Single().Name, way.Red_team_members!.Single().Name));
        Assert.Equal(("Bert", "Anna"), (other.Blue_team_members!.Single().Name, other.Red_team_members!.Single().Name));
        // The colours depend on who is looking, but the team ids do not. The id of Bert's own team
        // is the one that Anna's message gives for the red team.
        Assert.Equal((way.My_team_id, other.My_team_id), (way.Blue_team_members![0].Team_id, way.Red_team_members![0].Team_id));
        // Bert has chosen no role, like every bot.
        Assert.Equal(Role_e.Tanker, way.Red_team_members![0].Role);

        // With two places in a team, three players make one full team and one with a free place.
        Game.Data.Find<guildwar_data>(Teams)!.Match_max_player_count = 2;
        // Anna and Cleo form a party before the match opens. Bert stands between them in the list
        // given to Open, so it is the party and not the order that puts them on one side.
        Game.Do(() => Game.Get<Realm.Social.Parties>().Join(Game.Get<Realm.Social.Parties>().Open(Find("Anna")), Find("Cleo")));
        Game.Do(() => Game.Get<Colosseum>()
            .Open(Game.Data.Find<zone_data>(TeamRing)!, [Find("Anna"), Find("Bert"), Find("Cleo")]));
        foreach (TestClient client in (TestClient[])[anna, bert, cleo])
            EnterZone(client, 0);
        Assert.False(AvatarOf("Anna").IsEnemy(AvatarOf("Cleo")));
        Assert.True(AvatarOf("Anna").IsEnemy(AvatarOf("Bert")));
        // The board shows the members of the player's own team.
        ardo_msg_dungeon.sn_dungeon_member_infos side = cleo.Expect<ardo_msg_dungeon.sn_dungeon_member_infos>();
        // The ids are sorted before the comparison, because the order in the message doesn't
        // matter. The expected list relies on Anna having a lower id than Cleo.
        Assert.Equal([AvatarOf("Anna").Id, AvatarOf("Cleo").Id], side.Member_infos!.Select(member => member.UnitInstantId).Order());
    }

    [Fact]
    public void Bots_appear_for_players_in_pk_mode()
    {
        DateTime now = Game.Now;
        // Sets the clock to 44 minutes past the next hour: 10:20 becomes 11:44. At 23:20 the sum
        // is 24 hours after midnight, which correctly gives 0:44 on the next day. PK mode has to
        // be switched on before the zone opens, because it can't be changed while it is open.
        Clock.Advance(now.Date.AddHours(now.Hour + 1).AddMinutes(44) - now);
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Ask<sa_change_pk_mode>(new cq_change_pk_mode { Pk_mode = true });
        // The 90 seconds lead from 44:00 to 45:30, past the opening, and give the bots time to
        // appear.
        Pass(90);
        Avatar[] others = [.. AvatarOf("Anna").Zone.Avatars.Where(avatar => avatar.Player.IsBot)];
        Assert.NotEmpty(others);
        Game.Do(() => HitResolver.Damage(others[0], AvatarOf("Anna"), 1_000_000));
        // Killing a bot pays the same 5 honor coins as killing a player.
        Assert.Equal(5, Wallet.AmountOf(Find("Anna"), money_type_e.honor_coin));
        // The PK zone has closed, and the bots have left.
        Pass(600);
        Assert.Single(AvatarOf("Anna").Zone.Avatars);
    }

    [Fact]
    public void A_neighbour_fights_a_duel_too()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        // The bot is assigned inside Game.Do, so the variable needs a value before the lambda can
        // capture it. The bot is placed where Anna stands, which keeps it within reach of her
        // blow.
        Avatar one = AvatarOf("Anna"), other = null!;
        Game.Do(() => other = Game.Get<BotSpawner>().Spawn(Game.Get<BotSpawner>().AvailableFor(one.Character.Level, []).First(), one.Zone, one.Position)
            .Avatar);
        anna.Ask<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = other.Id });
        // No client accepts for the bot. Within nine seconds it must have accepted by itself and
        // the countdown must have ended.
        Pass(9);
        anna.Expect<sa_field_pvp_start>();
        Assert.True(other.IsEnemy(one));
        Game.Do(() => other.Hp = 1);
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(1);
        Assert.Equal(one.Id, anna.Expect<sa_field_pvp_end>().Winner_instant_id);
    }

    [Fact]
    public void A_match_ends_with_a_fall_and_pays_once()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        // The returned message names the zone that was entered, which shows that an opened match
        // decides where its players go.
        Assert.Equal(Ring, EnterZone(anna, 0).Zone);
        EnterZone(bert, 0);
        (Avatar one, Avatar other) = (AvatarOf("Anna"), AvatarOf("Bert"));
        Assert.True(one.IsEnemy(other));
        // There is no damage before the fight begins.
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(1);
        Assert.Equal(other.MaxHp, other.Hp);
        // Together with the second before, seven seconds have passed, so the countdown of five is
        // over.
        Pass(6);
        Game.Do(() => other.Hp = 1);
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(3);
        Assert.Equal(one.Id, bert.Expect<sn_colosseum_team_deathmatch_player_kill>().Attacker_unit_instant_id);
        sn_colosseum_dualmatch_gameend end = anna.Expect<sn_colosseum_dualmatch_gameend>();
        // Equal ratings put 24 points at stake, half of the 48 in Rank_point_value. The 40
        // colosseum points come from the reward with the id 5.
        Assert.Equal((one.TeamId, 40, 24), (end.Win_team_id, end.Colosseum_point, end.Change_rank_point_value));
        anna.Tell(new cq_zone_leave());
        Assert.Equal(RealmHost.Town, anna.Expect<sn_event_zone_change>().Zone_meta_id);
        // Checked after leaving, to make sure that the result and the way out of the match haven't
        // both paid.
        Assert.Equal(40, Wallet.AmountOf(Find("Anna"), money_type_e.colosseum_point));
        // The same 24 points are taken from the loser: 1000 - 24 = 976.
        Assert.Equal(976, Game.Get<Colosseum>().RecordOf(Find("Bert"), GuildWarType_e.Dualmatch).Points);
    }

    /// <summary>A match is decided while the disk is full. The players stay in the match until the result can be saved.</summary>
    [Fact]
    public void A_match_that_ends_on_a_full_disk_pays_as_soon_as_there_is_room()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(7);
        // From here on nothing can be saved. The fight must already be running, so that the kill
        // falls into the time of the full disk.
        FullDisk.Is(true, Game);
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        Pass(10);
        FullDisk.Is(false, Game);
        // The match wasn't ended during the first ten seconds, and is completed now. The wallet
        // must hold 40 and not a multiple, since the failed attempts to save must not pay as well.
        Pass(10);
        Assert.Equal(AvatarOf("Anna").TeamId, anna.Expect<sn_colosseum_dualmatch_gameend>().Win_team_id);
        Assert.Equal(40, Wallet.AmountOf(Find("Anna"), money_type_e.colosseum_point));
    }

    /// <summary>
    /// A player who leaves a team match takes no points away from the team. In a duel the winner has won even if he leaves before the result.
    /// </summary>
    [Fact]
    public void Who_leaves_takes_neither_his_sides_points_nor_a_victory_along()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert"), cleo = Play("Cleo");
        Game.Data.Find<guildwar_data>(Teams)!.Match_max_player_count = 2;
        Game.Do(() => Game.Get<Realm.Social.Parties>().Join(Game.Get<Realm.Social.Parties>().Open(Find("Anna")), Find("Cleo")));
        Game.Do(() => Game.Get<Colosseum>()
            .Open(Game.Data.Find<zone_data>(TeamRing)!, [Find("Anna"), Find("Bert"), Find("Cleo")]));
        foreach (TestClient client in (TestClient[])[anna, bert, cleo])
            EnterZone(client, 0);
        Pass(7);
        // Gives Anna's team one kill, and she leaves right after it. The count has to belong to
        // the team and not to the players who are present.
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        anna.Tell(new cq_zone_leave());
        Assert.Equal(RealmHost.Town, anna.Expect<sn_event_zone_change>().Zone_meta_id);
        // A request with an answer makes sure that the earlier messages have reached Cleo. Forget
        // then drops them, so the update read next is the answer to her request and not an older
        // one.
        cleo.Ask<sa_platform_info>(new cq_platform_info());
        cleo.Forget();
        cleo.Tell(new cq_colosseum_update());
        Assert.Equal(1, cleo.Expect<sn_colosseum_team_deathmatch_update>().Blue_team_kill_count);
        // Both leave the first match before the second is opened with the same players.
        cleo.Tell(new cq_zone_leave());
        bert.Tell(new cq_zone_leave());
        cleo.Expect<sn_event_zone_change>();
        bert.Expect<sn_event_zone_change>();

        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Cleo"), Find("Bert")]));
        EnterZone(cleo, 0);
        EnterZone(bert, 0);
        Pass(7);
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Cleo"), 1_000_000));
        // Cleo leaves in the moment after the kill, before the result has been announced. The
        // victory must be settled by the fall itself and not by who is present at the end.
        cleo.Tell(new cq_zone_leave());
        cleo.Expect<sn_event_zone_change>();
        Pass(2);
        Assert.Equal(1, Game.Get<Colosseum>().RecordOf(Find("Cleo"), GuildWarType_e.Dualmatch).Wins);
        Assert.Equal(40, Wallet.AmountOf(Find("Cleo"), money_type_e.colosseum_point));
    }

    [Fact]
    public void A_neighbour_stands_in_and_whoever_leaves_has_lost()
    {
        using TestClient anna = Play("Anna");
        // Opened with one player for a ring that needs two, so a bot takes the free place.
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna")]));
        EnterZone(anna, 0);
        Pass(7);
        Assert.Equal(2, AvatarOf("Anna").Zone.Avatars.Count);
        anna.Tell(new cq_zone_leave());
        ColosseumRecord record = Game.Get<Colosseum>().RecordOf(Find("Anna"), GuildWarType_e.Dualmatch);
        // The match has begun, so leaving counts as a defeat: one match, no victory and fewer
        // points than at the beginning. Leaving during the countdown is different, see
        // Who_leaves_before_it_begins_is_replaced.
        Assert.Equal((0, 1, true), (record.Wins, record.Matches, record.Points < ColosseumRecord.Beginning));
        Assert.Equal(0, Wallet.AmountOf(Find("Anna"), money_type_e.colosseum_point));
    }

    /// <summary>Both players' points change as after a defeat, also if their ratings differ.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_walks_out_of_a_duel_saves_no_points(bool walksOut)
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() =>
        {
            // Gives Anna 400 points more than Bert, so that the stake isn't the even 24 of the
            // other tests. With equal ratings a wrong calculation for leaving could go unnoticed.
            Game.Get<Colosseum>().RecordOf(Find("Anna"), GuildWarType_e.Dualmatch).Points = 1400;
            Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]);
        });
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(7);
        if (walksOut)
            anna.Tell(new cq_zone_leave());
        else
            Game.Do(() => HitResolver.Damage(AvatarOf("Anna"), AvatarOf("Bert"), 1_000_000));
        Pass(3);
        // The numbers agree with the Elo formula. At 1400 against 1000 Anna is expected to score
        // 10/11, so her defeat moves 48 * 10/11 = 43.6 points: 1400 - 43.6 = 1356.4 and 1000 +
        // 43.6 = 1043.6, without their fractions 1356 and 1043.
        Assert.Equal([1356, 1043], new[] { "Anna", "Bert" }
            .Select(name => (int)Game.Get<Colosseum>().RecordOf(Find(name), GuildWarType_e.Dualmatch).Points));
    }

    [Theory]
    [InlineData(Ring)]
    [InlineData(RingForAll)]
    public void The_neighbour_in_a_match_without_teams_is_no_companion_and_begins_with_the_special_skills_cool_down(int ring)
    {
        // The id of a special skill that is added to the test data below. Its cool-down of 45
        // seconds is what the last check looks for.
        const int Tide = 905;
        using TestClient anna = Play("Anna");
        Character companion = null!;
        Game.Do(() =>
        {
            Game.Data.With(new skill_meta.skill_data
            {
                Meta_id = Tide, SkillType = skill_meta.SkillType_e.Special, CoolTime = 45_000, SkillLevels = [new() { Damage = 200 }],
            });
            // Has room for both neighbours of this world.
            Game.Data.Find<guildwar_data>(ForAll)!.Match_max_player_count = 3;
            // Has to happen before the match creates its bot, which gets the skill as one of the
            // warrior's initial skills.
            Game.Data.Find<character_meta.character_data>(RealmHost.Warrior)!.Initial_skills!.Add(Tide);
            // Takes one of the two available bots into Anna's party. In a match with teams it
            // could fight beside her, but here everybody is an opponent.
            companion = Game.Get<BotSpawner>().AvailableFor(30, []).First();
            Realm.Social.Parties parties = Game.Get<Realm.Social.Parties>();
            parties.Join(parties.Open(Find("Anna")), companion);
            Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(ring)!, [Find("Anna")]);
        });
        EnterZone(anna, 0);
        // Even where the rules have a free place for the companion, exactly one bot is in the
        // ring. So the companion is kept out by the party and not by a lack of room.
        Avatar other = Assert.Single(AvatarOf("Anna").Zone.Avatars, avatar => avatar.Player.IsBot);
        Assert.NotEqual(companion.Id, other.Character.Id);
        // No time has been passed since entering, so almost the whole cool-down is left. The range
        // allows for the little that has gone by.
        Assert.InRange(other.Ready[Tide] - Game.Now, TimeSpan.FromSeconds(40), TimeSpan.FromSeconds(45));
    }

    /// <summary>In a match, characters revive automatically.</summary>
    [Fact]
    public void In_a_match_neither_players_nor_neighbours_offer_to_revive_others()
    {
        using TestClient anna = Play("Anna");
        Game.Data.Find<guildwar_data>(Teams)!.Match_max_player_count = 2;
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(TeamRing)!, [Find("Anna")]));
        EnterZone(anna, 0);
        Pass(7);
        // Makes sure that Anna has a bot on her side. Without one, the last check of this test
        // would succeed for lack of anybody who could offer a revival.
        Assert.Contains(AvatarOf("Anna").Zone.Avatars, avatar => avatar.Player.IsBot && !avatar.IsEnemy(AvatarOf("Anna")));
        Avatar opponent = AvatarOf("Anna").Zone.Avatars.First(avatar => avatar.IsEnemy(AvatarOf("Anna")));
        Game.Do(() =>
        {
            // The bots have been able to fight for some seconds, so Anna is healed first. A dead
            // player might be refused for another reason than the one tested.
            AvatarOf("Anna").Hp = AvatarOf("Anna").MaxHp;
            HitResolver.Damage(opponent, opponent, 1_000_000);
        });
        Assert.Equal(ResultCode_e.ZONE_REVIVAL_NO_REVIVE_CNT, anna.Refused<sa_zone_req_revival>(new cq_zone_req_revival { Dest_instant_id = opponent.Id }));
        // Now the roles are exchanged: Anna lies dead, and her companion has three seconds in
        // which it must not offer to revive her.
        Game.Do(() => HitResolver.Damage(AvatarOf("Anna"), AvatarOf("Anna"), 1_000_000));
        Pass(3);
        Assert.DoesNotContain(ardo_msg.Id_e.sa_zone_other_revival, anna.Arrived);
    }

    [Fact]
    public void A_match_begins_with_all_it_is_made_for()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        long energy = 0;
        Game.Do(() =>
        {
            Game.Data.Find<guildwar_data>(Duel)!.NeedEnergyPoint = 10;
            Game.Wallet.Earn(Find("Bert"), money_type_e.energy, 10);
            // Noted after the gift and before the match opens, so it is the amount that Bert must
            // have again at the end.
            energy = Wallet.AmountOf(Find("Bert"), money_type_e.energy);
            Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]);
            // The energy is taken when the match is opened, and not when a player arrives. That is
            // why an absent player has something to get back.
            Assert.Equal(energy - 10, Wallet.AmountOf(Find("Bert"), money_type_e.energy));
        });
        EnterZone(anna, 0);
        // Bert doesn't arrive and is replaced by a bot, which costs him nothing.
        Pass(37);
        Assert.Equal((2, true), (AvatarOf("Anna").Zone.Avatars.Count, AvatarOf("Anna").Zone.Avatars.Any(avatar => avatar.Player.IsBot)));
        // Bert is free again: he isn't bound to the match, it doesn't count in his record, and the
        // energy is returned.
        Assert.Null(Game.Get<Realm.Runs.RunRegistry>().Of(Find("Bert")));
        Assert.Equal(0, Game.Get<Colosseum>().RecordOf(Find("Bert"), GuildWarType_e.Dualmatch).Matches);
        Assert.Equal(energy, Wallet.AmountOf(Find("Bert"), money_type_e.energy));
    }

    [Fact]
    public void Who_leaves_before_it_begins_is_replaced()
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        // Two seconds are within the countdown of five, so the match hasn't begun when Bert
        // leaves.
        Pass(2);
        bert.Tell(new cq_zone_leave());
        Pass(5);
        // The total of seven seconds is past the countdown. Exactly one opponent is left, so the
        // bot has taken Bert's place and not an additional one.
        Avatar other = Assert.Single(AvatarOf("Anna").Zone.Avatars, avatar => avatar.IsEnemy(AvatarOf("Anna")));
        Assert.True(other.Player.IsBot);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_healthier_one_wins_when_time_is_over_and_nobody_recovers_until_then(bool isHurt)
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(8);
        // A team id of 0 stands for a draw, which is expected if nobody is hurt.
        long winner = 0;
        if (isHurt)
        {
            // A tenth of the health would come back within two minutes if players recovered as
            // usual. Then the match would end in a draw instead of Bert's victory.
            Game.Do(() => AvatarOf("Anna").Hp -= AvatarOf("Anna").MaxHp / 10);
            winner = AvatarOf("Bert").TeamId;
        }
        // 8 + 120 = 128 seconds, a little more than the 125 of countdown and fight.
        Pass(120);
        foreach ((TestClient client, string name) in ((TestClient, string)[])[(anna, "Anna"), (bert, "Bert")])
        {
            sn_colosseum_dualmatch_gameend end = client.Expect<sn_colosseum_dualmatch_gameend>();
            ColosseumRecord record = Game.Get<Colosseum>().RecordOf(Find(name), GuildWarType_e.Dualmatch);
            // Anna never has a victory here. Bert has one if she was hurt, and the match counts
            // for both in either case.
            Assert.Equal((winner, 1, isHurt && name == "Bert" ? 1 : 0), (end.Win_team_id, record.Matches, record.Wins));
            if (!isHurt)
                Assert.Equal((0, 0), (end.Change_rank_point_value, record.Row));
        }
    }

    /// <summary>If both teams have the same number of kills when the time is over, the next kill decides. Without one the match is a draw.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_even_match_of_teams_goes_on_until_the_next_fall(bool falls)
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(TeamRing)!, [Find("Anna"), Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(8);
        // The first player is told that the opponent has arrived.
        Assert.Equal(AvatarOf("Bert").Id, anna.Expect<sn_pvp_unit_spawn>().Unit_instant_id);
        // Each side gets one kill, Anna's after 8 seconds and Bert's after 18. The ten seconds
        // between them give Bert time to revive, since he has to be alive for the second.
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        Pass(10);
        Game.Do(() => HitResolver.Damage(AvatarOf("Anna"), AvatarOf("Bert"), 1_000_000));
        // A player who is dead when the time is over revives for the overtime.
        Pass(110);
        // Drops the updates sent during the fight, so that the step read below is the current one.
        anna.Forget();
        anna.Tell(new cq_colosseum_update());
        Assert.Equal((int)Event_Zone_Step_e.SuddenDeath, anna.Expect<sn_colosseum_team_deathmatch_update>().Step);
        Assert.DoesNotContain(ardo_msg.Id_e.sn_colosseum_team_deathmatch_gameend, anna.Arrived);
        if (falls)
            Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        // A kill ends the overtime at once, and three seconds are enough for the result. Otherwise
        // it has to run out: 128 + 121 = 249 seconds, which is past two further minutes after the
        // regular end at 125.
        Pass(falls ? 3 : 121);
        sn_colosseum_team_deathmatch_gameend end = anna.Expect<sn_colosseum_team_deathmatch_gameend>();
        // The best player of a team gets additional points.
        Assert.Equal((falls ? AvatarOf("Anna").TeamId : 0, 1, (falls ? 40 : 0) + Wire.ColosseumRewards.Best),
            (end.Win_team_id, end.Contribution_rank, end.Colosseum_point));
        // A draw gives no victory, although Anna still gets the additional points as the best of
        // her team, in which she is alone.
        Assert.Equal(falls ? 1 : 0, Game.Get<Colosseum>().RecordOf(Find("Anna"), GuildWarType_e.TeamDeathmatch).Wins);
    }

    [Fact]
    public void A_broken_line_heals_nobody_and_takes_no_prize()
    {
        // Replaced by a new client after each reconnect, so it can't be declared with using and is
        // disposed at the end.
        TestClient anna = Play("Anna");
        using TestClient bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(8);
        // An unusual number, neither full health nor a round part of it. If it is still there
        // after the reconnect, the avatar was kept and not created anew.
        Game.Do(() => AvatarOf("Anna").Hp = 7);
        LoseLine(anna);
        Pass(2);
        anna = anna.Return(Host.Realm);
        Assert.Equal(Ring, EnterZone(anna, 0).Zone);
        Assert.Equal((7, true), (AvatarOf("Anna").Hp, AvatarOf("Anna").IsEnemy(AvatarOf("Bert"))));

        // Anna loses the connection again just before the match ends. She still gets the result and her reward.
        Game.Do(() => AvatarOf("Bert").Hp = 1);
        Strike(anna, RealmHost.Blow, AvatarOf("Bert").Id);
        LoseLine(anna);
        Pass(3);
        Assert.NotEqual(0, bert.Expect<sn_colosseum_dualmatch_gameend>().Win_team_id);
        anna = anna.Return(Host.Realm);
        // The match still exists for her after its end. Entering it again brings the result that
        // she has missed.
        EnterZone(anna, 0);
        sn_colosseum_dualmatch_gameend end = anna.Expect<sn_colosseum_dualmatch_gameend>();
        Assert.Equal((AvatarOf("Anna").TeamId, 24), (end.Win_team_id, end.Change_rank_point_value));
        // The reward was paid out at the kill, before the connection was lost.
        Assert.Equal(40, Wallet.AmountOf(Find("Anna"), money_type_e.colosseum_point));
        anna.Dispose();
    }

    /// <summary>The opponent waits for as long as a reconnect may take. Then the absent player has lost.</summary>
    [Theory]
    [InlineData(Ring)]
    [InlineData(TeamRing)]
    public void Whoever_stays_away_from_a_match_has_lost_it(int ring)
    {
        using TestClient anna = Play("Anna"), bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(ring)!, [Find("Anna"), Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(8);
        // One point of damage leaves Bert less healthy than Anna. So his victory can't come from a
        // comparison of health, and without a kill it can't come from the score either.
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1));
        Close(anna);
        // After 25 seconds Anna may still come back and nothing is paid. After 32 the match is
        // decided, so the limit lies between the two.
        Pass(25);
        Assert.Equal(0, Wallet.AmountOf(Find("Bert"), money_type_e.colosseum_point));
        Pass(7);
        Assert.Equal(40, Wallet.AmountOf(Find("Bert"), money_type_e.colosseum_point));
        GuildWarType_e kind = ring == Ring ? GuildWarType_e.Dualmatch : GuildWarType_e.TeamDeathmatch;
        // Both records count the match, with the victory for Bert alone.
        Assert.Equal([(0, 1), (1, 1)], new[] { "Anna", "Bert" }.Select(name => Game.Get<Colosseum>().RecordOf(Find(name), kind))
            .Select(record => (record.Wins, record.Matches)));
        using TestClient again = Play("Anna", Find("Anna").Id);
        // Anna learns about the defeat at her next login, from the message for a match that was
        // lost and not from the one for a returned payment.
        Assert.Equal(WentOn, again.Expect<sn_showmessage>().Msg_meta_id);
    }

    /// <summary>
    /// The plan says for how many seconds Anna is present, loading or disconnected. A long absence, or many short ones together, lose the match.
    /// </summary>
    [Theory]
    [InlineData("present 8, broken 25, present 15, broken 10, present 1", true)]
    [InlineData("present 8, broken 25, loading 20, present 1", true)]
    // Anna loses the connection during the first loading, and the match begins meanwhile.
    [InlineData("loading 1, broken 25, present 1", true)]
    [InlineData("present 8, broken 25, present 5, broken 25, present 5, broken 11", false)]
    // Anna loads the match again and again, or closes the client while it loads.
    [InlineData("present 8, loading 25, loading 25, loading 11", false)]
    [InlineData("present 8, broken 25, loading 1, broken 5", false)]
    public void A_match_is_lost_by_one_long_absence_or_many_short_ones(string plan, bool goesOn)
    {
        TestClient anna = Play("Anna");
        using TestClient bert = Play("Bert");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [Find("Anna"), Find("Bert")]));
        EnterZone(bert, 0);
        // Remembers how the previous part ended, because the reconnect happens only when the next
        // one begins. A plan that ends with a broken connection leaves Anna away for the checks.
        bool isBroken = false;
        foreach (string[] part in plan.Split(", ").Select(part => part.Split(' ')))
        {
            if (isBroken)
                anna = anna.Return(Host.Realm);
            isBroken = part[0] == "broken";
            if (isBroken)
                LoseLine(anna);
            else if (part[0] == "loading")
                anna.Ask<sa_zone_enter>(new cq_zone_enter());
            else
                EnterZone(anna, 0);
            Pass(int.Parse(part[1]));
        }
        // A lost match is already in the record, while one that goes on is not counted yet. The
        // check of the run also fails the test if the match has ended in some way without being
        // counted.
        Assert.Equal(goesOn ? 0 : 1, Game.Get<Colosseum>().RecordOf(Find("Anna"), GuildWarType_e.Dualmatch).Matches);
        Assert.Equal(goesOn, Game.Get<Realm.Runs.RunRegistry>().Of(Find("Anna")) is { Step: Event_Zone_Step_e.Started });
        anna.Dispose();
    }

    /// <summary>
    /// If the last player closes the client, the local server ends, too, and the match counts as lost. After a crash of the server it doesn't count.
    /// </summary>
    [Theory]
    [InlineData(1, 8, false, true)]
    [InlineData(2, 8, false, true)]
    [InlineData(1, 8, true, false)]
    [InlineData(1, 2, false, false)]
    // The connection is still open when the server ends.
    [InlineData(2, 8, false, true, false)]
    public void Whoever_closes_the_last_game_in_a_match_has_lost_it(int people, int seconds, bool crashes, bool loses, bool closesLine = true)
    {
        string[] names = [.. new[] { "Anna", "Bert" }.Take(people)];
        TestClient[] clients = [.. names.Select(name => Play(name))];
        // Noted before opening, as that takes the 10 points. Anna's amount is used for Bert as
        // well, which relies on both starting with the same energy.
        long energy = Wallet.AmountOf(Find("Anna"), money_type_e.energy);
        Game.Do(() =>
        {
            Game.Data.Find<guildwar_data>(Duel)!.NeedEnergyPoint = 10;
            Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(Ring)!, [.. names.Select(name => Game.Accounts.FindCharacter(name)!)]);
        });
        foreach (TestClient client in clients)
            EnterZone(client, 0);
        Pass(seconds);
        if (closesLine)
            Array.ForEach(clients, Close);
        // Restart ends the server in an orderly way, so it can still record the defeat. After a
        // crash the next start finds an interrupted match and returns the payment.
        if (crashes)
            Host.Crash();
        else
            Host.Restart();
        foreach (string name in names)
        {
            using TestClient again = Play(name, Find(name).Id);
            ColosseumRecord record = Game.Get<Colosseum>().RecordOf(Find(name), GuildWarType_e.Dualmatch);
            // With two players neither of them wins: both left, so both have a lost match and
            // fewer points.
            Assert.Equal((0, loses ? 1 : 0, loses), (record.Wins, record.Matches, record.Points < ColosseumRecord.Beginning));
            Assert.Equal(loses ? energy - 10 : energy, Wallet.AmountOf(Find(name), money_type_e.energy));
            Assert.Equal(loses ? WentOn : GivenBack, again.Expect<sn_showmessage>().Msg_meta_id);
        }
    }

    [Theory]
    [InlineData(TeamRing)]
    [InlineData(RingForAll)]
    public void Who_comes_back_finds_his_own_falls_and_one_prize(int ring)
    {
        TestClient anna = Play("Anna");
        using TestClient bert = Play("Bert");
        // Fetched once and kept, because the test looks at this character's letters and wallet
        // after several reconnects.
        Character who = Find("Anna");
        Game.Do(() => Game.Get<Colosseum>().Open(Game.Data.Find<zone_data>(ring)!, [who, Find("Bert")]));
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        Pass(8);
        // The one kill that has to be found in the results after each reconnect.
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        // Fetched while the match is running, so that the loop can end it at a moment when Anna is
        // away.
        Realm.Runs.Run match = Game.Get<Realm.Runs.RunRegistry>().Of(who)!;
        // Disconnects during the fight, at its end, and once more at the result.
        for (int i = 0; i < 3; i++)
        {
            LoseLine(anna);
            // The second round ends the match between losing the connection and returning. Anna is
            // absent at that moment, which is why her prize goes into a letter.
            if (i == 1)
                Game.Do(match.End);
            anna = anna.Return(Host.Realm);
            Assert.Equal(ring, EnterZone(anna, 0).Zone);
            Assert.True(AvatarOf("Anna").IsEnemy(AvatarOf("Bert")));
            // In the first round the match is still running, so there is no result to look for.
            if (i == 0)
                continue;
            // The two kinds of match report their results in different messages. The pattern gives
            // the message a name inside the expression; if Anna's row is missing, the default
            // values make the comparison fail.
            if (ring == TeamRing)
                Assert.Equal((AvatarOf("Anna").TeamId, 1),
                    anna.Expect<sn_colosseum_team_deathmatch_gameend>() is var end ? (end.Win_team_id, end.Count_kill) : default);
            else
                Assert.Equal((1, 1),
                    anna.Expect<sn_colosseum_free_for_all_gameend>().Team_score_infos!.Find(score => score.Unit_instant_id == AvatarOf("Anna").Id) is { } own
                        ? (own.Rank, own.Count_kill) : default);
        }
        // Exactly one letter with colosseum points, although the result was shown twice. It holds
        // 40 for the victory and the extra points for the best player.
        Realm.Social.Letter prize = Assert.Single(who.Get<Realm.Social.Inbox>().Letters,
            letter => letter.Rewards.Exists(reward => reward.Type == RewardType_e.colosseum_point));
        Assert.Equal(40 + Wire.ColosseumRewards.Best, prize.Rewards.Sum(reward => reward.Type == RewardType_e.colosseum_point ? reward.Value : 0));
        // The points stay in the letter until it is opened, so the wallet is still empty.
        Assert.Equal(0, Wallet.AmountOf(who, money_type_e.colosseum_point));
        Assert.Equal(1, Game.Get<Colosseum>().RecordOf(who, ring == TeamRing ? GuildWarType_e.TeamDeathmatch : GuildWarType_e.ColosseumFreeForAll).Matches);
        anna.Dispose();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(7)]
    public void A_duel_ends_for_both_when_a_line_breaks(int seconds)
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using TestClient bert = Play("Bert", zone: RealmHost.Field);
        (Avatar one, Avatar other) = (AvatarOf("Anna"), AvatarOf("Bert"));
        anna.Ask<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = other.Id });
        // Without an acceptance there is only an open challenge, which is cancelled and has no
        // winner. Once it is accepted, even a connection lost during the countdown gives Bert the
        // victory.
        if (seconds > 0)
            bert.Tell(new cq_field_pvp_accept());
        Pass(seconds);
        LoseLine(anna);
        Pass(1);
        if (seconds == 0)
            Assert.Null(bert.ExpectAny<sa_field_pvp_cancel>());
        else
            Assert.Equal(other.Id, bert.Expect<sa_field_pvp_end>().Winner_instant_id);
        // Bert must be free of the duel in each case, or he would stay bound to an opponent who is
        // gone.
        Assert.Equal((0L, false), (other.Side, Game.Get<FieldPvp>().IsBusy(other)));
        // After the reconnect Anna isn't in the duel any more.
        using TestClient again = anna.Return(Host.Realm);
        EnterZone(again, 0);
        Assert.False(AvatarOf("Anna").IsEnemy(other));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_duel_without_a_blow_is_won_by_the_healthier_one(bool isHurt)
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert", zone: RealmHost.Field);
        anna.Ask<sa_field_pvp_ask>(new cq_field_pvp_ask { Defender_instant_id = AvatarOf("Bert").Id });
        bert.Tell(new cq_field_pvp_accept());
        Pass(6);
        // Nobody recovers during a duel. Otherwise a small wound would have healed before the end.
        if (isHurt)
            Game.Do(() => AvatarOf("Anna").Hp -= AvatarOf("Anna").MaxHp / 10);
        // The fight has run for three minutes and one second after the countdown, which is enough
        // for it to end without a fall.
        Pass(181);
        // Equal health gives no winner, reported as 0. Otherwise the difference of a tenth decides
        // for Bert.
        Assert.Equal(isHurt ? AvatarOf("Bert").Id : 0, anna.Expect<sa_field_pvp_end>().Winner_instant_id);
    }

    [Fact]
    public void Pk_mode_needs_both_players_and_pays_in_opening_hours()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert", zone: RealmHost.Field);
        (Avatar one, Avatar other) = (AvatarOf("Anna"), AvatarOf("Bert"));
        anna.Ask<sa_change_pk_mode>(new cq_change_pk_mode { Pk_mode = true });
        // One player's PK mode isn't enough to make the two enemies, so nobody can be attacked who
        // hasn't agreed.
        Assert.False(one.IsEnemy(other));
        bert.Ask<sa_change_pk_mode>(new cq_change_pk_mode { Pk_mode = true });
        // Takes the next opening from the server's own timetable instead of a fixed minute.
        // Open_time is given in ticks, which is why it is compared with Ticks and turned into a
        // DateTime below.
        pkzone_active_info next = anna.Ask<sa_pkzone_info>(new cq_pkzone_info()).Pkzone_infos.Find(window => window.Open_time > Game.Now.Ticks)!;
        Assert.Equal(RealmHost.Field, next.Event_zone_meta_id);
        // Ten seconds after the opening, so that the zone is surely open when the next request
        // arrives.
        Clock.Advance(new DateTime(next.Open_time) - Game.Now + TimeSpan.FromSeconds(10));
        // The request has no Pk_mode and so asks to switch it off. That is refused while the zone
        // is open, which keeps players from escaping a fight.
        Assert.Equal(ResultCode_e.ZONE_PK_ZONE_FILED_PVP, bert.Refused<sa_change_pk_mode>(new cq_change_pk_mode()));
        Game.Do(() => other.Hp = 1);
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(1);
        // Unlike a duel, a PK zone really kills.
        Assert.True(other.IsDead);
        Assert.Equal((5, 5), anna.Expect<sn_pkzone_update_player_info>() is var told ? (told.Recv_reward_point, told.Wanted_reward_point) : default);
        Assert.Equal(5, Wallet.AmountOf(one.Character, money_type_e.honor_coin));

        // Killing the same player again gives no points.
        Game.Do(() =>
        {
            Revival.ReviveAt(other, other.Position);
            other.Hp = 1;
        });
        Pass(5);
        Strike(anna, RealmHost.Blow, other.Id);
        Pass(1);
        // Bert has died again, but the wallet still holds the 5 coins of the first kill.
        Assert.Equal((true, 5L), (other.IsDead, Wallet.AmountOf(one.Character, money_type_e.honor_coin)));
    }

    /// <summary>The sign above the head stays after a reconnect, until the wanted character falls or the PK zone closes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_wanted_bears_a_sign(bool falls)
    {
        // The next full hour is the base for the times of this test: the players prepare at minute
        // 43, the zone is open at 46 and closed at 56.
        DateTime now = Game.Now, hour = now.Date.AddHours(now.Hour + 1);
        Clock.Advance(hour.AddMinutes(43) - now);
        TestClient[] clients = [.. new[] { "Anna", "Bert", "Cleo", "Dora", "Emil" }.Select(name => Play(name, zone: RealmHost.Field))];
        // Only Anna and Bert switch PK mode on, and they do it before the opening, since it can't
        // be changed later.
        foreach (TestClient client in clients.Take(2))
            client.Ask<sa_change_pk_mode>(new cq_change_pk_mode { Pk_mode = true });
        Clock.Advance(hour.AddMinutes(46) - Game.Now);
        // Four different victims, because killing the same one again gives no points. The sign
        // must be missing before each kill, so it is the fourth that brings it: 4 * 5 = 20 points.
        // The kills are reported directly, without any damage.
        foreach (string name in new[] { "Bert", "Cleo", "Dora", "Emil" })
        {
            Assert.False(IsMarked());
            Game.Do(() => Game.ReportKill(AvatarOf(name), AvatarOf("Anna")));
        }
        Assert.True(IsMarked());
        // Enters again as the same character. The sign has to be shown on the avatar that exists
        // afterwards.
        EnterZone(clients[0], Find("Anna").Id);
        Assert.True(IsMarked());
        if (falls)
            Game.Do(() => Game.ReportKill(AvatarOf("Anna"), AvatarOf("Bert")));
        else
        {
            // Nobody falls in this case. The clock goes past the closing time, and the second
            // after it lets the world notice.
            Clock.Advance(hour.AddMinutes(56) - Game.Now);
            Pass(1);
        }
        Assert.False(IsMarked());
        foreach (TestClient client in clients)
            client.Dispose();

        // Tests the bit with the value 4 in the flags shown to other players. An avatar without an
        // entry for the flags gives 0 and counts as unmarked.
        bool IsMarked() => (AvatarOf("Anna").Shown.GetValueOrDefault(Wire.SyncVar.UNIT_BIT_FLAG) & 4) != 0;
    }

    [Fact]
    public void Pk_mode_survives_a_disconnect_and_pays_once()
    {
        DateTime now = Game.Now;
        // Minute 44 is before the opening, so PK mode can still be changed. The 70 seconds below
        // lead to 45:10, when the zone is open.
        Clock.Advance(now.Date.AddHours(now.Hour + 1).AddMinutes(44) - now);
        TestClient anna = Play("Anna", zone: RealmHost.Field), bert = Play("Bert", zone: RealmHost.Field);
        foreach (TestClient client in (TestClient[])[anna, bert])
            client.Ask<sa_change_pk_mode>(new cq_change_pk_mode { Pk_mode = true });
        Pass(70);
        // In a field the client logs in again instead of reconnecting.
        LoseLine(bert);
        bert = Play("Bert", Find("Bert").Id);
        // The login has to restore Bert's part in the fights, although he didn't reconnect to his
        // old session.
        Assert.True(AvatarOf("Bert").IsEnemy(AvatarOf("Anna")));

        // First the dead player loses the connection, then the one who has killed him.
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        // One connection is lost and restored at a time, as LoseLine waits until exactly one
        // player is left.
        LoseLine(bert);
        bert = bert.Return(Host.Realm);
        EnterZone(bert, 0);
        LoseLine(anna);
        anna = anna.Return(Host.Realm);
        EnterZone(anna, 0);
        Assert.True(AvatarOf("Anna").IsEnemy(AvatarOf("Bert")));
        // Anna gets her points again as a message after entering, so that her display is right.
        // The wallet shows that this doesn't pay a second time.
        Assert.Equal(5, anna.Expect<sn_pkzone_update_player_info>().Wanted_reward_point);
        Assert.Equal(5, Wallet.AmountOf(Find("Anna"), money_type_e.honor_coin));
        Assert.Equal(0, Wallet.AmountOf(Find("Bert"), money_type_e.honor_coin));
        // Another kill of the same player gives no points.
        Game.Do(() => HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1_000_000));
        Assert.Equal(5, Wallet.AmountOf(Find("Anna"), money_type_e.honor_coin));

        // After a long absence the player doesn't take part in the PK zone's fights any more.
        LoseLine(bert);
        // 310 seconds are a little more than five minutes. The short interruptions before kept
        // Bert in the fights, but this one doesn't.
        Pass(310);
        bert = Play("Bert", Find("Bert").Id);
        Assert.Equal(0, AvatarOf("Bert").Side);

        // A player who goes to another zone gives up taking part, and doesn't take part again after coming back.
        foreach (int zone in (int[])[RealmHost.Town, RealmHost.Field])
        {
            Game.Do(() =>
            {
                // The avatar has to leave its zone before the character is moved. EnterZone then
                // brings Anna into the new one.
                ZoneManager.Withdraw(Game.PlayerOf(Find("Anna"))!);
                Find("Anna").MoveTo(zone, default);
            });
            EnterZone(anna, 0);
        }
        Assert.Equal(0, AvatarOf("Anna").Side);
        anna.Dispose();
        bert.Dispose();
    }
}
