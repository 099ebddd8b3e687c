/*
 * Opens the HUD and checks the windows and notices around it: banners, the boss gauge, the combat
 * power, buffs, place names and the chair button. Units enter through `Come`, and their rows must
 * be in `MetaTable` before that. Most windows open or close in their own updates, so the tests
 * pass a little more time than the interval they check. Several tests concern notices that share a
 * place on the screen, where one has to wait for or give way to another.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using buff_meta;
using unit_meta;

namespace Ardo.Combat;

/// <summary>Windows that the HUD opens: the health bar of a boss, and the explanation of buffs.</summary>
public class HudPopupTests : PlayerHost
{
    /// <summary>
    /// Numbers chosen for these tests: `BOSS` is the kind of a unit, not the number of a single
    /// one, and the other two are buffs.
    /// </summary>
    const int BOSS = 1, TEA = 5, CHILL = 6;

    readonly InGameInfoUI m_ui;

    public HudPopupTests() => m_ui = (InGameInfoUI)UIManager.Instance!.Open(eUI_TYPE.InGameInfo)!;

    /// <summary>
    /// Null means that no gauge is open, which the tests use to tell a closed gauge from one for
    /// another boss.
    /// </summary>
    static int? ShownBoss => UIManager.Instance!.Get<BossHpUI>(eUI_TYPE.BossHp)?.GetUnitInstanceID;

    static InGameBuffUI? Popup => UIManager.Instance!.Get<InGameBuffUI>(eUI_TYPE.BuffInfoPopup);

    [Fact]
    public void ABannerCountsAndClosesByItself()
    {
        UIManager ui = UIManager.Instance!;
        TextMessageUI Show(TextMessageUI.eTYPE type, float time) =>
            ui.Open<TextMessageUI, TextMessageUI.TextMessageParam>(eUI_TYPE.TextMessage, new(type, time))!;
        // A countdown takes its time in milliseconds, so 2000 starts at "2". The result banner
        // below takes seconds: with 1 it is gone after 1.1.
        TextMessageUI banner = Show(TextMessageUI.eTYPE.CountDown, 2000);
        Assert.Equal("2", banner.m_lbCountDown.Text);
        Pass(1.1f);
        Assert.Equal("1", banner.m_lbCountDown.Text);
        Pass(1);
        Assert.False(ui.IsOpenUI(eUI_TYPE.TextMessage));
        banner = Show(TextMessageUI.eTYPE.Lose, 1);
        Assert.Equal((true, true, false), (banner.m_objResult.ActiveInTree, banner.m_objLose.Active, banner.m_objWin.Active));
        Pass(1.1f);
        Assert.False(ui.IsOpenUI(eUI_TYPE.TextMessage));
    }

    [Fact]
    public void ASmithAtWorkClosesByItself()
    {
        UIManager ui = UIManager.Instance!;
        ui.Open<ItemUpgradingUI, ItemUpgradingUI.ItemUpgradingParam>(eUI_TYPE.ItemUpgrading2, default);
        // Checked at 1.5 and at 3 seconds, so the window has to close by itself somewhere in
        // between.
        Pass(1.5f);
        Assert.True(ui.IsOpenUI(eUI_TYPE.ItemUpgrading2));
        Pass(1.5f);
        Assert.False(ui.IsOpenUI(eUI_TYPE.ItemUpgrading2));
    }

    [Fact]
    public void TheNearerBossKeepsTheGaugeUntilItIsGone()
    {
        MetaTable.Instance.With(new unit_data { Meta_id = BOSS, UnitType = UnitType_e.Boss });
        // The farther boss comes first, so the gauge can't simply go to whoever arrived earlier.
        Come(60, BOSS, z: 20);
        Come(61, BOSS, z: 10);
        // Several rounds make sure that the gauge doesn't jump between the two bosses while both
        // are near.
        for (int i = 0; i < 4; i++)
        {
            Pass(0.6f);
            Assert.Equal(61, ShownBoss);
        }
        Units.RemoveUnit(61);
        Pass(1.2f);
        Assert.Equal(60, ShownBoss);
        // Boss 60 still lives but is now 50 metres away, which is too far for a gauge.
        Pc.p_Transform.Position = new(0, 0, -30);
        Pass(0.6f);
        Assert.Null(ShownBoss);
    }

    [Fact]
    public void TheGaugeOfADeadBossDrainsBeforeItCloses()
    {
        MetaTable.Instance.With(new unit_data { Meta_id = BOSS, UnitType = UnitType_e.Boss });
        MonsterController boss = (MonsterController)Come(60, BOSS, z: 10);
        boss.setTarget(Pc.p_UnitData.InstantID);
        Pc.SetBattleMode(true);
        Pass(0.6f);
        Assert.Equal(60, ShownBoss);
        // The boss loses its target before its death is reported. The gauge must still stay long
        // enough to be seen draining: open after 0.7 seconds, closed after 3.7.
        boss.setTarget(0);
        Units.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Dead, 0, 60));
        Pass(0.7f);
        Assert.Equal(60, ShownBoss);
        Pass(3);
        Assert.Null(ShownBoss);
    }

    [Fact]
    public void GainedPowerIsToldBelowTheGaugeOfABossAndElseInItsPlace()
    {
        MetaTable.Instance.With(new unit_data { Meta_id = BOSS, UnitType = UnitType_e.Boss });
        Come(60, BOSS, z: 10);
        Pass(0.6f);
        LogicManager.ShowCombatUi(746, 748);
        CombatPowerBoxUI window = UIManager.Instance!.Get<CombatPowerBoxUI>(eUI_TYPE.CombatPowerPopUp)!;
        // The window waits until other windows are closed, which doesn't happen in this test. So it is shown by hand.
        window.Node.Active = true;
        Pass(0.1f);
        (Node screen, Widget notice) = (UIManager.Instance.Node, window.m_box);
        // The lower edge of the gauge, measured in the space of the `UIManager` node like the
        // notice. Y grows upwards, so a notice below the gauge has its upper edge under this line.
        float line = UIManager.Instance.Get<BossHpUI>(eUI_TYPE.BossHp)!.m_bossHP.m_progressTargetHp.Node.Get<UiRect>()!.In(screen).Min.Y;
        Assert.True(notice.In(screen).Max.Y < line);
        Units.RemoveUnit(60);
        Pass(0.6f);
        Assert.Null(ShownBoss);
        // Without a boss the notice moves up into the space that the gauge has left.
        Assert.True(notice.In(screen).Max.Y > line);
    }

    [Fact]
    public void GainedPowerIsSeenAboveAMenu()
    {
        // The menu is opened first, so the notice must get a greater depth than a window that is
        // already there.
        UIBase2D menu = (UIBase2D)UIManager.Instance!.Open(eUI_TYPE.OptionMain)!;
        LogicManager.ShowCombatUi(746, 748);
        Pass(0.5f);
        CombatPowerBoxUI window = UIManager.Instance.Get<CombatPowerBoxUI>(eUI_TYPE.CombatPowerPopUp)!;
        Assert.True(!window.IsHide && window.GetDepth() > menu.GetDepth());
    }

    /// <summary>Below a boss gauge, warnings and the combat power have the same place on the screen.</summary>
    [Fact]
    public void BelowTheGaugeOfABossAWarningAndTheCombatPowerAreShownOneAfterTheOther()
    {
        MetaTable.Instance.With(new unit_data { Meta_id = BOSS, UnitType = UnitType_e.Boss });
        Come(60, BOSS, z: 10);
        Pass(0.6f);
        LogicManager.ShowCombatUi(746, 748);
        CombatPowerBoxUI window = UIManager.Instance!.Get<CombatPowerBoxUI>(eUI_TYPE.CombatPowerPopUp)!;
        window.Node.Active = true;
        Pass(0.1f);
        Assert.True(window.m_box.Node.ActiveInTree);
        Node other = new("warning");
        Component warning = other.Add<Widget>();
        // Even a warning of priority `Danger` can't interrupt the combat power that is being
        // shown. It gets the place only after `End`.
        Assert.False(NoticeQueue.Instance.TryBegin(warning, eNOTICE_PRIORITY.Danger));
        NoticeQueue.Instance.End(window);
        Assert.True(NoticeQueue.Instance.TryBegin(warning, eNOTICE_PRIORITY.Danger));
        Pass(0.1f);
        // While the warning holds the place, only the box is hidden; the window stays and shows it
        // again once the warning ends.
        Assert.False(window.m_box.Node.ActiveInTree);
        NoticeQueue.Instance.End(warning);
        Pass(0.1f);
        Assert.True(window.m_box.Node.ActiveInTree);
        other.Destroy();
    }

    [Fact]
    public void ALastingBuffThatCameWhileItsBarWasHiddenIsntCovered()
    {
        // The copy is placed below an inactive parent, so the slot receives its buff before it is
        // ever active, as happens when the bar is hidden.
        IngameBuffItemInfo slot = m_ui.m_CharacterState.m_BuffInfo.Node.GetAll<IngameBuffItemInfo>(below: true, inactive: true)[0].Node.Copy(
            new Node("bar") { Active = false }).Get<IngameBuffItemInfo>()!;
        slot.SetBuff(new() { buffInfo2 = new() { Buff_meta_id = TEA }, dtEndTime = DateTime.MaxValue });
        slot.Node.Parent!.Active = true;
        // A buff without an end must leave the timer empty, because a filled timer would cover the
        // icon.
        Assert.Equal(0, slot.m_sprTimer.FillAmount);
    }

    [Fact]
    public void ThePopupTellsOfTheTappedBuffAndClosesWithTheLast()
    {
        MetaTable.Instance.With(
            new buff_data { Meta_id = TEA, Result_type = BuffResultType.Buff },
            new buff_data { Meta_id = CHILL, Result_type = BuffResultType.Debuff });
        BuffInfo buffs = Pc.p_UnitData.p_BuffInfo;
        // The harmful buff is added first. The popup is then opened by a click on its slot, found
        // by number and not by its place in the bar.
        foreach (int id in (int[])[CHILL, TEA]) buffs.Add(new() { Buff_meta_id = id, Duration_time = 600_000 });
        Pass(0.3f);
        m_ui.m_CharacterState.m_BuffInfo.Node.GetAll<IngameBuffItemInfo>(below: true).Single(slot => slot.MetaId == CHILL)
            .m_objDetailInfo.Clicked.Invoke();
        Assert.False(Popup!.m_btnReleaseBuff.Active, "what harms can't be shaken off");
        Assert.False(UIManager.Instance!.IsOpenPopup(), "the character stops while the player reads");

        // The far corner of the screen would push the popup out, so it is held 10 units inside the
        // canvas. Half the width but the full height is added, because the position marks the
        // middle of the lower edge.
        Popup.SetPosition(Device.ScreenSize);
        Vector3 place = Popup.m_objBuffUI.LocalPosition;
        Assert.Equal((Canvas.Width / 2f) - 10, place.X + (Popup.m_sprBack.Width / 2f));
        Assert.Equal((Canvas.Height / 2f) - 10, place.Y + Popup.m_sprBack.Height);

        // The popup was showing `CHILL`. When that ends it moves on to `TEA`, which the player may
        // release, and it closes only when no buff is left.
        buffs.Remove(CHILL);
        Pass(0.3f);
        Assert.True(Popup.m_btnReleaseBuff.Active);
        buffs.Remove(TEA);
        Pass(0.3f);
        Assert.Null(Popup);
    }

    [Fact]
    public void TheNameOfAPlaceComesAndGoesEachTime()
    {
        // The second round shows that the fade starts afresh: after two seconds all widgets must
        // be fully opaque again.
        for (int i = 0; i < 2; i++)
        {
            MessageSender.Instance.SystemLoadingEndShowPlaceName("Emberfall");
            Pass(2);
            Assert.True(m_ui.m_topInfo.m_objPlaceName.Active);
            Assert.All(m_ui.m_topInfo.m_objPlaceName.GetAll<Widget>(below: true), widget => Assert.Equal(1, widget.Alpha));
            Pass(2.6f);
            Assert.False(m_ui.m_topInfo.m_objPlaceName.Active);
        }
    }

    [Fact]
    public void TheNameOfAPlaceGivesWayToTheWarningOfAGreatFoe()
    {
        MessageSender.Instance.SystemLoadingEndShowPlaceName("Emberfall");
        Pass(1);
        Assert.True(m_ui.m_topInfo.m_objPlaceName.Active);
        GameManager.SetBossStateText("Leave the ring!");
        // Checked without a `Step`, so the name has to disappear within the call that shows the
        // warning.
        Assert.False(m_ui.m_topInfo.m_objPlaceName.Active);

        // A name that arrives during the warning is kept back, not lost: it is absent after 2
        // seconds and visible after 5.
        MessageSender.Instance.SystemLoadingEndShowPlaceName("Emberfall");
        Pass(2);
        Assert.False(m_ui.m_topInfo.m_objPlaceName.Active);
        Pass(3);
        Assert.True(m_ui.m_topInfo.m_objPlaceName.Active);
    }

    [Fact]
    public void ANewChairGlowsUntilThreeSecondsAfterTheLastNews()
    {
        MessageSender.Instance.GameEnableChair(true);
        Assert.False(m_ui.m_bottomInfo.m_btnChair.Active, "this zone has no room for chairs");
        // The message alone isn't enough; the zone has to allow chairs too, so it is sent again
        // after this change.
        World.ZoneMetaData!.Chair = true;
        for (int i = 0; i < 2; i++)
        {
            MessageSender.Instance.GameEnableChair(true);
            Pass(2);
        }
        // Four seconds after the first message but only two after the second, so the glow must
        // have been prolonged.
        Assert.True(m_ui.m_bottomInfo.m_objFirstChairEnable.ActiveInTree);
        Pass(1.1f);
        // Only the glow ends, 3.1 seconds after the last message. The button stays.
        Assert.Equal((true, false), (m_ui.m_bottomInfo.m_btnChair.Active, m_ui.m_bottomInfo.m_objFirstChairEnable.Active));
    }
}
