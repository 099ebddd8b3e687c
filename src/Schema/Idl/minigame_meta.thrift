namespace netstd minigame_meta

include "ardo_define.thrift"

enum minigame_type {
  _BEGIN = 0
  racing = 1
  funkyfunky = 2
  crazyduck = 3
  pet = 4
  hide_seek = 5
  _END = 6
}

enum MiniTransformationType_e {
  _BEGIN = 0
  tagger = 1
  runner = 2
  treasurehunter = 3
  _END = 4
}

enum MiniPointType_e {
  _BEGIN = 0
  gimmick_meta_id = 1
  bad = 2
  good = 3
  great = 4
  kill = 5
  loser = 6
  survivor = 7
  activate = 8
  _END = 9
}

enum MiniRewardType_e {
  _BEGIN = 0
  rank = 1
  point = 2
  win = 3
  loser = 4
  _END = 5
}

enum RacingBoostStatusType_e {
  _BEGIN = 0
  RacingBoostStatus_Ready = 1
  RacingBoostStatus_Ing = 2
  RacingBoostStatus_Exhaustion = 3
}

struct minitransformation {
  1: optional MiniTransformationType_e transformation_type
  2: optional i32 transformation_unit_meta_id
  3: optional string playerIcon
}

struct minipoint {
  1: optional MiniPointType_e point_type
  2: optional i32 value
  3: optional i32 point_num
}

struct minireward {
  1: optional MiniRewardType_e reward_type
  2: optional i32 min_value
  3: optional i32 max_value
  4: optional i32 reward_meta_id
}

struct funkyfunky {
  1: optional i32 funkyfunky_meta_id
}

struct loading_info {
  1: optional string loading_image_path
  2: optional string loading_tips (text = "loading_tips_localkey")
  3: optional i32 loading_tips_localkey
}

struct minigame_hide_seek_fog_info {
  1: optional i32 fog_color_r
  2: optional i32 fog_color_g
  3: optional i32 fog_color_b
  4: optional i32 fog_color_a
  5: optional i32 fog_near
  6: optional i32 fog_far
}

struct minigame_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional string title (text = "title_localkey", dropped = "true")
  5: optional i32 title_localkey
  6: optional string desc (text = "desc_localkey", dropped = "true")
  7: optional i32 desc_localkey
  8: optional minigame_type type
  9: optional string dungeon_image
  10: optional i32 zone_meta_id
  11: optional string description_image
  12: optional i32 match_player_count
  13: optional i32 time_wait
  14: optional i32 time_countdown
  15: optional i32 time_play
  16: optional list<ardo_define.UnitPosition> positions
  17: optional list<minitransformation> transformations
  18: optional list<minipoint> points
  19: optional list<minireward> rewards
  20: optional list<funkyfunky> funkyfunkys
  21: optional list<loading_info> loading_infos
  22: optional i32 limitLevel
  23: optional i32 start_wall_unit_meta_id
  24: optional i32 racing_item_info_meta_id
  25: optional list<minigame_hide_seek_fog_info> hideandseek_fogs
}

struct minigame_player_rank_info {
  1: optional i32 unit_id
  2: optional i32 point
  3: optional i32 rank
  4: optional i32 unit_meta_id
}

struct minigame_racing_item_info {
  1: optional i32 item_meta_id
  2: optional i32 item_weight
  3: optional list<i32> rate
  4: optional string icon_path
  5: optional string use_sound
  6: optional string get_sound
  7: optional list<i32> target_rate
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, minigame_data> infos
}
