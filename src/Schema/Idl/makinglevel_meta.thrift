namespace netstd makinglevel_meta

include "recipe_meta.thrift"

struct level_exp {
  1: optional i32 level
  2: optional i32 exp
  4: optional i16 pc_level
}

struct makinglevel_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note
  4: optional recipe_meta.recipe_type_e recipe_type
  5: optional list<level_exp> level_exp_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, makinglevel_data> infos
}
