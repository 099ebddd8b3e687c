/*
 * Loads game tables from small in-memory bundles and checks what the shared MetaTable keeps of
 * them. Patch writes the bundles, so a test that uses them calls it before Store.Load or
 * LoadInSlices. Zone tests then swap action files in and out on top of that first load. The tests
 * of a broken file, of source texts and of default equipment build their own data instead.
 */
using action_meta;
using ardo_define;
using Ardo.Schema;
using Ardo.World;
using buff_meta;
using item_meta;
using skill_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Data;

public class MetaTableTests : GameHost
{
    /// <summary>
    /// BUFF has a row in the buff table that Patch writes and NO_BUFF has none, which separates an
    /// empty list of buffs from null.
    /// </summary>
    const int SKILL = 50, GENERAL = 51, BUFF = 70, NO_BUFF = 71;

    static MetaTable Store => MetaTable.Instance;

    static IEnumerable<int> Actions => Store.GetContainerIter<action_data>().Select(row => row.Key);

    /// <summary>
    /// LoadAllActionMeta matters to the plain load only: with it Store.Load also reads the wood and
    /// cave files and gets 1, 2 and 3, while the load in slices still stops at the common action 1.
    /// </summary>
    [Theory]
    [InlineData(false, false, new[] { 1 })]
    [InlineData(true, false, new[] { 1 })]
    [InlineData(true, true, new[] { 1 })]
    [InlineData(false, true, new[] { 1, 2, 3 })]
    public void ALoadTakesTheFirstRowOfAnIdAndTheCommonActions(bool inSlices, bool allActions, int[] actions)
    {
        Patch();
        Store.LoadAllActionMeta = allActions;
        if (inSlices) LoadInSlices();
        else Store.Load();
        Assert.True(Store.IsLoad);
        // Item 6 stands in two files, with level 1 in the one listed first and level 2 in the
        // next. The first row stays, so changing the order of the list changes the result.
        Assert.Equal([(5, 1), (6, 1), (7, 2)], Store.All<item_data>().Select(row => (row.Meta_id, (int)row.Level)));
        Assert.Equal([6], Store.GetFishHookItems());
        Assert.Equal(actions, Actions);
        // The plain load leaves both counters at 0. Equal numbers after a load in slices show that
        // the progress reached its end.
        Assert.Equal(inSlices ? (6, 6) : (0, 0), (Store.MetaLoadCount.Value, Store.MetaLoadCountMax.Value));
    }

    [Fact]
    public void AZoneBringsItsActionsAndTakesThemAlong()
    {
        Patch();
        Store.Load();
        // The skill points to action 2, which is in the wood file and not loaded yet, so the
        // answer is null and not an empty list.
        Assert.Null(Store.GetSkillRoleBuff(SKILL, Role_e.Dealer));
        Store.LoadZoneActionMeta(new MapAttributeInfo { m_listActionMetaFile = ["meta_data/wood@action"] });
        // The wood file repeats the common action 1, which must not appear twice in its group.
        Assert.Equal([1, 2], Store.GetActionListOfActionGroup("wolf")!.Select(row => row.Meta_id));
        // Two phases of the skill name action 2, and that action holds the same blow twice, yet
        // the buff is listed once.
        Assert.Equal(BUFF, Assert.Single(Store.GetSkillRoleBuff(SKILL, Role_e.Dealer)!).Meta_id);
        Assert.Empty(Store.GetSkillRoleBuff(SKILL, Role_e.Tanker)!);
        Assert.Null(Store.GetSkillRoleBuff(SKILL, Role_e.Supporter));
        Assert.Single(Store.GetSkillRoleBuff(GENERAL, Role_e.Supporter)!);
        // A new zone drops action 2 and brings 3. Action 1 stays although the wood file held it
        // too, because it is a common action.
        Store.LoadZoneActionMeta(new MapAttributeInfo { m_HandOperatedListActionMetaFile = ["meta_data/cave@action"] });
        Assert.Equal([1, 3], Actions);
        Assert.Null(Store.GetSkillRoleBuff(SKILL, Role_e.Dealer));
        Store.LoadZoneActionMeta(null);
        Assert.Equal([1], Actions);
    }

