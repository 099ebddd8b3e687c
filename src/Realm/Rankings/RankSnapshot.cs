using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>What a character had on each board when somebody last looked, and what the boards say of it beside that.</summary>
public sealed record RankSnapshot(string Name, int MetaId, int Level, int Season, Dictionary<rank_type_e, (long Points, long Fine)> Boards, long Guild = 0);
