namespace netstd mobileunit_meta

include "ardo_define.thrift"
include "skill_meta.thrift"

enum UnitAttackType_e {
  _BEGIN = 0
  PassiveAttack = 1
  ActiveAttack = 2
  _END = 3
}

struct value_info {
  2: optional ardo_define.BehaviorType_e behavior_type
  3: optional string meta_note
  4: optional i32 index
  5: optional ardo_define.TargetType_e target_type = ardo_define.TargetType_e._BEGIN
  51: optional ardo_define.AICheckType_e check_type
  6: optional i32 value
}

struct mobileunit_data {
  1: optional i32 meta_id
  11: optional string meta_name
  111: optional string meta_note
  21: optional double skillInterval
  221: optional i32 AggroTimer
  222: optional i32 randomTargetProbability
  2221: optional i32 spawn_skill
  122: optional UnitAttackType_e attackType = UnitAttackType_e.ActiveAttack
  164: optional i32 rotationAngle = 30
  165: optional i32 rotationTime
  14: optional double searchDistance
  28: optional double sectorDistane
  62: optional list<skill_meta.SkillGroupAI> aiSkillGroups
  63: optional list<skill_meta.BossSkillGroupAI> aiBossSkillGroups
  20: optional string behavior_tree_name
  201: optional i32 activateTimeAI = 2000
  202: optional list<value_info> value_list
  24: optional skill_meta.BeAttacked_e knockdown_action
  25: optional skill_meta.BeAttacked_e airborne_action
  26: optional i32 skill_loop_count
  27: optional bool use_skill_cooltime
  30: optional bool use_link_rate
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, mobileunit_data> infos
}
