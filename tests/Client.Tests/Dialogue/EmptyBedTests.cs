using Ardo.Auto;
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using guide_meta;
using quest_meta;
using unit_meta;

namespace Ardo.Dialogue;

/// <summary>The way to the empty bed at which the guide about sowing begins.</summary>
public sealed class EmptyBedTests : PlayerHost
{
    const int BED = 400, QUEST = 987;

    /// <summary>Only a player for whom there is a guide about sowing is led on, and only if he hasn't ended his walk to the garden early.</summary>
    [Theory]
    [InlineData(1, false, true)]
    [InlineData(99, false, false)]
    [InlineData(1, true, false)]
    public void WhoHasComeToHisGardenIsLedToAnEmptyBed(int guideLevel, bool stops, bool isLed)
    {
        new Node("Main").Add<Main>().Enabled = false;
        LoadGround();
        DataManager.Instance.Player = new Data.FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 10 };
        MetaTable.Instance.With(
            new unit_data { Meta_id = BED, UnitType = UnitType_e.Crops, Height = 1, Radius = 0.5 },
            new quest_data { Meta_id = QUEST, Type = QuestType_e.Guide },
            new guide_data { Meta_id = 1, Condition = DisplayUIType_e.Farm, Quest_meta_id = QUEST, Level = guideLevel });
        TutorialManager.Instance.Destroy();
        UnitController bed = Come(2, BED, 10, 8, (SyncVar.CROPS_SLOT_OPEN, 1));
        SpawnerMoveControllerData walk = new(new() { X = 10 }, FIELD);
        Assert.True(AutoPlayManager.Instance.PlayAuto(walk));
        EmptyBed.WalkThereAfter(walk);
        Pass(0.5f);
        if (stops) AutoPlayManager.Instance.StopQuest();
        bool approaches = false;
        for (int i = 0; i < 300; i++)
        {
            Step();
            approaches |= AutoPlayManager.Instance.ApproachedUnit == bed;
        }
        Assert.Equal(isLed, approaches);
    }
}
