using ardo_define_guild;

namespace Ardo.Realm.Pvp;

/// <summary>A character's colosseum records, by match type.</summary>
[StoredAs("RoundBook")]
public sealed class ColosseumState
{
    public Dictionary<GuildWarType_e, ColosseumRecord> Records { get; set; } = [];
}
