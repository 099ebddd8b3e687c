namespace netstd ardo_msg_area

include "activate_meta.thrift"
include "ardo_define.thrift"
include "ardo_define_guild.thrift"
include "ardo_msg_buff.thrift"
include "ardo_msg_define.thrift"
include "ardo_msg_inventory.thrift"
include "npc_meta.thrift"
include "rank_meta.thrift"
include "spawner_meta.thrift"
include "storeproduct_meta.thrift"

enum ReviveType_e {
  _BEGIN = 0
  Point = 1
  Curr = 2
  Auto = 3
  Other = 4
  _END = 5
}

enum MobPlayState_e {
  _BEGIN = 0
  Normal = 1
  Battle = 2
  _END = 3
}

struct Skillinfo {
  1: optional i32 skill_meta_id
  2: optional i16 skill_level_index
  3: optional list<i8> equip_infos
}

struct CharacterInfo2 {
  1: optional double pos_x
  2: optional double pos_y
  3: optional double pos_z
  4: optional double pos_angle
  5: optional double move_speed
  6: optional string name
  7: optional string guild_name
  8: optional list<ardo_msg_buff.buff_info2> buff_infos
  100: optional i16 sync_var_size
  101: optional binary sync_var_mask
  102: optional binary sync_var_values
  213: optional list<ardo_define.ItemInfo> items
  214: optional list<ardo_msg_define.potential_info> potential_infos
  215: optional list<Skillinfo> skillinfos
  216: optional i32 last_quest_meta_id
  217: optional i32 title
  218: optional string profile_area
  219: optional string profile_introduce
  210: optional ardo_msg_inventory.costume_equip_Info equip_costume
  211: optional ardo_msg_inventory.equipInfos equipinfo2
  212: optional list<i32> default_equip_items
  9: optional bool maribel_quality_open
  10: optional ardo_msg_define.couple_info couple_info
}

struct sa_zone_enter {
  3: optional list<ardo_define.ItemInfo> inventory_iteminfos
  4: optional bool is_unclaimed = true
  5: optional i32 territroy_owner_guild_emblem
  6: optional string territroy_owner_guild_name
  7: optional double tax_rate
  8: optional list<ardo_msg_define.match_member_info> blue_team_members
  9: optional list<ardo_msg_define.match_member_info> red_team_members
  10: optional i64 my_team_id
  11: optional i32 daily_quest_level
  12: optional i32 zone_meta_id
  13: optional i64 zone_channel_id
}

struct sa_zone_character_info2 {
  1: optional CharacterInfo2 characterInfo
  2: optional i64 team_id
  5: optional i32 charge_energy_tick
}

struct sa_zone_character_reconnect2 {
  3: optional CharacterInfo2 characterInfo
}

struct sa_zone_other_character_info2 {
  4: optional i32 unit_instant_id
  5: optional CharacterInfo2 characterInfo
  6: optional i32 costumes_count
  8: optional ardo_msg_define.growth_point growth_info
}

struct sa_zone_guild_position_info {
  2: optional list<ardo_define.Float3> guild_pos_infos
}

struct sa_zone_worldmap_list {
  3: optional i32 world_meta_id
  4: optional list<i32> activate_zone_ids
}

struct sa_zone_worldmap_move {
  3: optional i32 zone_meta_id
  4: optional i32 charge_gold
}

struct sa_zone_vehicle {
  2: optional i32 vehicleId
  4: optional i64 vehicleDBid
  5: optional double maxSpeed
}

struct sn_zone_update_unit {
  1: optional i32 unit_instant_id
  2: optional i32 title
  3: optional string profile_area
  4: optional string profile_introduce
  5: optional string guild_name
  6: optional i64 team_id
  7: optional string alliance_name
  100: optional i16 sync_var_size
  101: optional binary sync_var_mask
  102: optional binary sync_var_values
}

struct sn_zone_move_unit {
  1: optional i32 unitId
  2: optional double dest_x
  3: optional double dest_y
  4: optional double dest_z
  8: optional double speed
}

struct sn_zone_stop_unit {
  2: optional i32 unitId
  31: optional double stopPosition_x
  32: optional double stopPosition_y
  33: optional double stopPosition_z
  41: optional double stopAngle_y
}

