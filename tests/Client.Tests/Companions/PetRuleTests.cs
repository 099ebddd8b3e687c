/*
 * Checks the arithmetic behind the pet windows: experience, useful food, travel time, bonus steps
 * and the remaining time of a mood. The constructor fills the tables with one cat and four kinds
 * of food, and `Thing` puts an item into the inventory and returns its element for the
 * calculations. Two further tests cover the window that asks or answers and the list of travelling
 * pets, both of which are shared state outside the test class.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using levelbonus_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>The calculations of the pet windows.</summary>
public class PetRuleTests : PlayerHost
{
    const int CAT = 1, CAT_ITEM = 70, FOOD = 71, TREAT = 72, SWEET = 73, STONE = 74;

    public PetRuleTests()
    {
        // The foods cover the combinations: experience, experience with a buff, a buff alone, and
        // neither. `Max_exp` is a running total over the levels, not the amount for one level.
        MetaTable.Instance.With(
            new item_data { Meta_id = CAT_ITEM, Item_type = ItemType_e.PetCat, Extra_value = CAT },
            new item_data { Meta_id = FOOD, Item_type = ItemType_e.EtcFood, Extra_type = Extra_Type_e.Pet_AddExp, Extra_value = 100 },
            new item_data
            {
                Meta_id = TREAT, Item_type = ItemType_e.EtcFood, Extra_type = Extra_Type_e.Pet_AddExp, Extra_value = 100,
                Extra_type2 = Extra_Type_e.Buff_meta_id, Extra_value2 = 9,
            },
            new item_data { Meta_id = SWEET, Item_type = ItemType_e.EtcFood, Extra_type2 = Extra_Type_e.Buff_meta_id, Extra_value2 = 9 },
            new item_data { Meta_id = STONE, Item_type = ItemType_e.EtcFood },
            new pet_data
            {
                Meta_id = CAT, Item_meta_link = CAT_ITEM, Pet_levels = [new() { Max_exp = 100 }, new() { Max_exp = 300 }, new() { Max_exp = 600 }],
            });
    }

    /// <summary>
    /// The end of the level below is subtracted from both numbers. At level 2 with 150 experience
    /// that is 150 - 100 = 50 of 300 - 100 = 200, and 600 - 150 = 450 remain to the last level.
    /// </summary>
    [Theory]
    [InlineData(1, 40, 40, 100, 560)]
    [InlineData(2, 150, 50, 200, 450)]
    [InlineData(3, 600, 300, 300, 0)]
    [InlineData(9, 600, 300, 300, 0)] // above the highest level in the table
    public void ALevelShowsHowFarItIs(int level, int exp, int current, int needed, int rest) =>
        Assert.Equal(((current, needed), rest), (PetPage.ExpOf(Thing(CAT_ITEM, 1, level, exp)), PetPage.RemainTotalExp(Thing(CAT_ITEM, 1, level, exp))));

    /// <summary>
    /// The count is the missing experience divided by 100, rounded up and capped by what is held:
    /// 250 needs 3, but with 2 in the bag it is 2. Food with a buff is worth one even to a full
    /// pet.
    /// </summary>
    [Theory]
    [InlineData(FOOD, 250, 5, 3)]
    [InlineData(FOOD, 300, 5, 3)]
    [InlineData(FOOD, 250, 2, 2)]
    [InlineData(FOOD, 0, 5, 0)]
    [InlineData(TREAT, 0, 5, 1)]
    [InlineData(SWEET, 250, 5, 1)] // it only gives a buff
    [InlineData(STONE, 250, 5, 0)]
    public void NobodyFeedsMoreThanAPetCanUse(int food, int rest, int held, int useful) => Assert.Equal(useful, PetPage.UsefulCount(rest, Thing(food, held)));

    [Fact]
    public void AJourneyTakesTheTimeOfItsPlaceLessThatOfThePet()
    {
        // The saving is counted in ten-thousandths: 2500 takes a quarter off 600 and leaves 450.
        // Halves go to the even number, so 2.5 becomes 2 and 3.5 becomes 4.
        Assert.Equal([450, 1500, 2, 4], [Minutes(2500, 600), Minutes(0, 1500), Minutes(5000, 5), Minutes(5000, 7)]);

        static int Minutes(int faster, int needed) => PetInvestigateInfo.MinutesOf(new() { Explore_time = faster }, new() { Need_time = needed });
    }

    /// <summary>
    /// The number counts the steps reached. Below the first step there is no reached one, and after
    /// the last there is no next one; the test writes 0 for either.
    /// </summary>
    [Theory]
    [InlineData(9, 0, 0, 10)]
    [InlineData(25, 2, 20, 30)]
    [InlineData(40, 3, 30, 0)]
    public void LevelsTogetherReachTheirSteps(int levels, int number, int reached, int next)
    {
        MetaTable.Instance.With(new levelbonus_data
        {
            Meta_id = 1, Bonus_info_list = [.. new[] { 10, 20, 30 }.Select(total => new bonus_info { Total_level = total })],
        });
        TotalLevelGrade grade = TotalLevelGrade.Of(1, levels)!.Value;
        Assert.Equal((number, reached, next), (grade.Number, grade.Reached?.Total_level ?? 0, grade.Next?.Total_level ?? 0));
        // No bonus row has the id 2, so there is no grade at all, unlike the grade with number 0
        // for too few levels.
        Assert.Null(TotalLevelGrade.Of(2, levels));
    }

    /// <summary>
    /// Rounding comes before the split into minutes, so 59.2 seconds turn into a full minute and
    /// not into `0 : 60`. Time that has run out stays at zero.
    /// </summary>
    [Theory]
    [InlineData(59.2, "1 : 00")]
    [InlineData(62, "1 : 02")]
    [InlineData(0.5, "0 : 01")]
    [InlineData(-3, "0 : 00")]
    public void TheTimeOfAGoodMoodIsRoundedUp(double seconds, string text) => Assert.Equal(text, UiFormat.Remaining(TimeSpan.FromSeconds(seconds)));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OneWindowAsksWhetherPetsMayPlayOrAnswers(bool isAsking)
    {
        UIManager ui = UIManager.Instance!;
        int other = Come(8, WARRIOR).p_UnitData.InstantID;
        PlayPetUI window = ui.Open<PlayPetUI, PlayPetUI.PetParam>(eUI_TYPE.PlayPet, new(other, isAsking, new ItemInfo { Item_meta_id = CAT_ITEM }))!;
        // The waiting count belongs to the side that answers.
        Assert.NotEqual(isAsking, window.m_lbMatingWaitCount.Active);
        window.m_btnRequest.Clicked.Invoke();
        // Whoever asks waits for the answer.
        Assert.Equal(isAsking, ui.IsOpenUI(eUI_TYPE.PlayPet));
    }

    [Fact]
    public void APetIsOnlyInOnePlace()
    {
        Item.Element pet = Thing(CAT_ITEM, 1);
        // The item comes in with level 0, yet the pet counts as level 1.
        Assert.Equal((1, 1), (pet.Level, PetManager.GetPetCount()));
        PetManager.AddPetInvestigate(new making_item { Db_id = 5, Exploring_pet_db_id = pet.DbId });
        // The second journey has another id but the same pet, so the list must not grow.
        PetManager.AddPetInvestigate(new making_item { Db_id = 6, Exploring_pet_db_id = pet.DbId });
        Assert.Single(PetManager.investigateData.ListInvestigate);
    }

    /// <summary>
    /// `kind` serves as both the database id and the meta id, which lets the element be fetched by
    /// its kind. Two separate items of one kind can't be made this way.
    /// </summary>
    static Item.Element Thing(int kind, int count, int level = 0, int exp = 0)
    {
        Items.ItemManager.Instance.Insert(
            [new ItemInfo { Item_db_id = kind, Item_meta_id = kind, Item_count = count, Item_reinforce_level = level, Item_exp = exp }]);
        Items.ItemManager.GetElement(kind, out Item.Element thing);
        return thing;
    }
}
