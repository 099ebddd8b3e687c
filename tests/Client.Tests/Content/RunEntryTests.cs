using ardo_define;
using ardo_msg_dungeon;
using ardo_msg_matching;
using Ardo.Data;
using Ardo.Net;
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
    const int NEST = 20, ALONE = 21;

    public RunEntryTests()
        : base(patched: true)
    {
        Node game = new("game");
        game.Add<World.GameManager>();
        game.Add<MatchingManager>();
        MetaTable.Instance.With(
            new dungeon_data { Meta_id = 1, Type = DungeonType_e.Nest, Step_meta_ids = [ALONE, NEST] },
            Step(NEST),
            Step(ALONE),
            Place(NEST),
            Place(ALONE));
    }

    static Party Party => DataManager.Instance.Access<Party>();

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    [Fact]
    public void Nothing_of_a_choice_that_is_refused_stays_behind()
    {
        Party.Search = new(NEST);
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_dungeon_select, [], (ushort)ResultCode_e.NOT_DUNGEON));
        Assert.Null(Party.Search);
        Party.Search = new(NEST) { IsRecruited = true };
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_matching_register, [], (ushort)ResultCode_e.MATCHING_REGISTER));
        Assert.Null(Party.Search);
        // A refused request must not end a dungeon that has already started.
        Party.Search = new(NEST) { Step = RunRequest.eStep.Runs };
        new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_dungeon_select, [], (ushort)ResultCode_e.NOT_DUNGEON));
        Assert.NotNull(Party.Search);
    }

    [Fact]
    public void The_player_goes_in_with_what_he_chose_whichever_window_is_open()
    {
        Party.Search = new(NEST) { UseTicket = true };
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.MatchingStart, Zone_meta_id = NEST, Party_match_member_count = 1 });
        FakeServerMessages.Take(new sn_matching_state { Teamstate = MatchingTeamState_e.MatchWait, Members = [new() { Name = "Ann" }] });
        Assert.Null(Run.DungeonMeta);
        FakeServerMessages.Take(new sn_matching_gamestart { Zone_meta_id = NEST, Zonechannel_id = 3 });
        Assert.Equal((1, NEST, true, null), (Run.DungeonMeta!.Meta_id, Run.DungeonStepMeta!.Meta_id, Run.UseTicket, Party.Search));
    }

    [Fact]
    public void Whoever_is_taken_along_hears_the_place_but_goes_nowhere_by_himself()
    {
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.MatchingStart, Zone_meta_id = NEST, Party_match_member_count = 2 });
        Assert.Equal(RunRequest.eStep.InvitedByOther, Party.Search!.Step);
        FakeServerMessages.Take(new sa_dungeon_select { Type = StartDungeonType_e.ZoneEnter, Zone_meta_id = ALONE, Zonechannel_id = 3 });
        Assert.Equal((NEST, null), (Party.ZoneMetaId, Run.DungeonMeta));
    }

    static dungeon_step_data Step(int id) => new() { Meta_id = id, Zone_meta_id = id, Max_player_count = (sbyte)(id == NEST ? 4 : 1) };

    static zone_data Place(int id) => new() { Meta_id = id, Type = AreaType_e.Dungeon, Zone_ex_meta_id = 1, Step_meta_id = id };
}
