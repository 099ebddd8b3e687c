namespace netstd ardo_msg_pvp

include "ardo_msg_define.thrift"

struct colosseum_team_deathmatch_info {
  1: optional i32 guildwar_type
  2: optional i32 guildwar_step
  3: optional i64 start_time
  4: optional i64 blue_team_id
  5: optional i64 red_team_id
}

struct sn_colosseum_team_deathmatch_enter {
  1: optional colosseum_team_deathmatch_info game_info
  2: optional i32 play_time
}

struct sn_colosseum_team_deathmatch_update {
  1: optional i32 blue_team_kill_count
  2: optional i32 red_team_kill_count
  4: optional i32 step
  5: optional i32 play_time
}

struct assist_info {
  1: optional i32 unit_instant_id
  2: optional i32 damage
}

struct sn_colosseum_team_deathmatch_player_kill {
  2: optional i64 attacker_team_id
  3: optional i32 attacker_unit_instant_id
  4: optional string attacker_nickname
  5: optional i64 target_team_id
  6: optional i32 target_unit_instant_id
  7: optional string target_nickname
  8: optional double kill_position_x
  9: optional double kill_position_y
  10: optional double kill_position_z
  11: optional i32 chain_kill_count
  12: optional list<assist_info> assist_infos
}

struct sn_colosseum_team_deathmatch_gameend {
  1: optional i64 win_team_id
  2: optional i32 zone_meta_id
  3: optional i32 old_rank
  4: optional i32 new_rank
  5: optional i64 old_rank_point_64
  6: optional i64 new_rank_point_64
  7: optional list<i64> reward_item_db_ids
  8: optional i32 colosseum_point
  9: optional i32 refunds_energy_point
  10: optional i32 count_kill
  11: optional i32 count_death
  12: optional i32 count_assist
  13: optional i32 damage_point
  14: optional double contribution
  15: optional i32 contribution_rank
}

struct sn_colosseum_free_for_all_enter {
  1: optional i32 guildwar_type
  2: optional i32 guildwar_step
  3: optional i64 start_time
  4: optional i32 play_time
}

struct team_score_info {
  1: optional i64 team_id
  2: optional i32 unit_instant_id
  3: optional string unit_name
  4: optional i32 count_kill
  5: optional i32 count_death
  6: optional i32 count_assist
  7: optional i32 rank
}

struct sn_colosseum_free_for_all_update {
  1: optional list<team_score_info> team_score_infos
  2: optional i32 step
  3: optional i32 play_time
}

struct sn_colosseum_free_for_all_gameend {
  1: optional list<team_score_info> team_score_infos
  2: optional i32 zone_meta_id
  3: optional i32 old_rank
  4: optional i32 new_rank
  5: optional i64 old_rank_point_64
  6: optional i64 new_rank_point_64
  7: optional list<i64> reward_item_db_ids
  8: optional i32 colosseum_point
  9: optional i32 refunds_energy_point
}

struct sn_colosseum_dualmatch_gameend {
  1: optional i64 win_team_id
  2: optional i32 zone_meta_id
  3: optional i32 old_rank
  4: optional i32 new_rank
  5: optional i64 old_rank_point_64
  6: optional i64 new_rank_point_64
  7: optional list<i64> reward_item_db_ids
  8: optional i32 colosseum_point
  9: optional i32 change_rank_point_value
}

struct cq_colosseum_record {
  1: optional i32 colosseum_type
}

struct sa_colosseum_record {
  1: optional ardo_msg_define.colosseum_record record
}

struct sn_pvp_unit_spawn {
  1: optional i32 unit_instant_id
}

struct cq_colosseum_update {}
