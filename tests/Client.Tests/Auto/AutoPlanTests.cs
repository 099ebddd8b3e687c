using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ability_meta;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using reinforce_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>What windows show about auto-play while it is paused.</summary>
public class AutoPlanTests : PlayerHost
{
    static AutoPlayManager Auto => AutoPlayManager.Instance;

    /// <summary>While a walk is paused, the map still shows its destination, since the walk continues as soon as the map is closed.</summary>
    [Fact]
    public void TheMapShowsAWalkThatWaitsForItsPlayerAndEndsIt()
    {
        LoadGround();
        spawner_data place = new() { Meta_id = 7, X = 15, Z = 15 };
        IconInfo row = new("Boar", "", 7, new(15, 0, 15)) { Spawner = place };
        Assert.True(Auto.PlayAuto(new SpawnerMoveControllerData(place, FIELD)));
        Auto.WaitForPlayer();
        Assert.Equal((false, eAUTO_WAIT.PlayerControl, true), (Auto.IsAuto, Auto.WaitReason, ZoneActionItem.IsGoal(row)));
        Assert.Equal(new(15, 0, 15), Auto.GetGoalPosition(eAUTO_TYPE.SpawnerMove));
        Auto.EndAuto();
        Pass(3);
        Assert.Equal((false, eAUTO_WAIT.None, false), (Auto.IsAuto, Auto.WaitReason, ZoneActionItem.IsGoal(row)));
    }

    /// <summary>
    /// A walk that was started on the map ends only when the map is closed, because the character defends itself until then. A fight that has begun goes on
    /// until the monster has gone or the player presses the button for automatic play.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoArrivesWhileTheMapIsOpenStillDefendsHerself(bool presses)
    {
        const int BOAR = 200;
        MetaTable.Instance.With(new unit_data { Meta_id = BOAR, UnitType = UnitType_e.Monster, Height = 1, Radius = 0.5 });
        LoadGround();
        InventoryManager.Instance.InvenCapacity.Value = 5;
        UIManager.Instance!.Open(eUI_TYPE.InGameInfo);
        UIManager.Instance.Open(eUI_TYPE.WorldMap, default(UIEmptyParam));
        Assert.True(Auto.PlayAuto(new MoveControllerData(new(6, 0, 6), FIELD)));
        Until(() => !Auto.IsAuto);
        Assert.True(Vector3.Distance(Pc.p_Transform.Position, new(6, 0, 6)) < 1);
        Pass(3);
        Assert.Equal(eAUTO_WAIT.PlayerControl, Auto.WaitReason);
        UnitController boar = Come(1, BOAR, new Vector3(7, 0, 7));
        Pc.p_TargetProcessor.SetAttackMonsterID(1);
        Until(() => Pc.p_TargetProcessor.p_Target == boar);
        UIManager.Instance.Close(eUI_TYPE.WorldMap);
        Pass(3);
        Assert.Equal((eAUTO_WAIT.PlayerControl, boar), (Auto.WaitReason, Pc.p_TargetProcessor.p_Target));
        if (presses) UIManager.Instance.Node.GetBelow<InGameInfoAutoButton>(inactive: true)!.OnClickAuto();
        else Units.FadeOut([new() { Fade_out_instant_id = 1 }]);
        Pass(0.1f);
        Assert.Equal((eAUTO_WAIT.None, presses), (Auto.WaitReason, Auto.IsAuto));
    }

    [Fact]
    public void WhereNobodyCanGoKeepsNobodyFromWhatHeIsUpTo()
    {
        LoadGround();
        spawner_data place = new() { Meta_id = 7, X = 15, Z = 15 };
        Assert.True(Auto.PlayAuto(new SpawnerMoveControllerData(place, FIELD)));
        Assert.False(Auto.PlayAuto(new MoveControllerData(default, FIELD)));
        Until(() => Auto.IsAutoType(eAUTO_TYPE.SpawnerMove));
    }

    /// <summary>
    /// If the player is away, a yes/no question is closed without an answer. The message behind it stays open, so that the player can read it later.
    /// </summary>
    [Fact]
    public void AQuestionThatIsLeftOpenGoesWithoutAnAnswer()
    {
        List<string> said = [];
        MsgBoxUI.ShowTwoButtonMessage("", "Leave now?", () => said.Add("yes"), () => said.Add("no"));
        MsgBoxUI.Show("The mill", "It is shut.");
        IdleWindowCloser windows = new();
        for (int i = 0; i < 400 && !windows.CloseAbandoned(); i++)
        {
            Step(0.1f);
            windows.Update();
        }
        Assert.Empty(said);
        Assert.Equal("The mill", UIManager.Instance!.Get<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_lbTitle.Text);
    }

    [Fact]
    public void WhoHoldsTheArrowSeesThatHisSkillsAreUsedAgain()
    {
        bool? plain = null;
        using IDisposable heard = MessageManager.Instance!.Listen<Message.GameUpdateAutoInfo>(_ => plain = Auto.IsNoneAutoSkill);
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        Auto.IsNoneAutoSkill = true;
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        Assert.Equal((false, false), (plain, Auto.IsNoneAutoSkill));
    }

