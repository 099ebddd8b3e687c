namespace netstd ardo_msg_territory

include "ardo_define.thrift"
include "ardo_define_guild.thrift"
include "ardo_msg_guild.thrift"

struct sa_territory_world_info {
  1: optional ardo_define_guild.territorywar_schedule_info schedule_info
  2: optional list<ardo_define_guild.territory_info> infos
}

struct cq_territory_zone_info {
  1: optional i32 world_meta_id
}

struct sa_territory_zone_info {
  1: optional list<ardo_define_guild.territory_info> infos
}

struct cq_territory_bid_info {
  1: optional i32 zone_meta_id
}

struct sa_territory_bid_info {
  2: optional i64 total_bid_money
  3: optional i32 territory_meta_id
  1: optional list<ardo_define_guild.bid_guild_info> infos
}

struct cq_territory_bid {
  2: optional i32 zone_meta_id
  3: optional i64 money
}

struct sa_territory_bid {
  1: optional i32 territory_meta_id
  2: optional i64 money
}

struct cq_territory_bid_cancel {
  2: optional i32 territory_meta_id
}

struct sa_territory_bid_cancel {
  3: optional i32 territory_meta_id
}

struct cq_territory_facility_info {
  1: optional i32 zone_meta_id
}

struct sa_territory_facility_info {
  1: optional i32 territory_meta_id
  2: optional list<ardo_define_guild.facility_info> infos
}

struct cq_territory_facility_enhance {
  1: optional i32 zone_meta_id
  2: optional ardo_define.FacilityType facility_type
  3: optional i64 target_guild_db_id
}

struct sa_territory_facility_enhance {
  1: optional i32 territory_meta_id
  2: optional list<ardo_define_guild.facility_info> infos
}

struct sa_territory_joinable_info {
  1: optional list<ardo_define_guild.territory_bid_info> infos
}

struct cq_territory_troops_deployment {
  1: optional list<ardo_define_guild.troops_deployment> infos
}

struct sa_territory_troops_deployment {
  1: optional list<ardo_define_guild.troops_deployment> infos
}

struct cq_territory_troops_deployment_info {
  1: optional i32 zone_meta_id
}

struct sa_territory_troops_deployment_info {
  3: optional list<ardo_define_guild.alliance_member_mini_info> infos
}

struct territory_buff {
  1: optional i32 territory_meta_id
  2: optional list<ardo_msg_guild.guild_buff> buffs
}

struct sa_territory_buff_list {
  1: optional list<territory_buff> buffs
}

struct cq_territory_buff_use {
  1: optional i32 zone_meta_id
  2: optional i32 buff_meta_id
}

struct sa_territory_buff_use {
  1: optional ardo_msg_guild.guild_buff buff_info
}

struct territory_dungeon_info {
  1: optional i32 dungeon_meta_id
  2: optional i16 occupation_cycle
}

struct sa_territory_dungeon_list {
  1: optional list<territory_dungeon_info> infos
}

struct cq_territorywar_join {
  1: optional i32 territorywar_zone_meta_id
}

struct sa_territorywar_join {
  1: optional i32 zone_meta_id
  2: optional i64 zonechannel_id
}

struct alliance_team_info {
  1: optional i64 guild_db_id
  2: optional i64 team_id
  3: optional i32 team_no
  4: optional i64 team_master_unit_id
}

struct sn_territory_gameinfo_update {
  1: optional ardo_define.Event_Zone_Step_e step
  2: optional list<alliance_team_info> team_infos
  3: optional list<i64> door_unit_ids
  4: optional list<i64> tower_unit_ids
  5: optional list<i64> camp_unit_ids
}

struct cq_territory_change_startposition {
  1: optional i32 selected_start_position_unit_id
}

struct sn_territory_start_position_unit_ids {
  1: optional list<i32> selected_start_position_unit_ids
}

struct cq_territory_master_summons {
  1: optional ardo_define.FacilityType type
  2: optional i32 selected_start_position_unit_id
}

struct sa_territory_master_summons {
  1: optional i32 war_point
}

struct sn_territory_team_war_point {
  1: optional i32 war_point
}

struct sn_territory_my_score {
  1: optional i32 rank
  3: optional i32 count_kill
  4: optional i32 count_death
}

struct team_member_score_info {
  1: optional i64 pc_db_id
  2: optional i32 member_unit_id
  3: optional ardo_define.TwarPosition member_level = ardo_define.TwarPosition.Soldier
  4: optional i32 selected_start_position_unit_id = 0
  5: optional i32 rank
  6: optional i32 contribution
  7: optional i32 count_kill
  8: optional i32 count_death
  9: optional map<ardo_define.FacilityType, i32> count_kills
}

struct sa_territory_team_score {
  1: optional list<team_member_score_info> score_members
}

struct cq_territory_alliance {
  1: optional bool alliance
  2: optional i32 team_no
}

struct sq_territory_alliance {
  1: optional i32 team_no
  2: optional i64 team_id
}

struct ca_territory_alliance {
  1: optional i32 team_no
  2: optional bool yes_no
  3: optional i64 team_id
}

struct sa_territory_alliance {
  1: optional bool yes_no
  2: optional i32 team_no
}

struct cq_territory_world_info {}

struct cq_territory_joinable_info {}

struct cq_territory_buff_list {}

struct cq_territory_dungeon_list {}

struct sa_territory_change_startposition {}

struct cq_territory_team_score {}
