/*
 * Plays the specialization requests against a small table set: enhancing the level, drawing other
 * materials, and spending points or getting them back. Ask and Refused send the requests, while
 * Game.Do puts levels, currencies and SpecializationState where a case needs them. Each test walks
 * through one sequence in which a step depends on the balances left by the one before, so steps
 * can't be moved or dropped alone. The prices and gains come from the rows and settings in World.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_specialization;
using item_meta;
using money_meta;
using result_code;
using specializationallocate_meta;
using specializationenhance_meta;
using specializationmaterial_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Specialization: raising the level costs materials and gold, and its points raise the character's stats.</summary>
public sealed class SpecializationTests() : WorldHost(World())
{
    /// <summary>
    /// Attack is an allocation path, and Weak and Strong are the abilities of its levels 2 and 3.
    /// Former is a material set that exists but is in no level's list.
    /// </summary>
    const int Reed = 800, Berry = 801, Attack = 101, Weak = 11, Strong = 12, Former = 3;

    [Fact]
    public void Specialization_is_enhanced_for_materials_and_gold()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        // These materials were drawn before the level took others.
        Game.Do(() => character.Get<SpecializationState>().Things = Former);
        SpecializationEnhanceInfo light = anna.Ask<sa_specialization_enhance_info>(new cq_specialization_enhance_info()).Info;
        Assert.Equal(1, light.Specialization_enhance_level);
        // Set 3 isn't in the list of level 1, so asking for the info replaces it by one that is.
        // Which of the two comes is left to chance.
        Assert.Contains(light.Specialization_enhance_material_meta_id, new[] { 1, 2 });

        // This set of materials needs the same item in two places.
        Game.Do(() =>
        {
            (character.Get<SpecializationState>().Things, character.Gold) = (1, 150);
            // Set 1 asks for 2 Reed in its first place and 3 in its third. 4 are enough for either
            // place alone but not for the sum of 5.
            Game.Inventory.Give(character, Reed, 4);
        });
        // The limit stands in the row of the level to be reached: level 2 needs a character of
        // level 5.
        Assert.Equal(ResultCode_e.SPECIALIZATION_ENHANCE_LIMIT_LEVEL, Brighten(anna));
        Game.Do(() => character.Level = 5);
        Assert.Equal(ResultCode_e.SPECIALIZATION_ENHANCE_MATERIAL, Brighten(anna));
        Game.Do(() => Game.Inventory.Give(character, Reed, 2));
        light = anna.Ask<sa_specialization_enhance>(new cq_specialization_enhance()).Info;
        // The new set differs from the one just used, so with two in the list it can only be 2.
        Assert.Equal((2, 2), (light.Specialization_enhance_level, light.Specialization_enhance_material_meta_id));
        // Row 1 takes 100 of the 150 gold and gives 3 points, and 6 Reed less 5 leave 1.
        Assert.Equal((50, 1, 3), (character.Gold, Inventory.CountOf(character, Reed), Wallet.AmountOf(character, money_type_e.specialization_point)));

        // The last level can't be raised any more.
        Game.Do(() =>
        {
            // Gold and Berry are plentiful, so that only the missing row for level 3 can be the
            // reason for the refusal.
            character.Gold = 1000;
            Game.Inventory.Give(character, Berry, 9);
        });
        Assert.Equal(ResultCode_e.SPECIALIZATION_ENHANCE_MAX_LEVEL, Brighten(anna));
    }

    [Fact]
    public void Other_things_are_free_once_and_cost_more_each_time_until_they_are_free_again()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        Game.Do(() => (character.Diamond, character.Get<SpecializationState>().Things) = (12, 1));
        // The steps cost 0, 2, 4 and 4: the price is 2 times the number of paid draws, which stops
        // counting at 2. The sets alternate because a draw never repeats the present one.
        foreach ((int left, int things) in new[] { (12, 2), (10, 1), (6, 2), (2, 1) })
        {
            Assert.Equal(things, anna.Ask<sa_specialization_enhance_material_refresh>(new cq_specialization_enhance_material_refresh())
                .Info.Specialization_enhance_material_meta_id);
            Assert.Equal(left, character.Diamond);
        }
        // The next one would cost 4 again, and 2 are left.
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_specialization_enhance_material_refresh>(new cq_specialization_enhance_material_refresh()));
        // With FreeFrom moved back to 1 the next draw is free: the 2 diamonds stay, and the count
        // of paid draws returns to 0.
        Game.Do(() => character.Get<SpecializationState>().FreeFrom = 1);
        anna.Ask<sa_specialization_enhance_material_refresh>(new cq_specialization_enhance_material_refresh());
        Assert.Equal((2, 0), (character.Diamond, character.Get<SpecializationState>().Paid));
    }

    [Fact]
    public void Points_make_stronger_and_all_of_them_come_back_for_diamonds()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        int alone = Power(character);
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.specialization_point, 4));
        // The path begins at level 1 and ends at 3, so 1, 4 and -1 are no valid targets, while 0
        // has a code of its own. Level 3 is valid but costs 2 + 3 = 5 points, one more than there
        // are.
        foreach ((int path, int level, ResultCode_e refusal) in new[]
        {
            (Attack, 1, ResultCode_e.SPECIALIZATION_ALLOCATE_LEVEL), (Attack, 4, ResultCode_e.SPECIALIZATION_ALLOCATE_LEVEL),
            (Attack, -1, ResultCode_e.SPECIALIZATION_ALLOCATE_LEVEL), (Attack, 0, ResultCode_e.SPECIALIZATION_ALLOCATE_LEVEL_ZERO),
            (999, 2, ResultCode_e.SPECIALIZATION_ALLOCATE_META), (Attack, 3, ResultCode_e.SPECIALIZATION_ALLOCATE_POINT),
        })
            Assert.Equal(refusal, anna.Refused<sa_specialization_allocate>(new cq_specialization_allocate { Allocate_meta_id = path, Request_level = level }));

        // Need_point stands in the row of the level that is left: going from 1 to 2 costs the 2 of
        // the first row.
        Assert.Equal(2, Raise(anna, 2).Remaining_points);
        Assert.Equal(alone + 5, Power(character));
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.specialization_point, 1));
        Assert.Equal(0, Raise(anna, 3).Remaining_points);
        // Strong replaces Weak. If both counted, the gain would be 5 + 9 = 14.
        Assert.Equal(alone + 9, Power(character));
        allocate_info known = Assert.Single(anna.Ask<sa_specialization_allocate_list>(new cq_specialization_allocate_list()).Info);
        Assert.Equal((Attack, 3, Strong), (known.Allocate_meta_id, known.Allocate_level, known.Allocate_ability));

        cq_specialization_allocate_reset wish = new();
        // One less than the 7 diamonds that a reset costs.
        Game.Do(() => character.Diamond = 6);
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_specialization_allocate_reset>(wish));
        Game.Do(() => character.Diamond = 8);
        // The points come back in full, 2 + 3 = 5, which is the Acc_point of level 3.
        Assert.Equal(5, anna.Ask<sa_specialization_allocate_reset>(wish).Return_points);
        Assert.Equal((1, 5, alone), (character.Diamond, Wallet.AmountOf(character, money_type_e.specialization_point), Power(character)));
        // Only 1 diamond is left here too, so this code shows that the missing allocation is
        // checked before the price.
        Assert.Equal(ResultCode_e.SPECIALIZATION_ALLOCATE_RESET_LEVEL, anna.Refused<sa_specialization_allocate_reset>(wish));
    }

    /// <summary>
    /// Only for attempts that must fail: it returns the code of the refusal.
    /// </summary>
    static ResultCode_e Brighten(TestClient client) => client.Refused<sa_specialization_enhance>(new cq_specialization_enhance());

    /// <summary>
    /// The level is the target, not the number of steps.
    /// </summary>
    static sa_specialization_allocate Raise(TestClient client, int level) =>
        client.Ask<sa_specialization_allocate>(new cq_specialization_allocate { Allocate_meta_id = Attack, Request_level = level });

    static GameData World()
    {
        GameData data = new(RealmHost.World())
        {
            Config = RealmHost.World().Config with
            {
                specialization = new()
                {
                    enhance_material_reset_hour = 8, enhance_material_reset_diamond = 2, enhance_material_reset_count_max = 2, allocate_reset_diamond = 7,
                },
            },
        };
        // Acc_point is the sum of the Need_point values of the levels below: 0, 2, 5. The last
        // level has no Need_point, as nothing follows it.
        data.With(
            new item_data { Meta_id = Reed, StackCount = 99 },
            new item_data { Meta_id = Berry, StackCount = 99 },
            new specializationenhance_data
            {
                Meta_id = 1, Enhance_level = 1, Get_point = 3, Money_type = (int)money_type_e.gold, Money_value = 100, Material_data_list = [1, 2],
            },
            new specializationenhance_data { Meta_id = 2, Enhance_level = 2, Need_user_level = 5, Material_data_list = [1, 2] },
            new specializationmaterial_data
            {
                Meta_id = 1, Material_item_meta_id_1 = Reed, Material_item_count_1 = 2, Material_item_meta_id_3 = Reed, Material_item_count_3 = 3,
            },
            new specializationmaterial_data { Meta_id = 2, Material_item_meta_id_1 = Berry, Material_item_count_1 = 1 },
            new specializationmaterial_data { Meta_id = Former, Material_item_meta_id_1 = Berry, Material_item_count_1 = 2 },
            new specializationallocate_data
            {
                Meta_id = Attack,
                Allocate_list =
                [
                    new() { Allocate_index = 1, Need_point = 2 },
                    new() { Allocate_index = 2, Need_point = 3, Acc_point = 2, Ability_meta_id = Weak },
                    new() { Allocate_index = 3, Acc_point = 5, Ability_meta_id = Strong },
                ],
            },
            new ability_data { Meta_id = Weak, Combat_power = 5 },
            new ability_data { Meta_id = Strong, Combat_power = 9 });
        return data;
    }
}
