/*
 * Checks how Appearance fills an array of item IDs, indexed by equip position, from costumes, gear
 * and default clothes. The sources are applied from the strongest to the weakest, because a later
 * call leaves filled positions alone; in another order, default clothes would cover the gear.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.World;
using costume_meta;
using item_meta;

namespace Ardo.Core;

/// <summary>Which items a character shows as its helmet, armour, shoes and weapon.</summary>
public class AppearanceTests : GameHost
{
    /// <summary>
    /// The tens give the position: 10 / 10 = 1 is the helmet, 40 / 10 = 4 the weapon. Extra_value
    /// tells weapons apart, with 2 for FINE_AXE and 1 for both swords.
    /// </summary>
    const int HAIR = 10, HAT = 11, SHIRT = 20, ROBE = 21, BOOTS = 30, SWORD = 40, FINE_SWORD = 41, FINE_AXE = 42;

    readonly int[] m_items = new int[Appearance.EQUIP_POSITIONS];

    public AppearanceTests() => MetaTable.Instance.With(new[] { HAIR, HAT, SHIRT, ROBE, BOOTS, SWORD, FINE_SWORD, FINE_AXE }.Select(id => new item_data
    {
        Meta_id = id, Equip_type = (EquipType_e)(id / 10), Extra_value = id == FINE_AXE ? 2 : 1,
    }));

    /// <summary>
    /// A copy of positions 1 to 4, which are helmet, armour, shoes and weapon.
    /// </summary>
    int[] Worn => m_items[1..5];

    [Theory]
    [InlineData(false, new[] { HAT, SHIRT, BOOTS, FINE_SWORD })]
    [InlineData(true, new[] { HAIR, ROBE, 0, FINE_SWORD })]
    public void TheWeaponCostumeThatFitsIsShownAndASystemCostumeHidesTheRest(bool system, int[] worn)
    {
        UnitData.CostumeEquipInfo costumes = new()
        {
            m_equip_weapon = FINE_AXE, m_equip_weapon2 = FINE_SWORD, m_equip_helmet = HAT, m_equip_armour = SHIRT, m_equip_shoes = BOOTS,
            m_equip_System = ROBE, m_Defaultequip_helmet = HAIR, SystemCostume = true,
        };
        // The sword worn has Extra_value 1, so FINE_SWORD fits and FINE_AXE doesn't. The system
        // costume leaves the shoes at 0 but lets the weapon costume show.
        Appearance.OnSetCostume(costumes, [new() { Index = 1, Item_meta_id = SWORD }], m_items, system);
        Assert.Equal(worn, Worn);
    }

    [Theory]
    [InlineData(costume_type_e.part, false, new[] { HAT, ROBE, BOOTS, SWORD })]
    [InlineData(costume_type_e.part, true, new[] { HAIR, ROBE, BOOTS, SWORD })]
    [InlineData(costume_type_e.all_not_weapon, false, new[] { 1, ROBE, 1, SWORD })]
    [InlineData(costume_type_e.all, true, new[] { 1, ROBE, 1, 1 })]
    public void GearAndDefaultClothesFillWhatACostumeLeavesFree(costume_type_e type, bool bare, int[] worn)
    {
        // For all_not_weapon, the costume puts 1 where it has no item of its own, which keeps gear
        // and defaults out. For all, the weapon gets a 1 too.
        Appearance.OnSetCostumePart(new() { Type = type, Item_meta_armour_id = ROBE }, null, m_items, false);
        Appearance.OnSetCostumePart(
            new() { Type = costume_type_e.part, Item_meta_weapon_id = FINE_AXE }, new() { Extra_value = 1 }, m_items, false);
        // The sword is shown because of its Index 1, although the axe comes first in the list.
        List<Equip_Item_Info2> gear =
            [new() { Index = 2, Item_meta_id = FINE_AXE }, new() { Index = 1, Item_meta_id = SWORD },
                new() { Index = 3, Item_meta_id = HAT }];
        Appearance.OnSetEquip(gear, m_items);
        Appearance.OnSetDefault([HAIR, SHIRT, BOOTS], bare, m_items);
        Assert.Equal(worn, Worn);
    }

    [Fact]
    public void TheFirstWeaponOfAClassIsPartOfItsDefaultLook()
    {
        UnitData.CostumeEquipInfo look = UnitData.CostumeEquipInfo.GetDefaultEquipItems(
            0, [], [HAIR, SHIRT, SWORD, FINE_AXE], DisableHead: false, bMyCharacter: false);
        Assert.Equal((SWORD, 0), (look.m_equip_weapon, look.m_equip_weapon2));
    }
}
