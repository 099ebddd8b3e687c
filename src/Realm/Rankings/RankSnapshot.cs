using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>A character's points in all rankings at one moment, with the character's data that the rankings show.</summary>
public sealed record RankSnapshot(string Name, int MetaId, int Level, int Season, Dictionary<rank_type_e, (long Points, long Fine)> Boards, long Guild = 0);
