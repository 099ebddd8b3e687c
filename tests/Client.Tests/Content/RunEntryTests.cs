/*
 * Plays the server's side of entering a dungeon: a test makes a request or presses a button, feeds
 * in the answers one after another, and moves the player with Arrive. Until then the choice lives
 * in Party.Search. On arrival in the dungeon it turns into the state of Dungeon, and the search is
 * cleared. The order of the answers matters, because their effect depends on the step that the
 * search has reached.
 */
using ardo_define;
using ardo_msg_dungeon;
using ardo_msg_matching;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using dungeon_meta;
using dungeon_step_meta;
using result_code;
using zone_meta;

namespace Ardo.Content;

/// <summary>How the client enters a dungeon, depending on the server's answers.</summary>
public sealed class RunEntryTests : GameHost
{
    /// <summary>
    /// These are zone IDs. NEST and ALONE also serve as the IDs of the dungeon steps played there.
    /// </summary>
    const int NEST = 20, ALONE = 21, FIELD = 22, GAME = 23;

    public RunEntryTests()
        : base(patched: true)
    {
        Node game = new("game");
        game.Add<World.GameManager>();
        game.Add<MatchingManager>();
        // Dungeon 1 has a step for one player and a step for four, so whoever searches for NEST in
        // vain has ALONE to fall back on.
        MetaTable.Instance.With(
            new dungeon_data { Meta_id = 1, Type = DungeonType_e.Nest, Step_meta_ids = [ALONE, NEST] },
            Step(NEST),
            Step(ALONE),
            Place(NEST),
            Place(ALONE),
            new zone_data { Meta_id = FIELD, Type = AreaType_e.Field },
            new zone_data { Meta_id = GAME, Type = AreaType_e.MiniGame });
        // The player starts in the field, outside the dungeon.
        Arrive(FIELD);
    }

    static Party Party => DataManager.Instance.Access<Party>();

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    [Fact]
    public void Nothing_of_a_choice_that_is_refused_stays_behind()
    {
        Party.Search = new(NEST);
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_dungeon_select, [], (ushort)ResultCode_e.NOT_DUNGEON));
        Assert.Null(Party.Search);
        // IsRecruited makes no difference here: a refused registration clears the search as well.
        Party.Search = new(NEST) { IsRecruited = true };
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_matching_register, [], (ushort)ResultCode_e.MATCHING_REGISTER));
        Assert.Null(Party.Search);
        // A refused request must not end a dungeon that has already started.
        Party.Search = new(NEST) { Step = RunRequest.eStep.Runs };
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_dungeon_select, [], (ushort)ResultCode_e.NOT_DUNGEON));
        Assert.NotNull(Party.Search);
    }

    /// <summary>The server goes on with the search when the player has reconnected.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void The_player_goes_in_with_what_he_chose_however_often_the_line_is_lost(int times)
    {
        Search(times);
        // While the search goes on, the dungeon data must stay empty; it is the arrival that fills
        // it.
        Assert.Null(Run.DungeonMeta);
        FakeServerMessages.Take(new sn_matching_gamestart { Zone_meta_id = NEST, Zonechannel_id = 3 });
        Arrive(NEST);
        Assert.Equal((1, NEST, true, null), (Run.DungeonMeta!.Meta_id, Run.DungeonStepMeta!.Meta_id, Run.UseTicket, Party.Search));
        // UseTicket is true in a new Dungeon, so a client that has lost the player's choice falls
        // back to using the ticket.
        Assert.True(new Dungeon().UseTicket, "A restarted client has forgotten the ticket.");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_finds_nobody_can_go_alone_however_often_the_line_is_lost(int times)
    {
        Search(times);
        Pass(1);
        DungeonMatchingUI window = UIManager.Instance!.Get<DungeonMatchingUI>(eUI_TYPE.DungeonMatching)!;
        // The vote doesn't lead straight into the dungeon. The search is cancelled first, and once
        // that answer has come, the zone is ALONE.
        window.m_btnVote.Clicked.Invoke();
        FakeServerMessages.Take(new sa_matching_cancel());
        Assert.Equal(ALONE, Party.ZoneMetaId);
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.ZoneEnter, Zone_meta_id = ALONE, Zonechannel_id = 3 });
        Arrive(ALONE);
        Assert.True(Run.UseTicket);
    }

    [Fact]
    public void A_ticket_that_was_chosen_for_a_search_isnt_spent_when_a_friend_asks_along()
    {
        // The ticket belongs to the player's own request, and the friend's invitation must take
        // its place. As UseTicket is true in a new Dungeon, the false at the end can't come from
        // the default.
        RunEntry.RequestEntry(0, GAME, useTicket: true);
        FakeServerMessages.Take(new sa_matching_cancel());
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.MatchingStart, Zone_meta_id = GAME, Party_match_member_count = 2 });
        MatchingManager.ReceiveDungeonInvitation(new(new() { Name = "Ben", Position = new() }));
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.RequestMsgBox));
        Arrive(GAME);
        Assert.False(Run.UseTicket);
    }

    [Fact]
    public void Whoever_is_taken_along_hears_the_place_but_goes_nowhere_by_himself()
    {
        // The player has asked for nothing himself, so this answer makes a search at step
        // InvitedByOther. The ZoneEnter for ALONE that follows must then change neither the zone
        // nor the dungeon.
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.MatchingStart, Zone_meta_id = NEST, Party_match_member_count = 2 });
        Assert.Equal(RunRequest.eStep.InvitedByOther, Party.Search!.Step);
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.ZoneEnter, Zone_meta_id = ALONE, Zonechannel_id = 3 });
        Assert.Equal((NEST, null), (Party.ZoneMetaId, Run.DungeonMeta));
    }

    /// <summary>Searches with a ticket, and loses the connection this many times.</summary>
    static void Search(int times)
    {
        RunEntry.RequestEntry(NEST, NEST, useTicket: true);
        for (int i = 0; i <= times; i++)
        {
            // The first pass is the plain search. Later passes reconnect before the server repeats
            // its two messages, so times = 2 gives three passes with two reconnects.
            if (i > 0) ((IReconnected)MatchingManager.Instance!).OnReconnectComplete();
            FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.MatchingStart, Zone_meta_id = NEST, Party_match_member_count = 1 });
            FakeServerMessages.Take(new sn_matching_state { Teamstate = MatchingTeamState_e.MatchWait, Members = [new() { Name = "Ann" }] });
        }
    }

    static void Arrive(int zone) => DataManager.Instance.Access<Data.World>().SetZoneMetaData(zone);

    static dungeon_step_data Step(int id) => new() { Meta_id = id, Zone_meta_id = id, Max_player_count = (sbyte)(id == NEST ? 4 : 1) };

    /// <summary>
    /// Zone_ex_meta_id ties the zone to dungeon 1, and Step_meta_id to the step with the same ID.
    /// </summary>
    static zone_data Place(int id) => new() { Meta_id = id, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 1, Step_meta_id = id };
}
