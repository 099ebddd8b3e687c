using ardo_define_guild;

namespace Ardo.Realm.Guilds;

/// <summary>A war between two guilds, from its announcement to its result. Saved, so that it continues after a restart of the server.</summary>
public sealed class GuildWar : GuildBattle
{
    public long Id { get; set; }

    public GuildWarType_e Kind { get; set; }

    /// <summary>The scheduled start. Players can enter a little earlier.</summary>
    [PastDate(Hours = 4 * 24)]
    public DateTime Start { get; set; }

    /// <summary>The guild in the blue team; Red is its opponent.</summary>
    public long Blue { get; set; }

    public long Red { get; set; }
    public int BluePoints { get; set; }
    public int RedPoints { get; set; }

    /// <summary>The winning guild; 0 until the war is over.</summary>
    public long Winner { get; set; }

    internal bool Has(long guild) => guild == Blue || guild == Red;

    internal long OtherOf(long guild) => guild == Blue ? Red : Blue;
}
