/*
 * Checks that the client's item windows and the realm's fight rules agree on what equipment gives,
 * and that the realm grants set bonuses at the right thresholds. The first test puts the same rows
 * into the client's MetaTable and the realm's GameData, then compares the summed window lines with
 * what wearing the gear changes in Stats. The other two tests use the realm alone: they fill a
 * character's Items and Equips and read one stat from Stats.BonusesOf. Equips maps a slot number
 * to an item's Id, not to its MetaId, so both collections have to match.
 */
using ability_meta;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using ardo_define;
using item_meta;
using prefixsetoption_meta;
using reinforce_meta;
using reinforceSet_meta;
using Record = Ardo.Schema.Record;

namespace Ardo;

/// <summary>The stats that windows show for equipment are those that the realm uses in fights.</summary>
public sealed class EquipmentStatTests : GameHost
{
    const int SWORD = 1, RING = 2, OLD_SWORD = 3;

    /// <summary>
    /// The rows find each other by ID: the sword leads to ability 10 and, through reinforcement 5,
    /// to ability 11. At level 1 its attack is 200 + 20 = 220 before transcendence.
    /// </summary>
    static readonly Record[] s_rows =
    [
        new item_data
        {
            Meta_id = SWORD, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, Basic_ability_meta_id = 10, Reinforce_meta_id = 5,
        },
        new item_data { Meta_id = RING, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Ring, Basic_ability_meta_id = 12 },
        new item_data { Meta_id = OLD_SWORD, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, Basic_ability_meta_id = 13 },
        new ability_data
        {
            Meta_id = 10, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 200, AbilityType02 = StatType_e.Critical_Base, Value02 = 40,
            Combat_power = 202,
        },
        new ability_data { Meta_id = 11, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 20, Combat_power = 20 },
        new ability_data { Meta_id = 12, AbilityType03 = StatType_e.Critical_Base, Value03 = 100, Combat_power = 5 },
        new ability_data { Meta_id = 13, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 50, Combat_power = 50 },
        new reinforce_data { Meta_id = 5, Levelinfos = [new(), new() { Level = 1, Ability_meta_id = 11 }] },
    ];

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(1, 3)]
    public void GearGivesWhatItsWindowShows(int reinforced, int transcended)
    {
        MetaTable.Instance.With(s_rows);
        Ardo.Items.ItemManager shown = Ardo.Items.ItemManager.Instance;
        // The realm states the bonus as a percentage and the client takes a fraction, hence the
        // factor 0.01. Without this line the transcended case would depend on whatever rate the
        // client held.
        shown.TranscendAbility = (float)EquipmentBonus.TranscendPercent * 0.01f;
        // Adds up the lines of the sword and one ring. The old sword is left out, so the realm
        // must not count it either.
        double Shown(StatType_e stat) =>
            shown.GetTotalAbilityList(MetaTable.Instance.Get<item_data>(SWORD)!, transcended, reinforced)
                .Concat(shown.GetTotalAbilityList(MetaTable.Instance.Get<item_data>(RING)!, 0, 0))
                .Where(line => line.eStatType == stat).Sum(line => line.fValue);

        GameData data = new GameData().With(s_rows);
        // Item 9 sits in the other weapon slot and item 10 in none. Neither may add anything: the
        // expected sums hold no 50 attack from the old sword, and the critical value of one ring,
        // not of two.
        Character naked = new(), dressed = new()
        {
            Items =
            {
                new() { Id = 7, MetaId = SWORD, ReinforceLevel = reinforced, Transcend = transcended }, new() { Id = 8, MetaId = RING },
                new() { Id = 9, MetaId = OLD_SWORD }, new() { Id = 10, MetaId = RING },
            },
            Equips = new() { [(int)EquipSlot_e.Weapon2] = 7, [(int)EquipSlot_e.Weapon1] = 9, [(int)EquipSlot_e.Ring1] = 8 },
        };
        Assert.Equal(Shown(StatType_e.AttackPower_Base), Stats.Of(dressed, data).Attackpower - Stats.Of(naked, data).Attackpower, 0.5);
        // Nothing is subtracted here, so the check also relies on a character without gear having
        // no critical value. Without transcendence the sum is 40 + 100 = 140.
        Assert.Equal(Shown(StatType_e.Critical_Base), Stats.Of(dressed, data).Critical, 0.5);
        Assert.True(Stats.Power(dressed, data) > Stats.Power(naked, data));
    }

    /// <summary>Three pieces with the same prefix reach the second step of the set bonus.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 10)]
    [InlineData(3, 25)]
    public void PiecesOfOneLookGiveMoreTogether(int pieces, int more)
    {
        GameData data = new();
        // The item rows name no basic ability, so any defence in the result comes from the steps
        // of the set.
        data.With(
            new item_data { Meta_id = 1, Prefix_type = Prefix_type_e.PVE_01 },
            new item_data { Meta_id = 2 },
            new ability_data { Meta_id = 1, AbilityType01 = StatType_e.Defense_Base, Value01 = 10 },
            new ability_data { Meta_id = 2, AbilityType01 = StatType_e.Defense_Base, Value01 = 25 },
            new prefixsetoption_data
            {
                Meta_id = 9, Prefix_group_list = [new() { Prefix_type = Prefix_type_e.PVE_01 }],
                Ability_list = [new() { Set_Num = 2, Ability_meta_id = 1 }, new() { Set_Num = 3, Ability_meta_id = 2 }],
            });
        // There are four places for at most three set pieces. The rest get item 2, which has no
        // prefix: with two pieces, helmet and armour count, shoes and weapon don't.
        EquipSlot_e[] places = [EquipSlot_e.Helmet, EquipSlot_e.Armour, EquipSlot_e.Shoes, EquipSlot_e.Weapon1];
        Character character = new();
        foreach ((int i, EquipSlot_e place) in places.Index())
        {
            character.Items.Add(new() { Id = i + 1, MetaId = i < pieces ? 1 : 2 });
            character.Equips[(int)place] = i + 1;
        }
        // A higher step replaces the lower one: three pieces give 25, not 10 + 25 = 35. One piece
        // reaches no step, and the lookup then has to give 0 instead of failing.
        Assert.Equal(more, Stats.BonusesOf(character, data)[StatType_e.Defense_Base]);
    }

    /// <summary>The bonus for evenly reinforced equipment is still granted if one type of equipment has a lower level, but not if two have.</summary>
    [Theory]
    [InlineData(0, 7)]
    [InlineData(1, 7)]
    [InlineData(2, 0)]
    public void EvenlyReinforcedGearGivesMore(int behind, int more)
    {
        GameData data = new();
        data.With(
            new ability_data { Meta_id = 1, AbilityType01 = StatType_e.AttackPower_Base, Value01 = 7 },
            new reinforceSet_data { Meta_id = 1, Set_Level = 3, Reinforce_set_list = [new() { Character_meta_id = 101, Ability_meta_id = 1 }] });
        Character character = new() { MetaId = 101 };
        // Both ends of the slot range are included. The last `behind` slots get level 2 and the
        // others level 3, so with behind = 2 the slots EndItem - 1 and EndItem are too low.
        for (int slot = (int)EquipSlot_e.BeginItem; slot <= (int)EquipSlot_e.EndItem; slot++)
        {
            character.Items.Add(new() { Id = slot, ReinforceLevel = slot > (int)EquipSlot_e.EndItem - behind ? 2 : 3 });
            character.Equips[slot] = slot;
        }
        Assert.Equal(more, Stats.BonusesOf(character, data)[StatType_e.AttackPower_Base]);
    }
}
