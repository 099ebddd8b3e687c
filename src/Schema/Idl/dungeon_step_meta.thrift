namespace netstd dungeon_step_meta

include "ardo_define.thrift"
include "dungeon_meta.thrift"
include "money_meta.thrift"

enum dungeon_mission_type {
  _BEGIN = 0
  target_kill = 1
  all_kill = 2
  survival = 3
  _END = 4
}

enum dungeon_wave_delay_type {
  _BEGIN = 0
  game_play = 1
  last_wave_start = 2
  last_wave_end = 3
  _END = 4
}

struct SpawnerTable {
  1: optional i32 spawner_meta_id
  2: optional i32 unit_meta_id
}

struct dungeon_wave_spawnerlist_info {
  1: optional i32 spawnerlist_meta_id
  2: optional i32 delay
  3: optional dungeon_wave_delay_type type
  4: optional bool zone_monster_all_die_force_spawn
}

struct dungeon_mission_data {
  1: optional i32 step = 0
  2: optional dungeon_mission_type type = dungeon_mission_type._BEGIN
  3: optional i32 target_unit_meta_id = 0
  4: optional i32 value = 0
  5: optional list<dungeon_wave_spawnerlist_info> wave_data
  6: optional string objective_string
  61: optional i32 objective_string_local_key
  7: optional string mission_note
  71: optional i32 mission_note_local_key
}

struct choice_reward_info {
  1: optional i32 reward_meta_id
  2: optional i32 weight_rate
}

struct choice_reward_infos {
  1: optional list<choice_reward_info> infos
  2: optional i32 preview_choice_reward_meta_id
}

struct dungeon_step_data {
  1: optional i32 meta_id
  26: optional ardo_define.Milestone milestone
  2: optional string meta_name (text = "meta_name_localkey")
  200: optional i32 meta_name_localkey
  3: optional string meta_note
  4: optional i32 zone_meta_id
  5: optional i32 limitLevel
  6: optional i32 maxlimitLevel
  7: optional i32 match_min_player_count
  8: optional i32 match_max_player_count
  9: optional i32 max_player_count
  10: optional i32 needEnergyPoint
  101: optional i32 need_item_meta_id
  102: optional i32 need_item_count
  103: optional money_meta.money_type_e need_money_type
  104: optional i32 need_money_count
  105: optional i32 need_item_tooltip_meta_id
  11: optional i32 recommended_cp
  12: optional i32 reward_meta_id
  13: optional list<dungeon_meta.rank_point_info> rank_point_infos
  14: optional list<dungeon_meta.DungeonPreview> previews
  15: optional i32 ticket_item_meta_id
  16: optional i32 ticket_need_count
  161: optional i32 ticket_reward_meta_id
  162: optional i32 ticket_item_tooltip_meta_id
  17: optional list<dungeon_meta.middle_reward> middle_rewards
  18: optional list<dungeon_meta.dungeon_boss_info> boss_step_list
  19: optional list<SpawnerTable> spawner_table
  20: optional i32 max_gain_gold
  21: optional i32 instant_complete_key_item_meta_id
  22: optional i32 instant_complete_key_need_count
  23: optional i32 instant_complete_acc_rank_point
  24: optional i32 instant_complete_key_tooltip_meta_id
  25: optional i32 revive_cnt
  27: optional dungeon_mission_data mission_data
  29: optional list<choice_reward_infos> choice_reward_group
  30: optional i32 magicstick_item_meta_id
  31: optional i32 reward_show_item_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, dungeon_step_data> infos
}
