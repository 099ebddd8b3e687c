/*
 * Plays server messages about parties and matchmaking to the client and checks the Party store,
 * the notices and the windows. The constructor sets up the managers, then a test fills MetaTable
 * with the zones or quests it needs, sets the current zone where that matters, and sends messages
 * through FakeServerMessages.Take. Parties are sent as whole member lists, and the client finds
 * out what happened by comparing a list with the one before. Matchmaking hangs on Party.Search,
 * which holds the zone and step of the player's own request.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using ardo_msg_matching;
using ardo_msg_party;
using contentsmilestone_meta;
using quest_meta;
using zone_meta;

namespace Ardo.Social;

/// <summary>Server messages about parties and matchmaking.</summary>
public sealed class PartyTests : GameHost
{
    public PartyTests() : base(patched: true)
    {
        new Node("Main").Add<Main>().Enabled = false;
        // Both managers are components, so they are added to a node here; the tests reach the
        // second through MatchingManager.Instance.
        Node managers = new("managers");
        managers.Add<PartyManager>();
        managers.Add<MatchingManager>();
    }

    /// <summary>
    /// Type and property share a name, which C# allows: Party.eMEMBER_STATE means the nested type,
    /// Party.Search the stored object.
    /// </summary>
    static Party Party => DataManager.Instance.Access<Party>();

    [Fact]
    public void AListShowsWhoIsAskedAndWhoHasSaidNo()
    {
        FakeServerMessages.Take(new sn_party_update
        {
            Info = new() { Party_instance_id = 7, Members = [Member(1, party_member_grade_e.Master), Member(2, party_member_grade_e.Invited)] },
        });
        // Somebody who is only invited is in the list with the state Wait but isn't counted, so
        // two entries give a count of 1.
        Assert.Equal((1, Party.eMEMBER_STATE.Wait), (Party.PartyMemberCount, Party.GetPartyMemberState(2)));
        PartyInviteUI window = UIManager.Instance!.Open<PartyInviteUI, PartyInviteParam>(eUI_TYPE.PartyInvite, new(false))!;
        // Id 2 is already invited in the party list, so that row has a note at once. Id 3 has none
        // until the refusal below arrives.
        FakeServerMessages.Take(new sa_zone_player_list { Player_list = [new() { Pc_db_id = 2, Name = "Ben" }, new() { Pc_db_id = 3, Name = "Cat" }] });
        Assert.Equal([true, false], window.m_currentLayer.m_Grid.Data.Select(person => person.Note.Length > 0));
        FakeServerMessages.Take(new sa_party_invite_response { Accept = false, Response_pc_db_id = 3, Response_pc_name = "Cat" });
        Assert.All(window.m_currentLayer.m_Grid.Data, person => Assert.NotEmpty(person.Note));

        // An answer for a tab that isn't selected any more is ignored.
        Step();
        window.m_currentLayer.m_Tab.Check((int)PartyInviteBaseLayer.eCATEGORY.Friend);
        FakeServerMessages.Take(new sa_zone_player_list { Player_list = [new() { Pc_db_id = 4, Name = "Dan" }] });
        Assert.Empty(window.m_currentLayer.m_Grid.Data);
    }

    [Fact]
    public void WhoComesGoesOrKeepsSilentIsTold()
    {
        MetaTable.Instance.With(new zone_data { Meta_id = 5, Type = AreaType_e.Field });
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(5);
        long own = DataManager.Instance.Access<Data.Account>().CharacterDbID;
        // The first list is only the starting point. Nobody but the player has joined, so nothing
        // is announced.
        FakeServerMessages.Take(News(
            Member(own, party_member_grade_e.Master), Member(2, party_member_grade_e.Invited), Member(3, party_member_grade_e.Invited),
            Member(4, party_member_grade_e.Invited)));
        Assert.Equal([], Said());
        // Id 2 changes from Invited to Normal, which counts as joining. The expected texts are
        // bare text numbers.
        FakeServerMessages.Take(News(
            Member(own, party_member_grade_e.Master), Member(2, party_member_grade_e.Normal), Member(3, party_member_grade_e.Invited),
            Member(4, party_member_grade_e.Invited)));
        Assert.Equal(["83141"], Said());
        // Id 3 was still Invited and is now missing without having answered, which has a notice of
        // its own.
        FakeServerMessages.Take(News(Member(own, party_member_grade_e.Master), Member(2, party_member_grade_e.Normal),
            Member(4, party_member_grade_e.Invited)));
        Assert.Equal(["83143"], Said());
        // The refusal is announced when it comes. The next list, in which id 4 is missing, must
        // not report the same person again as one who kept silent.
        FakeServerMessages.Take(new sa_party_invite_response { Accept = false, Response_pc_db_id = 4, Response_pc_name = "4" });
        FakeServerMessages.Take(News(Member(own, party_member_grade_e.Master), Member(2, party_member_grade_e.Normal)));
        Assert.Equal(["900953160"], Said());
        // Id 2 was a full member, so a missing entry now means that a member has left.
        FakeServerMessages.Take(News(Member(own, party_member_grade_e.Master)));
        Assert.Equal(["83142"], Said());
        // Bots make the player who joins them their leader. He reads the name of a bot, not his own.
        FakeServerMessages.Take(News(Member(2, party_member_grade_e.Normal), Member(own, party_member_grade_e.Master)));
        Assert.Equal(["83141"], Said());
        // With a text supplied for this number, the notice shows that text with {0} filled in. The
        // name is "2" because Member uses the id as name.
        TestBundles.Texts("83140\tWith {0}\t");
        FakeServerMessages.Take(new sa_party_command_result { MsgId = (short)ardo_msg.Id_e.cq_party_apply });
        Assert.Equal(["With 2"], Said());

        // The instance id stays 7, so that successive lists are taken as states of the same party.
        static sn_party_update News(params party_member_info[] members) => new() { Info = new() { Party_instance_id = 7, Members = [.. members] } };

        string[] Said()
        {
            // Gives a new notice time to start before the texts are collected. If no notice has
            // opened the window yet, the result is an empty array.
            Pass(0.5f);
            string[] texts = [.. UIManager.Instance!.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)?.Node.GetAll<InGameNoticeBase>(below: true)
                .Where(notice => notice.m_bStart).Select(notice => notice.m_lbNotice01.Text) ?? []];
            // Lets the collected notices end, so that the next call returns only what has been
            // said since.
            Pass(6);
            return texts;
        }
    }

    [Fact]
    public void WhoEndsAPartyIsAskedIfAnErrandEndsWithIt()
    {
        const int ERRAND = 70;
        MetaTable.Instance.With(new quest_data { Meta_id = ERRAND, Type = QuestType_e.DailyRandom, Party_play = true });
        // The quest has to be in the player's own list as well as in the table, and Party_play
        // ties it to the party. Pressing the disband button then opens a question.
        QuestManager.Instance.GetQuestHandler.SetQuestList([new() { QuestId = ERRAND, Type = QuestType_e.DailyRandom, Objectives = [] }], [], [], []);
        long own = DataManager.Instance.Access<Data.Account>().CharacterDbID;
        FakeServerMessages.Take(new sn_party_update { Info = new() { Party_instance_id = 7, Members = [Member(own, party_member_grade_e.Master)] } });
        UIManager.Instance!.Open<PartyInviteUI, PartyInviteParam>(eUI_TYPE.PartyInvite, new(false))!.m_partyLayer.m_btnDisband.OnClick();
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox));
    }

    [Fact]
    public void OnlyWhatIsToldOfAMemberChanges()
    {
        FakeServerMessages.Take(new sn_party_update { Info = new() { Party_instance_id = 7, Members = [Member(1, party_member_grade_e.Master)] } });
        // Only Hp is set, so Hp becomes 12 while MaxHP keeps the 100 that Member gave it.
        FakeServerMessages.Take(new sn_party_member_update { Pc_db_id = 1, Hp = 12 });
        // Id 99 isn't in the party, so this message must change nobody.
        FakeServerMessages.Take(new sn_party_member_update { Pc_db_id = 99, Hp = 1 });
        Assert.Equal((12, 100), (Party.GetPartyMember(1)!.HP, Party.GetPartyMember(1)!.MaxHP));
        // An Info without instance id and members means that the party is over, and the stored
        // members go with it.
        FakeServerMessages.Take(new sn_party_update { Info = new(), Reason = party_remove_member_reason.remove });
        Assert.Equal((false, 0), (Party.IsParty, Party.Members.Count));
    }

    [Fact]
    public void TheSearchShowsWhileItGoesOnAndLeavesNothingBehind()
    {
        MetaTable.Instance.With(new zone_data { Meta_id = 5, Type = AreaType_e.MiniGame });
        MatchingManager search = MatchingManager.Instance!;
        sn_matching_state waits = new() { Teamstate = MatchingTeamState_e.MatchWait, Members = [new() { Name = "Ann" }] };
        // If the player has chosen no zone, the message belongs to another member's search.
        FakeServerMessages.Take(waits);
        Assert.False(search.IsMatching);
        // While the other members are being asked, the player waits but no search runs yet.
        Party.Search = new(5) { Step = RunRequest.eStep.PartyIsAsked };
        Assert.True(search.IsWating);
        // The same message as before now starts the search, because a zone is chosen: waiting
        // turns into matching and the window opens.
        FakeServerMessages.Take(waits);
        Assert.Equal((true, false, true), (search.IsMatching, search.IsWating, UIManager.Instance!.IsOpenUI(eUI_TYPE.DungeonMatching)));
        // The server ends the search of a player who loses the connection.
        ((Net.IReconnected)search).OnReconnectComplete();
        Assert.Equal((false, 0, false), (search.IsMatching, Party.ZoneMetaId, UIManager.Instance.IsOpenUI(eUI_TYPE.DungeonMatching)));
        Party.Search = new(5);
        FakeServerMessages.Take(waits);
        // The player's own cancel, followed by the server's answer, must leave the same state as
        // the lost connection above: no search, zone 0 and no window.
        MatchingManager.Cancel(RunRequest.eEnd.GivenUp);
        FakeServerMessages.Take(new sa_matching_cancel());
        Assert.Equal((false, 0, false), (search.IsMatching, Party.ZoneMetaId, UIManager.Instance.IsOpenUI(eUI_TYPE.DungeonMatching)));
        // The server says that an old search has ended while the player is already asking for a new one.
        Party.Search = new(5);
        // The new request isn't registered yet, so this cancel can't be meant for it and must
        // leave it in place. Otherwise the zone would be gone and the waiting message below would
        // be ignored, as in the first case.
        FakeServerMessages.Take(new sa_matching_cancel { Message_meta_id = 1 });
        FakeServerMessages.Take(new sa_matching_register());
        FakeServerMessages.Take(waits);
        Assert.Equal((true, true), (search.IsMatching, UIManager.Instance.IsOpenUI(eUI_TYPE.DungeonMatching)));
    }

    /// <summary>The menus of the dungeons and of the colosseum are still closed, but mini games begin at a lower level.</summary>
    [Theory]
    [InlineData(AreaType_e.MiniGame, true)]
    [InlineData(AreaType_e.Colosseum, false)]
    public void OnlyWhoMayComeAlongIsAsked(AreaType_e type, bool may)
    {
        MetaTable.Instance.With(
            new zone_data { Meta_id = 4, Type = AreaType_e.Field }, new zone_data { Meta_id = 5, Type = type },
            new contentsmilestone_data { Meta_id = 1, Ui_type = DisplayUIType_e.Dungeon, Open_type = open_type_e.character_level, Open_value = 15 },
            new contentsmilestone_data { Meta_id = 2, Ui_type = DisplayUIType_e.Colosseum, Open_type = open_type_e.character_level, Open_value = 20 });
        // Comes after the table is filled, so that the two level limits just added are taken into
        // account.
        ContentsOpenManager.Instance.ResetOpenMileStone();
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(4);
        FakeServerMessages.Take(new sn_party_update { Info = new() { Party_instance_id = 7, Members = [Member(2, party_member_grade_e.Master)] } });
        // The request is in place before the question arrives. If the player may not come along,
        // no window opens and the request is dropped, so both values in the assertion equal may.
        Party.Search = new(5) { Step = RunRequest.eStep.InvitedByOther };
        FakeServerMessages.Take(new sq_party_ask_dungeon { Pc_db_id = 2 });
        Assert.Equal((may, may), (UIManager.Instance!.IsOpenUI(eUI_TYPE.RequestMsgBox), Party.Search is not null));
    }

    /// <summary>The question whether to join in waits until the player has closed other windows, and doesn't come again after a dungeon.</summary>
    [Fact]
    public void ThePartysErrandIsAskedAboutOnceAndDisturbsNobody()
    {
        const int ERRAND = 9, FIELD = 5, DUNGEON = 6;
        MetaTable.Instance.With(new quest_data { Meta_id = ERRAND, Type = QuestType_e.DailyRandom, Party_play = true },
            new zone_data { Meta_id = FIELD, Type = AreaType_e.Field }, new zone_data { Meta_id = DUNGEON, Type = AreaType_e.Dungeon });
        UIManager ui = UIManager.Instance!;
        // An open window holds the question back. It isn't lost: soon after the window closes, the
        // message box appears.
        ui.Open<FriendUI, UIEmptyParam>(eUI_TYPE.FriendMain, default);
        Hear(FIELD, ERRAND);
        Assert.False(ui.IsOpenUI(eUI_TYPE.MsgBox));
        ui.Close(eUI_TYPE.FriendMain);
        Pass(0.2f);
        Assert.True(ui.IsOpenUI(eUI_TYPE.MsgBox));
        ui.Close(eUI_TYPE.MsgBox);
        // In the dungeon the party reports quest 0. When quest 9 is reported again back in the
        // field, it must count as already asked about.
        Hear(DUNGEON, 0);
        Hear(FIELD, ERRAND);
        Assert.False(ui.IsOpenUI(eUI_TYPE.MsgBox));

        void Hear(int zone, int quest)
        {
            // The zone is set first, so that the message is handled as one that arrives there.
            DataManager.Instance.Access<Data.World>().SetZoneMetaData(zone);
            FakeServerMessages.Take(new sn_party_update { Info = new() { Party_instance_id = 7, Members = [], Party_quest_meta_id = quest } });
            // Gives the question time to open; without the wait, the checks that no box is open
            // would prove little.
            Pass(0.2f);
        }
    }

    /// <summary>
    /// The level limit is inclusive: 10 is enough for a limit of 10, 9 is not. The town has room
    /// for only one user, and the dungeon is refused although level 60 and 100 places would do.
    /// </summary>
    [Theory]
    [InlineData(AreaType_e.Field, 10, 100, true)]
    [InlineData(AreaType_e.Field, 9, 100, false)]
    [InlineData(AreaType_e.Town, 10, 1, false)]
    [InlineData(AreaType_e.Dungeon, 60, 100, false)]
    public void OnlyOpenZonesLeadToAMember(AreaType_e type, int level, int room, bool leads) => Assert.Equal(leads, GameBoardParty.IsEnableZone(
        new() { Type = type, Restraint_level = 10, Hard_limit_usercount = room }, level, questDone: true));

    /// <summary>Two quick presses of Escape that close a menu decline neither an invitation nor the group that was found, and don't end the search.</summary>
    [Theory]
    [InlineData(eUI_TYPE.RequestMsgBox)]
    [InlineData(eUI_TYPE.DungeonReady)]
    [InlineData(eUI_TYPE.DungeonMatching)]
    public void WhatClosesAMenuAnswersNobody(eUI_TYPE question)
    {
        UIManager ui = UIManager.Instance!;
        // A running search is needed to see whether one of the key presses ends it; End stays None
        // as long as nobody has.
        Party.Search = new(5) { Step = RunRequest.eStep.Runs };
        ui.Open(question);
        ui.Open<FriendUI, UIEmptyParam>(eUI_TYPE.FriendMain, default);
        Pass(1);
        // The first press closes the friend menu. The second finds no menu open and must pass over
        // the question instead of closing it.
        ui.UIBackMenu();
        ui.UIBackMenu();
        Assert.Equal((false, true, RunRequest.eEnd.None), (ui.IsOpenMenu(), ui.IsOpenUI(question), Party.Search.End));
    }

    /// <summary>
    /// The name is the id as text, so that a notice naming a member can be predicted. Every member
    /// starts with 100 of 100 Hp.
    /// </summary>
    static party_member_info Member(long id, party_member_grade_e grade) =>
        new() { Pc_db_id = id, Name = $"{id}", Grade = grade, Online = true, Hp = 100, Max_hp = 100, Position = new(), Buff_infos = [] };
}
