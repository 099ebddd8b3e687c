/*
 * Sends a fighter to the start zone of one quest and checks that it begins, is fulfilled and pays
 * without a dialogue. The realm moves the character and reports the objective as achieved, while
 * the client must show the name, the text and the reward. At the end the server's log, the
 * client's quest state and the journal have to agree.
 */
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using quest_meta;

namespace Ardo;

/// <summary>What lies by the way asks nobody to stop: it begins, is done and pays while one walks on.</summary>
public sealed class WaysideRoadTests : FighterPlayer
{
    const int ITEM_NINE = 1451;

    [Fact]
    public void Whoever_comes_by_does_it_and_finds_it_in_the_journal()
    {
        Character character = Begin();
        quest_data row = Realm.Game!.Data.Find<quest_data>(ITEM_NINE)!;
        Avatar Avatar() => Realm.Game.PlayerOf(character)!.Avatar!;
        Realm.Game.Do(() => Travel.Send(Avatar(), row.StartZone, new(row.StartPos_X + 20, 0, row.StartPos_Z)));
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == row.StartZone && IsPlaying());
        // At 20 from the starting point the client already knows the quest as available; the warp
        // to 8 then has to bring up its text.
        Assert.True(DataManager.Instance.Access<Data.Quest>().GetTryProvideQuest(ITEM_NINE, out _));
        // A few steps on.
        Realm.Game.Do(() => Avatar().Warp(new(row.StartPos_X + 8, 0, row.StartPos_Z)));
        Await("its name and what it asks for", () => Says(row.Meta_name) && Says(row.Objective_string1));
        Await("what one reads there", () => Says("one traveller"));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.Dialog));
        Look("wayside");
        // The objective is taken from the quest's row, so the test still holds if its kind or
        // count changes.
        Realm.Game.Do(() => Realm.Game.Achieve(Avatar(), row.Objective_type1, row.Objective_meta_id1, row.Objective_count1));
        Press("the reward", () => Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv);
        Await("it is done", () => QuestManager.IsComplete(ITEM_NINE));
        Assert.True(character.Of<QuestLog>().Done.ContainsKey(ITEM_NINE));
        QuestJournalUI journal = Ui.Open<QuestJournalUI, QuestJournalUI.QuestJournalParam>(eUI_TYPE.QuestJournal, new(ITEM_NINE, 0))!;
        Await("its place in the journal", () => journal.m_list.ChosenData is { QuestMetaID: ITEM_NINE, State: QuestJournalUI.eQuestState.Complete });
        Look("places");
    }
}
