/*
 * Plays the party rules through test clients against a realm on a test clock: inviting, leaving,
 * removal, lost connections, bots, shared rewards and restarts. A test logs its players in with
 * Play, founds a party with Found and brings others in with Ask and Answer. It then checks the
 * messages a client receives, or reads the realm's own state through Game.Read and Game.Do.
 * Messages wait in a client's queue until they are taken, so the order of Forget, Expect and Told
 * decides which update a check sees. Time moves only by Pass, Wait and Clock.Advance.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Xunit;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_define;
using ardo_msg_party;
using ardo_msg_quest;
using character_meta;
using quest_meta;
using questgroup_meta;
using result_code;

namespace Ardo.Tests;

/// <summary>
/// The test framework creates a new instance for each test case, so each case builds its own world
/// and nothing carries over between them.
/// </summary>
public sealed class PartyTests() : WorldHost(World())
{
    const int Errand = 70;

    /// <summary>
    /// Must be static, because it supplies an argument for the base constructor, which runs before
    /// the instance can be used.
    /// </summary>
    static GameData World()
    {
        GameData world = RealmHost.World();
        // Bots are only created for class rows with a sex, which the test world's row doesn't have.
        world.Find<character_data>(RealmHost.Warrior)!.Sex = sex_e.male;
        // The quest is reachable as a daily one only through the group, which names it by the same
        // id. Party_play is what makes the realm demand a second member.
        world.With(
            new quest_data
            {
                Meta_id = Errand, Type = QuestType_e.DailyRandom, Party_play = true, Max_level = 99, Objective_type1 = QuestCategory_e.Hunt,
                Objective_meta_id1 = 300, Objective_count1 = 2,
            },
            new questgroup_data { Meta_id = 1, Kind = kind_e.DailyRandom, Quests = [new() { Quest_meta_id = Errand }] });
        return world;
    }

    /// <summary>
    /// Follows one party from founding to disbanding. The steps build on each other: the lead
    /// passes from Anna to Boris by age and from Boris to Carla by choice, so Carla's disbanding
    /// also proves that she leads.
    /// </summary>
    [Fact]
    public void Who_is_asked_joins_or_not_and_the_oldest_member_takes_over()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Assert.Equal(ResultCode_e.PARTY_ALREADY_IN_PARTY, Refused(anna, new cq_party_create()));
        // Boris has no party yet, so he has no right to invite into one.
        Assert.Equal(ResultCode_e.PARTY_PERMISSION, Refused(boris, To("Anna")));

        sn_party_invited question = Ask(anna, boris, "Boris");
        Assert.Equal(("Anna", RealmHost.Town), (question.Master_name, question.Zone_meta_id));
        // Somebody who was asked takes a place at once with the grade Invited. That is why the
        // second invitation below is refused as if Boris were a member already.
        Assert.Equal([party_member_grade_e.Master, party_member_grade_e.Invited], Told(anna).Info.Members.Select(member => member.Grade));
        Assert.Equal(ResultCode_e.PARTY_TARGET_IS_ALEADY_MEMBER, Refused(anna, To("Boris")));
        Answer(boris, question, yes: false);
        Assert.False(anna.Expect<sa_party_invite_response>().Accept);
        // The refusal gives the place back, so only Anna is left in the next update.
        Assert.Single(Told(anna).Info.Members);

        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        Answer(carla, Ask(anna, carla, "Carla"), yes: true);
        Assert.Equal(["Anna", "Boris", "Carla"], Names("Carla"));
        Assert.Equal(ResultCode_e.PARTY_PERMISSION, Refused(boris, new cq_party_remove_member { Remove_pc_db_id = IdOf("Carla") }));

        // A removed player can't join again without an invitation.
        cq_party_apply back = new() { Party_instant_id = question.Party_instant_id };
        // The first invitation's party id is still good here, since the party has been the same
        // one since Anna founded it.
        Do(anna, new cq_party_remove_member { Remove_pc_db_id = IdOf("Carla") });
        Assert.Equal(ResultCode_e.PARTY_PLAYER_IN_BLACKLIST, Refused(carla, back));
        // The public list also hides the party from a player who was removed from it.
        Assert.DoesNotContain(carla.Ask<sa_party_list>(new cq_party_list { Count = 12 }).Party_list, party => party.Party_instance_id == back.Party_instant_id);
        carla.Forget();
        // A new invitation by the leader outweighs the earlier removal.
        Answer(carla, Ask(anna, carla, "Carla"), yes: true);

        // Boris has been a member longer than Carla, so the lead goes to him. The next request
        // would be refused if it hadn't.
        Do(anna, new cq_party_leave());
        boris.Expect<sn_party_new_leader>();
        Do(boris, new cq_party_change_member_grade { Pc_db_id = IdOf("Carla") });
        carla.Forget();
        Do(carla, new cq_party_disband());
        // The update about Carla's new grade may arrive before the one about the end of the party.
        sn_party_update end = Told(carla);
        // An update with party id 0 means that the client has no party any more. Updates with
        // another id are skipped until that one comes.
        while (end.Info.Party_instance_id != 0)
            end = Told(carla);
        Assert.Equal(party_remove_member_reason.disband, end.Reason);
        Assert.Empty(Names("Boris"));
    }

    /// <summary>
    /// Going to the lobby keeps the place in the party, but entering the zone with another
    /// character of the account gives it up.
    /// </summary>
    [Fact]
    public void Whoever_comes_with_another_character_leaves_the_lead_to_somebody_who_is_here()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        Answer(carla, Ask(anna, carla, "Carla"), yes: true);
        boris.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
        anna.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
        // Two of the three are in the lobby now, and all of them still have their places.
        Assert.Equal(["Anna", "Boris", "Carla"], Names("Carla"));
        long annabel = anna.MakeWarrior("Annabel", RealmHost.Warrior);
        EnterZone(anna, annabel);
        // Boris is the older member, but he is in the lobby. The lead therefore skips him and goes
        // to Carla, while he keeps his place.
        carla.Expect<sn_party_new_leader>();
        Assert.Equal(["Boris", "Carla"], Names("Carla"));
        anna.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
        anna.Forget();
        EnterZone(anna, IdOf("Anna"));
        // Anna's own character learns only on its return that the place is gone, with timeout as
        // the reason.
        Assert.Equal(party_remove_member_reason.timeout, Told(anna).Reason);

        // Nobody is told about the end of a party in which he was alone, however long he plays the other character.
        Found(anna);
        // Six minutes are longer than a place is kept, so the party that Anna founded alone is
        // over by the time she returns as herself.
        foreach (long id in new[] { annabel, IdOf("Anna") })
        {
            anna.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
            anna.Forget();
            EnterZone(anna, id);
            Clock.Advance(TimeSpan.FromMinutes(6));
        }
        // Forget runs before each entry, so this covers what came with the return as Anna and in
        // the six minutes after it.
        Assert.False(anna.Has(Id_e.sn_party_update));
    }

    /// <summary>
    /// Runs once for a removed member and once for a disbanded party. Boris must get the matching
    /// reason although he wasn't connected when it happened.
    /// </summary>
    [Theory]
    [InlineData(party_remove_member_reason.remove)]
    [InlineData(party_remove_member_reason.disband)]
    public void Who_loses_the_party_with_the_line_down_is_told_on_coming_back(party_remove_member_reason why)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Found(anna);
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        boris.Dispose();
        // Waits until the realm has noticed the lost connection. Otherwise the update could still
        // go to the old connection.
        AwaitPlayers(1);
        Do(anna, why == party_remove_member_reason.disband ? new cq_party_disband() : new cq_party_remove_member { Remove_pc_db_id = IdOf("Boris") });
        using TestClient back = boris.Return(Host.Realm);
        EnterZone(back, IdOf("Boris"));
        // Has is asked right after entering, so the update must have arrived by the end of the
        // entry.
        Assert.True(back.Has(Id_e.sn_party_update));
        sn_party_update end = Told(back);
        Assert.Equal((0, why), (end.Info.Party_instance_id, end.Reason));
    }

    /// <summary>The answer is lost with the connection, so the client would still show the party.</summary>
    [Fact]
    public void Whose_line_breaks_while_leaving_the_party_learns_on_coming_back_that_it_was_left()
    {
        using TestClient anna = Play("Anna");
        Found(anna);
        // Sent with Tell, because Do would wait for the answer, and the point is that the answer
        // doesn't get through.
        anna.Tell(new cq_party_leave());
        anna.Dispose();
        AwaitPlayers(0);
        using TestClient back = anna.Return(Host.Realm);
        EnterZone(back, IdOf("Anna"));
        Assert.True(back.Has(Id_e.sn_party_update));
        Assert.Equal(0, Told(back).Info.Party_instance_id);
    }

    /// <summary>
    /// Six minutes in the lobby cost Anna her place either way. With Boris the party goes on
    /// without her and she is told so; alone, there is nothing left to tell her about.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_who_had_company_is_told_that_the_party_has_gone_on(bool hasCompany)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Found(anna);
        if (hasCompany)
            Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        anna.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
        Clock.Advance(TimeSpan.FromMinutes(6));
        // Drops what arrived during the absence, so the check sees only what the return itself
        // brings.
        anna.Forget();
        EnterZone(anna, IdOf("Anna"));
        Assert.Equal(hasCompany, anna.Has(Id_e.sn_party_update));
    }

    /// <summary>
    /// Covers two time limits: an invitation is over after 16 seconds at the latest, and the place
    /// of an absent member is kept for 200 seconds but not for 301.
    /// </summary>
    [Fact]
    public void A_question_runs_out_and_a_place_is_kept_for_a_while()
    {
        using TestClient anna = Play("Anna");
        TestClient boris = Play("Boris");
        Found(anna);
        sn_party_invited question = Ask(anna, boris, "Boris");
        Pass(16);
        Assert.Equal(["Anna"], Names("Anna"));
        // A late yes doesn't bring the invitation back.
        Assert.Equal(ResultCode_e.PARTY_CANNOT_FOUND, Refused(boris, Response(question, yes: true)));

        // If the player doesn't answer in time, the client declines by itself. The leader must not be told that the player has declined.
        question = Ask(anna, boris, "Boris");
        // Drops the update that shows Boris as invited. The next one, after he has declined, must
        // list Anna alone.
        anna.Forget();
        Clock.Advance(TimeSpan.FromSeconds(10));
        Answer(boris, question, yes: false);
        Assert.Single(Told(anna).Info.Members);
        Assert.False(anna.Has(Id_e.sa_party_invite_response));

        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        boris.Dispose();
        AwaitPlayers(1);
        Clock.Advance(TimeSpan.FromSeconds(200));
        Assert.Contains("Boris", Names("Anna"));
        using (TestClient again = Play("Boris", IdOf("Boris")))
        {
            Assert.Equal([true, true], Told(again).Info.Members.Where(member => member.Name is "Anna" or "Boris").Select(member => member.Online));
            // By now 400 seconds have passed since Boris lost his connection. He is still a member
            // only because his return at 200 seconds ended the first countdown.
            Clock.Advance(TimeSpan.FromSeconds(200));
            Assert.Contains("Boris", Names("Anna"));
            // Boris returns from the lobby while the disk is full, and closes the client then.
            again.Ask<ardo_msg_lobby.sa_zone_to_lobby>(new ardo_msg_lobby.cq_zone_to_lobby());
            again.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = IdOf("Boris") });
            // With the disk full the last step of entering fails, so Boris is neither in the lobby
            // nor in the zone when his client closes.
            FullDisk.Is(true, Game);
            Assert.Equal(ResultCode_e.DB_ERROR, again.Refused<sa_zone_loading_complete>(new cq_zone_loading_complete()));
        }
        FullDisk.Is(false, Game);
        AwaitPlayers(1);
        // The failed return mustn't keep his place for good: the countdown runs after it as usual.
        Clock.Advance(TimeSpan.FromSeconds(301));
        Assert.DoesNotContain("Boris", Names("Anna"));
    }

    /// <summary>
    /// Carla is invited but doesn't answer in this test. That makes her the one who mustn't hear
    /// the party's chat at the end.
    /// </summary>
    [Fact]
    public void Who_wants_no_questions_hears_none_and_what_the_party_says_stays_there()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        carla.Ask<sa_update_client_option>(new cq_update_client_option { Client_option = new() { Party_invitation = Invitation_e.Friends } });
        Assert.Equal(ResultCode_e.PARTY_DENY_INVITE, Refused(anna, To("Carla")));
        // The option lets friends through, so the same invitation that was just refused now
        // reaches Carla.
        Game.Do(() => Game.Get<Friends>().Join(Find("Anna"), Find("Carla")));
        Ask(anna, carla, "Carla");

        // A party from the public list can be joined without an invitation. The update with the party's quest arrives before the answer.
        long party = boris.Ask<sa_party_list>(new cq_party_list { Count = 12 }).Party_list
            .Single(each => each.Members.Exists(member => member.Name == "Anna")).Party_instance_id;
        // Empties the queue, so that the update found after Do can only come from joining. Being
        // there already when Do returns, it came before the answer.
        boris.Forget();
        Do(boris, new cq_party_apply { Party_instant_id = party });
        Assert.True(boris.Has(Id_e.sn_party_update));

        carla.Forget();
        boris.Tell(new cq_chatting { ChattingType = ChattingType_e.Party, Contents = "Soup?" });
        Assert.Equal(("Boris", "Soup?"), anna.Expect<sn_chatting>() is { } line ? (line.Author, line.Contents) : default);
        carla.Tell(new cq_party_list());
        Assert.False(carla.Has(Id_e.sn_chatting));
    }

    /// <summary>
    /// Measures the reward by gold. Each victory is worth 1000 to a member who has a share in it
    /// and nothing to the others.
    /// </summary>
    [Fact]
    public void Party_members_who_fought_get_full_experience()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        Answer(carla, Ask(anna, carla, "Carla"), yes: true);
        (long before, long lazy) = (Find("Boris").Gold, Find("Carla").Gold);
        // Carla hasn't fought, so her gold stays the same although she is in the party.
        Fell(_ => { });
        Assert.Equal((before + 1000, lazy), (Find("Boris").Gold, Find("Carla").Gold));
        // Anna's victory in a private phase of the zone isn't one of Boris, who fights outside it.
        Fell(foe => foe.Phase = IdOf("Anna"));
        Assert.Equal((before + 1000, lazy), (Find("Boris").Gold, Find("Carla").Gold));
        // Carla has paid for the boss, but hardly struck it.
        Fell(foe => foe.SummonerId = IdOf("Carla"));
        Assert.Equal(lazy + 1000, Find("Carla").Gold);

        // Has Anna fell a giant without a real fight. The change is applied after her damage is
        // noted and before the rewards are given, so each call can vary one condition.
        void Fell(Action<Creature> change) => Game.Do(() =>
        {
            Zone zone = AvatarOf("Anna").Zone;
            Creature foe = zone.SpawnNear(RealmHost.Giant, AvatarOf("Anna").Position, 1);
            foe.DamageBy[IdOf("Anna")] = 250;
            change(foe);
            // Boris has done no damage to this foe. The time of his last fight is enough to make
            // him count as a fighter.
            AvatarOf("Boris").LastFightAt = Game.Now;
            Rewards.GiveForKill(foe, Game);
        });
    }

    /// <summary>
    /// One bot comes after the first waits and a second one after the next. Removing one leaves the
    /// other, which goes by itself after about twenty minutes.
    /// </summary>
    [Fact]
    public void Bots_join_a_lonely_player_and_leave_later()
    {
        using TestClient anna = Play("Anna");
        Found(anna);
        Wait(2, 21, 4);
        Assert.Equal(2, Names("Anna").Length);
        Assert.Equal("I was going that way. I am now.", anna.Expect<sn_chatting>().Contents);
        Wait(2, 21);
        Assert.Equal(3, Names("Anna").Length);
        // Index 0 is Anna, the founder, so index 1 is the bot that came first.
        party_member_info neighbour = anna.Latest<sn_party_update>().Info.Members[1];
        Assert.NotEqual(0, neighbour.Instant_id);

        // Bots follow a player and can't lead. Bots that were removed don't come back.
        Assert.Equal(ResultCode_e.PARTY_BAD_REQUEST, Refused(anna, new cq_party_change_member_grade { Pc_db_id = neighbour.Pc_db_id }));
        Do(anna, new cq_party_remove_member { Remove_pc_db_id = neighbour.Pc_db_id });
        // The place is free again and the wait is longer than the one that brought a bot before,
        // but the party stays at two.
        Wait(2, 30);
        Assert.Equal(2, Names("Anna").Length);
        Wait(21 * 60, 2);
        Assert.Equal(["Anna"], Names("Anna"));
        // The bots must leave the zone as well, not just the party.
        Assert.DoesNotContain(AvatarOf("Anna").Zone.Avatars, avatar => avatar.Player.IsBot);
    }

    /// <summary>Boris joins a party of two bots, who leave together later.</summary>
    [Fact]
    public void Two_bots_do_not_say_the_same()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Pass(0.1);
        Found(anna);
        // Anna's party has a single member here, so a count of two picks the party of the bots.
        long party = boris.Ask<sa_party_list>(new cq_party_list { Count = 12 }).Party_list.Single(each => each.Members.Count == 2).Party_instance_id;
        Do(boris, new cq_party_apply { Party_instant_id = party });
        Wait(4, 20 * 60, 2);
        // Takes three lines of chat from Boris's arrival to the end of the party. All three must
        // differ, and a fourth mustn't follow.
        string[] said = [.. Enumerable.Range(0, 3).Select(_ => boris.Expect<sn_chatting>().Contents)];
        Assert.Equal(3, said.Distinct().Count());
        Assert.False(boris.Has(Id_e.sn_chatting));
    }

    [Fact]
    public void Bots_keep_up_with_a_rider_and_run_side_by_side()
    {
        using TestClient anna = Play("Anna");
        Found(anna);
        // Each pair of waits brings one bot, so two of them follow Anna when she starts.
        Wait(2, 21, 2, 21);
        Avatar rider = AvatarOf("Anna");
        anna.Forget();
        Game.Do(() => rider.Zone.Walk(rider, rider.Position with { Z = rider.Position.Z - 100 }, 12));
        Pass(10);
        Avatar[] bots = [.. rider.Zone.Avatars.Where(avatar => avatar.Player.IsBot)];
        // Sorted, so that the nearer bot comes first and the difference below can't be negative.
        double[] distances = [.. bots.Select(bot => bot.Position.DistanceTo(rider.Position)).Order()];
        Assert.All(distances, distance => Assert.InRange(distance, 1, 6));
        // Two bots within 6 of the rider can't be more than 12 apart. The lower limit is what
        // counts: they mustn't run inside each other.
        Assert.InRange(bots[0].Position.DistanceTo(bots[1].Position), 1, 12);
        // On a narrow way they can only run one behind the other.
        Assert.True(distances[1] - distances[0] > 0.8);
        // They have kept up by running, without being moved by a warp.
        Assert.False(anna.Has(Id_e.sn_event_warp));
    }

    /// <summary>
    /// A bot that came by itself gives way when invited players need the room. One that is put into
    /// the party directly, as at the end, keeps its place.
    /// </summary>
    [Fact]
    public void Bots_who_came_uninvited_leave_a_full_party()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Wait(2, 21, 2, 21);
        Assert.Equal(3, Names("Anna").Length);
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        Wait(2);
        Answer(carla, Ask(anna, carla, "Carla"), yes: true);
        Wait(2);
        Assert.Equal(["Anna", "Boris", "Carla"], Names("Anna"));
        // Other bots stay, so the party remains full.
        Game.Do(() => Game.Get<Parties>().Join(Game.Get<Parties>().Of(Find("Anna")), Game.Get<Realm.Bots.BotSpawner>().AvailableFor(1, []).First()));
        Wait(2);
        // Boris is a member already, but a full party is reported first. With room left, the
        // answer would be PARTY_TARGET_IS_ALEADY_MEMBER.
        Assert.Equal(ResultCode_e.PARTY_MEMBER_FULL, Refused(anna, To("Boris")));
    }

    /// <summary>One of two uninvited bots makes room before the first friend has answered. If both friends decline, another bot comes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_friends_can_be_invited_at_once(bool come)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Wait(2, 21, 2, 21);
        sn_party_invited first = Ask(anna, boris, "Boris");
        Wait(2);
        sn_party_invited second = Ask(anna, carla, "Carla");
        Wait(2);
        Assert.Equal(Party.Most, Names("Anna").Length);
        Answer(boris, first, come);
        Answer(carla, second, come);
        Wait(2, 21);
        // The party has three members either way: Anna, Boris and Carla if both accept, or Anna
        // and two bots if both decline.
        Assert.Equal((3, come), (Names("Anna").Length, Names("Anna").Contains("Carla")));
    }

    /// <summary>A companion can be talked to, also when the bot would be offline otherwise.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Bots_in_parties_and_in_the_world_are_online(bool isInParty)
    {
        using TestClient anna = Play("Anna");
        Realm.Bots.BotCharacters bots = Game.Get<Realm.Bots.BotCharacters>();
        Character neighbour = Game.Read(() => bots.All[0]);
        // The bot must be offline before the test starts, or the check at the end would prove
        // nothing. The loop moves on by twenty minutes until it is.
        while (IsOnline())
            Wait(20 * 60);
        Found(anna);
        Game.Do(() =>
        {
            if (isInParty) Game.Get<Parties>().Join(Game.Get<Parties>().Of(Find("Anna")), neighbour);
            else Game.Get<Realm.Bots.BotSpawner>().Spawn(bots.AtLevel(neighbour, 1), AvatarOf("Anna").Zone, default);
        });
        Assert.True(IsOnline());

        bool IsOnline() => Game.Read(() => bots.IsOnline(neighbour));
    }

    /// <summary>
    /// Two players have each founded a party, since only a leader can invite. The second one can still join the first one's party, by accepting or by inviting
    /// back.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_who_have_founded_a_party_for_each_other_find_together(bool asksBack)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Found(boris);
        // Boris can be invited although he has a party, because he is alone in it.
        sn_party_invited question = Ask(anna, boris, "Boris");
        boris.Forget();
        // Inviting the player who has just asked counts as a yes.
        if (asksBack) Do(boris, To("Anna"));
        else Answer(boris, question, yes: true);
        Assert.True(anna.Expect<sa_party_invite_response>().Accept);
        Assert.Equal(["Anna", "Boris"], Names("Boris"));
        // Anna's party is the one that remains, as her question came first.
        Assert.Equal(question.Party_instant_id, boris.Latest<sn_party_update>().Info.Party_instance_id);
        // A player who is in a party with others can't be invited any more.
        Found(carla);
        Assert.Equal(ResultCode_e.PARTY_BELONGS_TO_ANOTHER_PARTY, Refused(carla, To("Boris")));
    }

    /// <summary>While an invitation is open or was sent recently, no bot takes the free place.</summary>
    [Fact]
    public void Where_somebody_has_been_asked_nobody_comes_unasked()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Pass(0.1);
        Found(anna);
        Answer(boris, Ask(anna, boris, "Boris"), yes: false);
        // These waits add up to 48 seconds. In Bots_join_a_lonely_player_and_leave_later a bot has
        // come after 27.
        Wait(2, 21, 4, 21);
        Assert.Equal(["Anna"], Names("Anna"));
    }

    /// <summary>
    /// Advances the clock in large steps. With small ones the server would disconnect the client, which doesn't answer its time requests here.
    /// </summary>
    void Wait(params double[] seconds)
    {
        // The values are separate jumps: Wait(2, 21, 4) stops at 2, 23 and 27 seconds.
        foreach (double time in seconds)
            Clock.Advance(TimeSpan.FromSeconds(time));
    }

    /// <summary>The bot follows Anna, but helps her friend, too, although she has also fallen and doesn't answer.</summary>
    [Theory]
    [InlineData("Anna")]
    [InlineData("Boris")]
    public void Whoever_has_fallen_is_helped_up_by_those_who_came_along(string name)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Found(anna);
        Wait(2, 21, 4);
        // Boris is put into the party directly, without an invitation. With "Anna" as the name
        // only she falls; with "Boris" both do.
        Game.Do(() =>
        {
            Game.Get<Parties>().Join(Game.Get<Parties>().Of(Find("Anna")), Find("Boris"));
            foreach (string dead in new[] { "Anna", name })
                AvatarOf(dead).Hp = 0;
        });
        Pass(3);
        TestClient fallen = name == "Anna" ? anna : boris;
        // The bot's offer carries its id in the zone, which is needed both to accept and to find
        // its avatar later.
        int helper = fallen.Expect<sa_zone_other_revival>().Other_instant_id;
        fallen.Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Other, Other_instant_id = helper });

        // The player can revive a bot as well. The bot accepts, or revives by itself after a while.
        Game.Do(() => (AvatarOf("Anna").Zone.Find(helper) as Avatar)!.Hp = 0);
        fallen.Ask<sa_zone_req_revival>(new cq_zone_req_revival { Dest_instant_id = helper });
        Pass(2);
        Assert.False(AvatarOf("Anna").Zone.Find(helper)!.IsDead);
    }

    /// <summary>
    /// Carla changes zone with a question open, Boris is asked while he is still loading. Both must
    /// get a question they can answer once they have arrived.
    /// </summary>
    [Fact]
    public void Who_is_between_two_zones_is_asked_when_he_is_there()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        // A change of zone closes the invitation, and the client declines by itself. The server ignores that and asks again in the next zone.
        sn_party_invited before = Ask(anna, carla, "Carla");
        carla.Ask<sa_zone_enter>(new cq_zone_enter());
        Answer(carla, before, yes: false);
        EnterZone(carla, 0);
        Answer(carla, carla.Expect<sn_party_invited>(), yes: true);
        Assert.True(anna.Expect<sa_party_invite_response>().Accept);

        Game.Do(() => AvatarOf("Boris").IsReady = false);
        Do(anna, To("Boris"));
        // Longer than an invitation stays open. Boris's time mustn't run before he can see the
        // question.
        Pass(20);
        Assert.False(boris.Has(Id_e.sn_party_invited));
        boris.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        sn_party_invited question = boris.Expect<sn_party_invited>();
        // Thirty seconds after Anna's request, but only ten after Boris was asked, so his yes
        // still counts.
        Pass(10);
        Answer(boris, question, yes: true);
        Assert.True(anna.Expect<sa_party_invite_response>().Accept);
    }

    [Fact]
    public void An_errand_for_two_begins_with_two_and_is_told_to_both()
    {
        cq_start_quest_at_menu errand = new() { Quest_meta_id = Errand };
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Found(anna);
        Assert.Equal(ResultCode_e.QUEST_PARTY_MEMBER_LACK, anna.Refused<sa_start_quest_at_menu>(errand));
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        anna.Expect<sa_party_invite_response>();
        // Drops the updates about joining, so that the next one is about the quest.
        boris.Forget();
        anna.Ask<sa_start_quest_at_menu>(errand);
        Assert.Equal(Errand, Told(boris).Info.Party_quest_meta_id);
        boris.Ask<sa_start_quest_at_menu>(errand);
    }

    [Fact]
    public void A_new_level_is_told_to_members_who_stand_beside()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Found(anna);
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        anna.Expect<sa_party_invite_response>();
        // Sets the level directly, without a message. The realm has to notice the change by itself
        // within the two seconds that follow.
        Game.Do(() => Find("Anna").Level = 7);
        Pass(2);
        sn_party_member_update news = boris.Expect<sn_party_member_update>();
        Assert.Equal((IdOf("Anna"), 7), (news.Pc_db_id, news.Level));
    }

    /// <summary>
    /// The first restart takes two minutes, less than a place is kept, and the second one ten. The
    /// party and its list of removed players outlive only the first.
    /// </summary>
    [Fact]
    public void A_party_outlives_the_realm_for_those_who_come_back_soon()
    {
        TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Found(anna);
        Answer(boris, Ask(anna, boris, "Boris"), yes: true);
        sn_party_invited question = Ask(anna, carla, "Carla");
        Answer(carla, question, yes: true);
        Do(anna, new cq_party_remove_member { Remove_pc_db_id = IdOf("Carla") });
        Host.Restart(() => Clock.Advance(TimeSpan.FromMinutes(2)));
        using (TestClient again = Play("Boris", IdOf("Boris")))
        {
            // Anna hasn't come back, but she still leads, shown as offline.
            Assert.Equal([("Anna", party_member_grade_e.Master, false), ("Boris", party_member_grade_e.Normal, true)],
                Told(again).Info.Members.Select(member => (member.Name, member.Grade, member.Online)));
            // The list of removed players is kept across a restart.
            using TestClient back = Play("Carla", IdOf("Carla"));
            Assert.Equal(ResultCode_e.PARTY_PLAYER_IN_BLACKLIST, Refused(back, new cq_party_apply { Party_instant_id = question.Party_instant_id }));
            // Another character of the same account is refused, too.
            using TestClient other = new(Host.Realm);
            other.Login("Carla");
            EnterZone(other, other.MakeWarrior("Carlotta", RealmHost.Warrior));
            Assert.Equal(ResultCode_e.PARTY_PLAYER_IN_BLACKLIST, Refused(other, new cq_party_apply { Party_instant_id = question.Party_instant_id }));
            Clock.Advance(TimeSpan.FromSeconds(301));
            // Boris stays because he is connected, while Anna's time has run out.
            Assert.Equal(["Boris"], Names("Boris"));
        }
        Host.Restart(() => Clock.Advance(TimeSpan.FromMinutes(10)));
        Assert.Empty(Names("Boris"));
        anna.Dispose();
        boris.Dispose();
        carla.Dispose();
    }

    long IdOf(string name) => Find(name).Id;

    /// <summary>
    /// Gives the names in the order of the party's places, or an empty array if the member has no
    /// party. Runs inside Game.Read, since it looks at the realm's state.
    /// </summary>
    string[] Names(string member) => Game.Read<string[]>(() => [.. Game.Get<Parties>().Of(Find(member))?.Places.Select(place => place.Who.Name) ?? []]);

    cq_party_invite To(string name) => new() { Target_pc_db_id = IdOf(name) };

    /// <summary>
    /// Takes the first update out of the queue, so a later Told doesn't find it.
    /// </summary>
    static void Found(TestClient leader)
    {
        Do(leader, new cq_party_create());
        Assert.Single(Told(leader).Info.Members);
    }

    /// <summary>
    /// Clears only the leader's queue, so what the test then expects from the leader belongs to
    /// this invitation. The guest must be ready in a zone, or the question won't come.
    /// </summary>
    sn_party_invited Ask(TestClient leader, TestClient guest, string name)
    {
        leader.Forget();
        Do(leader, To(name));
        return guest.Expect<sn_party_invited>();
    }

    /// <summary>
    /// Repeats the ids from the question, so a test can also answer one that has run out.
    /// </summary>
    static cq_party_invite_response Response(sn_party_invited question, bool yes) =>
        new() { Accept = yes, Party_id = question.Party_instant_id, Master_pc_db_id = question.Master_pc_db_id, Zone_meta_id = question.Zone_meta_id };

    /// <summary>
    /// Doesn't wait for a reply. The effect shows at the leader or in the party itself.
    /// </summary>
    static void Answer(TestClient guest, sn_party_invited question, bool yes) => guest.Tell(Response(question, yes));

    /// <summary>
    /// A command that succeeds is answered with the number of the request's own message, which
    /// tells it apart from answers to other commands.
    /// </summary>
    static void Do(TestClient client, Ardo.Schema.Record request) =>
        Assert.Equal((short)request.GetRecordType().Message!, client.Ask<sa_party_command_result>(request).MsgId);

    static ResultCode_e Refused(TestClient client, Ardo.Schema.Record request) => client.Refused<sa_party_command_result>(request);

    /// <summary>
    /// Takes the next update in line, which needn't be the newest. Use Latest where only the last
    /// state matters.
    /// </summary>
    static sn_party_update Told(TestClient client) => client.Expect<sn_party_update>();
}
