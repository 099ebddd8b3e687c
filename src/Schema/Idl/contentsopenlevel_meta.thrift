namespace netstd contentsopenlevel_meta

enum contents_type_e {
  _BEGIN = 0
  skill = 1
  dungeon = 2
  slotopen = 3
  uimain = 4
  uiskill = 5
  _END = 6
}

struct level_contents {
  2: optional contents_type_e contents_type
  3: optional i32 contents_value
  4: optional string contents_name
}

struct contentsopenlevel_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional i32 open_level
  5: optional list<level_contents> openlevel_list
  6: optional i32 questinfo_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, contentsopenlevel_data> infos
}
