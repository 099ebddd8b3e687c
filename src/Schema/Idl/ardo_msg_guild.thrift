namespace netstd ardo_msg_guild

include "ardo_define.thrift"
include "ardo_define_guild.thrift"
include "money_meta.thrift"

enum guild_raid_state_e {
  _BEGIN = 0
  CLOSE = 1
  OPEN = 2
  CLEAR = 3
  _END = 4
}

struct cq_guild_create {
  2: optional string name
  3: optional i32 emblem
  4: optional string introduce
  5: optional bool automatic_join_approval
  6: optional i16 join_min_level
  7: optional ardo_define_guild.GuildMemberGrade_e guildwar_req_grade
  8: optional bool guildwar_enabled
}

struct cq_guild_manage {
  2: optional i32 emblem
  3: optional string introduce
  4: optional bool automatic_join_approval
  5: optional i16 join_min_level
  6: optional ardo_define_guild.GuildMemberGrade_e guildwar_req_grade
  7: optional bool guildwar_enabled
}

struct cq_guild_set_notice {
  2: optional string notice
}

struct cq_guild_list {
  2: optional i32 start_index
  3: optional i32 count
  4: optional string name
  5: optional bool automatic_join_approval
  6: optional bool use_join_min_level
}

struct sa_guild_list {
  2: optional i32 total_count
  3: optional list<ardo_define_guild.GuildInfoMinimal> guilds
}

struct cq_guild_info {
  2: optional i64 guild_db_id
  3: optional i32 request_ui
}

struct sa_guild_info {
  2: optional ardo_define_guild.GuildInfo guild_info
  3: optional i32 request_ui
  4: optional i64 guild_leave_date
}

struct cq_guild_apply {
  2: optional i64 guild_db_id
  3: optional bool confirm = true
}

struct cq_guild_applicants {
  2: optional i32 start_index
  3: optional i32 count
}

struct sa_guild_applicants {
  2: optional i32 total_count
  3: optional list<ardo_define_guild.GuildApplicantInfo> applicants
  5: optional i16 guild_member_count
}

struct cq_guild_accept {
  2: optional i64 player_db_id
  3: optional bool accept
}

struct sn_guild_apply_reject {
  2: optional i64 guild_db_id
  3: optional string guild_name
}

struct cq_guild_remove_member {
  2: optional bool add_blacklist
  3: optional i64 remove_player_db_id
}

struct cq_guild_change_member_grade {
  2: optional i64 player_db_id
  3: optional ardo_define_guild.GuildMemberGrade_e grade
}

struct sa_guild_command_result {
  2: optional i16 msgId
  4: optional string str
  5: optional ardo_define_guild.GuildInfo guild_info
}

struct sn_guild_event {
  1: optional i64 guild_db_id
  2: optional ardo_define_guild.GuildEvent_e type
  6: optional i64 player_db_id
  7: optional string name
  8: optional ardo_define_guild.GuildMemberGrade_e old_grade
  9: optional ardo_define_guild.GuildMemberGrade_e new_grade
  10: optional i64 guild_money_gold
  11: optional i64 guild_money_key
  12: optional string guild_name
  13: optional i32 value
  14: optional i32 count
  15: optional string by
}

struct cq_guild_join_invite {
  1: optional i32 unit_instance_id = 0
  2: optional i64 friend_pc_db_id = 0
}

struct sq_guild_join_invite {
  1: optional i64 guild_db_id
  2: optional string guild_name
  3: optional i32 guild_emblem
  4: optional string user_name
}

struct ca_guild_join_invite {
  1: optional bool yesno
  2: optional i64 guild_db_id
}

struct sa_guild_join_invite {
  1: optional bool yesno
  2: optional string join_user_name
}

struct sn_guild_respawn {
  2: optional i32 hp
  3: optional i32 dest_instant_id
  4: optional double respawn_position_x
  5: optional double respawn_position_y
  6: optional double respawn_position_z
  7: optional double respawn_position_angle
  8: optional i32 maxHp
}

struct cq_guild_donation {
  1: optional money_meta.money_type_e donate_type
  3: optional i32 value_count
}

struct cq_guild_storage {
  100: optional bool alliance_storage
}

struct sa_guild_storage {
  1: optional list<ardo_define.ItemInfo> items
  2: optional i32 max_size
  100: optional bool alliance_storage
}

struct cq_guild_storage_expansion {
  1: optional i32 expansion_count
  100: optional bool alliance_storage
}

struct sa_guild_storage_expansion {
  1: optional i32 max_size
  100: optional bool alliance_storage
}

struct Distribution {
  1: optional i64 src_item_db_id
  2: optional i32 item_count
  3: optional i64 dst_member_pc_db_id
}

struct cq_guild_storage_distributions {
  1: optional list<Distribution> distributions
  100: optional bool alliance_storage
}

