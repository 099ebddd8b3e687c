/*
 * Follows one player from a fresh realm to the rewards for lasting deeds, daily deeds and a town's
 * reputation. Begin prepares everything: it creates the character over a TestClient, raises it in
 * the realm, logs the real client in and records the deeds once the avatar is in town. The test
 * then takes each reward in its window and checks the stored step or points in OwnMissions and
 * OwnReputation. Each window is closed before the next one is opened from the menu.
 */
using Ardo.Data;
using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_lobby;
using quest_meta;

namespace Ardo;

/// <summary>Somebody who has done a lot takes what it earns: for good, for today, and from the town.</summary>
public sealed class MissionRoadTests : GamePlayer
{
    const int WARRIOR = 101, RAIDER = 30104, WALKS = 1701, UP_EARLY = 1751, QUIET_ROAD = 1804, TODAY = 1;

    static CombineMissionUI Missions => Shown<CombineMissionUI>(eUI_TYPE.Mission)!;

    static ReputationUI Reputation => Shown<ReputationUI>(eUI_TYPE.Reputation)!;

    [Fact]
    public void Deeds_are_paid_in_the_windows_of_missions_and_reputation()
    {
        Character character = Begin();
        PressMenu("the missions", DisplayUIType_e.Mission);
        Await("a walk that is done", () => Ui.IsOpenUI(eUI_TYPE.Mission) && Says("A short walk") && Says("100/100"));
        Look("missions");
        Press("take it", () => Missions.m_missionNormalPage.m_Grid.Rows.Cast<MissionNormalItem>().FirstOrDefault(row => row.Data.MetaId == WALKS)?.m_btnTake);
        Await("a little stronger", () => Ui.IsOpenUI(eUI_TYPE.MissionReward) && Says("A little stronger") && character.Of<OwnMissions>().All[WALKS].Step == 1);
        Press("Escape");
        // The count carries over from the step just paid, so the 100 already done also count
        // towards the 600.
        Await("the next walk", () => Says("A longer walk") && Says("100/600"));

        Press("today", () => Missions.m_tabGroup.GetToggle(TODAY));
        Press("what today earned", () => Deed(Missions.m_periodQuestPage.m_Grid, UP_EARLY)?.m_btnTake);
        Await("it is paid", () => DataManager.Instance.Access<Quest>().IsComplete(UP_EARLY));
        Press("Escape");
        Await("its row is done", () => Deed(Missions.m_periodQuestPage.m_Grid, UP_EARLY)?.m_objDone.Active == true);
        Look("today");
        // The reward is already closed, so this Escape closes the missions window and leaves the
        // menu free for the towns.
        Press("Escape");

        PressMenu("the towns", DisplayUIType_e.Achievement);
        Await("Lanternhill", () => Ui.IsOpenUI(eUI_TYPE.Reputation) && Says("0/60"));
        Press("the quiet road", () => Deed(Reputation.m_Quests, QUIET_ROAD)?.m_btnTake);
        Await("the town has noticed", () => character.Of<OwnReputation>().Points.GetValueOrDefault(1) == 30);
        Press("Escape");
        Await("so does the window", () => Says("30/60"));
        Look("reputation");
    }

    static DeedRow? Deed(RowPool<quest_data> list, int quest) => list.Rows.Cast<DeedRow>().FirstOrDefault(row => row.Data.Meta_id == quest);

    /// <summary>
    /// The order is fixed: the character must exist before it can be raised, it is raised before
    /// the client logs in, and deeds need an avatar, which exists only after entering the town.
    /// </summary>
    Character Begin()
    {
        StartRealm();
        // The block closes this connection before the real client logs in to the same account.
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.Ask<sa_lobby_add_character>(Id_e.cq_lobby_add_character, new cq_lobby_add_character { AddCharacterInfo = new() { Name = "Fighter", Meta_id = WARRIOR, JobType = JobType_e.Warrior } });
        }
        Character? character = null;
        Realm.Game!.Do(() =>
        {
            character = Realm.Game.Accounts.FindCharacter("Fighter")!;
            (character.Level, character.Exp, character.Hp) = (24, 850_000, 0);
            // Marks every main quest that comes before quest 1018 as done, but not 1018 itself. If
            // its Order were 50, a quest with Order 49 would be included and one with 50 would
            // not.
            character.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values.Where(quest => quest.Type == QuestType_e.Main && quest.Order < Realm.Game.Data.Find<quest_data>(1018)!.Order).Select(quest => quest.Meta_id));
        });
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Fighter"));
        Press("the start", () => Selection.m_BtnStart);
        Await("the town", () => UnitManager.Instance?.PC is { p_UnitParts: not null } && IsPlaying());
        // Waits both for the content to be open and for the opening animation to end, since the
        // one can be true while the other still plays.
        Await("all is open", () => ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Title) && !ContentsOpenManager.Instance.IsContentsOpenActionPlaying());
        Realm.Game.Do(() =>
        {
            // Players without an avatar are skipped, and Single throws unless exactly one avatar
            // is left, so nobody else may be in the realm here.
            Avatar avatar = Realm.Game.Players.Select(player => player.Avatar).OfType<Avatar>().Single();
            // Exactly as many as the first walk asks for, which is why the window shows 100/100.
            Realm.Game.Achieve(avatar, QuestCategory_e.Hunt, RAIDER, 100);
            Realm.Game.Achieve(avatar, QuestCategory_e.DailyRandomClear, 1201, 1);
        });
        // The deeds are recorded while she is already playing, so blocked input and popups must be
        // gone before the test presses the menu.
        Await("the screen is clear", () => InputManager.Instance is { bInputBlock: false } && !Ui.IsOpenPopup());
        return character!;
    }
}
