/*
 * Checks which of the player's two companions, the one who goes along and the one who moves by
 * himself, is released when a quest ends, depending on the aim of that quest.
 */
using ardo_define;
using Ardo.Data;
using Ardo.World;
using quest_meta;

namespace Ardo.Quests;

public class QuestCompanionTests : PlayerHost
{
    /// <summary>
    /// With releases the first companion. Guardian, ActiveStack and Protect release the second.
    /// Active with another unit's id releases neither, and nor does Hunt, even with a matching id.
    /// </summary>
    [Theory]
    [InlineData(QuestCategory_e.With, 0, false, true)]
    [InlineData(QuestCategory_e.Guardian, 0, true, false)]
    [InlineData(QuestCategory_e.ActiveStack, 0, true, false)]
    [InlineData(QuestCategory_e.Protect, WARRIOR, true, false)]
    [InlineData(QuestCategory_e.Active, WARRIOR + 1, true, true)]
    [InlineData(QuestCategory_e.Hunt, WARRIOR, true, true)]
    public void AQuestThatEndsLetsItsOwnPersonGo(QuestCategory_e aim, int guarded, bool withStays, bool movingStays)
    {
        MetaTable.Instance.With(new quest_data { Meta_id = 1, Type = QuestType_e.Npc, Objective_type1 = aim, Protect_target_unit_meta_id = guarded });
        QuestHandler quests = QuestManager.Instance.GetQuestHandler;
        quests.SetNew(new() { QuestId = 1, Type = QuestType_e.Npc }, 0, bWaitLevelUp: true);

        // The test has no NPCs, so the player's own unit stands in for the two companions.
        Pc.WithNpcController = Pc.MoveNpcController = Pc;
        quests.SetResult(1, bSuccess: true, nRepeatCount: 1, bShowResult: false);
        Assert.Equal((withStays, movingStays), (Pc.WithNpcController is not null, Pc.MoveNpcController is not null));
    }
}
