/*
 * Upgrades equipment through client requests and checks what each try costs, what it yields and
 * when it is refused. The constructor adds rows whose chances are mostly certain or zero, so the
 * results of single requests are known in advance. Real chances are checked apart from that by
 * calling the Roll methods many times with a seeded generator. Own puts the items straight into
 * the character's bag and sets its gold to 1000, from which the expected amounts are counted down.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Smelting;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using potential_meta;
using reinforce_meta;
using reinforcematerial_meta;
using result_code;
using transcend_meta;
using transcendadd_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Upgrading equipment: costs, results and chances.</summary>
public sealed class SmeltingTests : WorldHost
{
    const int Blade = 501, Shield = 502, Stone = 503, Straw = 504, Oil = 505;
    /// <summary>
    /// Reinforcement chances are parts of 10,000, while those of transcendence are percents.
    /// </summary>
    const int Certain = 10_000, Rolls = 100_000;

    /// <summary>
    /// A reinforcement row is picked by the item's present level: the step from 0 is certain, the
    /// one from 1 fails, and 3 is the highest level. The transcendence rows are picked by the star
    /// to be reached, so star 1 is certain and star 2 fails without help.
    /// </summary>
    public SmeltingTests()
    {
        GameData data = Host.Settings.Data!;
        data.With(
            Gear(Blade, EquipType_e.Weapon),
            Gear(Shield, EquipType_e.Armour),
            new item_data { Meta_id = Stone, Item_type = ItemType_e.reinforceMaterial, Extra_value = 1, StackCount = 99 },
            new item_data { Meta_id = Straw, Item_type = ItemType_e.ReinforceProtector, StackCount = 99 },
            new item_data { Meta_id = Oil, Item_type = ItemType_e.Reinforcepower, StackCount = 99, Potential_acc_exp = 30 },
            new reinforce_data { Meta_id = 1, Levelinfos = [Step(Certain), Step(0), Step(6700, 1300), Step(0)] },
            Gains,
            Star(1, 100),
            Star(2, 0),
            Star(3, 35));
        // The bonus by number of failures: 0, 50, 100 and 150 percent. Two failures are thus
        // enough to make even star 2 with its chance of 0 certain.
        data.With(Enumerable.Range(0, 4).Select(i => new transcendadd_data { Meta_id = i, Add_probability = 50 * i }));
        data.With(new potential_data
        {
            Meta_id = 1, Type = EquipType_e.Weapon, Level_data_list = [new() { Exp = 60, Goldvalue = 1000 }, new() { Exp = 100, Goldvalue = 1000 }, new()],
        });
    }

    /// <summary>
    /// A success raises the item by 1 in 7000 of 10,000 cases and by 2 in the other 3000.
    /// </summary>
    static reinforcematerial_data Gains =>
        new() { Meta_id = 1, Success_rate_values = [new() { Enhance_value = 1, Rate = 7000 }, new() { Enhance_value = 2, Rate = 3000 }] };

    /// <summary>The client shows the chances from the same rows in whole percents, so the server's draws have to match them.</summary>
    [Fact]
    public void What_is_shown_is_what_is_rolled()
    {
        // The fixed seed makes each run draw the same numbers. With 100,000 draws the share strays
        // by about 0.0016 at most as a standard deviation, so the tolerance of 0.01 leaves ample
        // room.
        Random random = new(7);
        Assert.Equal(0.67, Share(() => Reinforcement.Roll(Step(6700, 1300), null, feast: false, random) > 0), 0.01);
        // During a feast the event rate is added: 6700 + 1300 = 8000 of 10,000.
        Assert.Equal(0.80, Share(() => Reinforcement.Roll(Step(6700, 1300), null, feast: true, random) > 0), 0.01);
        Assert.Equal(0.30, Share(() => Reinforcement.Roll(Step(Certain), Gains, feast: false, random) == 2), 0.01);
        Assert.Equal(0.35, Share(() => Transcendence.Roll(Star(3, 35), 0, random)), 0.01);
        // The second argument is added in percent points, so 35 and 6 give 0.41.
        Assert.Equal(0.41, Share(() => Transcendence.Roll(Star(3, 35), 6, random)), 0.01);

        static double Share(Func<bool> roll) => Enumerable.Range(0, Rolls).Count(_ => roll()) / (double)Rolls;
    }

    [Fact]
    public void A_failure_costs_gold_and_stones_and_never_a_step_and_straw_keeps_the_stones()
    {
        using TestClient anna = Play("Anna");
        (Character character, Item blade) = Own(Blade);
        Item stone = Own(Stone, 9).Thing, straw = Own(Straw, 3).Thing;

        Assert.InRange(Try(blade, stone).Item_reinforce_level, 1, 2);
        Assert.Equal((7, 900L), (stone.Count, character.Gold));
        // The first try may have led to 1 or 2, so the level is set to 1, from where the next step
        // is sure to fail.
        Game.Do(() => blade.ReinforceLevel = 1);
        Assert.Equal(1, Try(blade, stone).Item_reinforce_level);
        Assert.Equal((5, 800L), (stone.Count, character.Gold));
        // With straw the failure takes one straw in place of the two stones, but the 100 gold are
        // still spent.
        Assert.Equal(1, Try(blade, stone, straw).Item_reinforce_level);
        Assert.Equal((5, 2, 700L), (stone.Count, straw.Count, character.Gold));

        // The request is refused and costs nothing if money or materials are missing, if the item is at its highest level or isn't the player's, or if the
        // material is locked or wrong.
        cq_item_enhance usual = new() { Targetitemdbid = blade.Id, Material_item_dbid = stone.Id };
        Refused(ResultCode_e.NOT_ENOUGH_MONEY, () => character.Gold = 99, () => character.Gold = 700);
        Refused(ResultCode_e.NOT_ENOUGH_MONEY, () => stone.Count = 1, () => stone.Count = 5);
        Refused(ResultCode_e.ITEM_ENHANCE, () => blade.ReinforceLevel = 3, () => blade.ReinforceLevel = 1);
        Refused(ResultCode_e.ITEM_ENHANCE, () => stone.IsLocked = true, () => stone.IsLocked = false);
        Refused(ResultCode_e.ITEM_ENHANCE, () => usual.Material_item_dbid = straw.Id, () => usual.Material_item_dbid = stone.Id);
        Refused(ResultCode_e.ITEM_ENHANCE, () => usual.Protect_item_dbid = stone.Id, () => usual.Protect_item_dbid = 0);
        Refused(ResultCode_e.ITEM_ENHANCE, () => usual.Targetitemdbid = 12345, () => usual.Targetitemdbid = blade.Id);
        Assert.Equal((5, 2, 700L, 1), (stone.Count, straw.Count, character.Gold, blade.ReinforceLevel));

        ItemInfo Try(Item item, Item material, Item? guard = null) => anna.Ask<sa_item_enhance>(new cq_item_enhance
        {
            Targetitemdbid = item.Id, Material_item_dbid = material.Id, Protect_item_dbid = guard?.Id ?? 0,
        }).ResultItem;

        // Makes one condition wrong, expects the refusal and puts the condition right again. The
        // request and items are shared by all cases, so an end that doesn't undo its begin would
        // spoil the next case and the final comparison.
        void Refused(ResultCode_e code, Action begin, Action end)
        {
            Game.Do(begin);
            Assert.Equal(code, anna.Refused<sa_item_enhance>(usual));
            Game.Do(end);
        }
    }

    [Fact]
    public void Steps_are_passed_on_to_the_same_place_only_and_follow_when_gear_is_changed()
    {
        using TestClient anna = Play("Anna");
        (Character character, Item old) = Own(Blade);
        Item fresh = Own(Blade).Thing, shield = Own(Shield).Thing;
        Game.Do(() => (old.ReinforceLevel, old.Transcend) = (3, 2));
        Assert.Equal(ResultCode_e.ITEM_RELOCATE, anna.Refused<sa_item_relocate>(Pass(old, shield)));
        // Fresh has no steps to give, and old already has 3.
        Assert.Equal(ResultCode_e.ITEM_RELOCATE, anna.Refused<sa_item_relocate>(Pass(fresh, old)));
        anna.Ask<sa_item_relocate>(Pass(old, fresh));
        Assert.Equal((0, 3, 950L), (old.ReinforceLevel, fresh.ReinforceLevel, character.Gold));

        // Equipped items can't pass on their upgrades, except when they are replaced by another item.
        Game.Do(() => character.Equips = new() { [(int)EquipSlot_e.Weapon1] = fresh.Id });
        Assert.Equal(ResultCode_e.ITEM_RELOCATE, anna.Refused<sa_item_relocate>(Pass(fresh, old)));
        equipInfos wish = new() { Item_db_ids = new() { [(int)EquipSlot_e.Weapon1] = old.Id } };
        // Old takes the place of fresh and gets its 3 steps in the same request, for another 50
        // gold: 950 - 50 = 900.
        anna.Ask<sa_items_equip>(new cq_items_equip { Equipinfos = wish, Auto_relocate = true });
        Assert.Equal((3, 0, 900L), (old.ReinforceLevel, fresh.ReinforceLevel, character.Gold));

        // Stars move by a request of their own. Passing the steps back and forth has left the 2
        // stars on old until now.
        anna.Ask<sa_item_transcend_relocate>(new cq_item_transcend_relocate { Target_item_dbid = fresh.Id, Material_item_dbid = old.Id });
        Assert.Equal((0, 2), (old.Transcend, fresh.Transcend));

        static cq_item_relocate Pass(Item from, Item to) => new() { Target_item_dbid = to.Id, Material_item_dbid = from.Id };
    }

    [Fact]
    public void Transcendence_failures_can_be_spent_on_a_better_chance()
    {
        using TestClient anna = Play("Anna");
        (Character character, Item blade) = Own(Blade);
        RollbackList<int> attempts = [];
        // Deeds of other kinds count as 0, so the sum is the number of transcendence tries.
        Game.Do(() => Game.DeedReported += (_, deed, _, count) => attempts.Add(deed == QuestCategory_e.Transcend ? count : 0));
        Assert.Equal((1, 0), Try(patience: false));
        Assert.Equal((1, 1), Try(patience: false));
        Assert.Equal((1, 2), Try(patience: false));
        Assert.Equal(2, anna.Ask<sa_transcend_fail_num>(new cq_transcend_fail_num()).Transcend_fail_num);
        // The two failures add 100 percent, and the success sets their count back to 0. Four tries
        // at 10 gold each leave 960.
        Assert.Equal((2, 0), Try(patience: true));
        Assert.Equal(960, character.Gold);
        // Quests count failures, too.
        Assert.Equal(4, attempts.Sum());

        (int, int) Try(bool patience)
        {
            sa_item_transcend answer = anna.Ask<sa_item_transcend>(new cq_item_transcend { Target_item_dbid = blade.Id, Use_add_probability = patience });
            return (answer.Result_item.Transcend, answer.Transcend_fail_num);
        }
    }

    [Fact]
    public void A_potential_eats_as_much_of_a_stack_as_it_is_given_and_grows_no_further_than_its_owner()
    {
        using TestClient anna = Play("Anna");
        (Character character, Item oil) = Own(Oil, 5);
        Game.Do(() => character.Level = 2);
        // Six drops are more than the stack of 5, so nothing is taken.
        Assert.Equal(ResultCode_e.POTENTIAL_UP, anna.Refused<sa_potential_up>(Feed(6)));
        // Two drops give 2 * 30 = 60 experience, just what level 1 needs. The step also takes all
        // 1000 gold.
        Assert.Equal(2, anna.Ask<sa_potential_up>(Feed(2)).Level);
        Assert.Equal((3, 0L), (oil.Count, character.Gold));
        Game.Do(() => character.Gold = 1000);
        // The gold is there again, so the refusal comes from the level: the potential is at 2, as
        // is the character.
        Assert.Equal(ResultCode_e.POTENTIAL_NOT_ENOUGH_LEVEL, anna.Refused<sa_potential_up>(Feed(1)));
        Assert.Equal((3, 1000L), (oil.Count, character.Gold));

        // The id of the stack is repeated once for each drop to be used.
        cq_potential_up Feed(int drops) => new() { Potential_meta_id = 1, Materialitemdbids = [.. Enumerable.Repeat(oil.Id, drops)] };
    }

    static item_data Gear(int id, EquipType_e type) =>
        new() { Meta_id = id, Item_type = ItemType_e.EquipNormal, Equip_type = type, Reinforce_meta_id = 1, StackCount = 1 };

    /// <summary>
    /// Each try takes 100 gold and 2 stones, and passing steps on takes 50 gold.
    /// </summary>
    static levelinfo Step(int chance, int feast = 0) => new()
    {
        Success_rate = chance, Event_rate = feast, Material_count = 2, Money_type = money_type_e.gold, Money_value = 100,
        Protection_item_meta_id = Straw, Protection_item_count = 1, Relocate_money_type = money_type_e.gold, Relocate_money_value = 50,
    };

    static transcend_data Star(int id, int chance) => new()
    {
        Meta_id = id, Probability = chance, Need_gold = 10, SuccessionCost_Type = money_type_e.gold, SuccessionCost_Value = 10, Succession_Level = 2,
    };

    (Character Character, Item Thing) Own(int kind, int count = 1)
    {
        // Each call sets the gold to 1000 again, so a test has to get its items before it starts
        // counting costs.
        Character character = Game.Accounts.FindCharacter("Anna")!;
        Item thing = new() { Id = Game.Accounts.NextId(), MetaId = kind, Count = count };
        Game.Do(() =>
        {
            character.Gold = 1000;
            character.Items.Add(thing);
        });
        return (character, thing);
    }
}
