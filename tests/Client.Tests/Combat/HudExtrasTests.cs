/*
 * Checks small HUD parts on their own: the arrow to the goal, the reward alarm, the combo window,
 * a check slot and a gauge in the world. Some are opened through `UIManager`, and others are built
 * by `Make`, which sets their fields while the node is inactive. Changes that a part makes in its
 * update are seen only after `Step` or `Pass`.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using item_meta;

namespace Ardo.Combat;

/// <summary>Small parts of the HUD that no feature uses yet.</summary>
public sealed class HudExtrasTests : PlayerHost
{
    [Fact]
    public void TheArrowToTheGoalComesBackWhenThePlayerGoesAwayAgain()
    {
        LoadGround();
        Assert.True(AutoPlayManager.Instance.PlayAuto(new MoveControllerData(new(0, 0, 18), FIELD)));
        UIAutoHud hud = (UIAutoHud)UIManager.Instance!.Open(eUI_TYPE.AutoHud)!;
        hud.Set(eAUTO_TYPE.Quest, new(0, 0, 18));
        // The goal is at z = 18, so the player is 28 metres away, then 10, then 28 again. The last
        // round shows that hiding the arrow doesn't end its work.
        foreach ((float z, bool shows) in ((float, bool)[])[(-10, true), (8, false), (-10, true)])
        {
            Pc.p_Transform.Position = new(0, 0, z);
            Step();
            Assert.Equal(shows, hud.m_objRoot.Active);
        }
        AutoPlayManager.Instance.StopQuest();
        Step();
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.AutoHud));
    }

    [Fact]
    public void ReceivedThingsAreAnnouncedOneAfterTheOther()
    {
        // Seconds for one announcement. The first wait is half of this, so each check falls in the
        // middle of an announcement and not on its border.
        const float EACH = 2.1f;
        MetaTable.Instance.With(new item_data { Meta_id = 5 });
        Node node = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/hud/reward_alarm", usePatch: true)!;
        // The node stays inactive while the queue is filled, so the display begins with all
        // entries present.
        node.Active = false;
        RewardAlarmUI alarm = node.Get<RewardAlarmUI>()!;
        alarm.AddItem(5);
        // Only item 5 is given a row here. Item 6 and the zero gold take no turn: gold follows
        // directly after the first item, and the alarm closes after two turns.
        alarm.AddItem(6);
        alarm.AddGold(0);
        alarm.AddGold(70);
        node.Active = true;
        Pass(EACH / 2);
        Assert.Equal((true, false), (alarm.m_RewardType[0].Active, alarm.m_RewardType[1].Active));
        Pass(EACH);
        Assert.Equal((false, true), (alarm.m_RewardType[0].Active, alarm.m_RewardType[1].Active));
        Pass(EACH);
        Assert.False(node.Active);
    }

    [Fact]
    public void AComboInAWindowOfItsOwnClosesWithIt()
    {
        ComboUI window = UIManager.Instance!.Open<ComboUI, ComboUI.ComboParam>(eUI_TYPE.Combo, new(1234, 0, 1, 0, 0))!;
        Step();
        // The count of 1234 is shown as 999, the highest number the label displays.
        Assert.Equal("999", window.m_combo.m_lbCombo.Text);
        Pass(1.5f);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.Combo));
    }

    [Fact]
    public void ASlotThatStartsOnOnlyReportsWhatThePlayerDoes()
    {
        Toggle toggle = new Node("toggle").Add<Toggle>();
        Lamp lamp = Make<Lamp>(slot => (slot.m_Toggle, slot.m_StartOnCheck) = (toggle, true));
        Step();
        // The toggle is switched on at the start without a call to `OnChange`; only the later
        // change is heard.
        Assert.Equal((true, 0), (toggle.Value, lamp.Heard.Count));
        toggle.Value = false;
        Assert.Equal([false], lamp.Heard);
    }

    [Fact]
    public void ABarInTheWorldShowsItsShareOfACell()
    {
        SimpleGauge gauge = Make<SimpleGauge>(bar => (bar.m_Foreground, bar.m_Background) = (Quad(), Quad()));
        Step();
        Mesh mesh = gauge.m_Foreground.Node.Get<MeshRenderer>()!.Mesh!;
        // Index 5 in a grid of 4 by 4 is column 1, row 1. Rows count from the top, so v runs from
        // 0.5 to 0.75.
        Assert.Equal([new(0.25f, 0.5f), new(0.5f, 0.5f), new(0.25f, 0.75f), new(0.5f, 0.75f)], mesh.Uv);
        gauge.SetValue(0.25f);
        // A quarter of the full width of 2. An empty bar is switched off, and values above 1 are
        // cut to the full width.
        Assert.Equal((0.5f, true), (gauge.m_Foreground.Width, gauge.m_Foreground.Node.Active));
        gauge.SetValue(0);
        Assert.False(gauge.m_Foreground.Node.Active);
        gauge.SetValue(1.7f);
        Assert.Equal(2, gauge.m_Foreground.Width);

        static Billboard Quad() => Make<Billboard>(quad => (quad.m_Width, quad.m_Row, quad.m_Col, quad.m_StartIndex) = (2, 4, 4, 5));
    }

    /// <summary>Creates a component whose fields are set before it starts, as a template does.</summary>
    static T Make<T>(Action<T> set)
        where T : Component, new()
    {
        // An inactive node keeps the component from starting until `set` has filled its fields.
        Node node = new("part") { Active = false };
        T part = node.Add<T>();
        set(part);
        node.Active = true;
        return part;
    }

    sealed class Lamp : CheckSlot
    {
        public List<bool> Heard { get; } = [];

        protected override void OnChange(bool bValue) => Heard.Add(bValue);
    }
}
