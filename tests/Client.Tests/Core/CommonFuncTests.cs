/*
 * Covers helpers that have little in common, from cool-downs, menus and costume slots to markers
 * in the scene and the splitting of CSV lines. A test puts the metadata or player values it needs
 * into the shared managers, calls the helper, and reads the result from the return value, a window
 * or the scene. Markers vanish after a while, so those tests move the game time on with Pass.
 */
using ardo_define;
using ardo_msg_inventory;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using character_meta;
using costume_meta;
using item_meta;
using skill_meta;
using transcendadd_meta;
using weapon_meta;

namespace Ardo.Core;

public class CommonFuncTests() : GameHost(patched: true)
{
    /// <summary>
    /// The rates are in ten-thousandths and the cool time in milliseconds. An active skill takes
    /// 1.5 s × (1 - 0.25) = 1.125 s, and a special one 1.5 s × (1 - 0.5) = 0.75 s by its own rate
    /// alone. Neither rate shortens a dodge.
    /// </summary>
    [Theory]
    [InlineData(SkillType_e.Active, 1.125f)]
    [InlineData(SkillType_e.Special, 0.75f)]
    [InlineData(SkillType_e.Dodge, 1.5f)]
    public void EachKindOfSkillHasItsOwnCoolDown(SkillType_e type, float full)
    {
        MetaTable.Instance.Visit(new Dictionary<int, skill_data> { [1] = new() { Meta_id = 1, SkillType = type, CoolTime = 1500 } });
        DataManager.Instance.Player = new PlayerUnit { [SyncVar.UNIT_SKILLCOOLDOWN_RATE] = 2500, [SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE] = 5000 };
        float left = 9, whole = 9;
        // False means that the skill is ready: left is set to 0, but whole still gets the full
        // time.
        Assert.False(CommonFunc.GetCoolTime(CoolTime.eTYPE.Skill, 1, ref left, ref whole));
        Assert.Equal(0, left);
        Assert.Equal(full, whole, 0.00001f);
        // Set takes milliseconds, while the time left comes back in seconds, so it is 0.5 at most.
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, 1, 500);
        Assert.True(CommonFunc.GetCoolTime(CoolTime.eTYPE.Skill, 1, ref left, ref whole));
        Assert.InRange(left, 0.01f, 0.5f);
    }

    [Fact]
    public void AFullBagIsEmptiedBeforeADungeon()
    {
        InventoryManager.Instance.InvenCapacity.Value = 5;
        InventoryManager.Instance.InvenCount.Value = 4;
        CommonFunc.MenuOpen(DisplayUIType_e.Dungeon);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox));
        // With 5 of 5 places taken, the message box comes up for the dungeon but not for the
        // skills. With 4 of 5 it stayed away.
        InventoryManager.Instance.InvenCount.Value = 5;
        CommonFunc.MenuOpen(DisplayUIType_e.Skill);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox));
        CommonFunc.MenuOpen(DisplayUIType_e.Dungeon);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.MsgBox));
    }

    [Fact]
    public void AWeaponCostumeGoesToTheSlotOfItsKind()
    {
        // The slot follows from a chain of lookups: costume to item, item to weapon by
        // Extra_value, and the weapon's type against the two types of character 7. The longsword
        // is his first type and the dagger his second. A costume with wings gets the wing slot.
        MetaTable.Instance.Visit(new Dictionary<int, weapon_data> { [1] = new() { Weapon_type = WeaponType_e.Longsword }, [2] = new() { Weapon_type = WeaponType_e.Dagger } });
        MetaTable.Instance.Visit(new[] { 1, 2 }.ToDictionary(id => id, id => new item_data { Meta_id = id, Extra_type = Extra_Type_e.Weapon_meta_id, Extra_value = id }));
        MetaTable.Instance.Visit(new Dictionary<int, character_data> { [7] = new() { Weapon_type1 = WeaponType_e.Longsword, Weapon_type2 = WeaponType_e.Dagger } });
        Assert.Equal(costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1, CommonFunc.GetCostumeTypeFromCostumeMeta(new costume_data { Item_meta_weapon_id = 1 }, 7));
        Assert.Equal(costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2, CommonFunc.GetCostumeTypeFromCostumeMeta(new costume_data { Item_meta_weapon_id2 = 2 }, 7));
        Assert.Equal(costume_equip_index_e.COSTUME_WING_INDEX, CommonFunc.GetCostumeTypeFromCostumeMeta(new costume_data { Item_meta_wing_id = 2 }, 7));
    }

    [Fact]
    public void GearWhoseItemIsUnknownIsLeftOut()
    {
        // Position 1 holds item 100, which isn't among the items passed in, so it is dropped.
        // Position 3 finds item 300 and takes over its meta ID.
        equipInfos worn = new() { Item_db_ids = new() { [1] = 100, [3] = 300 } };
        Equip_Item_Info2 only = Assert.Single(CommonFunc.MakeEquipList(worn, [new ItemInfo { Item_db_id = 300, Item_meta_id = 33 }]));
        Assert.Equal((3, 33), (only.Index, only.Item_meta_id));
    }

    [Fact]
    public void StarsOfTranscendenceAreMarkedWhereTheyBegin()
    {
        // Star_count is 1 for entries 0 to 3, 2 for 4 to 7, and 3 for 8 and 9. New stars therefore
        // begin at entries 0, 4 and 8, whose probabilities are the labels.
        MetaTable.Instance.Visit(Enumerable.Range(0, 10).ToDictionary(i => i, i => new transcendadd_data { Star_count = (short)(1 + (i / 4)), Add_probability = i }));
        SmeltingUI_Beyond.AddTranscendRateData[] marks =
            [.. Enumerable.Range(0, 4).Select(_ => new SmeltingUI_Beyond.AddTranscendRateData(new("mark"), new Node("label").Add<Label>()))];
        CommonFunc.SetTranscendAddRate(marks, 100);
        // Ten entries on a width of 100 take 10 each, with 0 in the middle. Entry 0 is marked at
        // 10 - 50 = -40, entry 4 at 0 and entry 8 at 40. The fourth mark has no star, so it stays
        // at 0 with an empty text.
        Assert.Equal([-40, 0, 40, 0], marks.Select(mark => MathF.Round(mark.targetObj.LocalPosition.X)));
        Assert.Equal(["0%", "4%", "8%", ""], marks.Select(mark => mark.label.Text));
    }

    [Fact]
    public void AWarningOnTheGroundIsGoneWhenTheBlowLands()
    {
        CommonFunc.ShowCrashCircleGuide(3, new(1, 0, 2), 36, 1, action_meta.GuideType_e.Special);
        SkillGuideEffect guide = Node.Find<SkillGuideEffect>()!;
        // The mesh has two vertices more than the 36 that were passed in.
        Assert.Equal(38, guide.Node.Get<MeshRenderer>()!.Mesh!.Vertices.Length);
        Pass(0.5f);
        Assert.NotNull(guide.Live());
        // 1.2 seconds have passed in all, more than the 1 given to the call, so the guide must
        // have removed itself.
        Pass(0.7f);
        Assert.Null(guide.Live());
    }

    [Fact]
    public void AMarkerShowsAVolumeForASecond()
    {
        // The sphere takes a radius, so its bounds end at the centre plus 1.5. The cube takes its
        // full size, so around the origin its bounds end at half of it.
        CommonFunc.ShowDebugColliderSphere(1.5f, new(1, 2, 3));
        CommonFunc.ShowDebugColliderCube(new(1, 2, 4), Quaternion.Identity, Vector3.Zero);
        Node ball = Node.Find("debughitsphere")!, box = Node.Find("debughitcube")!;
        Assert.True(LogicFunc.isEqualVectors(new(2.5f, 3.5f, 4.5f), ball.GetRealBounds().Max, 0.001f));
        Assert.Equal(new(0.5f, 1, 2), box.GetRealBounds().Max);
        Pass(0.9f);
        Assert.NotNull(ball.Live());
        Pass(0.2f);
        Assert.Equal((null, null), (ball.Live(), box.Live()));
    }

    /// <summary>
    /// Quotes around a field are removed, but doubled ones inside it stay doubled, and a quote in
    /// the middle of a field is plain text. A comma at the end adds no empty field, whereas a
    /// carriage return at the end does.
    /// </summary>
    [Theory]
    [InlineData("a,,b", "a||b")]
    [InlineData("a,", "a")]
    [InlineData("\"x,\"\"y\"\"\",z", "x,\"\"y\"\"|z")]
    [InlineData("a\"b,c\r", "a\"b|c|")]
    [InlineData("", "")]
    public void QuotesKeepCommasInTheirField(string line, string fields) => Assert.Equal(fields, string.Join('|', CSVReader.SplitCsvLine(line)));
}