struct sa_guild_storage_distributions {
  1: optional list<ardo_define.ItemInfo> update_items
  2: optional list<i64> remove_items
  100: optional bool alliance_storage
}

struct cq_guild_storage_log {
  1: optional bool is_input
  2: optional i32 start_num
  3: optional i32 count
  100: optional bool alliance_storage
}

struct sa_guild_storage_log {
  1: optional bool is_input
  2: optional i32 start_num
  3: optional list<ardo_define_guild.GuildStorageLog> logs
  100: optional bool alliance_storage
}

struct guild_buff {
  1: optional i32 buff_meta_id
  2: optional i16 level_index
  3: optional i64 end_time
}

struct cq_guild_buff_list {
  1: optional i64 guild_db_id
}

struct sa_guild_buff_list {
  1: optional i64 guild_db_id
  2: optional list<guild_buff> buffs
}

struct cq_guild_buff_levelup {
  2: optional i32 buff_meta_id
  3: optional i16 level_index
}

struct sa_guild_buff_levelup {
  1: optional guild_buff buff_info
}

struct cq_guild_buff_use {
  2: optional i32 buff_meta_id
}

struct sa_guild_buff_use {
  1: optional guild_buff buff_info
}

struct guild_raid_room_info {
  1: optional i32 zone_meta_id
  2: optional i64 zonechannel_id
  5: optional guild_raid_state_e guild_raid_state
  6: optional i32 guild_raid_player_count
  7: optional i64 start_time
  8: optional i32 play_count
}

struct sa_guild_raid_list {
  2: optional map<i32, i32> raid_clear_infos
  3: optional list<guild_raid_room_info> raid_room_infos
}

struct cq_guild_raid_enter {
  2: optional i32 zone_meta_id
  3: optional i32 dungeon_step_meta_id
}

struct sa_guild_raid_enter {
  2: optional i32 zone_meta_id
  3: optional i32 dungeon_step_meta_id
}

struct sn_guild_raid_update {
  2: optional guild_raid_room_info raid_room_info
}

struct cq_alliance_create {
  1: optional string name
  2: optional i32 emblem
  3: optional string introduce
  4: optional bool automatic_join_approval
  5: optional i16 join_min_level
  6: optional ardo_define_guild.GuildGrade_e territorywar_req_grade
}

struct sa_alliance_create {
  1: optional i64 alliance_db_id
}

struct cq_alliance_list {
  1: optional i32 start_index
  2: optional i32 count
  3: optional string name
  4: optional bool automatic_join_approval
  5: optional bool use_join_min_level
}

struct sa_alliance_list {
  1: optional i32 total_count
  2: optional list<ardo_define_guild.AllianceInfoMinimal> alliances
}

struct cq_alliance_remove {
  1: optional i64 remove_guild_db_id
}

struct cq_alliance_change_member_grade {
  1: optional i64 guild_db_id
  2: optional ardo_define_guild.GuildGrade_e grade
}

struct cq_alliance_apply {
  1: optional string alliance_name
  2: optional bool confirm = true
}

struct cq_alliance_applicants {
  1: optional i32 start_index
  2: optional i32 count
}

struct sa_alliance_applicants {
  1: optional i32 total_count
  2: optional list<ardo_define_guild.alliance_applicant_info> applicants
  3: optional i16 alliance_member_count
}

struct cq_alliance_accept {
  1: optional string guild_name
  2: optional bool accept
}

struct cq_alliance_info {
  2: optional i64 alliance_db_id
  3: optional i32 request_ui
}

struct sa_alliance_info {
  2: optional ardo_define_guild.AllianceInfo alliance_info
  3: optional i32 request_ui
  4: optional i64 alliance_leave_date
}

struct cq_alliance_member_info {
  1: optional i64 alliance_db_id
}

struct sa_alliance_member_info {
  1: optional i64 alliance_db_id
  2: optional list<ardo_define_guild.alliance_guild_info> infos
}

struct cq_alliance_territory_info {
  1: optional i64 alliance_db_id
}

struct sa_alliance_territory_info {
  1: optional list<ardo_define_guild.territory_info> infos
}

struct cq_alliance_set_notice {
  1: optional string notice
}

struct sa_alliance_set_notice {
  1: optional string notice
}

struct cq_alliance_manage {
  1: optional i32 emblem
  2: optional string introduce
  3: optional bool automatic_join_approval
  4: optional i16 join_min_level
  6: optional bool alliancewar_enabled
  7: optional ardo_define_guild.GuildGrade_e territorywar_req_grade
}

struct sa_alliance_manage {
  1: optional i32 emblem
  2: optional string introduce
  3: optional bool automatic_join_approval
  4: optional i16 join_min_level
  6: optional bool alliancewar_enabled
  7: optional ardo_define_guild.GuildGrade_e territorywar_req_grade
}

