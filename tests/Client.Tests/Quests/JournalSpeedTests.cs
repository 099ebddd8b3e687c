/*
 * Measures how long each journal page takes to open when the tables hold 15,000 quests. The single
 * test builds chains of quests for five pages, groups them, marks all of them as completed, and
 * then opens and closes the journal once for each page under the cost meter.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using questInfo_meta;
using questgroup_meta;

namespace Ardo.Quests;

/// <summary>How fast the journal opens with several thousand quests.</summary>
public class JournalSpeedTests : PlayerHost
{
    /// <summary>
    /// EACH is a multiple of A_GROUP, which gives 75 full groups to a page. The list should thus
    /// hold 190 entries for the story, 115 for the local page and 116 for the others.
    /// </summary>
    const int EACH = 3000, A_GROUP = 40;

    static readonly (QuestJournalUI.eTAB Tab, QuestType_e Type, zonetype_e Zone)[] s_pages =
    [
        (QuestJournalUI.eTAB.Main, QuestType_e.Main, zonetype_e.Main), (QuestJournalUI.eTAB.Local, QuestType_e.Local, zonetype_e.Local),
        (QuestJournalUI.eTAB.NPC, QuestType_e.Npc, zonetype_e.NPC), (QuestJournalUI.eTAB.Daily, QuestType_e.DailyRandom, zonetype_e.DailyRandom),
        (QuestJournalUI.eTAB.Maribel, QuestType_e.Maribel, zonetype_e.Maribel),
    ];

    [Fact]
    public void EveryPageOpensAtOnceWithThousandsOfQuests()
    {
        // Page i gets the ids from i * 3000 + 1 to i * 3000 + 3000. Each quest names the one
        // before it as its condition, except the first of a page, which has 0.
        quest_data[] rows = [.. s_pages.SelectMany((page, i) => Enumerable.Range(1, EACH).Select(n => new quest_data
        {
            Meta_id = (i * EACH) + n, Order = n, Type = page.Type, Zone_meta_id = FIELD, Objective_type1 = QuestCategory_e.Hunt, Objective_count1 = 3,
            Quest_meta_prior = n == 1 ? 0 : (i * EACH) + n - 1,
        }))];
        MetaTable.Instance.With(rows);
        // No chunk mixes two types, so its first quest can decide the page.
        MetaTable.Instance.With(rows.Chunk(A_GROUP).Select((group, i) => new questInfo_data
        {
            Meta_id = i + 1, Group_num = i + 1, Chapter_num = 1, Chapter_name = "Chapter 1. Long ago", Group_name = "Long ago",
            Zone_type = s_pages.First(page => page.Type == group[0].Type).Zone,
            Quest_lists = [.. group.Select(row => new quest_list { Quest_meta_id = row.Meta_id })],
        }));
        MetaTable.Instance.With(new questgroup_data
        {
            Meta_id = 1,
            Quests = [.. rows.Where(row => row.Type == QuestType_e.Maribel).Select(row => new QuestRotate { Quest_meta_id = row.Meta_id, Day = 1 })],
        });
        QuestManager.Instance.Destroy();
        QuestManager.Instance.GetQuestHandler.SetMaribelGroup(1, DateTime.UtcNow.AddDays(6.5).Ticks);
        QuestManager.Instance.GetQuestHandler.SetQuestList([], [],
            [.. rows.Select(row => new ardo_msg_quest.CompletedQuestInfo { Quest_meta_id = row.Meta_id, Repeat_count = 1 })], []);

        foreach ((QuestJournalUI.eTAB tab, QuestType_e type, _) in s_pages)
        {
            double work = CostMeter.Work(() =>
            {
                UIManager.Instance!.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(0, type));
                Step();
            }, after: () =>
            {
                // All headings and the quests of the open group. In the story, each chapter here is also an episode with a heading of its own. Errands, daily
                // quests and evenings have another heading for those in progress.
                Assert.Equal(A_GROUP + (EACH / A_GROUP * (tab == QuestJournalUI.eTAB.Main ? 2 : 1)) + (tab > QuestJournalUI.eTAB.Local ? 1 : 0),
                    UIManager.Instance!.Get<QuestJournalUI>(eUI_TYPE.QuestJournal)!.m_list.Data.Count);
                // The next page must start from a closed journal, too.
                UIManager.Instance.Close(eUI_TYPE.QuestJournal);
                Pass(1);
            });
            Assert.True(work < 50, $"{tab}: {work:0} ms");
        }
    }
}
