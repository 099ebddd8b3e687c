/*
 * Checks how stats become lines of text: for an item, for two items compared, for a character, for
 * a jewel set and for stacked ability blocks. The constructor fills the meta tables with one
 * ability row, id 7, which many of the tests share. Most tests instantiate a real layout through
 * Template, set the fields of its list component, call Refresh and then read labels, positions and
 * heights. Expected numbers follow from the row and from the layout, so a change to either one
 * moves them.
 */
using ability_meta;
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using item_meta;
using statdefine_meta;

namespace Ardo.Ui;

/// <summary>The lists of an item's stats, and the comparison with another item.</summary>
public sealed class ItemStatTests : GameHost
{
    /// <summary>
    /// Row 7 names attack power twice, with 30 and 5, so a list has to add them up to 35 in one
    /// line. Critical damage is a percentage held in hundredths: 1250 stands for 12.5 %.
    /// </summary>
    public ItemStatTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(
            new statdefine_data { Meta_id = 1, Stat_type = StatType_e.AttackPower_Base },
            new statdefine_data { Meta_id = 2, Stat_type = StatType_e.CriticalDamage_Base, Add_sign = Add_Sign_e.Percent },
            new ability_data
            {
                Meta_id = 7, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 30, AbilityType02 = StatType_e.CriticalDamage_Base, Value02 = 1250,
                AbilityType03 = StatType_e.AttackPower_Base, Value03 = 5,
            });
    }

    [Fact]
    public void EachKindOfValueHasOneLine()
    {
        ItemStatList list = Template().Get<ItemStatList>()!;
        Assert.False(list.IsActive());
        // A transcend step adds 0.1, and the item below has 3 steps, which gives the factor 1 + 3
        // × 0.1 = 1.3.
        ItemManager.Instance.TranscendAbility = 0.1f;
        (list.ItemMeta, list.ItemTranscend) = (new item_data { Basic_ability_meta_id = 7 }, 3);
        list.Refresh();
        // The second refresh must reuse the lines of the first. If it added new ones, four lines
        // would be found below instead of two.
        list.Refresh();
        ItemStatLabel[] lines = [.. list.Node.GetAll<ItemStatLabel>(below: true)];
        // Attack power: (30 + 5) × 1.3; critical damage: 12.5 % × 1.3. Halves are rounded to the even digit.
        Assert.Equal([$"{46:n0}", $"{16.25:F2}%"], lines.Select(line => line.m_valueLabel!.Text));
        Assert.Equal([0, -26], lines.Select(line => line.Node.LocalPosition.Y));
        // Lines are 26 apart and the last one counts 22, so two lines measure 48.
        Assert.Equal(26 + 22, list.Height);
    }

    [Fact]
    public void NothingIsListedForAPlate()
    {
        PlateOptionStatList list = new Node("plate").Add<PlateOptionStatList>();
        (list.m_pivot, list.m_statLabelPrefab) = (list.Node, new("line"));
        MetaTable.Instance.With(new item_data { Meta_id = 1, Basic_ability_meta_id = 7 });
        // The plate exists and its row points to ability 7, so there would be something to list.
        // The list must stay hidden because of what it is, not for lack of data.
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 10, Item_meta_id = 1, Item_count = 1 }, bNew: false);
        list.ItemDBId = 10;
        list.Refresh();
        Assert.False(list.IsActive());
    }

    /// <summary>Values are cut off, but not because of floating-point errors.</summary>
    [Theory]
    [InlineData(StatType_e.CriticalDamage_Base, 1234.9f, "12.34%")]
    [InlineData(StatType_e.AttackPower_Base, 104.99999f, "105")]
    [InlineData(StatType_e.AttackPower_Base, 104.9f, "104")]
    public void AnAbilitysValueHasNoDecimalPlaces(StatType_e type, float value, string text) =>
        Assert.Equal(text, new ItemManager.Ability(type, value, 0, "", OptionGrade_e.GradeA, false, false, 0).StatValue);

    /// <summary>Stats of equipment keep the order of its row, and stats that only the other item has follow.</summary>
    [Fact]
    public void StatsOfEquipmentKeepTheOrderOfItsRow()
    {
        // Gear(8) has critical damage before attack power, the reverse of the order in which the
        // constructor adds those stats to the table. A list sorted by table or by type would
        // therefore fail.
        MetaTable.Instance.With(
            new ability_data
            {
                Meta_id = 8, AbilityType01 = StatType_e.CriticalDamage_Base, Value01 = 5, AbilityType02 = StatType_e.AttackPower_Base, Value02 = 9,
            },
            new ability_data { Meta_id = 9, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 5 });
        Assert.Equal([StatType_e.CriticalDamage_Base, StatType_e.AttackPower_Base, StatType_e.MaxHp_Base],
            StatLine.Of(Gear(8), Gear(9)).Select(line => line.Type));

        // Builds an element that carries its own row, so neither the item table nor the inventory
        // is needed. The one number serves as both item id and ability id.
        static Item.Element Gear(int ability) =>
            new() { Meta = new() { Meta_id = ability, Item_type = ItemType_e.EquipNormal, Basic_ability_meta_id = ability } };
    }

    /// <summary>
    /// The item shown has 46. Against 30 it is better by 46 - 30 = 16, against 50 it is worse by 4,
    /// and against 46 there is no number at all. The label keeps its opening bracket in all three
    /// cases, and a loss is told by the arrow, not by a minus sign.
    /// </summary>
    [Theory]
    [InlineData(30, "icon_stat_up", "(16")]
    [InlineData(50, "icon_stat_down", "(4")]
    [InlineData(46, "icon_stat_none", "(")]
    public void TheDifferenceStandsBesideTheValue(int worn, string arrow, string difference)
    {
        // The label is looked up among inactive nodes too, because the list it belongs to starts
        // hidden.
        ItemStatLabel line = Template().GetBelow<ItemStatLabel>(inactive: true)!;
        (line.StatClassification, line.Value, line.Compare, line.CompareValue) = (StatType_e.AttackPower_Base, 46, true, worn);
        line.Refresh();
        Assert.Equal((arrow, difference), (line.m_statCompareArrowSprite!.SpriteName, line.m_statCompareLabel!.Text));
        // The value has to end up to the left of the comparison, so that the two do not lie on top
        // of each other.
        Assert.True(line.m_valueLabel!.Node.LocalPosition.X < line.m_compareGroupPivot!.LocalPosition.X);
    }

    [Fact]
    public void ACharactersLinesFollowItsValues()
    {
        FakePlayerUnit player = new() { [Wire.SyncVar.UNIT_ATTACKPOWER] = 84 };
        // The player has to be in place before the layout is instantiated, because the first value
        // is read without a call to Refresh.
        DataManager.Instance.Player = player;
        CharacterStatList list = Template("character_stats").Get<CharacterStatList>()!;
        Label attack = list.Node.GetBelow<CharacterStatLabel>()!.m_valueLabel!;
        Assert.Equal("84", attack.Text);
        // Changing the synced value alone is not checked here; the list takes the new number over
        // when it is refreshed.
        player[Wire.SyncVar.UNIT_ATTACKPOWER] = 90;
        list.Refresh();
        Assert.Equal("90", attack.Text);
    }

    [Fact]
    public void AGroupMeasuresItsListsAndShowsTheStatsOfAnybody()
    {
        // The second list hangs on a node of its own that lies 30 lower, while the list itself is
        // moved by 10. The two offsets differ so that the sums below show which of them was used:
        // the group's height contains the 30, its bottom edge the 10.
        Node above = new("above") { LocalPosition = new(0, -30, 0) };
        CharacterStatInfoGroup group = new Node("group").GetOrAddComponent<CharacterStatInfoGroup>();
        above.SetParent(group.Node, keepWorld: false);
        CharacterStatList[] lists = [.. new[] { "character_stats", "character_stats" }.Select(name => Template(name).Get<CharacterStatList>()!)];
        lists[0].Node.SetParent(group.Node, keepWorld: false);
        lists[1].Node.SetParent(above, keepWorld: false);
        lists[1].Node.LocalPosition = new(0, -10, 0);
        group.m_statLists = [.. lists];
        group.m_verticalDivisionLine = new Node("line").GetOrAddComponent<Widget>();
        // The getter stands in for a player: the 77 on the label can come from nowhere else, since
        // this test sets no player. That is how the group can show the stats of somebody else.
        group.SyncVarGetter = variable => variable == Wire.SyncVar.UNIT_ATTACKPOWER ? 77 : 0;
        group.Refresh();
        int high = (int)lists[0].Height;
        Assert.Equal((high + 30f, -high - 10f, high, true), (group.Height, group.BottomY, group.m_verticalDivisionLine.Height, group.IsActive()));
        Assert.Equal("77", lists[1].Node.GetBelow<CharacterStatLabel>()!.m_valueLabel!.Text);
    }

    [Fact]
    public void ASetLightsTheStepsThatAreReachedAlsoWhenTheyGiveTheSame()
    {
        // All three buffs lead to ability 7, so their lines carry the same stats. Lines must be
        // told apart by their step and not by their content, or they would melt into one.
        MetaTable.Instance.With(new[] { 1, 2, 3 }.Select(id => new buff_meta.buff_data
        {
            Meta_id = id, Level_data_list = [new() { Ability_meta_id = 7 }],
        }));
        DragonJewelSetStatListBase list = Template("set_stats").Get<DragonJewelSetStatListBase>()!;
        (list.ItemSetData, list.SetLevel) = (new() { ItemsetSkills = [1, 2, 3], Itemset_buff_ids = [1, 2, 3] }, 2);
        list.Refresh();
        list.Refresh();
        // With set level 2 the first two steps have the active colour, and the third is listed
        // without it. Two refreshes must still leave three lines.
        Assert.Equal([("S1", true), ("S2", true), ("S3", false)], list.Node.GetAll<DragonJewelSetStatLabel>(below: true)
            .Select(line => (line.m_setLevelLabel!.Text, line.m_valueLabel!.Color == line.m_activeStatValueColor)));
        // Three lines begin at 0, -26 and -52, and the last counts 22, which makes 74.
        Assert.Equal((2 * 26) + 22, list.Height);
    }

    [Fact]
    public void BlocksStandBelowEachOtherWithOneGap()
    {
        UIAbilityComponent stack = Template("abilities").Get<UIAbilityComponent>()!;
        stack.m_componentGapY = 10;
        stack.m_listComponent = [new() { minimumSize = 100 }, new() { showEmpty = true, minimumSize = 80 }, new() { showCompare = true }];
        stack.Initialize(useInspector: true);
        // The first list holds the abilities of the item itself, the second those of the item it
        // is compared with. Block 1 gets neither, which makes it show its empty notice.
        stack.Set(0, new([7], []));
        stack.Set(1, new());
        stack.Set(2, new([], [7]));
        List<UIAbilityComponentItem> blocks = stack.Node.GetAll<UIAbilityComponentItem>(below: true);
        // The first block takes its minimum of 100 and the gap of 10, so the second begins at
        // -110. That one takes 80, and the third begins at -190: the gap enters the sum once, not
        // after each block.
        Assert.Equal([0, -110, -190], blocks.Select(block => block.Node.LocalPosition.Y));
        Assert.Equal([false, true, false], blocks.Select(block => block.m_widgetEmpty!.Active));
        // A stat that only the other item has is compared with 0.
        Assert.Equal("icon_stat_up", blocks[2].Node.GetBelow<UIAbilityItem>()!.m_sprCompare!.SpriteName);
    }

    /// <summary>
    /// Instantiates a layout from the patched bundle, which is why the constructor asks the host
    /// for patched data.
    /// </summary>
    static Node Template(string name = "item_stats") =>
        Assets.RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/common/" + name, usePatch: true)!;
}