struct sn_zone_push_back {
  2: optional i32 unitId
  31: optional double unitPosition_x
  32: optional double unitPosition_y
  33: optional double unitPosition_z
  41: optional double unitAngle_y
  51: optional double destPosition_x
  52: optional double destPosition_y
  53: optional double destPosition_z
}

struct sn_zone_mod_hp {
  1: optional i32 instant_id
  2: optional i32 hp
  3: optional i32 added_value
}

struct sn_zone_mod_speed {
  1: optional double max_speed
  2: optional i32 instant_id
}

struct sn_zone_level_up {
  2: optional i32 level
  3: optional i32 hp
  4: optional i32 maxHp
}

struct sn_zone_unit_dead {
  2: optional i32 unit_instant_id
}

struct sn_zone_phase {
  1: optional bool enter_phase
}

struct sn_update_ani {
  3: optional i32 unit_instant_id
  4: optional bool sit
}

struct sn_activate_move {
  1: optional activate_meta.ActiveType_e type
  2: optional i32 meta_id
  3: optional double x
  4: optional double y
  5: optional double z
}

struct sn_emoticon {
  2: optional i32 unit_instant_id
  3: optional i32 emoticon_meta_id
}

struct sn_zone_vehicle {
  2: optional i32 unitInstanceId
  3: optional i32 vehicleId
  4: optional double maxSpeed
}

struct sa_zone_revival {
  3: optional i32 hp
  4: optional i32 maxHp
}

struct sn_zone_revival {
  2: optional i32 hp
  3: optional i32 dest_instant_id
  4: optional i32 maxHp
  5: optional ReviveType_e type
}

struct sa_zone_other_revival {
  2: optional i32 other_instant_id
}

struct fade_out_info {
  1: optional spawner_meta.RemoveType_e remove_type
  2: optional i32 fade_out_instant_id
}

struct fade_in_info {
  1: optional double pos_x
  2: optional double pos_y
  3: optional double pos_z
  4: optional double pos_angle
  5: optional double move_speed
  6: optional string name
  7: optional string guild_name
  8: optional list<ardo_msg_buff.buff_info2> buff_infos
  9: optional i64 team_id
  10: optional i32 with_unit_id
  11: optional double dest_x
  12: optional double dest_y
  13: optional double dest_z
  14: optional string alliance_name
  100: optional i16 sync_var_size
  101: optional binary sync_var_mask
  102: optional binary sync_var_values
}

struct sn_zone_fade {
  1: optional list<fade_in_info> fade_in_units
  2: optional list<fade_out_info> fade_out_infos
}

struct sn_zone_fade_in {
  2: optional list<fade_in_info> fade_in_units
}

struct sn_zone_fade_out {
  2: optional list<fade_out_info> fade_out_infos
}

struct sa_talk_npc_normal {
  2: optional i32 unit_instant_id
}

struct sa_talk_npc_open_store {
  2: optional npc_meta.NpcType_e type
  3: optional i32 unit_instant_id
  4: optional bool is_master
  5: optional list<i32> receivable_quests
  6: optional list<ardo_define.QuestStepInfo> proceeding_quest
}

struct sa_talk_npc_guild_quest_store {
  2: optional i32 unit_instant_id
  3: optional bool is_master
  4: optional list<i32> receivable_quests
  5: optional list<ardo_define.QuestStepInfo> proceeding_quest
}

struct storeproduct_instance {
  1: optional i32 instance_id
  2: optional i32 storeproduct_meta_id
  3: optional i32 count
  4: optional i32 buy_limit_count
  5: optional string inapp_price
  6: optional storeproduct_meta.Mark_e mark
  7: optional i32 price1_value
  8: optional i16 order
}

struct sa_store_product_list {
  2: optional list<storeproduct_instance> product_list
  5: optional i64 refresh_time
  6: optional i32 force_refresh_count
}

struct sa_buy_product {
  3: optional i32 product_instance_id
  4: optional i32 storeproduct_meta_id
  5: optional i32 buy_limit_count
  6: optional list<ardo_define.ItemInfo> items
  7: optional bool gacha
  8: optional bool free_buy_flag
}

