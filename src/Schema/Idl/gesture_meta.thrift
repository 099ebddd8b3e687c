namespace netstd gesture_meta

enum gesturetype_e {
  _BEGIN = 0
  Normal = 1
  Spa = 2
  Proud = 3
  _END = 4
}

struct skill {
  1: optional i32 character_meta_id
  2: optional i32 skill_meta_id
}

struct gesture_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional gesturetype_e gesturetype
  5: optional list<skill> gesture_skills
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, gesture_data> infos
}
