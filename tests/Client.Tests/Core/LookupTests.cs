/*
 * Checks lookups that turn enum values and table data into icon names, sort orders, equipment
 * places and reward lists, with a look at the formula evaluator. Most cases aim at the edges:
 * values without an entry of their own, empty slots and rewards without an amount. Each test calls
 * the lookup directly and compares the result.
 */
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using ardo_msg_inventory;
using dungeon_meta;
using item_meta;
using money_meta;

namespace Ardo.Core;

public class LookupTests : GameHost
{
    [Fact]
    public void EveryValueHasItsFallback()
    {
        Assert.Equal("icon_class_assassin", GameDataFunc.GetClassIconName(JobType_e.Assassin));
        // The doubled underscore is intended: the prefix "icon_class_" is followed by "_begin",
        // the lower-case name of the start marker.
        Assert.Equal("icon_class__begin", GameDataFunc.GetItemEquipImpossibleSpriteName(WeaponType_e.Dagger));
        Assert.Equal("thumbnail_ch_archer", GameDataFunc.GetClassThumbnail(JobType_e.Archer, (sex_e)7));
        Assert.Equal("quest_icon_active_hard",
            GameDataFunc.GetSymbolName(QuestType_e.Main, QuestCategory_e.Hunt, false, quest_meta.RetryType_e.Retry_and_popup));
        Assert.Equal("unionpoint", GameDataFunc.GetMoneyImgName(money_type_e.unionpoint));
        Assert.Equal("item", GameDataFunc.GetMoneyLocalizeName(money_type_e.item, 5));
        Assert.Equal(default, GameDataFunc.ToMoneyType(RewardType_e.honor_coin));
        Assert.Equal("", GameDataFunc.GetGardenSpriteName(DungeonType_e.Hell));
        Assert.Equal((6999, 9998), (ItemManager.GetTypeOrder(ItemType_e.UsePotion, 0), ItemManager.GetTypeOrder(ItemType_e.EquipNormal, EquipType_e.Helmet)));
    }

    [Fact]
    public void EveryClassHasAllPictures()
    {
        // The markers at both ends are left out. A job added between them is tested at once and
        // needs its pictures for both sexes.
        foreach (JobType_e job in Enum.GetValues<JobType_e>().Where(job => job is > JobType_e._BEGIN and < JobType_e.All))
            foreach (sex_e sex in (sex_e[])[sex_e.male, sex_e.female])
            {
                Assert.NotEmpty(GameDataFunc.GetPortrait(job, sex));
                Assert.NotEmpty(GameDataFunc.GetThumbnail(job, sex));
                Assert.NotEmpty(GameDataFunc.GetFullBodyImage(job, sex));
            }
    }

    /// <summary>
    /// Signs of equal rank work from left to right: 1 - 2 - 1.5 is -2.5, and 10 % 4 is 2, which
    /// halved gives 1. Grouped from the right, the latter would be 10 % 2, which is 0.
    /// </summary>
    [Theory]
    [InlineData("12*(3+4)", "84")]
    [InlineData("1 - 2 - 3 * 0.5", "-2.5")]
    [InlineData("10 % 4 / 2", "1")]
    [InlineData("-(2+3)", "-5")]
    public void FormulasKeepTheOrderOfTheirSigns(string formula, string value) => Assert.Equal(value, Formula.EvaluateFormula(formula));

    [Fact]
    public void ACostumeHasThePlaceOfItsLastItem()
    {
        costume_meta.costume_data costume = new() { Item_meta_weapon_id2 = 5, Item_meta_wing_id = 6 };
        Assert.Equal(EquipType_e.Wing, CostumeLookups.GetCostumeEquipPositionType(costume));
        // Asking for the weapon place finds the second weapon although the first is empty; asking
        // for the first slot by its index gives 0.
        Assert.Equal(5, CostumeLookups.GetCostumeItemMetaId(costume, EquipType_e.Weapon));
        Assert.Equal(0, CostumeLookups.GetCostumeItemMetaId(costume, costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1));
        Assert.Equal(EquipType_e.Helmet, CostumeLookups.GetCostumeEquipPositionType(new()));
    }

    [Fact]
    public void RewardsAreListedWithoutWhatIsNothing()
    {
        // The item has no count and the experience no value yet, so only the gold is listed. Once
        // the value is 3, the experience follows the gold, and the item is still left out.
        RewardGroup group = new() { Gold = 500, Items = [new() { Item_meta_id = 1 }], Reward_info = new() { Reward_type = RewardType_e.exp } };
        Assert.Equal([new(RewardType_e.gold, 0, 500)], RewardGroupItem.MakeRewardGroupList(group));
        group.Reward_info.Value = 3;
        Assert.Equal([new(RewardType_e.gold, 0, 500), new(RewardType_e.exp, 0, 3)], RewardGroupItem.MakeRewardGroupList(group));
    }
}
