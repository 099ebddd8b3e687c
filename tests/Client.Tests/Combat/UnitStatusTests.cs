/*
 * Checks the name tags that UnitStatusUI hangs over units, together with the health lines of a
 * boss. The constructor empties the metadata, registers four kinds of unit, creates a UnitManager
 * and opens the window. Come then brings a unit in as a server message would, and UnitManager
 * gives it its tag. Tests change synchronised values, call UpdateStatusBar to pass them on, and
 * use Step or Pass before they read places or bar lengths.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using mobileunit_meta;
using unit_meta;

namespace Ardo.Combat;

/// <summary>The name tags of a boar, of an elite boar that isn't aggressive, and of an NPC in front of the camera.</summary>
public class UnitStatusTests : GameHost
{
    const int BOAR = 1, ELITE = 2, FOLK = 3, TAME = 4;

    readonly UnitManager m_units;
    readonly UnitStatusUI m_ui;

    public UnitStatusTests()
        : base(patched: true)
    {
        // MetaTable is shared through its Instance, so it is emptied first. Otherwise rows from
        // elsewhere could lie under the same small IDs.
        MetaTable.Instance.Clear();
        MetaTable.Instance.With(
            new mobileunit_data { Meta_id = 9, AttackType = UnitAttackType_e.PassiveAttack },
            new unit_data { Meta_id = BOAR, UnitType = UnitType_e.Monster, Height = 1.3 },
            new unit_data { Meta_id = ELITE, UnitType = UnitType_e.Monster, ExceptionType = UnitExceptionType_e.EliteUnit, Mobileunit_meta_id = 9 },
            new unit_data { Meta_id = FOLK, UnitType = UnitType_e.Npc },
            new unit_data { Meta_id = TAME, UnitType = UnitType_e.Monster, Mobileunit_meta_id = 9 });
        m_units = new Node("units").Add<UnitManager>();
        m_ui = (UnitStatusUI)UIManager.Instance!.Open(eUI_TYPE.UnitStatus)!;
    }

    [Fact]
    public void BarsHangOverTheirUnitsAndAreUsedAgain()
    {
        Come(100, BOAR);
        Step();
        UnitStatusBarItem bar = m_ui.GetUnitStatus(100)!;
        // The boar is 1.3 high and its tag hangs at 1.5, so the tag keeps a distance of 0.2 above
        // the head.
        Assert.Equal(new Vector3(0, 1.5f, 5), bar.Node.Position);
        Assert.True(bar.Node.Active);

        // The tag is given back as soon as the unit is dead, before RemoveUnit takes the unit
        // itself away.
        m_units.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Dead, 0, 100));
        Step();
        Assert.Null(m_ui.GetUnitStatus(100));
        Assert.False(bar.Node.Active);

        m_units.RemoveUnit(100);
        for (int id = 200; id < 230; id++) Come(id, FOLK);
        Step();
        // Distinct would fold a shared tag into one, and a missing tag is null and isn't counted.
        // Thirty therefore means that each unit has a tag of its own.
        Assert.Equal(30, Enumerable.Range(200, 30).Select(id => m_ui.GetUnitStatus(id)).Distinct().Count(item => item is not null));
        Assert.NotEqual(0, bar.UnitInstantId);
    }

    [Fact]
    public void HealthShowsOnceItHasChanged()
    {
        Come(100, BOAR);
        Come(101, FOLK);
        Step();
        Bar health = m_ui.GetUnitStatus(100)!.m_progressHpBar;
        Assert.False(health.Active);
        foreach (int id in (int[])[100, 101])
        {
            m_units.GetUnit(id)!.p_UnitData[SyncVar.UNIT_HP] = 25;
            UnitManager.UpdateStatusBar(m_units.GetUnit(id)!, bRevival: false);
        }
        Assert.True(health.Active);
        // The bar slides to its new length: after one step it is still on the way from 1 to 0.25,
        // and after a second it has arrived.
        Step();
        Assert.InRange(health.Value, 0.26f, 0.99f);
        Pass(1);
        Assert.Equal(0.25f, health.Value);
        Assert.False(m_ui.GetUnitStatus(101)!.m_progressHpBar.Active, "folk have no health to show");
    }

    [Fact]
    public void WhoeverRisesElsewhereHasHisHealthBack()
    {
        Come(100, BOAR);
        Step();
        // The bar is fetched before the boar dies. If it is active at the end, the boar has the
        // same bar again and not merely another one.
        Bar health = m_ui.GetUnitStatus(100)!.m_progressHpBar;
        UnitController boar = m_units.GetUnit(100)!;
        boar.p_UnitData[SyncVar.UNIT_HP] = 0;
        UnitManager.UpdateStatusBar(boar, bRevival: false);
        LogicManager.OnRespawn(boar, 80, 100, new(0, 0, 5), 0);
        Assert.Equal((UnitStatusUI.eSTATUS_TYPE.None, true), (m_ui.GetUnitStatus(100)?.StatusType, health.Active));
    }

    [Fact]
    public void NamesTellWhoIsDangerous()
    {
        // The elite boar has the same passive attack type as the tame one, so its colour shows
        // that being elite counts for more. BOAR has no mobile unit row and is treated as
        // aggressive. The kind also serves as the instant ID here.
        Color[] colors = [.. ((int[])[BOAR, ELITE, FOLK, TAME]).Select(kind =>
        {
            Come(kind, kind);
            return m_ui.GetUnitStatus(kind)!.m_lbName.Color;
        })];
        Assert.Equal(
            [ConfigData.UIColor.UNIT_NAME_MONSTER_ACTIVE, ConfigData.UIColor.UNIT_NAME_ELITE_MONSTER, ConfigData.UIColor.UNIT_NAME_NPC,
                ConfigData.UIColor.UNIT_NAME_MONSTER_PASSIVE],
            colors);
    }

    /// <summary>
    /// With 1000 health in 10 lines, each line holds 100. 350 is three full lines and half of the
    /// fourth. 300 is exactly the third line, full, and not an empty fourth. At 0 there is no line
    /// left, but the rate is 1.
    /// </summary>
    [Theory]
    [InlineData(350, 4, 0.5f)]
    [InlineData(300, 3, 1)]
    [InlineData(1000, 10, 1)]
    [InlineData(1, 1, 0.01f)]
    [InlineData(0, 0, 1)]
    public void ABossHasTenLines(float health, int line, float rate)
    {
        (int Line, float Rate) shown = UIBossHPComponent.LineOf(health, 1000, 10);
        Assert.Equal(line, shown.Line);
        Assert.Equal(rate, shown.Rate, 0.001f);
    }

    /// <summary>The player can tap an NPC's name to talk to the NPC.</summary>
    [Fact]
    public void NamesOfFolkTakeTaps()
    {
        Come(300, FOLK);
        Come(301, BOAR);
        Step();
        UnitStatusBarItem folk = m_ui.GetUnitStatus(300)!, boar = m_ui.GetUnitStatus(301)!;
        // Both get the same text, so a difference in the result can't come from the length of the
        // names. They also stand in the same spot, so the search has to pass over the boar.
        folk.m_lbName.Text = boar.m_lbName.Text = "Ansel";
        Camera camera = CameraHandler.Instance!.MainCamera!;
        Assert.Same(folk.m_pApproachClick02, UnitStatusUI.TouchAt(At(folk)));
        Assert.Null(UnitStatusUI.TouchAt(At(folk) + new Vector2(0, 60)));
        Assert.Null(boar.TouchAt(camera, At(boar)));

        Vector2 At(UnitStatusBarItem item)
        {
            Vector3 place = camera.ToScreen(item.m_lbName.Node.Position);
            return new(place.X, place.Y);
        }
    }

    /// <summary>
    /// Position and destination are equal, so the unit stands still. It begins with full health,
    /// 100 of 100, which is why a bar stays hidden until a test changes the value.
    /// </summary>
    void Come(int id, int kind)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
        {
            [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100,
        });
        m_units.FadeIn([new() { Pos_z = 5, Dest_z = 5, Sync_var_size = (short)SyncVar.PC_END, Sync_var_mask = mask, Sync_var_values = values }]);
    }
}