struct sa_alliance_member_list {
  1: optional list<ardo_define_guild.guild_mini_info> guilds
  2: optional list<ardo_define_guild.alliance_member_mini_info> members
}

struct cq_alliance_social_list {
  1: optional i16 guild_idx
}

struct sa_alliance_social_list {
  1: optional i16 page_cnt
  2: optional list<ardo_define_guild.guild_mini_info> guild_infos
  3: optional list<ardo_define_guild.alliance_member_mini_info> members
}

struct cq_guildwar_challenge {
  2: optional i32 start_time_index
  3: optional i64 other_guild_db_id
  4: optional ardo_define_guild.GuildWarType_e type
}

struct sa_guildwar_challenge {
  3: optional i64 battleslotinfo_db_id
}

struct sn_guildwar_challenge_accepted {
  3: optional i64 start_time
  4: optional i64 other_guild_db_id
  5: optional ardo_define_guild.GuildWarType_e type
}

struct cq_guildwar_battleslots {
  1: optional i64 guild_db_id
  2: optional bool isterritorywar
}

struct sa_guildwar_battleslots {
  1: optional i64 guild_db_id
  2: optional list<ardo_define_guild.BattleSlotInfo> battleslots
  3: optional list<ardo_define_guild.TerritoryBattleSlotInfo> territory_battle_slots
  4: optional bool isterritorywar
}

struct sn_guildwar_battleslot_update {
  1: optional ardo_define_guild.BattleSlotInfo battleslot
  2: optional ardo_define_guild.TerritoryBattleSlotInfo territory_battle_slot
}

struct cq_guildwar_recommand_guilds {
  2: optional i32 count
}

struct sa_guildwar_recommand_guilds {
  3: optional list<ardo_define_guild.GuildInfoMinimal> recommand_guilds
}

struct cq_guildwar_join {
  1: optional bool is_territorywar
  2: optional i64 battleslot_db_id
}

struct sa_guildwar_join {
  1: optional bool is_territorywar
  2: optional i64 battleslot_db_id
  3: optional i32 zone_meta_id
  4: optional i64 zonechannel_id
}

struct sn_guildwar_freeforall_enter {
  2: optional ardo_define_guild.BattleSlotInfo battleslot
  3: optional i32 play_time
}

struct guildwar_flag_info {
  1: optional i32 flag_unit_id = 0
  2: optional i32 blue_team_gauge_value = 0
  3: optional i32 red_team_gauge_value = 0
  4: optional i64 team_id = 0
}

struct sn_guildwar_freeforall_update {
  2: optional i32 blue_guild_point
  3: optional i32 red_guild_point
  4: optional i32 blue_guild_entry_count
  5: optional i32 red_guild_entry_count
  6: optional ardo_define.Event_Zone_Step_e step
  7: optional i32 play_time
  8: optional i32 boss_instant_id
  9: optional list<guildwar_flag_info> flag_infos
}

struct sn_guildwar_update_flag_info {
  1: optional guildwar_flag_info info
}

struct sn_guildwar_player_kill {
  2: optional i64 attacker_guild_db_id
  3: optional string attacker_nickname
  4: optional i64 target_guild_db_id
  5: optional string target_nickname
  6: optional double kill_position_x
  7: optional double kill_position_y
  8: optional double kill_position_z
  9: optional bool isleader
}

struct sn_guildwar_leader_info {
  2: optional string blue_team_leader_nickname
  3: optional i32 blue_team_leader_unit_id
  4: optional string red_team_leader_nickname
  5: optional i32 red_team_leader_unit_id
  6: optional ardo_define.Event_Zone_Step_e step
}

struct sn_guildwar_freeforall_gameend {
  1: optional i64 win_guild_db_id
  2: optional i32 zone_meta_id
  3: optional ardo_define_guild.GuildInfoMinimal blue_guild_info
  4: optional ardo_define_guild.GuildInfoMinimal red_guild_info
  5: optional i64 own_guild_db_id
  6: optional i32 guild_point
  7: optional i32 guild_contribution
  8: optional i32 reward_meta_id
}

struct sn_guildwar_gameend {
  2: optional i64 win_guild_db_id
  3: optional ardo_define_guild.BattleSlotInfo battleslot
  4: optional ardo_define_guild.TerritoryBattleSlotInfo territory_battle_slot
}

struct cq_guild_raid_list {}

struct cq_guild_disband {}

struct cq_guild_leave {}

struct cq_guild_refresh_donation_count {}

struct cq_alliance_disband {}

struct sa_alliance_disband {}

struct sa_alliance_remove {}

struct cq_alliance_leave {}

struct sa_alliance_leave {}

struct sa_alliance_change_member_grade {}

struct sa_alliance_apply {}

struct sa_alliance_accept {}

struct cq_alliance_member_list {}