    /// <summary>After three deaths in a quest, auto-play doesn't continue that quest until the character has gained a level.</summary>
    [Fact]
    public void WhoFallsForTwoQuestsLeavesBothUntilHeHasGrown()
    {
        AutoQuestDelay delay = new();
        foreach (int quest in (int[])[1, 2]) Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(_ => delay.CountDeath(quest)).ToArray());
        Assert.True(delay.IsDelayed(1) && delay.IsDelayed(2));
        UnitManager.Instance!.PC!.p_UnitData[Wire.SyncVar.UNIT_LEVEL]++;
        Assert.False(delay.IsDelayed(1) || delay.IsDelayed(2));
    }

    /// <summary>After three deaths in a field, auto-play ends what the character is doing. Lost duels and deaths in dungeons don't count.</summary>
    [Theory]
    [InlineData(AreaType_e.Field, false, false)]
    [InlineData(AreaType_e.Field, true, true)]
    [InlineData(AreaType_e.Dungeon, false, true)]
    public void WhoLosesDuelsOrFallsInDungeonsGoesOnAfterwards(AreaType_e place, bool duel, bool goesOn)
    {
        World.ZoneMetaData!.Type = place;
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        for (int fall = 0; fall < 3; fall++)
        {
            if (duel) Pc.p_UnitState.ChangeState(UnitState.eSTATE.DeadPvp, null, bForce: true);
            else Pc.p_UnitData[Wire.SyncVar.UNIT_HP] = 0;
            Auto.Update();
            Pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle, null, bForce: true);
            Pc.p_UnitData[Wire.SyncVar.UNIT_HP] = 100;
            Auto.Update();
        }
        Assert.Equal(goesOn, Auto.IsAutoData());
    }

    [Fact]
    public void WhoFallsInADungeonAndIsAwayTakesAnothersHand()
    {
        bool isUp = false;
        World.ZoneMetaData!.Type = AreaType_e.Dungeon;
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        Pc.p_UnitData[Wire.SyncVar.UNIT_HP] = 0;
        UIManager.Instance!.Open<Combat.MsgBoxUI_Revival, Combat.MsgBoxUI_Revival.RevivalParam>(
            eUI_TYPE.MsgBoxRevival, new(() => isUp = true, null, "Linnea"));
        Pass(13);
        Assert.True(isUp);
    }

    /// <summary>
    /// After three deaths, auto-play only looks for monsters that are several levels below the character. This limit rises with the character's level.
    /// </summary>
    [Fact]
    public void WhoKeepsFallingLooksForWeakerFoesUntilHeHasOutgrownThem()
    {
        AutoQuestDelay delay = new();
        UnitManager.Instance!.PC!.p_UnitData[Wire.SyncVar.UNIT_LEVEL] = 21;
        for (int fall = 0; fall < 3; fall++)
        {
            Assert.Equal(21, delay.MaxMonsterLevel);
            delay.CountDeath(0, foes: 24);
        }
        Assert.Equal(14, delay.MaxMonsterLevel);
        UnitManager.Instance.PC.p_UnitData[Wire.SyncVar.UNIT_LEVEL] = 25;
        Assert.Equal(18, delay.MaxMonsterLevel);
    }

    /// <summary>If the player is away, a reinforced hat is replaced without a question, but only by one that is stronger without the hat's level.</summary>
    [Theory]
    [InlineData(0, 90, true)]
    [InlineData(61, 90, false)]
    [InlineData(61, 70, true)]
    public void NobodyIsAskedAboutAStrongerHatWhileAway(int seconds, int power, bool asked)
    {
        const int LEVEL = 20, OLD = 60;
        MetaTable.Instance.With(((int[])[LEVEL, OLD, power]).Select(value => new ability_data { Meta_id = value, Combat_power = value }));
        MetaTable.Instance.With(new reinforce_data { Meta_id = 1, Levelinfos = [new(), new() { Ability_meta_id = LEVEL }] });
        MetaTable.Instance.With(((int[])[OLD, power]).Select(value => new item_data
        {
            Meta_id = value, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Helmet, Basic_ability_meta_id = value, Reinforce_meta_id = 1,
        }));
        Item items = DataManager.Instance.Access<Item>();
        items.InsertElement(new() { Item_db_id = 1, Item_meta_id = OLD, Item_count = 1, Item_reinforce_level = 1 }, bNew: false);
        items.InsertElement(new() { Item_db_id = 2, Item_meta_id = power, Item_count = 1 }, bNew: false);
        DataManager.Instance.Access<Equip>().SetItem(new equipInfos { Item_db_ids = new() { [(int)EquipSlot_e.Helmet] = 1 } });
        for (int second = 0; second < seconds; second++)
        {
            Step(1);
            Auto.Update();
        }
        Assert.True(items.GetElement(2, out Item.Element found));
        ItemManager.Instance.EquipItemWithSuccession(found, eUI_TYPE.InGameInfo);
        Assert.Equal(asked, UIManager.Instance!.IsOpenUI(eUI_TYPE.EquipAuto_Hud));
    }
}
