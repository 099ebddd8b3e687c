using ardo_define_guild;

namespace Ardo.Realm.Pvp;

/// <summary>How somebody has fared in the Round, for each kind of match.</summary>
[StoredAs("RoundBook")]
public sealed class ColosseumState
{
    public Dictionary<GuildWarType_e, ColosseumRecord> Records { get; set; } = [];
}
