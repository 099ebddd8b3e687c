namespace netstd hitattribute_meta

enum HitAttributeType_e {
  _BEGIN = 0
  CUT = 1
  PIERCE = 2
  STRIKE = 3
  EXPLODE = 4
  DARK = 5
  LIGHT = 6
  FIRE = 7
  ICE = 8
  ELECTRIC = 9
  MORVANE_CUT1 = 10
  MORVANE_CUT2 = 11
  MORVANE_CUT3 = 12
  MORVANE_CUT4 = 13
  SLAYER_CUT_NEGATIVE_30 = 14
  SLAYER_CUT_NEGATIVE_60 = 15
  SLAYER_CUT_0 = 16
  SLAYER_CUT_30 = 17
  SLAYER_CUT_60 = 18
  SLAYER_CUT_90 = 19
  SLAYER_CUT_X = 20
  _END = 21
}

enum ArmorType_e {
  _BEGIN = 0
  LEATHER = 1
  TREE = 2
  STONE = 3
  STEEL = 4
  ALL = 5
  BLOCK = 6
  _END = 7
}

enum HitType_e {
  _BEGIN = 0
  NORMAL = 1
  CRITICAL = 2
  _END = 3
}

struct hit_sound {
  1: optional ArmorType_e armor_type
  3: optional string sound_path
  4: optional string random_string
}

struct hitattribute_data {
  1: optional i32 meta_id
  3: optional HitAttributeType_e type
  4: optional string effect_path
  5: optional list<hit_sound> hit_sounds
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, hitattribute_data> infos
}
