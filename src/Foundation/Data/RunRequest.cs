using dungeon_step_meta;

namespace Ardo.Data;

/// <summary>
/// Where the player wants to go, from his choice until he is in or gives it up. Where several are needed, his party is asked on the way, or people are
/// looked for. There is one at a time, and all that is known of it goes with it.
/// </summary>
/// <param name="zoneMetaId">The place.</param>
public sealed class RunRequest(int zoneMetaId)
{
    public enum eStep
    {
        /// <summary>The realm hasn't answered yet.</summary>
        Chosen,

        /// <summary>Somebody else has chosen it, and takes the player along.</summary>
        Told,

        /// <summary>The player's party is being asked.</summary>
        PartyIsAsked,

        /// <summary>People are looked for.</summary>
        Runs,
    }

    /// <summary>Why it ends before anything begins; the realm ends it for reasons of its own.</summary>
    public enum eEnd
    {
        None,
        GivenUp,
        GoesAlone,
        TooLong,
    }

    public int ZoneMetaId => zoneMetaId;

    public eStep Step { get; set; }

    public eEnd End { get; set; }

    /// <summary>The step for a player who enters alone; none where nobody can.</summary>
    public dungeon_step_data? StepForSinglePlay { get; init; }

    /// <summary>A ticket doubles what is found.</summary>
    public bool UseTicket { get; init; }

    /// <summary>Somebody called for people, and the player came.</summary>
    public bool IsRecruited { get; init; }

    /// <summary>Nobody else has been found yet.</summary>
    public bool IsSingle { get; set; }

    /// <summary>From when on somebody who has found nobody may begin alone; none before he waits.</summary>
    public double? AloneFrom { get; set; }
}