    [Fact]
    public void ABrokenFileEndsTheLoadAndKeepsWhatCameBefore()
    {
        // The first file is sound and the second can't be parsed, so one item is in the store when
        // the exception leaves Load.
        TestBundles.Add("meta_data", ("list.txt", "bundle/meta_data/a@item.bytes\nbundle/meta_data/b@item.bytes"),
            ("a@item.bytes", Table("item", new item_data { Meta_id = 5 })), ("b@item.bytes", "\r\0\u0002"));
        Assert.ThrowsAny<Thrift.TException>(Store.Load);
        Assert.Equal((false, 1), (Store.IsLoad, Store.GetCount<item_data>()));
    }

    /// <summary>Texts that are looked up by their ID would only take memory.</summary>
    [Fact]
    public void ARowLetsGoOfItsSourceTextsOnly()
    {
        weapon_meta.weapon_data row = new() { Meta_name = "source", Shield_resource_path = "shield" };
        row.DropSourceTexts();
        // Searching the serialized bytes finds the text in whichever field it might still be.
        Assert.True(row.ToBytes().AsSpan().IndexOf("source"u8) < 0);
        Assert.Equal("shield", row.Shield_resource_path);
    }

    [Fact]
    public void AClassWearsTheFirstOfEachChoice()
    {
        // Of these groups 1, 11 and 21 are worn. A class that has group 2 alone gets null, not an
        // empty list.
        int[] groups = [1, 2, 11, 12, 21, 10];
        Store.Visit(new Dictionary<int, character_meta.character_data>
        {
            [1] = new()
            {
                Meta_id = 1,
                Select_equips = [.. groups.Select(id => new character_meta.SelectEquip { Group_num = id, Item_meta_id = id })]
            },
            [2] = new() { Meta_id = 2, Select_equips = [new() { Group_num = 2 }] },
        });
        Assert.Equal([1, 11, 21], Store.GetCharacterDefaultEquipItems(1));
        Assert.Null(Store.GetCharacterDefaultEquipItems(2));
    }

    void LoadInSlices()
    {
        Task? load = null;
        // The load is started from the app's own queue, so the variable stays null until Until
        // lets the app run. A failed task counts as completed too; the caller notices that by
        // IsLoad.
        App.Post(() => load = Store.LoadAsync());
        Until(() => load?.IsCompleted == true);
    }

    static void Patch()
    {
        timeline_event blow = new() { Atk_buff_meta_id = BUFF, Def_buff_meta_id = NO_BUFF, Active_buff_meta_id = BUFF };
        action_data shared = new() { Meta_id = 1, Action_group = "wolf" };
        (string Name, object Content)[] files =
        [
            ("a@item.bytes",
                Table("item", new item_data { Meta_id = 5, Level = 1 }, new item_data { Meta_id = 6, Level = 1, Item_type = ItemType_e.FishHook })),
            ("item.bytes", Table("item", new item_data { Meta_id = 6, Level = 2 }, new item_data { Meta_id = 7, Level = 2 })),
            ("a@actions.bytes", "no such table"),
            ("a@buff.bytes", Table("buff", new buff_data { Meta_id = BUFF })),
            ("a@skill.bytes",
                Table("skill",
                    new skill_data { Meta_id = SKILL, Cast_start = 2, End_end = 2 },
                    new skill_data { Meta_id = GENERAL, SkillType = SkillType_e.RoleGeneral, Shot_loop = 2 })),
            ("all@action.bytes", Table("action", shared)),
            ("wood@action.bytes", Table("action", shared, new action_data { Meta_id = 2, Action_group = "wolf", Events = [blow, blow] })),
            ("cave@action.bytes", Table("action", new action_data { Meta_id = 3 })),
        ];
        // The list decides the order of loading. It also names a file that doesn't exist, and uses
        // backslashes and Windows line ends, none of which may stop the load.
        string list = string.Concat(
            files.Select(file => file.Name).Append("gone@item.bytes").Select(name => $"Assets\\bundle\\meta_data\\{name}\r\n"));
        TestBundles.Add("meta_data", [("list.txt", list), .. files]);
        CommonActionMetaInfo common = new();
        // Common actions are named by path without the ending .bytes, in the same form as the
        // action files of a zone.
        common.AddActionMetaFile("meta_data/all@action");
        TestBundles.Add("ardo", ("common_action_meta.json", Json.Write(common)));
    }

    static TableContainer Table(string name, params Record[] rows)
    {
        // Each row is filed under its own meta_id, found through the description of its record
        // type, so the helper serves every table whose rows have such a field.
        TableContainer table = Tables.Create(name)!;
        foreach (Record row in rows) table.AddRow((int)row.GetField(row.GetRecordType().Find("meta_id")!.Index)!, row);
        return table;
    }
}
