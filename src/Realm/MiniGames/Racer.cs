using minigame_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>The state of a player or bot in a race.</summary>
sealed class Racer(MiniGamePlayer entrant)
{
    public MiniGamePlayer Entrant => entrant;

    /// <summary>Distance covered along the track, in metres.</summary>
    public double Distance { get; set; }

    public double Gauge { get; set; }
    public RacingBoostStatusType_e Boost { get; set; }

    /// <summary>ID of the held item; 0 for none.</summary>
    public int Item { get; set; }

    public DateTime ShieldEnds { get; set; }

    /// <summary>Finishing time; null while the racer is still racing.</summary>
    public TimeSpan? Time { get; set; }

    /// <summary>Last position that the server has accepted. <see cref="Allowed"/> is how many metres the racer may have moved since then.</summary>
    public Position Believed { get; set; }
    public double Allowed { get; set; }
}