struct sa_product_hotnew {
  1: optional string json_data
}

struct sa_donation_npc {
  1: optional i32 remain_money
}

struct sa_growthfund_info {
  3: optional list<i32> complete_reward_growthfund_infos
}

struct sa_growthfund_reward {
  1: optional i32 growthfund_meta_id
}

struct FixedChargeInfo {
  1: optional i32 storeproduct_meta_id
  2: optional i64 start_date
  3: optional i64 end_date
  4: optional i64 recv_date
}

struct sn_fixedcharge_info {
  1: optional list<FixedChargeInfo> infos
}

struct sa_fixedcharge_reward {
  3: optional list<FixedChargeInfo> infos
}

struct sa_hottime_events {
  1: optional list<ardo_msg_define.zone_event> events
}

struct sa_conduct_reward {
  1: optional i32 conduct_meta_id
  2: optional ardo_define.ConductReward_e conduct_type
  3: optional i32 step
  5: optional rank_meta.rank_type_e rank_type
  6: optional rank_meta.rank_second_type_e rank_second_type
}

struct sn_conduct_list {
  2: optional list<ardo_msg_define.conduct_reward> conduct_rewards
}

struct pkzone_active_info {
  1: optional i32 event_zone_meta_id
  2: optional i64 open_time
  3: optional i64 close_time
  4: optional i32 value
}

struct pkzone_wanted_player_info {
  1: optional string name
  2: optional i32 character_meta_id
  3: optional i32 character_level
  4: optional ardo_define.JobType_e job
  5: optional string guild_name
  6: optional i32 guild_level
  7: optional i64 pc_db_id
  8: optional i64 guild_db_id
  9: optional i32 guild_emblem
  10: optional i32 wanted_reward_point
}

struct sa_pkzone_info {
  1: optional list<pkzone_active_info> pkzone_infos
}

struct sa_pkzone_wanted_player_list {
  1: optional list<pkzone_wanted_player_info> player_infos
}

struct sn_pkzone_state {
  1: optional ardo_define.Event_Zone_Step_e step
}

struct sn_pkzone_update_player_info {
  1: optional i32 chain_kill_count
  2: optional i32 kill_count
  3: optional i32 death_count
  4: optional i32 recv_reward_point
  5: optional i32 wanted_reward_point
}

struct sn_pkzone_wanted_player_kill {
  1: optional string kill_player_name
  2: optional string wanted_player_name
  3: optional i32 reserved_wanted_point
}

struct sn_pkzone_reward_wanted_point {
  1: optional i32 reserved_wanted_point
}

struct spa_trigger {
  1: optional i32 trigger_meta_id
  2: optional i32 buff_meta_id
  3: optional i32 duration
  4: optional i64 start_time
  5: optional i64 end_time
}

struct sa_spa_list {
  2: optional list<spa_trigger> spa_lists
}

struct sn_enter_hotspot {
  2: optional i32 hotspot_meta_id
  3: optional i64 enter_time
}

struct sn_leave_hotspot {
  2: optional i32 hotspot_meta_id
}

struct sn_enter_spa {
  2: optional i64 enter_time
  3: optional i32 trigger_meta_id
  4: optional i32 buff_meta_id
}

struct sn_leave_spa {
  2: optional i64 leave_time
}

struct sn_spa_leave_warning {
  2: optional i64 enter_time
  3: optional i64 leave_time
}

struct sn_spa_update {
  2: optional i32 trigger_meta_id
  3: optional i32 buff_meta_id
  4: optional i32 spa_duration
}

struct sn_enter_fishing_point {
  1: optional ardo_define.fishing_type type
}

struct sn_leave_fishing_point {
  1: optional ardo_define.fishing_type type
}

struct sn_fishing_spacial_rate_index {
  2: optional i32 spacial_rate_index
}

struct sn_enter_trigger {
  1: optional activate_meta.ActiveType_e type
}

struct sn_weather_info {
  1: optional i32 weather_meta_id
}

struct sa_change_job {
  1: optional i32 changejob_meta_id
}

