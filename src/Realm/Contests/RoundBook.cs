using ardo_define_guild;

namespace Ardo.Realm.Contests;

/// <summary>How somebody has fared in the Round, for each kind of match.</summary>
public sealed class RoundBook
{
    public Dictionary<GuildWarType_e, RoundRecord> Records { get; set; } = [];
}
