/*
 * Tests small calculations behind the display of gear: the slot of a costume, the values of a
 * transcended item, the list of another player's equipment and the marks on the bar of
 * transcendence rates. Each test fills just the meta tables that its calculation reads, calls a
 * single static or manager method and compares the result. No window is opened; the marks are bare
 * nodes and labels.
 */
using ardo_define;
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.World;
using character_meta;
using costume_meta;
using item_meta;
using transcendadd_meta;
using weapon_meta;

namespace Ardo.Items;

public class GearRowTests() : GameHost(patched: true)
{
    [Fact]
    public void AWeaponCostumeGoesToTheSlotOfItsKind()
    {
        MetaTable.Instance.With(
            new weapon_data { Meta_id = 1, Weapon_type = WeaponType_e.Longsword },
            new weapon_data { Meta_id = 2, Weapon_type = WeaponType_e.Dagger });
        // Items 1 and 2 point to the weapons with the same ids through Extra_type and Extra_value,
        // as a costume names an item and not a weapon kind.
        MetaTable.Instance.With(new[] { 1, 2 }.Select(id => new item_data { Meta_id = id, Extra_type = Extra_Type_e.Weapon_meta_id, Extra_value = id }));
        // The character decides which kind goes where: longsword is its first weapon kind and
        // dagger its second, so item 1 leads to the first weapon slot and item 2 to the second.
        MetaTable.Instance.With(new character_data { Meta_id = 7, Weapon_type1 = WeaponType_e.Longsword, Weapon_type2 = WeaponType_e.Dagger });
        Assert.Equal(costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1,
            CostumeLookups.GetCostumeTypeFromCostumeMeta(new costume_data { Item_meta_weapon_id = 1 }, 7));
        Assert.Equal(costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2,
            CostumeLookups.GetCostumeTypeFromCostumeMeta(new costume_data { Item_meta_weapon_id2 = 2 }, 7));
        // Item 2 is a dagger, but it is named in the wing field, and the field wins.
        Assert.Equal(costume_equip_index_e.COSTUME_WING_INDEX, CostumeLookups.GetCostumeTypeFromCostumeMeta(new costume_data { Item_meta_wing_id = 2 }, 7));
    }

    /// <summary>Each transcendence level adds 5 %. The result is rounded to the nearest integer, not down.</summary>
    [Theory]
    [InlineData(100, 1, 105)]
    [InlineData(33, 1, 35)]
    [InlineData(31, 2, 34)]
    public void ValuesAreRounded(int value, int steps, int shown)
    {
        // With 5 % per level, 33 becomes 34.65 and shows 35, where rounding down would give 34; 31
        // at two levels becomes 34.1 and shows 34, where rounding up would give 35.
        MetaTable.Instance.With(new ability_meta.ability_data { Meta_id = 1, AbilityType01 = StatType_e.AttackPower_Base, Value01 = value });
        ItemManager.Instance.TranscendAbility = 0.05f;
        Assert.Equal(shown, Assert.Single(StatLine.Of(ItemManager.Instance.GetAbilityList(new item_data { Basic_ability_meta_id = 1 }, steps))).Value);
    }

    [Fact]
    public void GearWhoseItemIsUnknownIsLeftOut()
    {
        // Slot 1 refers to item 100, for which no details are passed. The entry that is left keeps
        // its slot number 3 instead of moving up to 1.
        equipInfos worn = new() { Item_db_ids = new() { [1] = 100, [3] = 300 } };
        Equip_Item_Info2 only = Assert.Single(PlayerView.MakeEquipList(worn, [new ItemInfo { Item_db_id = 300, Item_meta_id = 33 }]));
        Assert.Equal((3, 33), (only.Index, only.Item_meta_id));
    }

    [Fact]
    public void StarsOfTranscendenceAreMarkedWhereTheyBegin()
    {
        // Ten rows: 0 to 3 have one star, 4 to 7 two, 8 and 9 three. A star therefore begins at
        // rows 0, 4 and 8.
        MetaTable.Instance.With(Enumerable.Range(0, 10).Select(i => new transcendadd_data
        {
            Meta_id = i, Star_count = (short)(1 + (i / 4)), Add_probability = i,
        }));
        SmeltingUI_Beyond.AddTranscendRateData[] marks =
            [.. Enumerable.Range(0, 4).Select(_ => new SmeltingUI_Beyond.AddTranscendRateData(new("mark"), new Node("label").Add<Label>()))];
        // On a bar 100 wide around 0, each row takes 10, and a mark stands at the end of its row:
        // row 4 gives 5 * 10 - 50 = 0. There is no fourth star, so the last mark stays at 0 with
        // an empty label.
        SmeltingUI_Beyond.SetTranscendAddRate(marks, 100);
        Assert.Equal([-40, 0, 40, 0], marks.Select(mark => MathF.Round(mark.targetObj.LocalPosition.X)));
        Assert.Equal(["0%", "4%", "8%", ""], marks.Select(mark => mark.label.Text));
    }
}