struct change_job_skill_info {
  1: optional i32 sour_skill_meta_id
  2: optional i32 des_skill_meta_id
}

struct sn_change_job_skill_info {
  1: optional list<change_job_skill_info> change_job_skill_infos
}

struct sa_change_name {
  1: optional ardo_define.ChangeNameType type
  11: optional ardo_define.ChangeNameStepType step_type
  2: optional string name
}

struct sa_client_option {
  2: optional ardo_msg_define.ClientOption client_option
}

struct sa_update_client_option {
  2: optional ardo_msg_define.ClientOption client_option
}

struct sa_unionskill_info {
  1: optional i32 sum_char_lv
  2: optional list<i32> equip_infos
  3: optional list<i32> open_infos
}

struct sa_unionskill_open {
  1: optional i32 unionskill_meta_id
}

struct sa_unionskill_equip {
  1: optional i32 unionskill_meta_id
}

struct sa_potential_up {
  2: optional i32 potential_meta_id
  3: optional i32 level
  5: optional list<i64> materialitemdbids
}

struct sa_proud_item {
  2: optional i64 item_db_id
}

struct sa_proud_item_info {
  2: optional i32 unit_instant_id
  3: optional list<ardo_define.ItemInfo> items
}

struct sn_proud_item {
  3: optional i32 unit_instant_id
}

struct SearchCharacterInfo {
  1: optional i64 pc_db_id
  2: optional i16 pc_level
  9: optional i32 pc_meta_id
  4: optional i32 pc_cp
  5: optional i64 guild_db_id
  6: optional i32 guild_emblem
  7: optional string guild_name
  8: optional string pc_name
  10: optional bool is_online
}

struct sa_search_character {
  1: optional i32 total_count
  2: optional list<SearchCharacterInfo> search_character_infos
}

struct SimplePcInfo {
  1: optional i32 unit_instant_id
  2: optional i32 guild_emblem
  3: optional string guild_name
  4: optional ardo_define_guild.GuildMemberGrade_e guildmember_grade
  5: optional i32 level
  6: optional i32 combat_power
}

struct sa_simple_pc_info {
  2: optional list<SimplePcInfo> simple_pc_info_list
}

struct sn_save_warppoint {
  1: optional i32 curr_save_warppoint
  2: optional i32 next_save_warppoint
}

struct sa_save_warppoint {
  1: optional i32 save_warppoint
}

struct sn_summon_boss_alarm {
  1: optional i32 unit_meta_id
  2: optional i32 zone_meta_id
  3: optional double x
  4: optional double y
  5: optional double z
}

struct sa_local_channel_list {
  1: optional list<i32> channels
}

struct sn_showmessage {
  1: optional i32 msg_meta_id
  2: optional activate_meta.ActiveType_e type
}

struct sn_notify_get_special_item {
  1: optional ardo_msg_define.GetItemPlace_e place_type
  2: optional i32 place_meta_id
  3: optional i32 item_meta_id
  4: optional string character_name
}

struct sa_zone_loading_complete {}

struct sa_zone_leave {}

struct sa_zone_update_pc_profile {}

struct sa_zone_req_revival {}

struct sa_talk_npc_open_quest {}

struct sa_change_pk_mode {}

struct sa_warp_summon_boss_pos {}

struct sa_local_channel_enter {}

struct cq_zone_character_info {
  2: optional i64 characterId
}

struct cq_zone_leave {}

struct cq_product_hotnew {}

struct cq_zone_guild_position_info {}

struct cq_zone_revival_cancel {}

struct cq_warp_summon_boss_pos {}

struct cq_warp_summon_boss_pos_return {}

struct cq_local_channel_list {}

struct cq_growthfund_info {}

struct cq_fixedcharge_reward {}

struct cq_hottime_events {}

struct cq_unionskill_info {}

struct cq_pkzone_info {}

struct cq_pkzone_wanted_player_list {}

struct cq_spa_list {}

struct cq_zone_worldmap_list {}

struct cq_zone_worldmap_move {}

struct cq_zone_character_reconnect {}

struct cq_weather_info {}

struct cq_client_option {}

struct cn_zone_move_unit {
  2: optional double dest_x
  3: optional double dest_y
  4: optional double dest_z
}

