namespace netstd funkyfunky_meta

include "ardo_define.thrift"

enum state_e {
  _BEGIN = 0
  Intro = 1
  Start = 2
  Note = 3
  DanceTime = 4
  SpecialDanceTime = 5
  Dance = 6
  _END = 7
}

struct noteGroup {
  11: optional state_e state
  1: optional i32 bgm_time
  2: optional i32 wait_time
  3: optional i32 random_amount
  4: optional string funkyfunky_ani
  41: optional string sound_path
  5: optional string camera_name
  6: optional string first_place_dance
  7: optional list<ardo_define.UnitPosition> dancePositions
  8: optional string description
}

struct funkyfunky_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<noteGroup> noteGroups
  5: optional string bgm
  6: optional double ani_speed
  8: optional string start_anim
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, funkyfunky_data> infos
}
