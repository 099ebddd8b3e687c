namespace netstd rank_meta

enum rank_type_e {
  _BEGIN = 0
  _NOMAL_BEGIN = 0
  power = 100
  level = 200
  abyss = 400
  nest = 500
  specialwyrmhold = 600
  fieldpvp = 700
  hell = 800
  specialdungeon = 900
  _NOMAL_END = 1000
  _SEASON_BEGIN = 10000
  colosseum = 10200
  making = 10300
  wyrmhold = 10400
  guild = 10500
  donation = 10600
  _SEASON_END = 20000
  _END = 20000
}

enum rank_second_type_e {
  _BEGIN = 0
  JOB_ALL = 1
  JOB_WARRIOR = 2
  JOB_ARCHER = 3
  JOB_ACADEMIC = 4
  JOB_SLAYER = 5
  JOB_CLERIC = 6
  LEVEL = 7
  RANK_POINT = 8
  COUNT_WIN = 9
  COUNT_PLAY = 10
  COUNT_VOTE = 11
  JOB_SORCERESS = 12
  JOB_ASSASSIN = 13
  _END = 99
}

enum rank_grade_e {
  _BEGIN = 0
  bronze = 1
  silver = 2
  gold = 3
  gold2 = 4
  gold3 = 5
  platinum = 6
  platinum2 = 7
  platinum3 = 8
  diamond = 9
  diamond2 = 10
  diamond3 = 11
  crystal = 12
  crystal2 = 13
  crystal3 = 14
  challenger = 15
  challenger2 = 16
  master = 17
  grand = 18
  legend = 19
  champion = 20
  _END = 21
}

struct rank_grade_info {
  1: optional rank_grade_e grade
  2: optional i32 grade_rank_min
  3: optional i32 grade_rank_max
  5: optional string iconpath
  6: optional i32 week_reward_meta_id
  7: optional i32 season_reward_meta_id
}

struct rank_point_info {
  1: optional i32 point
  2: optional i32 reward_meta_id
}

struct rank_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  2: optional rank_type_e rank_type
  21: optional rank_second_type_e rank_second_type
  3: optional list<rank_grade_info> grade_infos
  4: optional list<rank_point_info> point_infos
  5: optional i32 mailform_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, rank_data> infos
}
