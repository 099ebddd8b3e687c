namespace Ardo.Data;

/// <summary>
/// The player's request to enter a dungeon or other content, from the choice until the player has entered or cancelled. For content with several players, the
/// party is asked or the server looks for other players. There is at most one request at a time.
/// </summary>
/// <param name="zoneMetaId">The zone of the content.</param>
public sealed class RunRequest(int zoneMetaId)
{
    public enum eStep
    {
        /// <summary>The player has chosen the content, but the server hasn't answered yet.</summary>
        Chosen,

        /// <summary>Another player has chosen the content and has invited this player.</summary>
        InvitedByOther,

        /// <summary>The members of the player's party are being asked whether they want to join.</summary>
        PartyIsAsked,

        /// <summary>The server is looking for other players.</summary>
        Runs,
    }

    /// <summary>Why the client cancelled the request; None when the server ended it.</summary>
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

    /// <summary>Whether the player has responded to another player's search for party members.</summary>
    public bool IsRecruited { get; init; }

    /// <summary>Whether no other player has been found yet.</summary>
    public bool IsSingle { get; set; }

    /// <summary>
    /// The <see cref="Clock.WallTime"/> from which the player may start alone if no other player has been found; null before the search has begun.
    /// </summary>
    public double? AloneFrom { get; set; }
}
