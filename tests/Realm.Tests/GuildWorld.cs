/*
 * Builds the rules data for guild tests: it starts from RealmHost.World(), replaces its Config and
 * adds rows for guilds, buffs, quests, ranks, rewards and shops. Make does all of this and returns
 * the filled object. The rows refer to each other by Meta_id, so an id changed in one row must
 * also be changed in the rows that name it. The public constants let callers name these rows
 * without repeating numbers.
 */
using ability_meta;
using Ardo.Realm.Rules;
using ardo_define;
using buff_meta;
using guild_meta;
using guildQuest_meta;
using money_meta;
using rank_meta;
using reward_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Tests;

/// <summary>The test world with the rules for guilds, in which everything is unlocked early.</summary>
static class GuildWorld
{
    /// <summary>
    /// Price is an amount of gold, the Create_gold of the first guild row; the others are Meta_ids
    /// of rows in Make. Skill stands in three places that must agree: the guild's Buffs, its level
    /// 1 unlock and the buff row.
    /// </summary>
    public const int Skill = 9361, Hunt = 701, Errand = 711, Shelf = 5330, TopShelf = 5331, Tea = 62401, Feast = 62411, Price = 100;

    public static GameData Make()
    {
        // Config is replaced as a whole, so settings other than these two have their defaults,
        // whatever RealmHost.World() holds.
        GameData data = new(RealmHost.World()) { Config = new() { change_guild_name_price = 5, store_guild_reset_diamond = 2 } };
        // The row is changed in place and has to exist: without a Warrior row this line throws.
        data.Find<character_meta.character_data>(RealmHost.Warrior)!.Sex = sex_e.male;
        // Range takes a start and a count, so the paths run from sign1 at index 0 to sign16 at
        // index 15. Both guild rows are given this same list.
        List<GuildEmblemInfo> signs = [.. Enumerable.Range(1, 16).Select(number => new GuildEmblemInfo { Path = $"sign{number}" })];
        // Reward 9741 is used four times: by both steps of Hunt and as the week and season reward
        // of the rank row. A change to it therefore affects quests and ranking alike, while 9743
        // belongs to Errand. The second guild row sets no levels, donations or unlocks.
        data.With(
            new guild_data
            {
                Meta_id = 52000001, Create_gold = Price, Create_level = 1, Emblem_infos = signs,
                Level_infos =
                [
                    new() { Level = 1, Need_exp = 100, Battleslot_count = 1, Max_member = 12, Donation_count = 5, Reward_count = 3, Guild_storage = 2 },
                    new() { Level = 2, Battleslot_count = 2, Max_member = 14, Donation_count = 5, Reward_count = 6, Guild_storage = 4 },
                ],
                Donations =
                [
                    new()
                    {
                        // One donation costs 10 gold and brings 10 guild gold and 20 guild exp, so
                        // five make the 100 of level 1's Need_exp. One also covers the
                        // Guild_use_gold of Skill at level 1 (10), but its Guild_levelup_gold (15)
                        // takes two.
                        Donate_type = money_type_e.gold, Donate_unit_amount = 10, Reward_guild_gold = 10, Reward_guild_exp = 20, Reward_pc_contribution = 5,
                        Reward_pc_point = 8, Cost_reset = 3, Reset_limit = 1,
                    },
                ],
                Buffs = [new() { Buff_meta_id = Skill }],
                Unlocks =
                [
                    new() { Level = 1, Type = GuildUnlockType_e.Buff, Value = Skill },
                    new() { Level = 1, Type = GuildUnlockType_e.Shop, Value = 0 },
                    new() { Level = 1, Type = GuildUnlockType_e.Shop, Value = 1 },
                    new() { Level = 1, Type = GuildUnlockType_e.Alliance, Value = 1 },
                ],
            },
            new guild_data { Meta_id = 52000002, Create_gold = 20, Create_level = 1, Emblem_infos = signs },
            new ability_data { Meta_id = 7101, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 50 },
            new buff_data
            {
                Meta_id = Skill,
                Level_data_list =
                [
                    new() { Duration_time = 60_000, Ability_meta_id = 7101, Guild_use_gold = 10, Guild_levelup_gold = 15, Need_guild_level = 1 },
                    new() { Level = 2, Duration_time = 60_000, Ability_meta_id = 7101, Guild_use_gold = 20 },
                ],
            },
            new reward_data
            {
                Meta_id = 9741,
                Reward_type_value_list =
                [
                    new() { Type = RewardType_e.guild_exp, Value = 30 },
                    new() { Type = RewardType_e.guild_money_key, Value = 2 },
                    new() { Type = RewardType_e.item_meta_id, Value = RealmHost.Potion, Count = 3 },
                    new() { Type = RewardType_e.guild_point, Value = 10 },
                ],
            },
            new reward_data
            {
                Meta_id = 9743,
                Reward_type_value_list =
                [
                    new() { Type = RewardType_e.guild_money_gold, Value = 50 },
                    new() { Type = RewardType_e.guild_contribution, Value = 5 },
                ],
            },
            new rank_data
            {
                Meta_id = 10500, Rank_type = rank_type_e.guild, Rank_second_type = rank_second_type_e.RANK_POINT,
                Grade_infos = [new() { Grade_rank_min = 1, Grade_rank_max = 300, Week_reward_meta_id = 9741, Season_reward_meta_id = 9741 }],
            },
            new guildQuest_data
            {
                Meta_id = Hunt, Type = QuestType_e.GuildQuest,
                Steps =
                [
                    new() { Condition_type = QuestCategory_e.Hunt, Condition_count = 2, Reward_meta_id = 9741 },
                    new() { Condition_type = QuestCategory_e.NestOrHell, Condition_count = 4, Reward_meta_id = 9741 },
                ],
            },
            new guildQuest_data
            {
                Meta_id = Errand, Type = QuestType_e.GuildMission,
                Steps = [new() { Condition_type = QuestCategory_e.Hunt, Condition_count = 1, Reward_meta_id = 9743 }],
            },
            new store_data { Meta_id = Shelf, Type = store_category_e.guild_metertial },
            new store_data { Meta_id = TopShelf, Type = store_category_e.guild_metertial_master },
            new storeproduct_data
            {
                Meta_id = Tea, Store_meta_id = Shelf, Price1_type = money_type_e.guild_point, Price1_value = 1, Item_meta_id = RealmHost.Potion,
                Buy_limit_type = BuyLimitType_e.week, Buy_limit_count = 1,
            },
            new storeproduct_data
            {
                Meta_id = Feast, Store_meta_id = TopShelf, Price1_type = money_type_e.guild_point, Price1_value = 1, Item_meta_id = RealmHost.Potion,
                Item_count_min = 2, Buy_limit_type = BuyLimitType_e.week, Buy_limit_count = 1, Guild_member_grade = ardo_define_guild.GuildMemberGrade_e.Master,
            });
        return data;
    }
}
