/*
 * Sends socket item requests (fitting, feeding, growing, cutting, grinding, awakening) to a test
 * realm and compares the answers with the state of the character on the server. Ask expects an
 * answer and Refused yields the result code of a refusal, while Game.Do sets up or changes state
 * directly, such as gold, experience or links. The expected numbers follow from the rows that
 * World and Jewel build, so a changed row there changes sums in several tests. The last test needs
 * no client: it calls the two Draw methods with rows of its own and counts the results.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Sockets;
using ardo_define;
using ardo_msg_inventory;
using buff_meta;
using grindoption_meta;
using item_meta;
using itemgrind_meta;
using itemgrowth_meta;
using itemset_meta;
using money_meta;
using result_code;
using socketitem_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>
/// World has to be static, because its result is an argument of the base constructor. xUnit creates
/// an instance for each test, so the tests don't share characters or tables.
/// </summary>
public sealed class SocketItemTests() : WorldHost(World())
{
    /// <summary>
    /// Splinter grows into Drop and Drop into Pear, which can be cut into Moon. Breath is the
    /// material for growing, cutting, grinding and awakening, Handle pays for locked options, and
    /// Dust only feeds.
    /// </summary>
    const int Blade = 800, Ring = 801, Splinter = 810, Drop = 811, Pear = 812, Moon = 820, Breath = 830, Handle = 831, Dust = 832, Rolls = 100_000;

    [Fact]
    public void Socket_item_fits_one_piece_and_outlives_it()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long blade = Give(character, Blade), other = Give(character, Blade), ring = Give(character, Ring), jewel = Give(character, Splinter),
            second = Give(character, Splinter);
        // In order: a weapon jewel for a ring, taking out a jewel that sits nowhere, a jewel as
        // the target, a blade as the jewel, and a target ID that the character doesn't have.
        foreach ((long gear, long wrong) in ((long, long)[])[(ring, jewel), (0, jewel), (jewel, second), (blade, other), (999, jewel)])
            Assert.Equal(ResultCode_e.SOCKETITEM_EQUIP, anna.Refused<sa_socketitem_equip>(Fit((gear, wrong))));

        anna.Ask<sa_items_equip>(new cq_items_equip { Equipinfos = new() { Item_db_ids = new() { [1] = blade } } });
        // Measured with the blade already equipped, so that later differences come from socket
        // items alone.
        int alone = Power(character);
        anna.Ask<sa_socketitem_equip>(Fit((blade, jewel)));
        // The jewel's basic ability is 10, and World gives that ability a combat power of 10.
        Assert.Equal(alone + 10, Power(character));
        // One request puts the second jewel in the place of the first and moves the first into the
        // other blade. The links must then be right on both sides, with no trace of the old pair.
        anna.Ask<sa_socketitem_equip>(Fit((blade, second), (other, jewel)));
        Assert.Equal([(blade, second), (other, jewel), (second, blade), (jewel, other)], Links(character));
        // Other players can see the socket items in equipped items.
        using TestClient bert = Play("Bert");
        // Intersect keeps the order of the answer and drops what the character had from the start.
        // The other blade isn't equipped, so neither it nor its jewel may appear.
        Assert.Equal([blade, second], bert.Ask<ardo_msg_area.sa_zone_other_character_info2>(
            new ardo_msg_area.cq_zone_other_character_info { Pc_db_id = character.Id }).CharacterInfo.Items.Select(item => item.Item_db_id)
            .Intersect([blade, other, ring, jewel, second]));
        // When the gear goes, its jewel stays in the inventory and only loses the link.
        Game.Do(() => Game.Inventory.Take(character, character.Items.Find(other)!, 1));
        Assert.Equal(0, character.Items.Find(jewel)!.LinkId);
        // A target of 0 takes the jewel out of its gear.
        anna.Ask<sa_socketitem_equip>(Fit((0, second)));
        Assert.Equal(alone, Power(character));
        // A socket item that leaves the inventory takes its stats with it.
        anna.Ask<sa_socketitem_equip>(Fit((blade, jewel)));
        Game.Do(() => Game.Inventory.Take(character, character.Items.Find(jewel)!, 1));
        // Reads the synchronised variable of the avatar, so the loss must have reached it without
        // any request from the client.
        Assert.Equal(alone, AvatarOf("Anna").Variables[Wire.SyncVar.PC_COMBAT_POWER]);
        Assert.All(character.Items, item => Assert.Equal(0, item.LinkId));
    }

    [Fact]
    public void Jewels_grow_by_others_wait_for_breath_and_can_be_cut_anew()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long jewel = Give(character, Splinter), food = Give(character, Splinter), more = Give(character, Splinter), moon = Give(character, Moon),
            breath = Give(character, Breath, 3);
        // No material, the jewel itself, a jewel of another equip group, an item without a growth
        // row, and a single piece named twice, which would need 2 where there is 1.
        foreach (long[] wrong in (long[][])[[], [jewel], [moon], [breath], [food, food]])
            Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_growth_add_exp>(Feed(jewel, wrong)));
        // The jewel has 0 of 100 experience, and growth row 1 names no material to grow with.
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_growth>(new cq_item_growth { Item_db_id = jewel }));
        // The materials are right this time, but the gold is missing. The refusal must not use
        // them up, as the same two are fed again below.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_item_growth_add_exp>(Feed(jewel, food, more)));

        Game.Do(() => Game.Wallet.Earn(character, money_type_e.gold, 10_000));
        long gold = character.Gold;
        // 140 experience: 100 for the first level, and 40 of the next one.
        sa_item_growth_add_exp fed = anna.Ask<sa_item_growth_add_exp>(Feed(jewel, food, more));
        // Gold is charged by the share of each level that is filled: all 100 of row 1 cost 400,
        // and 40 of the 200 in row 2 cost 500 * 40 / 200 = 100.
        Assert.Equal((Drop, 40, gold - 400 - 100), (fed.Item_meta_id, fed.Item_exp, character.Gold));
        Assert.Null(character.Items.Find(food));

        // From a stack, which can be named several times, only the requested number is used; a number that is larger than the stack is refused.
        long dust = Give(character, Dust, 5);
        cq_item_growth_add_exp Dusted(int count) => new() { Item_db_id = jewel, Materials = [new() { Itemdbid = dust, ItemCount = count }] };
        foreach (int lie in (int[])[0, -1, 6])
            Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_growth_add_exp>(Dusted(lie)));
        // Four entries of one Dust at 10 experience each: 40 + 4 * 10 = 80. One of the five
        // remains.
        Assert.Equal(80, anna.Ask<sa_item_growth_add_exp>(Feed(jewel, dust, dust, dust, dust)).Item_exp);
        Assert.Equal(1, Inventory.CountOf(character, Dust));

        // 200 is the Max_exp of row 2. Since Drop needs Breath to go on, a full one takes no more
        // food until it has grown.
        Game.Do(() => character.Items.Find(jewel)!.Exp = 200);
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_growth_add_exp>(Feed(jewel, Give(character, Splinter))));
        sa_item_growth grown = anna.Ask<sa_item_growth>(new cq_item_growth { Item_db_id = jewel });
        // Growing takes 2 of the 3 Breath. The one that is left is just enough for the cutting
        // below.
        Assert.Equal((Pear, breath, 1), (grown.New_item_meta_id, grown.Material_item_db_id, grown.Remain_material_item_count));

        // C# evaluates the targets on the left before the values on the right, so Give has already
        // added the blade when Items[^1] reads its ID. Swapping the sides of the pairs would link
        // the jewel to the wrong item.
        Game.Do(() => (character.Items.Find(jewel)!.LinkId, character.Items.Find(Give(character, Blade))!.LinkId) = (character.Items[^1].Id, jewel));
        Assert.Equal(Moon, anna.Ask<sa_item_fabricating>(new cq_item_fabricating { Item_db_id = jewel }).New_item_meta_id);
        // Cutting has to clear both ends of the link, on the jewel and on the blade.
        Assert.Empty(Links(character));
        // Moon has 0 as its cutting row, so it can't be cut again.
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_fabricating>(new cq_item_fabricating { Item_db_id = jewel }));
    }

    [Fact]
    public void Ground_options_need_a_confirmation_and_locked_ones_stay()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long jewel = Give(character, Pear);
        Give(character, Handle, 2);
        Give(character, Breath, 9);
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.gold, 10_000));
        cq_grind polish = new() { Item_db_id = jewel };
        anna.Ask<sa_grind>(polish);
        Item item = character.Items.Find(jewel)!;
        // Drawn options wait in WorkingOptions and leave Options alone. There are two because the
        // Rare Pear draws from both option columns of its grind row.
        Assert.Equal((0, 2), (item.Options.Count, item.WorkingOptions.Count));
        // A second grind is refused as long as the first result is neither applied nor dropped.
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_grind>(polish));
        anna.Ask<sa_grind_option>(new cq_grind_option { Item_db_id = jewel, Apply = true });
        // Nothing is waiting any more, so there is nothing to decide.
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_grind_option>(new cq_grind_option { Item_db_id = jewel }));
        Assert.Equal((2, 0), (item.Options.Count, item.WorkingOptions.Count));

        ItemOption held = item.Options[0];
        // Locking both options would leave nothing to draw, a Rare item has no Epic slot, and
        // Normal stands for no slot at all. Magic is the first option and Rare the second.
        foreach (ItemGrade_e[] wrong in (ItemGrade_e[][])[[ItemGrade_e.Magic, ItemGrade_e.Rare], [ItemGrade_e.Epic], [ItemGrade_e.Normal]])
            Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_grind>(new cq_grind { Item_db_id = jewel, Lock_slots = [.. wrong] }));
        polish.Lock_slots = [ItemGrade_e.Magic];
        anna.Ask<sa_grind>(polish);
        Assert.Equal(held, item.WorkingOptions[0]);
        // A locked slot costs 2 Handle, which is the whole stock.
        Assert.Equal(0, Inventory.CountOf(character, Handle));
        // Apply is left at false, which drops the waiting options and makes the next grind
        // possible.
        anna.Ask<sa_grind_option>(new cq_grind_option { Item_db_id = jewel });
        // Gold and Breath would still do; the missing Handle is reported with the same code as
        // missing gold.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_grind>(polish));

        // After an evolution the socket item has fewer options than its grade allows. The only one can be locked while the next one is drawn.
        Game.Do(() => item.Options = [held]);
        Give(character, Handle, 2);
        anna.Ask<sa_grind>(polish);
        // The locked option keeps the first place, and the second is drawn although Options had no
        // entry there.
        Assert.Equal((held, 2), (item.WorkingOptions[0], item.WorkingOptions.Count));
    }

    [Fact]
    public void Awakened_socket_items_of_one_set_add_stats()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long blade = Give(character, Blade), other = Give(character, Blade), jewel = Give(character, Splinter), second = Give(character, Splinter),
            breath = Give(character, Breath, 5);
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.gold, 10_000));
        // A jewel isn't the material that socket row 1 asks for.
        Assert.Equal(ResultCode_e.SOCKETITEM_AWAKEN, anna.Refused<sa_socketitem_awaken>(Wake(jewel, second)));
        anna.Ask<sa_items_equip>(new cq_items_equip { Equipinfos = new() { Item_db_ids = new() { [1] = blade, [2] = other } } });
        anna.Ask<sa_socketitem_equip>(Fit((blade, jewel), (other, second)));
        int asleep = Power(character);
        // Set 5 is the only one in the material's list, so the draw has just one possible result.
        Assert.Equal(5, anna.Ask<sa_socketitem_awaken>(Wake(jewel, breath)).Awaken_itemset_meta_id);
        Assert.Equal(asleep + 1, Power(character));
        anna.Ask<sa_socketitem_awaken>(Wake(second, breath));
        // One awakened jewel brings buff 1 with a combat power of 1. Two bring 2 in total, where
        // buffs 1 and 2 together would give 3, so the higher buff takes the place of the lower
        // one.
        Assert.Equal(asleep + 2, Power(character));
        // Each awakening takes 2 Breath, so 1 of the 5 is left. The jewel is already awake, but it
        // is the price that is refused.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_socketitem_awaken>(Wake(second, breath)));
    }

    [Fact]
    public void What_is_drawn_is_as_likely_as_the_tables_say()
    {
        // The rates add up to 50, not 100: 40 / 50 = .8, 9 / 50 = .18 and 1 / 50 = .02. A draw has
        // to use the sum of the rates as its base.
        grindoption_data row = new() { Grind_entry_list = [Entry(40, 1), Entry(9, 2), Entry(1, 3)] };
        awakenitem_material_item material = new()
        {
            Random_itemset_infos = [new() { Itemset_meta_id = 1 }, new() { Itemset_meta_id = 2 }, new() { Itemset_meta_id = 3 }],
        };
        // The fixed seed gives the same draws on every run, so the test can't fail by chance.
        Random random = new(7);
        int[] values = new int[4], sets = new int[4];
        for (int i = 0; i < Rolls; i++)
        {
            values[SocketItemGrinding.Draw(row, random)!.Value]++;
            sets[SocketItemAwakening.Draw(material, random)]++;
        }
        // The 0 in front lets the values 1 to 3 serve as indices. With 100,000 rolls the standard
        // deviation of a share is below .0016, so .01 leaves ample room.
        double[] shares = [0, .8, .18, .02];
        for (int i = 1; i < 4; i++)
        {
            Assert.InRange((double)values[i] / Rolls, shares[i] - .01, shares[i] + .01);
            Assert.InRange((double)sets[i] / Rolls, .323, .343);
        }
    }

    /// <summary>
    /// The value is passed twice, so that the Value of a drawn option tells which entry it came
    /// from.
    /// </summary>
    static GrindEntry Entry(int rate, int value) => new(rate, new RandomOption(StatType_e.AttackPower_Base, value, OptionGrade_e.GradeC, value));

    static cq_socketitem_equip Fit(params (long Gear, long Jewel)[] wishes) =>
        new() { Infos = [.. wishes.Select(wish => new socketitem_equip_Info { Targetitemdbid = wish.Gear, Socketitemdbid = wish.Jewel })] };

    /// <summary>
    /// Asks for 1 of each named ID. An ID that is given several times makes several entries, which
    /// the server has to add up.
    /// </summary>
    static cq_item_growth_add_exp Feed(long jewel, params long[] materials) =>
        new() { Item_db_id = jewel, Materials = [.. materials.Select(id => new Material_Item_Info { Itemdbid = id, ItemCount = 1 })] };

    static cq_socketitem_awaken Wake(long jewel, long material) => new() { Item_db_id = jewel, Material_item_db_ids = [material] };

    /// <summary>
    /// Lists linked items with the blades first, by rising ID, and the jewels after them by falling
    /// ID. The expected lists rely on IDs that rise with each Give.
    /// </summary>
    static List<(long, long)> Links(Character character) =>
        [.. character.Items.Where(item => item.LinkId != 0).OrderBy(item => item.MetaId).ThenBy(item => item.MetaId == Blade ? item.Id : -item.Id)
            .Select(item => (item.Id, item.LinkId))];

    static GameData World()
    {
        GameData small = RealmHost.World();
        // Copies the common test data and changes only the two settings for locking, 2 Handle per
        // lock.
        GameData data = new(small) { Config = small.Config with { grind_lock_item_meta_id = Handle, grind_lock_item_need_count = 2 } };
        data.With(
            new item_data { Meta_id = Blade, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, JobType = JobType_e.Warrior },
            new item_data { Meta_id = Ring, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Ring, JobType = JobType_e.All },
            Jewel(Splinter, 1),
            Jewel(Drop, 2),
            Jewel(Pear, 3, ItemGrade_e.Rare),
            Jewel(Moon, 0, kind: 3),
            new item_data { Meta_id = Breath, StackCount = 99 },
            new item_data { Meta_id = Handle, StackCount = 99 },
            new item_data
            {
                Meta_id = Dust, Item_type = ItemType_e.Dragonjewel_growstone, StackCount = 99, EquipgroupType = (EquipGroupType_e)1, Itemgrowth_meta_id = 5,
            },
            new socketitem_data
            {
                Meta_id = 1, Type = socketitem_equip_type.weapon, Awakeitem_need_gold = 100,
                Awakenitem_material_items = [new() { Item_meta_id = Breath, Item_count = 2, Random_itemset_infos = [new() { Itemset_meta_id = 5 }] }],
            },
            new socketitem_data { Meta_id = 3, Type = socketitem_equip_type.accessory },
            new itemgrowth_data { Meta_id = 1, Max_exp = 100, Acc_exp = 70, Gold_value = 400, Complete_item_meta_id = Drop },
            new itemgrowth_data
            {
                Meta_id = 2, Max_exp = 200, Gold_value = 500, Complete_item_meta_id = Pear, Need_material_item_meta_id = Breath,
                Need_material_item_count = 2,
            },
            new itemgrowth_data { Meta_id = 3, Max_exp = 300 },
            new itemgrowth_data { Meta_id = 5, Acc_exp = 10 },
            new itemgrowth_data { Meta_id = 4, Complete_item_meta_id = Moon, Need_material_item_meta_id = Breath, Need_material_item_count = 1 },
            new itemgrind_data
            {
                Meta_id = 1, Need_money_type = money_type_e.gold, Need_money_value = 10, Need_item_meta_id = Breath, Need_item_count = 1,
                Grind_option_meta_id1 = 1, Grind_option_meta_id2 = 1,
            },
            new grindoption_data { Meta_id = 1, Grind_entry_list = [Entry(1, 5), Entry(1, 6), Entry(1, 7)] },
            new itemset_data { Meta_id = 5, Itemset_buff_ids = [1, 2], ItemsetSkills = [1, 2] });
        data.With(((int[])[1, 2]).Select(id => new buff_data { Meta_id = id, Level_data_list = [new() { Ability_meta_id = id }] }));
        // An ability's combat power equals its ID, so a difference in power shows which ability
        // was added.
        data.With(((int[])[1, 2, 10]).Select(id => new ability_data { Meta_id = id, Combat_power = id }));
        return data;
    }

    /// <summary>
    /// The kind is used twice: as the socket row, which decides where the jewel fits, and as the
    /// equip group, which decides what may feed it. Only Pear gets a cutting row.
    /// </summary>
    static item_data Jewel(int id, int growth, ItemGrade_e grade = ItemGrade_e.Normal, int kind = 1) => new()
    {
        Meta_id = id, Item_type = ItemType_e.SocketItem, StackCount = 1, Extra_type = Extra_Type_e.SocketItem_meta_id, Extra_value = kind,
        EquipgroupType = (EquipGroupType_e)kind,
        Basic_ability_meta_id = 10, Itemgrowth_meta_id = growth, Itemgrowth_meta_fabricating_id = id == Pear ? 4 : 0, Grade = grade,
        Extra_type2 = Extra_Type_e.ItemGrind, Extra_value2 = 1,
    };
}
