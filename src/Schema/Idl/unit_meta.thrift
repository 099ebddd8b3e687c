namespace netstd unit_meta

include "ardo_define.thrift"
include "hitattribute_meta.thrift"

enum UnitType_e {
  _BEGIN = 0
  Pc = 1
  Npc = 2
  BattleNpc = 3
  Monster = 4
  MapItem = 5
  Boss = 7
  Gimmick = 8
  Prop = 9
  Bot = 13
  Crops = 14
  WithNpc = 15
  MoveNpc = 16
  Flag = 17
  _END = 18
}

enum UnitScaleType_e {
  _BEGIN = 0
  Small = 1
  Middle = 2
  Large = 3
  Heavy = 4
  _END = 5
}

enum UnitRating_e {
  _BEGIN = 0
  Normal = 1
  Magic = 2
  Rare = 3
  Epic = 4
  Unique = 5
  Legend = 6
  _END = 7
}

enum UnitExceptionType_e {
  _BEGIN = 0
  FieldBoss = 1
  EliteUnit = 2
  COIN_DUG = 3
  SummonBoss = 4
  TreasureBox = 5
  _END = 6
}

enum interactive_icon_type {
  none = 0
  active = 1
  collect = 2
  mine = 3
  talk = 4
  search = 5
  search_minigame = 6
}

enum npc_view_type_e {
  none = 1
  look_at = 2
  look_at_and_return = 3
}

enum AniType_e {
  _BEGIN = 0
  Idle01 = 1
  Stun_Idle = 111
  Hit_Pushed = 2
  Hit_Up = 3
  Hit_Knockdown = 4
  Hit_Knockdown_Loop = 5
  Hit_Knockdown_Hit = 6
  Hit_Knockdown_Die = 7
  Hit_Getup = 8
  Dead = 9
  Die = 10
  Walk_Front = 11
  Run = 12
  Hit_Air = 13
  Hit_Air_Hit = 14
  Idle_nothing = 15
  Standing_Idle01 = 16
  Fishing_Start = 17
  Fishing_Loop = 18
  Fishing_Success = 19
  Fishing_Fail = 20
  Fishing_End = 21
  Throw = 22
  Gather = 23
  Mining = 24
  Discovery = 255
  Run_Normal = 27
  Revival = 28
  Select_In = 29
  Select_Out = 30
  Cast_Start = 31
  Cast_Loop = 32
  Cast_End = 33
  Shot_Start = 34
  Shot_Loop = 35
  Shot_End = 36
  End_Start = 37
  End_Loop = 38
  End_End = 39
  Sit_Start = 40
  Sit_Loop = 41
  Sit_End = 42
  Spawn = 43
  Turn_Left = 44
  Turn_Right = 45
  Hit_Guard = 46
  Fishing_Idle = 47
  Pet_Mating = 48
  Pet_Play = 49
  Pet_Idle_01 = 50
  Pet_Idle_02 = 51
  Pet_Idle_03 = 52
  ChairSit_Loop = 53
  Ride_Run01 = 25
  Ride_Idle01 = 26
  Ride_Run02 = 251
  Ride_Idle02 = 261
  Ride_Run03 = 252
  Ride_Idle03 = 262
  Ride_Run04 = 253
  Ride_Idle04 = 263
  Ride_Run05 = 254
  Ride_Idle05 = 264
  _END = 265
}

struct NestChangeStat {
  1: optional i32 index_level
  2: optional i32 change_AttackPower
  3: optional i32 change_Defense
  4: optional i32 change_Hp
}

struct unit_data {
  1: optional i32 meta_id
  11: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  12: optional i32 meta_name_localkey
  111: optional string meta_note
  2: optional string action_group_name
  22: optional string normal_action_group_name
  221: optional i32 action_group_meta_id
  222: optional i32 normal_action_group_meta_id
  3: optional UnitType_e unitType
  301: optional ardo_define.JobType_e jobType
  37: optional UnitRating_e unit_rating
  30: optional i16 level
  18: optional double height
  181: optional double radius = 1.0
  182: optional UnitScaleType_e scale = UnitScaleType_e.Small
  191: optional bool not_selectable
  49: optional double run_speed = 3.0
  50: optional double walk_speed = 2.0
  401: optional i32 aggro
  4: optional string icon (dropped = "true")
  5: optional string look
  6: optional string variation_texture
  42: optional UnitExceptionType_e exceptionType
  43: optional i32 soundDistance = 5
  46: optional i32 effectDistance = 15
  474: optional i32 volumeRate = 50
  48: optional bool notice_boss
  62: optional i32 nestLvRatio
  63: optional list<NestChangeStat> nestLvStat
  82: optional string rootmotionName
  71: optional i32 unit_ex_meta_id
  32: optional i32 mobileunit_meta_id
  33: optional i32 abilitygroup_meta_id
  34: optional i32 combat_power
  340: optional i32 guard_gauge
  45: optional i32 reward_meta_id
  451: optional i32 summon_reward_meta_id
  44: optional i32 spawner_meta_child
  441: optional i32 spawner_meta_child_probability
  47: optional i32 acc_rank_point
  471: optional hitattribute_meta.ArmorType_e armor_type
  472: optional bool useTargetCamera
  473: optional string bgm_path
  60: optional npc_view_type_e npc_view_type = npc_view_type_e.none
  64: optional interactive_icon_type interactive_icon = interactive_icon_type.none
  65: optional i32 selfdestruction_skill_meta_id
  66: optional i32 get_up_skill
  661: optional i32 hp_recovery
  67: optional bool non_secter = false
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, unit_data> infos
}
