using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A war between two guilds, from its date to its result. It outlives the realm's end in each of its phases.</summary>
public sealed class GuildWar : GuildBattle
{
    public long Id { get; set; }

    public GuildWarType_e Kind { get; set; }

    /// <summary>When its time begins to count; people gather a little before.</summary>
    [PastDate(Hours = 4 * 24)]
    public DateTime Start { get; set; }

    /// <summary>The guild that fights in blue, and the one in red.</summary>
    public long Blue { get; set; }

    public long Red { get; set; }
    public int BluePoints { get; set; }
    public int RedPoints { get; set; }

    /// <summary>0 until it is over.</summary>
    public long Winner { get; set; }

    internal bool Has(long guild) => guild == Blue || guild == Red;

    internal long OtherOf(long guild) => guild == Blue ? Red : Blue;
}
