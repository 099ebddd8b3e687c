/*
 * Covers wearing plates, buying pages, carving slots and composing new plates, partly through
 * client requests and partly by calling the drawing rules directly. World extends the shared small
 * world with the plates, prices and chances that the expected numbers come from, and the
 * constructor hands it to the host. The request tests compare Power before and after a change, so
 * they depend only on what was added. The test of the chances needs no player: it builds its own
 * data and draws from it with a seeded random generator.
 */
using ability_meta;
using abilitypackage_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Plates;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_inventory;
using buff_meta;
using item_meta;
using money_meta;
using platecompose_meta;
using plateslotoption_meta;
using plateslotrate_meta;
using result_code;
using rewardgroup_meta;
using rewarditem_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class PlateTests() : WorldHost(World())
{
    /// <summary>
    /// Cutler, Better and Misspelt fit the first slot and Needle the second. Blow is a skill id,
    /// and Help serves as the id of both a buff and its ability. Rolls is large enough to keep the
    /// measured shares close to the true ones.
    /// </summary>
    const int Cutler = 701, Needle = 711, Better = 702, Misspelt = 703, Key = 720, Blow = 55, Help = 20, Rolls = 100_000;

    /// <summary>
    /// Slots 30 and 31 belong to the first page, and 36 is the first slot of the second one. Only
    /// the plates of the current page add to the power.
    /// </summary>
    [Fact]
    public void Plates_count_on_the_page_that_is_turned_to_and_more_pages_cost_diamonds()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long plate = Give(character, Cutler), other = Give(character, Needle);
        int alone = Power(character);

        // Each type of plate has its own slot, and a locked page accepts no plates.
        foreach (int wrong in new[] { 31, 36 })
            Assert.Equal(ResultCode_e.ITEM_NOT_EQUIP, anna.Refused<sa_items_equip>(Wear((wrong, plate))));
        equipInfos worn = anna.Ask<sa_items_equip>(Wear((30, plate), (31, other))).Equipinfos;
        // Sorted by slot, because a dictionary promises no order.
        Assert.Equal([(30, plate), (31, other)], worn.Plate_item_db_ids.Select(e => (e.Key, e.Value)).Order());
        Assert.Empty(worn.Item_db_ids);
        // The cutler adds 10 and the needle 3.
        Assert.Equal(alone + 10 + 3, Power(character));

        Assert.Equal(ResultCode_e.PLATE_INVALID_PAGE, anna.Refused<sa_plate_mod_page>(new cq_plate_mod_page { Pageno = 2 }));
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_plateslot_expansion>(new cq_plateslot_expansion()));
        // The second page costs 30 of these 50 diamonds. The price list has just one entry, so the
        // next purchase is refused for the page, not for the 20 diamonds left.
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.diamond, 50));
        Assert.Equal(2, anna.Ask<sa_plateslot_expansion>(new cq_plateslot_expansion()).Plateslot_page);
        Assert.Equal(20, character.Diamond);
        Assert.Equal(ResultCode_e.PLATE_INVALID_PAGE, anna.Refused<sa_plateslot_expansion>(new cq_plateslot_expansion()));

        // The same plate can be on both pages.
        anna.Ask<sa_items_equip>(Wear((30, plate), (31, other), (36, plate)));
        Assert.Equal(2, anna.Ask<sa_plate_mod_page>(new cq_plate_mod_page { Pageno = 2 }).Pageno);
        // The second page holds only the plate in slot 36. The needle in slot 31 stops counting as
        // soon as the page is turned.
        Assert.Equal(alone + 10, Power(character));
    }

    /// <summary>
    /// A carving belongs to the slot and not to the plate. It can be bought and listed for an empty
    /// slot, but adds power only once a plate is there.
    /// </summary>
    [Fact]
    public void A_carving_costs_its_price_and_helps_only_below_a_plate()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        int alone = Power(character);
        Assert.Equal(ResultCode_e.PLATESLOT_INVALID_SLOT, anna.Refused<sa_plateslot_optionadd>(new cq_plateslot_optionadd { Slot = 36 }));
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_plateslot_optionadd>(new cq_plateslot_optionadd { Slot = 30 }));
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.gold, 700));
        // Read after the 700 have been added, so any gold the character already had doesn't
        // matter.
        long gold = character.Gold;
        // The carving is drawn at random as 1 or 2. In this world its id equals its power, so the
        // id can be used directly in the sums below.
        int carving = anna.Ask<sa_plateslot_optionadd>(new cq_plateslot_optionadd { Slot = 30 }).Info.Option_meta_id;
        Assert.Equal(gold - 700, character.Gold);
        Assert.Equal(carving, anna.Ask<sa_plateslot_optionadd_list>(new cq_plateslot_optionadd_list()).Infos[30].Option_meta_id);
        Assert.Equal(alone, Power(character));
        anna.Ask<sa_items_equip>(Wear((30, Give(character, Cutler))));
        Assert.Equal(alone + 10 + carving, Power(character));
    }

    /// <summary>
    /// Checks the materials first, then the money and the keys, and finally one successful
    /// composition with everything it takes and gives.
    /// </summary>
    [Fact]
    public void Three_plates_become_one_and_nothing_else_does()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long[] plates = [Give(character, Cutler), Give(character, Cutler), Give(character, Needle)];
        long worn = Give(character, Cutler), locked = Give(character, Cutler), key = Give(character, Key, 2);
        Game.Do(() => character.Items.Find(locked)!.IsLocked = true);
        anna.Ask<sa_items_equip>(Wear((30, worn)));
        // Two good plates are joined by one that is worn, one that is locked, the first plate
        // again and a key. None of these counts as a third plate.
        foreach (long third in (long[])[worn, locked, plates[0], key])
            Assert.Equal(ResultCode_e.PLATECOMPOSE_NOT_USE_EQUIP, Refused(anna, [.. plates.Take(2), third]));
        // Four plates are too many and two are too few.
        foreach (long[] wrong in (long[][])[[.. plates, worn], plates[..2]])
            Assert.Equal(ResultCode_e.PLATECOMPOSE_NOT_USE_EQUIP, Refused(anna, wrong));
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, Refused(anna, plates));
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.gold, 500));
        // The gold is sufficient now, but the key needs three pieces and the stack has two. The
        // missing piece is reported with the same code as missing money.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, Refused(anna, [.. plates, key]));

        // Counted before the third key is given, which joins the existing stack and adds no entry.
        // Three plates and the emptied stack go and one plate comes, so the number falls by 3.
        int things = character.Items.Count;
        long gold = character.Gold;
        Game.Do(() => Game.Inventory.Give(character, Key, 1));
        int made = anna.Ask<sa_plate_compose>(new cq_plate_compose { Materials = [.. plates, key] }).Item_meta_id;
        // The key demands at least the grade Magic, which rules out the cutler.
        Assert.Contains(made, (int[])[Better, Misspelt]);
        Assert.Equal((things - 3, gold - 150), (character.Items.Count, character.Gold));
        Assert.Contains(character.Items, item => item.MetaId == made);
        Assert.DoesNotContain(character.Items, item => plates.Contains(item.Id) || item.MetaId == Key);
    }

    /// <summary>
    /// This plate strengthens one skill instead of adding power. Its value of 500 out of 10,000
    /// raises the share for Blow from 1 to 1.05, and the neighbouring skill id stays at 1.
    /// </summary>
    [Fact]
    public void A_misspelt_plate_helps_the_skill_that_it_speaks_of()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long plate = Give(character, Misspelt);
        Assert.Equal(1, PlateBonus.ShareFor(Blow, character, Game.Data));
        anna.Ask<sa_items_equip>(Wear((30, plate)));
        Assert.Equal((1.05, 1), (PlateBonus.ShareFor(Blow, character, Game.Data), PlateBonus.ShareFor(Blow + 1, character, Game.Data)));
    }

    /// <summary>The results of many draws have to match the chances that the client shows.</summary>
    [Fact]
    public void What_comes_out_is_as_likely_as_the_tables_say()
    {
        GameData data = World();
        // The fixed seed makes the draws repeatable. The same generator serves the whole test, so
        // an additional draw shifts the later ones.
        Random random = new(7);
        // 30 is the experience of three plates at 10 each. The next row starts at 100, so the
        // first one applies.
        platecompose_data row = PlateComposing.RowFor(30, data)!;
        ILookup<int, int> plain = Enumerable.Range(0, Rolls).Select(_ => PlateComposing.Draw(row, null, 2, data, random)).ToLookup(made => made);
        // The special chance is 2 percent plus 5 for each of the 2 passed in, 12 in total. The
        // other 88 percent are split 45 to 55 between the ordinary plates. A plate that never came
        // up has an empty group in the lookup, so its share is 0 and the check fails without an
        // exception.
        AssertShare(.12, plain[Misspelt].Count());
        AssertShare(.88 * .45, plain[Cutler].Count());
        AssertShare(.88 * .55, plain[Better].Count());
        keycompose_info key = PlateComposing.KeyFor(30, data)!;
        // Without the key's minimum grade, a thousand draws would practically be certain to
        // include a cutler.
        Assert.All(Enumerable.Range(0, 1000), _ => Assert.NotEqual(Cutler, PlateComposing.Draw(row, key, 0, data, random)));

        plateslotrate_data carvings = data.Find<plateslotrate_data>(1)!;
        ILookup<int, int> carved = Enumerable.Range(0, Rolls).Select(_ => PlateSlotManagement.Draw(carvings, random)).ToLookup(made => made);
        // The rates 3000 and 1000 are weights relative to their own sum of 4000, not to 10,000.
        AssertShare(.75, carved[1].Count());
        AssertShare(.25, carved[2].Count());
    }

    /// <summary>
    /// With 100,000 draws the standard deviation of a share is below 0.002, so a margin of 0.01
    /// leaves ample room for chance but exposes a wrong weight.
    /// </summary>
    static void AssertShare(double share, int count) => Assert.InRange((double)count / Rolls, share - .01, share + .01);

    static ResultCode_e Refused(TestClient client, params long[] materials) =>
        client.Refused<sa_plate_compose>(new cq_plate_compose { Materials = [.. materials] });

    /// <summary>
    /// Builds the request from pairs of slot and plate. A slot may appear only once, because
    /// ToDictionary throws on a repeated key, whereas one plate may appear in several slots.
    /// </summary>
    static cq_items_equip Wear(params (int Slot, long Plate)[] plates) =>
        new() { Equipinfos = new() { Item_db_ids = [], Plate_item_db_ids = plates.ToDictionary(plate => plate.Slot, plate => plate.Plate) } };

    /// <summary>
    /// Static, as the base constructor needs the result before the instance exists. The settings
    /// for plates are added to a copy of the small world's configuration.
    /// </summary>
    static GameData World()
    {
        GameData small = RealmHost.World();
        GameData data = new(small)
        {
            Config = small.Config with
            {
                plate = new()
                {
                    special_plate_default_per = 2, special_plate_per = 5, listPageCost = [new() { cost_add_page = 30 }], plateslot_rate_meta_id_slot_1 = 1,
                    plateslot_rate_meta_id_slot_2 = 1,
                },
            },
        };
        // A plate's Extra_value is its own id and leads to the ability package with that id, which
        // names an ability or, for the misspelt plate, a buff. That buff's Condition_value limits
        // the help to one skill.
        data.With(
            Plate(Cutler, ItemGrade_e.Normal),
            Plate(Better, ItemGrade_e.Magic),
            Plate(Misspelt, ItemGrade_e.Magic, ItemType_e.SpecialPlate),
            Plate(Needle, ItemGrade_e.Normal, slot: EquipType_e.PlateSlot2),
            new item_data { Meta_id = Key, Item_type = ItemType_e.plate_compose_key, StackCount = 99 },
            new abilitypackage_data { Meta_id = Cutler, Ability_meta_id = 10 },
            new abilitypackage_data { Meta_id = Needle, Ability_meta_id = 3 },
            new abilitypackage_data { Meta_id = Misspelt, S_buff_meta_id = Help },
            new ability_data { Meta_id = 3, Combat_power = 3 },
            new ability_data { Meta_id = 10, Combat_power = 10 },
            new ability_data { Meta_id = Help, AbilityType01 = StatType_e.SkillPower_Rate, Value01 = 500 },
            new buff_data { Meta_id = Help, Level_data_list = [new() { Condition_value = Blow, Ability_meta_id = Help }] },
            new plateslotrate_data
            {
                Meta_id = 1, Cost_Type = money_type_e.gold, Cost_value = 700,
                Ratelist = [new() { Rate = 3000, Plateslotoption_meta_id = 1 }, new() { Rate = 1000, Plateslotoption_meta_id = 2 }],
            },
            new platecompose_data
            {
                Meta_id = 1, Cost_Type = money_type_e.gold, Cost_value = 150, RewardGroup_meta_id = 1, Special_RewardGroup_meta_id = 2,
            },
            new platecompose_data { Meta_id = 2, Compose_Value = 100 },
            new platecompose_data
            {
                Meta_id = 3,
                Key_compose_list = [new() { Key_Item_meta = Key, Key_Item_Value = 3, Min_grade = ItemGrade_e.Magic }, new() { Compose_Value = 100 }],
            },
            new rewarditem_data
            {
                Meta_id = 1, Reward_items = [new() { Item_meta_id = Cutler, Weight_rate = 45 }, new() { Item_meta_id = Better, Weight_rate = 55 }],
            },
            new rewarditem_data { Meta_id = 2, Reward_items = [new() { Item_meta_id = Misspelt, Weight_rate = 1 }] });
        // The ids 1 and 2 are used twice over: as carvings whose power equals their id, and as
        // reward groups, where 1 leads to the ordinary plates and 2 to the special one.
        foreach (int id in (int[])[1, 2])
        {
            data.With(
                new plateslotoption_data { Meta_id = id, Optionlist = [new() { Abilitypackage_meta_id = id }] },
                new abilitypackage_data { Meta_id = id, Ability_meta_id = id },
                new ability_data { Meta_id = id, Combat_power = id },
                new rewardgroup_data { Meta_id = id, Rewardgroup_list = [new() { Rewarditem_meta_id = id }] });
        }
        return data;
    }

    /// <summary>
    /// A stack of 1 gives each plate its own item id, which wearing and composing rely on. Three
    /// plates with a Compose_exp of 10 make the 30 that select the row for composing.
    /// </summary>
    static item_data Plate(int id, ItemGrade_e grade, ItemType_e type = ItemType_e.Plate, EquipType_e slot = EquipType_e.PlateSlot1) =>
        new() { Meta_id = id, Item_type = type, Equip_type = slot, Grade = grade, Extra_value = id, Compose_exp = 10, StackCount = 1 };
}
