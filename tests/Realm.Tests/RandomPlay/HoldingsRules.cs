using ardo_msg;

namespace Ardo.Tests;

/// <summary>Says which requests may spend or earn money or items. All others may only move them.</summary>
static class HoldingsRules
{
    const HoldingKinds None = HoldingKinds.None, Money = HoldingKinds.Money, Items = HoldingKinds.Items, All = HoldingKinds.Money | HoldingKinds.Items;

    static readonly Dictionary<Id_e, (HoldingKinds Spent, HoldingKinds Earned)> s_all = new[]
    {
        // Events that aren't requests: somebody enters a zone, where daily gifts wait and dungeons take their price, and somebody finds something.
        Row(All, All, Id_e.cq_zone_enter),
        Row(None, All, Id_e.sn_items_add),
        // A battle for a territory has ended, and the guilds don't get their bids back.
        Row(Money, None, Id_e.sn_guildwar_gameend),

        Row(Money, None, Id_e.cq_items_equip, Id_e.cq_item_relocate, Id_e.cq_item_transcend, Id_e.cq_item_transcend_relocate, Id_e.cq_plateslot_optionadd,
            Id_e.cq_plateslot_expansion, Id_e.cq_inventory_expansion, Id_e.cq_making_add, Id_e.cq_making_room, Id_e.cq_costume_extraction,
            Id_e.cq_costumegacha_summon, Id_e.cq_costumegacha_buy, Id_e.cq_pet_explore_add, Id_e.cq_auction_expansion),
        Row(Items, None, Id_e.cq_collectionbook_add, Id_e.cq_use_compost_item, Id_e.cq_pet_grow, Id_e.cq_pet_naming, Id_e.cq_vehicle_enhance,
            Id_e.cq_pet_play_ask, Id_e.cq_pet_play_response),
        Row(All, None, Id_e.cq_item_enhance, Id_e.cq_socketitem_awaken, Id_e.cq_grind, Id_e.cq_potential_up),
        Row(All, Items, Id_e.cq_item_growth, Id_e.cq_item_growth_add_exp, Id_e.cq_item_fabricating, Id_e.cq_plate_compose, Id_e.cq_pet_upgrade),
        Row(Items, Money, Id_e.cq_items_sell),
        Row(None, Money, Id_e.cq_costumegacha_disassemble),
        Row(None, Items, Id_e.cq_transcend_capsule_make),
        Row(Items, All, Id_e.cq_item_use, Id_e.cq_randombox_item_open),
        Row(All, All, Id_e.cq_buy_product, Id_e.cq_making_get, Id_e.cq_pet_mating_ask, Id_e.cq_pet_mating_response),
        Row(Money, Items, Id_e.cq_pet_explore_get),
        Row(Items, Items, Id_e.cn_skill_fishing_hooking),
        Row(Money, None, Id_e.cq_auction_buy),
        Row(None, All, Id_e.cq_attendance_receive_reward, Id_e.cq_continue_attendance_receive_reward, Id_e.cq_event_attendance_receive_reward,
            Id_e.cq_play_time_reward_receive, Id_e.cq_collection_recv_reward, Id_e.cq_collectionbook_recv_reward, Id_e.cq_growthfund_reward,
            Id_e.cq_fixedcharge_reward, Id_e.cq_coupon_use),

        // People and runs. The last player who is ready starts a run, which takes its price. What a player hasn't collected in a past week comes by mail then.
        Row(All, None, Id_e.cq_change_name, Id_e.cq_zone_revival),
        Row(All, All, Id_e.cq_ready_room, Id_e.cq_make_room, Id_e.cq_quickjoin_room, Id_e.cq_find_room, Id_e.cq_matching_register, Id_e.cq_matching_membervote,
            Id_e.cq_dungeon_select, Id_e.cq_dungeon_select_info, Id_e.cq_dungeon_use_count_reset, Id_e.ca_party_ask_dungeon, Id_e.cq_party_invite_response),
        Row(None, All, Id_e.cq_zone_leave, Id_e.cn_dungeon_cancel, Id_e.cq_couple_reward),
        Row(All, All, Id_e.cq_couple_ask_out, Id_e.cq_couple_reply_ask_out, Id_e.cq_couple_farewell, Id_e.cq_npclike_update, Id_e.cq_donation_npc,
            Id_e.cq_dungeon_instant_complete),

        // Skills and specialization. A reset gives the points back.
        Row(All, None, Id_e.cq_skill_levelup),
        Row(Money, None, Id_e.cq_skill_deck_slot_open, Id_e.cq_change_job, Id_e.cq_unionskill_open, Id_e.cq_specialization_allocate,
            Id_e.cq_specialization_enhance_material_refresh, Id_e.cq_specialization_deploy_unlock, Id_e.cq_specialization_deploy_add),
        Row(Money, Money, Id_e.cq_skill_reset, Id_e.cq_specialization_allocate_reset),
        Row(All, Money, Id_e.cq_specialization_enhance),

        // Guilds. The rewards of a past day or week come by mail as soon as somebody looks at the new quests or contributes something.
        Row(Money, All, Id_e.cq_guild_create, Id_e.cq_guild_donation),
        Row(Money, None, Id_e.cq_guild_refresh_donation_count, Id_e.cq_guild_storage_expansion, Id_e.cq_store_product_list, Id_e.cq_guild_buff_use,
            Id_e.cq_guild_buff_levelup, Id_e.cq_guild_raid_enter, Id_e.cq_alliance_create, Id_e.cq_territory_facility_enhance),
        Row(None, All, Id_e.cq_guild_quest_list, Id_e.cq_guild_quest_accept, Id_e.cq_guild_quest_reward, Id_e.cq_guild_mission_reward),
        // A guild that ends takes its money with it.
        Row(Money, All, Id_e.cq_guild_leave, Id_e.cq_guild_disband, Id_e.cq_guild_remove_member),

        // Quests. Whoever gives up a quest that a letter has brought gets the letter back. When a new day has begun, the list that the realm sends brings the
        // rewards of yesterday's missions.
        Row(None, Items, Id_e.cq_quest_giveup),
        Row(None, All, Id_e.cq_quest_reward, Id_e.cq_quest_rewardall, Id_e.cq_conduct_reward, Id_e.cq_quality_reward, Id_e.cq_quality_rewardall,
            Id_e.cq_refresh_event_quest),
        Row(Money, All, Id_e.cq_refresh_dailyrandom_quest),
        Row(Money, None, Id_e.cq_maribel_quality_open),
        Row(Items, None, Id_e.cq_quest_item_give, Id_e.cq_darklair_show_reward),
        Row(Items, All, Id_e.cq_darklair_choice_reward),
    }.SelectMany(row => row).ToDictionary();

    /// <summary>Returns what the requests may spend and earn together.</summary>
    public static (HoldingKinds Spent, HoldingKinds Earned) Of(IEnumerable<Id_e> requests) => requests.Select(request => s_all.GetValueOrDefault(request))
        .Aggregate(default((HoldingKinds Spent, HoldingKinds Earned)), (all, one) => (all.Spent | one.Spent, all.Earned | one.Earned));

    /// <summary>Whether all that these requests earn is noted with <see cref="HoldingsCheck.Promise"/>.</summary>
    public static bool ArePromised(IEnumerable<Id_e> requests) =>
        requests.All(request => request is Id_e.cq_quest_reward or Id_e.cq_quest_rewardall || s_all.GetValueOrDefault(request).Earned == None);

    static IEnumerable<KeyValuePair<Id_e, (HoldingKinds, HoldingKinds)>> Row(HoldingKinds spent, HoldingKinds earned, params Id_e[] requests) =>
        requests.Select(request => KeyValuePair.Create(request, (spent, earned)));
}
