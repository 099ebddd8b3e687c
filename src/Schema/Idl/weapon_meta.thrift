namespace netstd weapon_meta

include "ardo_define.thrift"
include "skill_meta.thrift"

struct weapon_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note
  4: optional list<i32> skillIds = [0, 0, 0]
  5: optional list<skill_meta.WeaponSkill> weapon_skills
  6: optional ardo_define.WeaponType_e weapon_type
  7: optional i32 defence_spirit_gauge
  8: optional string iconPath
  9: optional string shield_resource_path
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, weapon_data> infos
}
