/*
 * Has a player collect rewards in the missions window and the reputation window. The deeds are
 * handed to Begin, so every reward is already earned when the windows open and the test only has
 * to take it. Most steps check both sides: the client's text or row, and the step or points stored
 * in the realm's MissionState and ReputationState. Rows are found by quest id, and reward windows
 * are closed with Escape before the next step.
 */
using Ardo.Data;
using Ardo.Progression;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>The player takes the rewards for achievements, daily missions and the town's reputation.</summary>
public sealed class MissionFlowTests : FighterPlayer
{
    /// <summary>
    /// FOR_GOOD and TODAY are positions in the window's tab group, while the others are ids from
    /// the game data.
    /// </summary>
    const int RAIDER = 30104, WALKS = 1701, HELPED = 1706, UP_EARLY = 1751, QUIET_ROAD = 1804, FOR_GOOD = 0, TODAY = 1;

    static CombineMissionUI Missions => Shown<CombineMissionUI>(eUI_TYPE.Mission)!;

    static ReputationUI Reputation => Shown<ReputationUI>(eUI_TYPE.Reputation)!;

    [Fact]
    public void Deeds_are_paid_in_the_windows_of_missions_and_reputation()
    {
        // The 100 hunted raiders fill the first walk, 100/100. They are not used up by the reward,
        // so the next walk starts at 100/600.
        Character character = Begin((QuestCategory_e.Hunt, RAIDER, 100), (QuestCategory_e.DailyRandomClear, 1201, 1), (QuestCategory_e.OutbreakClear, 0, 2));
        PressMenu("the missions", DisplayUIType_e.Mission);
        Await("a walk that is done", () => Ui.IsOpenUI(eUI_TYPE.Mission) && Says("A short walk") && Says("100/100"));
        Look("missions");
        Press("take it", () => Mission(WALKS)?.m_btnTake);
        Await("a little stronger", () => Ui.IsOpenUI(eUI_TYPE.MissionReward) && Says("A little stronger")
            && character.Get<MissionState>().All[WALKS].Step == 1);
        Press("Escape");
        Await("the next walk", () => Says("A longer walk") && Says("100/600"));

        Press("today", () => Missions.m_tabGroup.GetToggle(TODAY));
        Press("what today earned", () => Deed(Missions.m_periodQuestPage.m_Grid, UP_EARLY)?.m_btnTake);
        Await("it is paid", () => DataManager.Instance.Access<Quest>().IsComplete(UP_EARLY) && Says("You received"));
        Press("Escape");
        // A daily row stays in the list and is marked as done, unlike the walk, whose place is
        // taken by the next step.
        Await("its row is done", () => Deed(Missions.m_periodQuestPage.m_Grid, UP_EARLY)?.m_objDone.Active == true);
        // This one counts in the evening only, and it is just after midnight.
        Assert.True(Says("Do a daily errand between 18:00 and midnight"));
        Look("today");
        Press("for good", () => Missions.m_tabGroup.GetToggle(FOR_GOOD));
        Press("the last one in the list", () => Mission(HELPED)?.m_btnTake);
        Await("healthier", () => Ui.IsOpenUI(eUI_TYPE.MissionReward) && character.Get<MissionState>().All[HELPED].Step == 1);
        Press("Escape");
        // The first Escape closes the reward, and this one closes the missions, so that the menu
        // can be used again.
        Press("Escape");

        PressMenu("the towns", DisplayUIType_e.Achievement);
        Await("Lanternhill", () => Ui.IsOpenUI(eUI_TYPE.Reputation) && Says("0/60"));
        Press("the quiet road", () => Deed(Reputation.m_Quests, QUIET_ROAD)?.m_btnTake);
        // GetValueOrDefault gives 0 while the town has no entry. The reward of 30 then turns 0/60
        // into 30/60.
        Await("the town has noticed", () => character.Get<ReputationState>().Points.GetValueOrDefault(1) == 30 && Says("You received"));
        Press("Escape");
        Await("so does the window", () => Says("30/60"));
        Look("reputation");
    }

    /// <summary>
    /// Gives null when no row has this id. The missions window must be open, since the page is read
    /// from it directly.
    /// </summary>
    static MissionNormalItem? Mission(int id) =>
        Missions.m_missionNormalPage.m_Grid.Rows.Cast<MissionNormalItem>().FirstOrDefault(row => row.Data.MetaId == id);

    static QuestProgressRow? Deed(RowPool<quest_data> list, int quest) => list.Rows.Cast<QuestProgressRow>().FirstOrDefault(row => row.Data.Meta_id == quest);
}