struct cq_zone_revival {
  2: optional i32 dest_instant_id
  3: optional i32 other_instant_id
  4: optional i32 type
  5: optional i32 answer
}

struct cq_zone_req_revival {
  2: optional i32 dest_instant_id
  3: optional i32 other_instant_id
}

struct cq_zone_vehicle {
  2: optional i32 vehicleId
  3: optional i64 vehicleDBid
}

struct cq_zone_loading_complete {
  1: optional bool dungeon_reward_double
}

struct cq_zone_enter {
  2: optional i64 character_db_id
  4: optional i64 zonechannel_id
  22: optional i32 zone_meta_id
}

struct cn_zone_stop_unit {
  31: optional double stopPosition_x
  32: optional double stopPosition_y
  33: optional double stopPosition_z
  41: optional double stopAngle_y
}

struct cn_zone_push_back {
  31: optional double unitPosition_x
  32: optional double unitPosition_y
  33: optional double unitPosition_z
  41: optional double unitAngle_y
  51: optional double destPosition_x
  52: optional double destPosition_y
  53: optional double destPosition_z
}

struct cq_talk_npc {
  2: optional i32 unit_instant_id
  3: optional i32 target_quest_meta_id
}

struct cq_zone_update_pc_profile {
  2: optional ardo_msg_define.PcProfile pc_profile
}

struct cq_update_client_option {
  2: optional ardo_msg_define.ClientOption client_option
}

struct cq_zone_other_character_info {
  2: optional i32 unit_instant_id
  3: optional i64 pc_db_id
}

struct cq_store_product_list {
  2: optional i32 category
  4: optional bool force_refresh
}

struct cq_buy_product {
  2: optional i32 product_instance_id
  4: optional i16 buy_count
  5: optional i32 price1_value
  6: optional i32 category
  7: optional i32 zone_meta_id
}

struct cn_update_ani {
  3: optional bool sit
}

struct cq_simple_pc_info {
  2: optional list<i32> unit_instant_id_list
}

struct cq_potential_up {
  2: optional i32 potential_meta_id
  3: optional list<i64> materialitemdbids
}

struct cq_move_warppoint {
  2: optional i32 zone_meta_id
  3: optional i32 warppoint_meta_id
  4: optional i32 npc_spawner_meta_id
}

struct cn_start_fishing {
  1: optional i32 type
}

struct cn_stop_fishing {
  1: optional i32 type
}

struct cq_search_character {
  1: optional string search_character_name
  2: optional i32 start_index
  3: optional i32 count
}

struct cq_save_warppoint {
  1: optional i32 save_warppoint
}

struct cq_local_channel_enter {
  1: optional i32 dest
}

struct cq_conduct_reward {
  1: optional i32 conduct_type
  2: optional i32 conduct_meta_id
  3: optional i32 step
  4: optional i64 reward_key
  5: optional i32 rank_type
  6: optional i32 rank_second_type
}

struct cq_change_pk_mode {
  1: optional bool pk_mode
}

struct cq_growthfund_reward {
  1: optional i32 growthfund_meta_id
}

struct cq_change_job {
  1: optional i32 changejob_meta_id
}

struct cq_change_job_skill_info {
  1: optional i32 skill_meta_id
}

struct cq_unionskill_open {
  1: optional i32 unionskill_meta_id
}

struct cq_unionskill_equip {
  1: optional i32 unionskill_meta_id
}

struct cq_change_name {
  1: optional i32 type
  2: optional i32 step_type
  3: optional string name
  4: optional i64 item_db_id
}

struct cq_donation_npc {
  1: optional i32 money_type
  2: optional i32 donation_money
}

struct cq_proud_item {
  2: optional i64 item_db_id
}

struct cq_proud_item_info {
  2: optional i32 unit_instant_id
}

struct cq_emoticon {
  2: optional i32 emoticon_meta_id
}

struct sa_talk_npc_event {
  2: optional i32 unit_instant_id
}

struct sa_talk_npc_open_farm_store {
  2: optional i32 unit_instant_id
}

struct sa_talk_npc_open_vehicle_store {
  2: optional i32 unit_instant_id
}
