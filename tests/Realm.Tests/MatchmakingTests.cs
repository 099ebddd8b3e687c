/*
 * Exercises matchmaking with several clients at once: signing up alone or with a party, the ready
 * check of a full team, bots that fill free places, and what happens to a search when somebody
 * declines, leaves, changes zones or loses the connection. A small match for three players, Pit,
 * stands for the real contents, and its run, Visit, does nothing but exist and end. A test usually
 * signs players up or lets a party's leader begin, sends votes or answers, moves the clock past a
 * time limit and then reads the latest state that each client was sent. Much depends on the order
 * of these steps, because the limits run by the same clock: the tests cross an invitation's twelve
 * seconds with 13, and the wait for bots with 21.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Matching;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_auth;
using ardo_msg_chatting;
using ardo_msg_dungeon;
using ardo_msg_matching;
using ardo_msg_party;
using character_meta;
using result_code;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

public sealed class MatchmakingTests : WorldHost
{
    /// <summary>
    /// The match that matchmaking knows in this test. Tests change its properties to make a player
    /// unfit, set a price or let bots join parties, and read from it which run was opened.
    /// </summary>
    readonly Pit m_pit;

    /// <summary>
    /// The data is changed before the base class gets it. After that the match is added to the
    /// contents, without which the Field couldn't be searched for.
    /// </summary>
    public MatchmakingTests() : base(World())
    {
        m_pit = new(Game);
        Game.Do(() => Game.Get<Matchmaking>().Contents.Add(m_pit));
    }

    /// <summary>
    /// Static, because it runs as an argument of the base constructor, when the object can't be
    /// used yet.
    /// </summary>
    static GameData World()
    {
        GameData world = RealmHost.World();
        world.Find<character_data>(RealmHost.Warrior)!.Sex = sex_e.male;
        return world;
    }

    [Fact]
    public void Strangers_find_each_other_and_whoever_says_no_is_let_go()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        SignUp(anna);
        // Pit handles the Field and not the Town, so there is nothing to sign up for. Carla
        // remains free to join the others later.
        Assert.Equal(ResultCode_e.MATCHING_REGISTER, carla.Refused<sa_matching_register>(new cq_matching_register { Zone_meta_id = RealmHost.Town }));
        SignUp(boris);
        Assert.Equal(2, Latest(anna).Members.Count);
        SignUp(carla);
        // The third player completes the team, and the state changes from waiting to the ready
        // check.
        Assert.Equal(MatchingTeamState_e.Match, Latest(carla).Teamstate);
        Vote(anna, yes: true);
        Vote(carla, yes: true);
        // Boris's client declines twice: with its vote and with the cancellation. It must get only one answer.
        Vote(boris, yes: false);
        boris.Tell(new cq_matching_cancel());
        boris.Expect<sa_matching_cancel>();
        Assert.False(boris.Has(Id_e.sa_matching_cancel));
        // One no ends the ready check. The two who agreed stay together and go back to waiting.
        Assert.Equal((MatchingTeamState_e.MatchWait, 2), Latest(anna) is { } news ? (news.Teamstate, news.Members.Count) : default);
        Assert.Null(m_pit.Run);

        // After a short time a bot takes the free place.
        Clock.Advance(TimeSpan.FromSeconds(21));
        Assert.Equal((MatchingTeamState_e.Match, 3), Latest(anna) is { } full ? (full.Teamstate, full.Members.Count) : default);
        // The earlier votes are void, so both have to agree again to the new team. For the bot no
        // vote is needed.
        Vote(anna, yes: true);
        Vote(carla, yes: true);
        sn_matching_gamestart start = carla.Expect<sn_matching_gamestart>();
        // Pit gets the bot apart from the players, as its single neighbour.
        Assert.Equal((RealmHost.Field, 1), (start.Zone_meta_id, m_pit.Neighbours));
        Assert.Equal(RealmHost.Field, EnterZone(carla, 0).Zone);
        EnterZone(anna, 0);
        // The list of people in the run holds the two players and not the bot.
        Assert.Equal(["Anna", "Carla"], m_pit.Run!.People.Select(person => person.Name).Order());
        // During the match the players whom matchmaking has brought together form a party.
        Assert.Equal(2, LatestParty(anna).Info.Members.Count);
        carla.Tell(new cq_chatting { ChattingType = ChattingType_e.Party, Contents = "Soup?" });
        Assert.Equal("Soup?", anna.Expect<sn_chatting>().Contents);
        Game.Do(m_pit.Run.End);
        // The run stays in its last step for one second, so three are enough for it to be over.
        Pass(3);
        EnterZone(anna, 0);
        // The party was made for the match, so it is gone when Anna is back outside.
        Assert.Empty(LatestParty(anna).Info.Members ?? []);
    }

    [Fact]
    public void Whoever_can_come_no_more_when_it_begins_reads_why()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        // Carla becomes unfit after signing up. The problem therefore shows when the run is about
        // to begin, not at registration.
        m_pit.Tired = Find("Carla");
        Vote(anna, yes: true);
        Vote(boris, yes: true);
        // Her vote is the third yes and starts the run. The reason for the refusal arrives as an
        // answer to a registration, although she sent a vote.
        Assert.Equal(ResultCode_e.DUNGEON_NOT_ENOUGH_TARGET_ENERGY,
            carla.Refused<sa_matching_register>(new cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes }));
        // She alone is dropped, and the other two go on searching.
        Assert.Equal(2, Latest(anna).Members.Count);
    }

    [Fact]
    public void Whose_yes_could_not_be_saved_says_it_again_and_it_begins()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        Vote(anna, yes: true);
        Vote(boris, yes: true);
        // With a price, Open changes a character's gold, so the start has something that must be
        // saved and can't be while the disk is full.
        m_pit.Price = 1;
        FullDisk.Is(true, Game);
        Vote(carla, yes: true);
        // The failed start has left no run behind.
        Assert.Empty(Game.Get<RunRegistry>().All);
        FullDisk.Is(false, Game);
        // Carla alone repeats her vote. Those of Anna and Boris still count, so the run begins
        // with this one.
        Vote(carla, yes: true);
        Assert.Equal(RealmHost.Field, carla.Expect<sn_matching_gamestart>().Zone_meta_id);
    }

    [Fact]
    public void Neighbours_who_could_not_come_on_a_full_disk_come_when_there_is_room()
    {
        using TestClient anna = Play("Anna");
        SignUp(anna);
        FullDisk.Is(true, Game);
        // 21 seconds bring bots in the other tests. Here the time passes and Anna is still alone.
        Clock.Advance(TimeSpan.FromSeconds(21));
        Assert.Single(Latest(anna).Members);
        FullDisk.Is(false, Game);
        // The attempt is made again by itself: eleven seconds later both free places are filled.
        Clock.Advance(TimeSpan.FromSeconds(11));
        Assert.Equal((MatchingTeamState_e.Match, 3), Latest(anna) is { } full ? (full.Teamstate, full.Members.Count) : default);
    }

    /// <summary>Bots come soon if Boris isn't there or can't join. If Anna may also enter without a full team, she gets the time to choose that.</summary>
    [Theory]
    [InlineData(false, false, false, MatchingTeamState_e.Match)]
    [InlineData(true, false, false, MatchingTeamState_e.MatchWait)]
    [InlineData(true, true, false, MatchingTeamState_e.Match)]
    [InlineData(false, false, true, MatchingTeamState_e.MatchWait)]
    public void Nobody_waits_long_where_nobody_else_can_come(bool isBorisThere, bool isBorisTired, bool takesFewer, MatchingTeamState_e state)
    {
        using TestClient anna = Play("Anna");
        using TestClient? boris = isBorisThere ? Play("Boris") : null;
        // Boris is connected but doesn't sign up. Matchmaking waits for him as somebody who could
        // still come, unless Pit has a problem with him.
        m_pit.Tired = isBorisTired ? Find("Boris") : null;
        m_pit.TakesFewer = takesFewer;
        SignUp(anna);
        // Three seconds are far less than the 21 after which bots come elsewhere, so a full team
        // at this point means that the wait was cut short.
        Clock.Advance(TimeSpan.FromSeconds(3));
        Assert.Equal(state, Latest(anna).Teamstate);
    }

    [Fact]
    public void A_leader_takes_along_who_says_yes_and_a_call_reaches_everybody()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla"), dario = Play("Dario");
        InviteParty();
        // The client needs the dungeon's data to show the invitation, so the message with the data has to come first.
        Assert.Equal((StartDungeonType_e.MatchingStart, 3),
            boris.Expect<sa_dungeon_select>() is { } asked ? (asked.Type, asked.Party_match_member_count) : default);
        boris.Expect<sq_party_ask_dungeon>();
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        carla.Tell(new ca_party_ask_dungeon { Answer = false });
        // Carla has declined and everybody has answered, so the search begins at once with Anna
        // and Boris.
        Assert.Equal(2, anna.Expect<sn_party_ask_dungeon>().Pc_db_ids.Count);
        Assert.Equal((MatchingTeamState_e.MatchWait, 2), Latest(boris) is { } news ? (news.Teamstate, news.Members.Count) : default);

        // Dario isn't in a search, so his call isn't passed on. If it were, it would be the first
        // chat message he receives below.
        dario.Tell(new cq_chatting { ChattingType = ChattingType_e.Recruit, Dungeon_meta_id = RealmHost.Field, User_count = 99 });
        boris.Tell(new cq_chatting { ChattingType = ChattingType_e.Recruit, Dungeon_meta_id = RealmHost.Field, User_count = 99 });
        sn_chatting call = dario.Expect<sn_chatting>();
        // The number is the real size of the team. The 99 that Boris's client sent is ignored.
        Assert.Equal(("Boris", 2), (call.Author, call.Matching_member));
        // If a player disconnects, the others go on searching.
        boris.Dispose();
        // The server has to notice the lost connection first. Otherwise Dario would complete a
        // team that still contains Boris.
        AwaitPlayers(3);
        SignUp(dario);
        Assert.Equal(["Anna", "Dario"], Latest(anna).Members.Select(member => member.Name));
    }

    [Fact]
    public void Whoever_stops_looking_is_missed_and_a_leader_takes_his_party_with_him()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), dario = Play("Dario");
        SignUp(dario);
        Game.Do(() =>
        {
            Parties parties = Game.Get<Parties>();
            parties.Join(parties.Open(Find("Anna")), Find("Boris"));
            Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
        });
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        Assert.Equal(2, anna.Expect<sn_party_ask_dungeon>().Pc_db_ids.Count);
        anna.Tell(new cq_matching_cancel());
        // When the leader stops, the members stop too, and the message tells Boris why his search
        // has ended.
        Assert.NotEqual(0, boris.Expect<sa_matching_cancel>().Message_meta_id);
        // Dario signed up alone and keeps searching, whatever the party does.
        Assert.Equal(["Dario"], new[] { "Anna", "Boris", "Dario" }.Where(name => Game.Get<Matchmaking>().IsWaiting(Find(name))));

        Game.Do(() => Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field));
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        anna.Expect<sn_party_ask_dungeon>();
        boris.Tell(new cq_matching_cancel());
        // The other way round it is different: if a member stops, the leader goes on without him,
        // and the new list holds just her.
        Assert.Equal([Find("Anna").Id], anna.Expect<sn_party_ask_dungeon>().Pc_db_ids);
    }

    /// <summary>
    /// Boris can't be invited. If he is still in a run, Anna is told that he doesn't come along. If he is searching for the same place, he may well come.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_searches_without_the_party_learns_it(bool comes)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Game.Do(() => Game.Get<Parties>().Join(Game.Get<Parties>().Open(Find("Anna")), Find("Boris")));
        // Signing up before the party begins is what makes Boris a possible companion. In the
        // other case he is in a run, where he can't be asked.
        if (comes)
            SignUp(boris);
        else
        {
            // Creating the run is enough to put Boris into it, so the object isn't kept.
            Game.Do(() => _ = new Visit(Game, Game.Data.Find<zone_data>(RealmHost.Field)!, [Find("Boris")]));
            EnterZone(boris, 0);
        }
        Game.Do(() => Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field));
        // If Boris can't come, nobody is left to wait for and Anna gets the result immediately. If
        // he may come, nothing has been decided yet.
        Assert.Equal(!comes, anna.Has(Id_e.sn_party_ask_dungeon));
        if (!comes)
            Assert.Equal([Find("Anna").Id], anna.Expect<sn_party_ask_dungeon>().Pc_db_ids);
    }

    /// <summary>
    /// Boris still reads the result of his last run when Anna chooses the next one. He is told at once, so that his client leaves the run, but invited only
    /// when he has come out. After twelve seconds she begins to search without him.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(13)]
    public void Who_still_reads_a_result_is_asked_along_when_he_comes_out(int seconds)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Pass(0.1);
        // Declared outside, because the run is created in one step on the game's side and ended in
        // a later one.
        Visit last = null!;
        Game.Do(() =>
        {
            Game.Get<Parties>().Join(Game.Get<Parties>().Open(Find("Anna")), Find("Boris"));
            last = new(Game, Game.Data.Find<zone_data>(RealmHost.Field)!, [Find("Boris")]);
        });
        EnterZone(boris, 0);
        Game.Do(last.End);
        Choose();
        // Anna cancels her first choice before Boris has been invited. He mustn't hear of a
        // cancellation, which is checked below.
        anna.Tell(new cq_matching_cancel());
        Choose();
        // With 0 seconds Anna is still waiting for him, with 13 she has already begun alone. In
        // both cases he has to end up in her team.
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        Assert.Equal(RealmHost.Field, boris.Expect<sa_dungeon_select>().Zone_meta_id);
        // The zone has been named to him, but the invitation waits until he has left the run.
        Assert.DoesNotContain(boris.Arrived, id => id is Id_e.sq_party_ask_dungeon or Id_e.sa_matching_cancel);

        boris.Tell(new ardo_msg_area.cq_zone_leave());
        EnterZone(boris, 0);
        boris.Expect<sq_party_ask_dungeon>();
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        // Takes the last notice, not the first: after 13 seconds there is an earlier one that
        // names Anna alone.
        Assert.Equal(2, anna.Latest<sn_party_ask_dungeon>().Pc_db_ids.Count);
        Assert.Equal(["Anna", "Boris"], Latest(anna).Members.Select(member => member.Name));

        void Choose() => Game.Do(() => Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field));
    }

    /// <summary>
    /// All three want the same dungeon once more. Boris chooses it on arriving, before Anna's invitation reaches him, while Carla still reads the result.
    /// </summary>
    [Fact]
    public void Whoever_asks_others_along_himself_is_in_one_search_only()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Pass(0.1);
        Visit last = null!;
        Game.Do(() =>
        {
            Parties parties = Game.Get<Parties>();
            Party party = parties.Open(Find("Anna"));
            parties.Join(party, Find("Boris"));
            parties.Join(party, Find("Carla"));
            // Anna isn't in this run, so she can choose the next dungeon while the other two are
            // still inside.
            last = new(Game, Game.Data.Find<zone_data>(RealmHost.Field)!, [Find("Boris"), Find("Carla")]);
        });
        EnterZone(boris, 0);
        EnterZone(carla, 0);
        Game.Do(last.End);
        Choose("Anna");
        // The twelve seconds for answers are over, and Anna searches alone when Boris comes out.
        Clock.Advance(TimeSpan.FromSeconds(13));
        ComeOut(boris);
        // Boris is now a member invited by Anna and also somebody who invites the party himself.
        // The two searches have to become one.
        Choose("Boris");
        // His client still answers Anna's invitation, which must not take him out of the search.
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        ComeOut(carla);
        carla.Tell(new ca_party_ask_dungeon { Answer = true });
        // All three clients have to see the same team. Two separate searches would show different
        // members or repeat a name.
        Assert.All([anna, boris, carla], client => Assert.Equal(["Anna", "Boris", "Carla"], Latest(client).Members.Select(member => member.Name)));

        void Choose(string name) => Game.Do(() => Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find(name))!, RealmHost.Field));

        // Leaves the finished run and arrives in the next zone. Invitations that were held back
        // are sent on this arrival.
        static void ComeOut(TestClient client)
        {
            client.Tell(new ardo_msg_area.cq_zone_leave());
            EnterZone(client, 0);
        }
    }

    [Fact]
    public void Who_already_searches_for_the_same_place_isnt_missed_by_the_party()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        SignUp(boris);
        InviteParty();
        carla.Expect<sq_party_ask_dungeon>();
        carla.Tell(new ca_party_ask_dungeon { Answer = true });
        // Boris stands last, after those who came through the invitation. He was searching
        // already, so no answer from him was needed.
        Assert.Equal([Find("Anna").Id, Find("Carla").Id, Find("Boris").Id], anna.Expect<sn_party_ask_dungeon>().Pc_db_ids);
    }

    /// <summary>
    /// Two members of a party choose a zone at the same moment. If they choose the same zone, this counts as agreement. Otherwise the second member still has
    /// to answer the first one's invitation.
    /// </summary>
    [Theory]
    [InlineData(RealmHost.Field, true)]
    [InlineData(RealmHost.Town, false)]
    public void Who_chooses_the_same_place_as_the_other_comes_along(int place, bool agrees)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        // Both choices are made in one step, so no packet from a client can be handled between
        // them.
        Game.Do(() =>
        {
            Parties parties = Game.Get<Parties>();
            parties.Join(parties.Open(Find("Anna")), Find("Boris"));
            Matchmaking matchmaking = Game.Get<Matchmaking>();
            matchmaking.Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
            matchmaking.Begin(Game.PlayerOf(Find("Boris"))!, place);
        });
        boris.Expect<sq_party_ask_dungeon>();
        // In the Town case Boris's own choice says nothing about the Field, so he has to accept.
        // In the Field case the choice itself is his yes.
        if (!agrees) boris.Tell(new ca_party_ask_dungeon { Answer = true });
        Assert.Equal(2, anna.Expect<sn_party_ask_dungeon>().Pc_db_ids.Count);
        Assert.Equal(["Anna", "Boris"], Latest(boris).Members.Select(member => member.Name));
        // The client's own answer comes later and must not change anything.
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        Assert.True(Game.Get<Matchmaking>().IsWaiting(Find("Boris")));
        Assert.DoesNotContain(Id_e.sa_matching_cancel, boris.Arrived);
    }

    /// <summary>Boris declines the party's invitation and searches alone, while Carla still thinks it over.</summary>
    [Fact]
    public void Who_declines_the_partys_invitation_can_search_for_something_else_at_once()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Pass(0.1);
        InviteParty();
        boris.Tell(new ca_party_ask_dungeon { Answer = false });
        // Carla hasn't answered yet, so the party's invitation is still open when Boris begins his
        // own search.
        SignUp(boris);
        anna.Tell(new cq_matching_cancel());
        // Anna's cancellation ends the party's search. Boris declined that one, so it must neither
        // end his own nor send him a message.
        Assert.True(Game.Get<Matchmaking>().IsWaiting(Find("Boris")));
        Assert.DoesNotContain(Id_e.sa_matching_cancel, boris.Arrived);
    }

    /// <summary>If a member leaves the party while its members are invited to a dungeon, that member isn't asked any more and gets a cancellation.</summary>
    [Theory]
    [InlineData("Anna")]
    [InlineData("Boris")]
    public void Whoever_leaves_the_party_isnt_taken_along(string leaver)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Pass(0.1);
        InviteParty();
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        (leaver == "Anna" ? anna : boris).Tell(new cq_party_leave());
        // Carla's answer comes after somebody has left, and it completes the invitation for those
        // who remain.
        carla.Tell(new ca_party_ask_dungeon { Answer = true });
        // Boris gets the cancellation in both cases: as the one who leaves, or because the leader
        // who invited him has gone.
        boris.Expect<sa_matching_cancel>();
        // Without the leader the whole invitation falls, and Carla's yes leads nowhere. Without
        // Boris the other two go on.
        Assert.Equal(leaver == "Anna" ? []
            : ["Anna", "Carla"], new[] { "Anna", "Boris", "Carla" }.Where(name => Game.Get<Matchmaking>().IsWaiting(Find(name))));
    }

    [Fact]
    public void Who_is_sent_away_from_his_party_in_a_run_learns_it_there()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Pass(0.1);
        Game.Do(() =>
        {
            Game.Get<Parties>().Join(Game.Get<Parties>().Open(Find("Anna")), Find("Boris"));
            // Both are in the same run, so the run keeps them together even after one is removed
            // from the party.
            _ = new Visit(Game, Game.Data.Find<zone_data>(RealmHost.Field)!, [Find("Anna"), Find("Boris")]);
        });
        EnterZone(anna, 0);
        EnterZone(boris, 0);
        anna.Tell(new cq_party_remove_member { Remove_pc_db_id = Find("Boris").Id });
        // Boris was removed from the party, but the players in the match are still shown to him as his party.
        sn_party_update news = LatestParty(boris);
        // The reason tells him of his removal, while the list still has two members for as long as
        // the run lasts.
        Assert.Equal((party_remove_member_reason.remove, 2), (news.Reason, news.Info.Members.Count));
    }

    [Fact]
    public void Who_is_on_his_way_is_asked_when_he_arrives_and_who_goes_elsewhere_waits_no_longer()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        Pass(0.1);
        SignUp(anna);
        SignUp(boris);
        // Starts the change of zone without finishing it. EnterZone would take him all the way in.
        boris.Ask<ardo_msg_area.sa_zone_enter>(new ardo_msg_area.cq_zone_enter());
        // The team has three members now, but the ready check has to wait for Boris.
        SignUp(carla);
        // During a change of zone Boris's client accepts by itself. This doesn't count, and the others wait until he has arrived.
        Vote(anna, yes: true);
        Vote(carla, yes: true);
        Vote(boris, yes: true);
        Pass(20);
        // All three votes were sent and 20 seconds have passed, yet no ready check has begun and
        // nobody has been dropped.
        Assert.Equal(MatchingTeamState_e.MatchWait, Latest(boris).Teamstate);
        EnterZone(boris, 0);
        // His arrival starts the check, which now needs votes of its own.
        Assert.Equal(MatchingTeamState_e.Match, Latest(boris).Teamstate);

        // This run doesn't come from matchmaking. Being put into it ends Boris's search.
        Game.Do(() => new Visit(Game, Game.Data.Find<zone_data>(RealmHost.Field)!, [Find("Boris")]));
        boris.Expect<sa_matching_cancel>();
        // The others lose a member but not their search.
        Assert.Equal([true, false, true], new[] { "Anna", "Boris", "Carla" }.Select(name => Game.Get<Matchmaking>().IsWaiting(Find(name))));
    }

    [Fact]
    public void Nobody_waits_for_ever_for_who_arrives_again_and_again()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        // Boris reports his arrival every ten seconds, 100 seconds in all, and doesn't vote. If
        // each arrival gave him the full time again, the ready check would never end.
        for (int i = 0; i < 10; i++)
        {
            Clock.Advance(TimeSpan.FromSeconds(10));
            boris.Tell(new ardo_msg_area.cq_zone_loading_complete());
        }
        Assert.True(boris.Has(Id_e.sa_matching_cancel));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_neighbour_of_the_party_comes_along_before_others_but_not_as_an_opponent(bool isOnTheirSide)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        // Decides whether Pit takes along bots that are in the party.
        m_pit.IsForTeams = isOnTheirSide;
        Character friend = null!;
        Game.Do(() =>
        {
            Parties parties = Game.Get<Parties>();
            Party party = parties.Open(Find("Anna"));
            parties.Join(party, Find("Boris"));
            // If they weren't in a party, matchmaking would choose the first bot, and not the last.
            friend = Game.Get<Ardo.Realm.Bots.BotSpawner>().AvailableFor(Find("Anna").Level, []).ElementAt(isOnTheirSide ? ^1 : 0);
            parties.Join(party, friend);
            Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
        });
        boris.Expect<sq_party_ask_dungeon>();
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        long[] company = [Find("Anna").Id, Find("Boris").Id, friend.Id];
        // The list is cut to the first two if the bot may not come along.
        Assert.Equal(company.Take(isOnTheirSide ? 3 : 2), anna.Expect<sn_party_ask_dungeon>().Pc_db_ids);
        // Together with the neighbour they are enough, so they don't wait for others.
        Assert.Equal(isOnTheirSide, m_pit.Run is not null);
        // In the other case a place is still free, and this is long enough for another bot to take
        // it.
        Clock.Advance(TimeSpan.FromSeconds(21));
        string[] names = [.. Latest(anna).Members.Select(member => member.Name)];
        Assert.Equal((3, isOnTheirSide), (names.Length, names.Contains(friend.Name)));
    }

    [Fact]
    public void Where_levels_do_not_matter_other_neighbours_come_each_time()
    {
        using TestClient anna = Play("Anna");
        m_pit.TakesAllLevels = true;
        HashSet<string> first = [];
        // Each round signs Anna up, lets the bots come and cancels, so the choice is made anew 20
        // times.
        for (int i = 0; i < 20; i++)
        {
            SignUp(anna);
            Clock.Advance(TimeSpan.FromSeconds(21));
            // Anna herself is the first member, so the second is the first bot chosen.
            first.Add(Latest(anna).Members[1].Name);
            anna.Tell(new cq_matching_cancel());
        }
        // Two different bots have to appear in that place. If both are equally likely, seeing the
        // same one in all 20 rounds has a chance of 2 / 2^20, about one in 520,000.
        Assert.Equal(2, first.Count);
    }

    [Fact]
    public void A_short_break_of_the_line_ends_no_search()
    {
        // Not a using variable, because Lose replaces the client with the one that has come back.
        TestClient boris = Play("Boris");
        SignUp(boris);
        boris = Lose(9);
        Assert.Equal((MatchingTeamState_e.MatchWait, "Boris"), Latest(boris) is { } news ? (news.Teamstate, news.Members.Single().Name) : default);
        // After a long absence the search is over, and the player is told.
        boris = Lose(100);
        Assert.NotEqual(0, boris.Expect<sa_matching_cancel>().Message_meta_id);
        boris.Dispose();

        // Closes the current connection and returns a new one for the same player after the given
        // time. The clock is moved only when the server has noticed the loss, so that the whole
        // time counts as absence.
        TestClient Lose(int seconds)
        {
            boris.Dispose();
            AwaitPlayers(0);
            Clock.Advance(TimeSpan.FromSeconds(seconds));
            TestClient back = boris.Return(Host.Realm);
            // After a reconnect the character's id is given, whereas a mere change of zone passes
            // 0.
            EnterZone(back, Find("Boris").Id);
            return back;
        }
    }

    /// <summary>The others have gone on without Boris, whose client knows of no search any more.</summary>
    [Fact]
    public void Who_is_away_during_the_whole_ready_check_searches_on_when_he_returns()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        boris.Dispose();
        AwaitPlayers(2);
        Vote(anna, yes: true);
        Vote(carla, yes: true);
        // The ready check has run out without Boris's vote, and he is no longer shown in the team.
        // Bots haven't come yet, so his place is still free.
        Clock.Advance(TimeSpan.FromSeconds(19));
        Assert.Equal(2, Latest(anna).Members.Count);
        using TestClient back = boris.Return(Host.Realm);
        EnterZone(back, Find("Boris").Id);
        // His return fills the team again, and a new ready check begins in which all three vote.
        Vote(back, yes: true);
        Vote(anna, yes: true);
        Vote(carla, yes: true);
        Assert.Equal(RealmHost.Field, back.Expect<sn_matching_gamestart>().Zone_meta_id);
    }

    /// <summary>Whoever has said yes before the connection was lost is in the run when he returns, and the search is over.</summary>
    [Fact]
    public void Who_loses_the_line_before_the_start_finds_himself_in_the_run_and_in_no_search()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        Vote(boris, yes: true);
        boris.Dispose();
        // Boris has to be seen as gone before the others vote, or the start would still find him
        // connected.
        AwaitPlayers(2);
        Vote(anna, yes: true);
        Vote(carla, yes: true);
        // Makes sure that the run has begun before Boris comes back.
        carla.Expect<sn_matching_gamestart>();
        using TestClient back = boris.Return(Host.Realm);
        // He sent no request to enter the Field. The server places him there because he is in the
        // run.
        Assert.Equal(RealmHost.Field, EnterZone(back, Find("Boris").Id).Zone);
        Assert.False(back.Has(Id_e.sa_matching_cancel));
    }

    /// <summary>The team is gone with her, so its ready check mustn't come back.</summary>
    [Fact]
    public void Who_is_the_last_to_stop_looking_during_the_ready_check_isnt_asked_again_on_arriving()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        // Ask waits for each answer, so they leave one after the other and Carla is the last
        // member of the team.
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            client.Ask<sa_matching_cancel>(new cq_matching_cancel());
        carla.Dispose();
        AwaitPlayers(2);
        using TestClient back = carla.Return(Host.Realm);
        EnterZone(back, Find("Carla").Id);
        // A state message here would belong to a team that has no members any more.
        Assert.False(back.Has(Id_e.sn_matching_state));
    }

    [Fact]
    public void Whose_leader_stops_looking_while_he_is_away_doesnt_search_on_alone()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Game.Do(() =>
        {
            Game.Get<Parties>().Join(Game.Get<Parties>().Open(Find("Anna")), Find("Boris"));
            Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
        });
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        Assert.Equal(2, Latest(anna).Members.Count);
        boris.Dispose();
        AwaitPlayers(1);
        // The leader ends the search while Boris can't be told.
        anna.Ask<sa_matching_cancel>(new cq_matching_cancel());
        using TestClient back = boris.Return(Host.Realm);
        EnterZone(back, Find("Boris").Id);
        // The news is kept for him and given when he enters, with the reason.
        Assert.NotEqual(0, back.Expect<sa_matching_cancel>().Message_meta_id);
        Game.Do(() => Assert.False(Game.Get<Matchmaking>().IsWaiting(Find("Boris"))));
    }

    /// <summary>Boris's client has forgotten the zone, and would ignore the state of a search without one.</summary>
    [Fact]
    public void Who_loses_the_line_after_his_yes_sees_that_the_search_goes_on()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        foreach (TestClient client in (TestClient[])[anna, boris, carla])
            SignUp(client);
        Vote(boris, yes: true);
        boris.Dispose();
        AwaitPlayers(2);
        using TestClient back = boris.Return(Host.Realm);
        EnterZone(back, Find("Boris").Id);
        // The two remaining votes, one of them a no, end the ready check and cause a new state to
        // be sent to the returned client.
        Vote(anna, yes: true);
        Vote(carla, yes: false);
        // A copy, so that both positions are looked up in the same list.
        List<Id_e> came = [.. back.Arrived];
        // The lower bound of 0 also rules out -1, which would mean that the zone was never sent.
        // The upper bound demands that the zone comes before the last state.
        Assert.InRange(came.IndexOf(Id_e.sa_dungeon_select), 0, came.LastIndexOf(Id_e.sn_matching_state));
    }

    [Fact]
    public void Who_loses_the_line_while_he_is_asked_along_is_asked_again()
    {
        using TestClient anna = Play("Anna");
        TestClient boris = Play("Boris");
        Game.Do(() =>
        {
            Parties parties = Game.Get<Parties>();
            parties.Join(parties.Open(Find("Anna")), Find("Boris"));
            // Begins after Boris has joined, so that he is among those who are asked.
            Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
        });
        boris.Expect<sq_party_ask_dungeon>();
        boris.Dispose();
        AwaitPlayers(1);
        // Nine seconds are within the twelve that an invitation lasts, so it is still open when he
        // returns.
        Clock.Advance(TimeSpan.FromSeconds(9));
        using TestClient back = boris.Return(Host.Realm);
        EnterZone(back, Find("Boris").Id);
        // The client has forgotten its party, so the server has to send the party before the invitation.
        back.Ask<sa_platform_info>(new cq_platform_info());
        List<Id_e> came = [.. back.Arrived];
        // Fails as well if one of the two messages is missing: a missing party gives -1, below the
        // range, and a missing invitation makes the upper bound -1.
        Assert.InRange(came.IndexOf(Id_e.sn_party_update), 0, came.IndexOf(Id_e.sq_party_ask_dungeon));
        back.Expect<sq_party_ask_dungeon>();
        // After the reconnect the player has the full time for an answer again.
        Clock.Advance(TimeSpan.FromSeconds(9));
        // 9 + 9 = 18 seconds have passed since the invitation. If its twelve seconds still ran
        // from the beginning, Anna would have begun alone by now.
        Assert.False(anna.Has(Id_e.sn_party_ask_dungeon));
        back.Tell(new ca_party_ask_dungeon { Answer = true });
        Assert.Equal(2, anna.Expect<sn_party_ask_dungeon>().Pc_db_ids.Count);
    }

    /// <summary>Otherwise Boris's client would wait for the others, and refuse to begin another search.</summary>
    [Fact]
    public void Whose_yes_comes_too_late_is_told_that_they_have_gone_on()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Game.Do(() =>
        {
            Game.Get<Parties>().Join(Game.Get<Parties>().Open(Find("Anna")), Find("Boris"));
            Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
        });
        // One second more than the invitation lasts, so Anna is already searching without Boris.
        Clock.Advance(TimeSpan.FromSeconds(13));
        boris.Tell(new ca_party_ask_dungeon { Answer = true });
        Assert.True(boris.Has(Id_e.sa_matching_cancel));
    }

    /// <summary>
    /// The client forgets the chosen zone when it changes zones. Anna and Boris need it again while Carla is still being asked, unless Boris has declined.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_changes_zones_while_others_are_asked_along_goes_on_waiting(bool comes)
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris"), carla = Play("Carla");
        InviteParty();
        // Carla doesn't answer in this test, which keeps the invitation open while the other two
        // change zones.
        boris.Tell(new ca_party_ask_dungeon { Answer = comes });
        foreach (TestClient client in (TestClient[])[anna, boris])
        {
            // Drops what has arrived so far. The zone that came with the invitation would
            // otherwise satisfy the check below.
            client.Forget();
            EnterZone(client, 0);
        }
        // Anna, as the leader, needs the zone in both cases, Boris only if he has agreed to come.
        Assert.Equal((true, comes), (anna.Has(Id_e.sa_dungeon_select), boris.Has(Id_e.sa_dungeon_select)));
    }

    /// <summary>
    /// Waits for the answer, so players who sign up in turn join in exactly that order.
    /// </summary>
    static void SignUp(TestClient client) => client.Ask<sa_matching_register>(new cq_matching_register { Zone_meta_id = RealmHost.Field, Usercount = 1 });

    /// <summary>
    /// Sends the vote without waiting for an answer, since what follows from it depends on the
    /// votes of the others.
    /// </summary>
    static void Vote(TestClient client, bool yes) =>
        client.Tell(new cq_matching_membervote { Vote = yes ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.No });

    static sn_matching_state Latest(TestClient client) => Latest<sn_matching_state>(client);

    static sn_party_update LatestParty(TestClient client) => Latest<sn_party_update>(client);

    /// <summary>
    /// Sends a request of its own before reading, which reaches the server after the packets that
    /// this client has already sent, such as a vote. Then it takes the last message of the type,
    /// not the oldest.
    /// </summary>
    static T Latest<T>(TestClient client) where T : Ardo.Schema.Record, new()
    {
        client.Tell(new cq_party_list());
        return client.Latest<T>();
    }

    /// <summary>A match for three players.</summary>
    sealed class Pit(GameServer server) : IMatchContent
    {
        /// <summary>
        /// Null until matchmaking opens a run, which the tests use to see whether one has begun.
        /// </summary>
        public Visit? Run { get; private set; }

        public int Neighbours { get; private set; }

        /// <summary>
        /// The Field is the one zone of this match. Any other, such as the Town, has no content
        /// here.
        /// </summary>
        public bool Handles(zone_data zone) => zone.Meta_id == RealmHost.Field;

        /// <summary>
        /// One player therefore needs two more or two bots, and the ready check starts with the
        /// third.
        /// </summary>
        public int SizeOf(zone_data zone) => 3;

        public bool TakesFewer { get; set; }

        public bool TakesAllLevels { get; set; }

        /// <summary>
        /// True unless a test changes it, so bots in a party normally come along.
        /// </summary>
        public bool IsForTeams { get; set; } = true;

        public bool TakesCompanions(zone_data zone) => IsForTeams;

        /// <summary>
        /// The character who may not enter, or null if everybody may. A test can set it after the
        /// sign-up to cause a problem at the start.
        /// </summary>
        public Character? Tired { get; set; }

        /// <summary>
        /// Gold taken when a run is opened. It is 0 unless a test needs the start to change
        /// something that is saved.
        /// </summary>
        public int Price { get; set; }

        public ResultCode_e? Problem(Character character, zone_data zone) => character == Tired ? ResultCode_e.DUNGEON_NOT_ENOUGH_TARGET_ENERGY : null;

        /// <summary>
        /// Gets players and bots in separate lists. The bots are counted but not passed on to the
        /// run, so People holds the players alone.
        /// </summary>
        public Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours)
        {
            Neighbours = neighbours.Count;
            // The first player pays for all. The list must not be empty.
            people[0].Gold -= Price;
            return Run = new(server, zone, people);
        }
    }

    /// <summary>
    /// A run without content of its own: it holds its players in a zone and passes through the
    /// steps of the base class.
    /// </summary>
    sealed class Visit(GameServer server, zone_data zone, IEnumerable<Character> people) : Run(server, zone, people)
    {
        /// <summary>
        /// A minute for each other step is long enough that a test ends the run itself. The one
        /// second after the end lets it close soon.
        /// </summary>
        protected override TimeSpan TimeOf(Event_Zone_Step_e step) => TimeSpan.FromSeconds(step == Event_Zone_Step_e.Ended ? 1 : 60);

        /// <summary>
        /// Empty, because the tests look at the messages of matchmaking and parties, not at those
        /// of a particular kind of run.
        /// </summary>
        protected override void Tell(IEnumerable<Avatar> whom)
        {
        }

        /// <summary>
        /// Empty, since this run has no result and no reward to give out.
        /// </summary>
        protected override void Finish()
        {
        }
    }

    /// <summary>Anna invites Boris and Carla, who are in her party, to a dungeon.</summary>
    void InviteParty() => Game.Do(() =>
    {
        Parties parties = Game.Get<Parties>();
        Party party = parties.Open(Find("Anna"));
        parties.Join(party, Find("Boris"));
        parties.Join(party, Find("Carla"));
        // Comes after both have joined, because the invitation goes to those who are in the party
        // at this moment.
        Game.Get<Matchmaking>().Begin(Game.PlayerOf(Find("Anna"))!, RealmHost.Field);
    });
}
