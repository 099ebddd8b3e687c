namespace netstd dungeon_meta

include "ardo_define.thrift"
include "unit_meta.thrift"

enum DungeonType_e {
  _BEGIN = 0
  Abyss = 1
  Nest = 2
  SpecialWyrmhold = 3
  SpecialDungeon = 4
  GuildDungeonRaid = 6
  Darknest = 8
  Wyrmhold = 9
  Hell = 10
  Darknest_Hardcore = 11
  Wyrmhold_Hardcore = 12
  Darknest_Light = 13
  Wyrmhold_Light = 14
  GuildDungeon = 15
  DarkLair = 16
  _END = 17
}

enum DungeonSecondType_e {
  _BEGIN = 0
  Gold = 1
  Exp = 2
  _END = 3
}

enum Dungeon_rank_point_type_e {
  _BEGIN = 0
  attack = 1
  hunt = 2
  support = 3
  heal = 4
  defence = 5
  aqqro = 6
  revival = 7
  time = 8
  total = 9
  vote = 10
  result = 11
  _END = 12
}

struct change_stat {
  1: optional i32 index_level
  5: optional i32 recommended_cp
}

struct special_reward {
  1: optional unit_meta.UnitRating_e rating
  2: optional i32 accFeverGauge
  3: optional i32 descFeverGauge
  4: optional i32 point
  5: optional i32 plus_time_ms
}

struct reward_ratio {
  1: optional i32 limit_level
  3: optional i32 percent
}

struct dungeon_data {
  1: optional i32 meta_id
  7: optional ardo_define.Milestone milestone
  2: optional string meta_name
  3: optional string meta_note
  4: optional string title (text = "title_localkey", dropped = "true")
  400: optional i32 title_localkey
  5: optional string desc (text = "desc_localkey", dropped = "true")
  500: optional i32 desc_localkey
  50: optional i32 dungeon_list_index
  51: optional i32 LvRatio
  53: optional list<change_stat> changeStat
  6: optional DungeonType_e type
  610: optional DungeonSecondType_e second_type
  611: optional i32 Switch_Meta_id
  1392: optional list<special_reward> special_rewards
  1393: optional i32 start_fever_gauge
  1394: optional list<reward_ratio> reward_ratios
  1398: optional i32 quest_meta_condition
  17: optional string dungeon_image
  24: optional i32 time_presentation
  62: optional i32 time_play
  621: optional i32 time_fever
  139: optional i32 time_player_wait
  135: optional i32 time_start_countdown
  71: optional i32 rewardstep_meta_id
  8: optional list<i32> step_meta_ids
  9: optional string win_bgm_path
  91: optional string lose_bgm_path
  10: optional i32 normalize_abilitygroup_meta_id
  101: optional i32 normalize_combat_power
  11: optional bool hide = false
  1400: optional i32 TimeLimit
}

struct DungeonPreview {
  1: optional i32 item_meta_id
  2: optional i32 count
}

struct dungeon_boss_info {
  1: optional i32 boss_meta_id
  2: optional i32 time_boss_event
}

struct middle_reward {
  1: optional i32 contribution
  2: optional i32 reward_meta_id
}

struct rank_point_info {
  1: optional Dungeon_rank_point_type_e type
  2: optional double weigth_value
}

struct party_reward {
  1: optional i32 clearcount
  2: optional i32 reward_meta_id
}

struct dungeon_local_rank_info {
  1: optional Dungeon_rank_point_type_e type
  2: optional i32 point
  3: optional i32 rank
  4: optional i64 value
}

struct dungeon_vote_info {
  1: optional i32 instantid
  2: optional dungeon_local_rank_info rank_info
  3: optional i32 type_total_player_rank_point
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, dungeon_data> infos
}
