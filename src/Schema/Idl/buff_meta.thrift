namespace netstd buff_meta

include "skill_meta.thrift"

enum BuffFunction_e {
  Paramater = 1
  ParamaterOnce = 2
  Heal = 3
  HealPercent = 4
  ModSkill = 5
  Awakening = 10
  SpiritGaugeUp = 11
  HpCondition = 12
  Death = 14
  Provoke = 16
  SuperArmor = 17
  ProtectShield = 18
  Highlander = 19
  ReleaseBuff = 20
  ReleaseDebuff = 21
  AvengeDamageAtkRate = 22
  MarkEffect = 23
  BubbleEffect = 24
  BubbleDelete = 25
  MaxHPRateUPAddCurrentHP = 26
  NextSkillDamageUpRate = 27
  ModAggro = 28
  SkillDamageUpRate = 29
  ShockAddDamage = 30
  Block = 31
  BubbleRole = 32
  Transform = 33
  DOTPercent = 34
  DOTDirect = 35
  DOTAdditional = 36
  HOTPercent = 37
  HOTDirect = 38
  HOTAdditional = 39
  AggroCondition = 40
  ReleaseBuffUnique = 41
  ReleaseDebuffUnique = 42
  _END = 43
}

enum BuffResultType {
  _BEGIN = 0
  Buff = 1
  Debuff = 2
  Buff_Unique = 5
  Debuff_Unique = 6
  _END = 7
}

enum NotifyScope_e {
  _BEGIN = 0
  Broadcast = 1
  Singlecast = 2
  _END = 3
}

enum AttachPosition_e {
  _BEGIN = 0
  Vertex = 1
  Head = 2
  Ground = 3
  _END = 4
}

enum AttachType_e {
  _BEGIN = 0
  Reattachable = 1
  Stackable = 2
  Deniable = 3
  _END = 4
}

enum ProcEventType_e {
  _BEGIN = 0
  UseSkill = 1
  Attack = 2
  Damaged = 3
  Critical = 4
  Knockdown = 5
  Airborne = 6
  _END = 7
}

enum ProcTargetCondition_e {
  _BEGIN = 0
  MarkCondition = 1
  ShockCondition = 2
  _END = 3
}

enum LoopingType_e {
  _BEGIN = 0
  Loop = 1
  Once = 2
  _END = 3
}

enum ProcTargetType_e {
  Self = 0
  Target = 1
}

enum CreateType_e {
  _BEGIN = 0
  Pet_Food = 1
  Vehicle_Food = 2
  _END = 3
}

enum PauseType_e {
  _BEGIN = 0
  Hotspot = 1
  _END = 2
}

struct BuffLevelData {
  4: optional i32 level = 1
  1: optional i32 duration_time
  2: optional i32 condition_value
  3: optional i32 ability_meta_id
  5: optional i32 guild_levelup_gold
  6: optional i32 guild_use_gold
  7: optional i32 need_guild_level
}

struct ProcData {
  1: optional ProcEventType_e event_type
  3: optional i32 source_skill_meta_id
  41: optional list<skill_meta.SkillType_e> source_skilltypes
  50: optional ProcTargetType_e proc_target_type
}

struct buff_data {
  1: optional i32 meta_id
  2: optional string buffName (text = "buffName_localkey", dropped = "true")
  200: optional i32 buffName_localkey
  3: optional string description (text = "description_localkey", dropped = "true")
  300: optional i32 description_localkey
  11: optional i32 group
  4: optional string iconPath
  7: optional BuffFunction_e buffFunction
  8: optional list<BuffLevelData> level_data_list
  9: optional ProcData proc_data
  10: optional i32 use_count = -1
  14: optional NotifyScope_e notify_scope
  17: optional AttachType_e attachType = AttachType_e.Reattachable
  18: optional i16 max_stack_count
  20: optional bool save
  21: optional string EffectPath
  211: optional string EffectPath_End
  212: optional string TexturePath
  22: optional AttachPosition_e attachposition
  23: optional BuffResultType result_type
  24: optional LoopingType_e Looping
  25: optional string BuffText (text = "BuffText_localkey", dropped = "true")
  251: optional i32 BuffText_localkey
  26: optional bool use_skill_duration
  27: optional bool role_change_detach
  42: optional bool field_detach
  28: optional string trigger_effect_path
  30: optional bool check_spirit
  31: optional i32 derived_skill_meta_id
  32: optional CreateType_e create_type
  33: optional PauseType_e pause_type
  40: optional string Description_roleskill (text = "Description_roleskill_localkey")
  41: optional i32 Description_roleskill_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, buff_data> infos
}
