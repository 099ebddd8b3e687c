using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_matching;
using minigame_meta;
using MiniGame = Ardo.Realm.MiniGames.MiniGame;

namespace Ardo;

/// <summary>Two players are in the same mini-game, and one of them loses the connection during the game and again at the result.</summary>
public sealed class MiniGameReconnectTests : FighterPlayer
{
    const int LOOK = 20;

    int m_nFrames;

    static FunkyFunkyGameBoardUI? Board => Shown<FunkyFunkyGameBoardUI>(eUI_TYPE.FunkyFunkyGameBoard);

    MiniGame Played => (MiniGame)Realm.Game!.Get<Ardo.Realm.Runs.RunRegistry>().All.Single();

    [Fact]
    public void A_broken_line_leads_back_into_the_dance()
    {
        using TestClient bert = Meet(16, minigame_type.funkyfunky);
        Await("the arrows", () => Board is { m_objPad.ActiveInTree: true });
        Look("dance_two");
        LoseTheLine();
        // The old board stays open until the client has entered the game again.
        Await("the dancer is back", () => Played.Entrants.Single(miniGamePlayer => miniGamePlayer.Character.Name == "Fighter").IsHere);
        Await("arrows again", () => Board is { m_objPad.ActiveInTree: true });
        Look("dance_back");
    }

    [Fact]
    public void A_broken_line_leads_back_to_the_result()
    {
        using TestClient bert = Meet(31, minigame_type.crazyduck);
        Await("a duck", () => UnitManager.Instance?.PC?.p_UnitData.IsTransform == true);
        Realm.Game!.Do(() => Played.End());
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.CrazyDuckGameResult));
        LoseTheLine();
        Await("the result again", () => Ui.IsOpenUI(eUI_TYPE.CrazyDuckGameResult));
        Look("ducks_back");
        Press("the way out",
            () => Shown<CrazyDuckGameResultUI>(eUI_TYPE.CrazyDuckGameResult)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "leave"));
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;

    static void Enter(TestClient client, long character)
    {
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
    }

    /// <summary>Registers both players for a game at the time when it is open, and waits until it has begun.</summary>
    TestClient Meet(int minute, minigame_type kind)
    {
        RealmClock.Is(DateTime.UtcNow.Date.AddHours(13).AddMinutes(minute));
        Begin();
        TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter("Bert")!));
        Enter(bert, id);
        minigame_data game = MetaTable.Instance.All<minigame_data>().First(row => row.Type == kind);

        PressMenu("the hall", DisplayUIType_e.Dungeon);
        MiniGameUI_List? Games() => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_gameList;
        Press("the door to the games",
            () => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().LastOrDefault()?.m_btnSelect);
        Press("the game", () => Games()?.m_reuseGrid.Rows.Cast<MiniGameUI_ListItem>().FirstOrDefault(row => row.Data.metaId == game.Meta_id)?.m_btnSelect);
        Await("the way in", () => Games()?.m_uiInfo.m_btnStart is { Node.ActiveInTree: true });
        Press("P");
        // The second player registers soon after the first one. Otherwise a bot would take the second player's place.
        bert.Ask<sa_matching_register>(new cq_matching_register { Zone_meta_id = game.Zone_meta_id });
        Await("both are asked",
            () => Hears(bert, Id_e.sn_matching_state) && bert.Expect<sn_matching_state>() is { Teamstate: MatchingTeamState_e.Match, Members.Count: > 1 });
        bert.Tell(new cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes });
        Await("it is opened", () => Hears(bert, Id_e.sn_matching_gamestart));
        Enter(bert, 0);
        Await("the game", () => IsIn(AreaType_e.MiniGame) && MiniGameManager.Instance.pState == Event_Zone_Step_e.Started, atMost: 180);
        Assert.Equal(2, Played.Entrants.Count(miniGamePlayer => miniGamePlayer.Bot is null));
        return bert;
    }

    /// <summary>
    /// Whether the test client has received this message. Sends a request now and then, since the client reads messages only while it waits for an answer.
    /// </summary>
    bool Hears(TestClient who, Id_e id)
    {
        if (m_nFrames++ % LOOK == 0) who.Ask<sa_platform_info>(new cq_platform_info());
        return who.Has(id);
    }

    void LoseTheLine()
    {
        NetworkManager.Instance!.ForceReConnect();
        Await("the game notices", () => NetworkManager.Instance!.p_ReConnect != 0);
        Await("the line", () => NetworkManager.Instance!.p_ReConnect == 0 && IsIn(AreaType_e.MiniGame));
    }
}
