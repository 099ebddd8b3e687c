using minigame_meta;

namespace Ardo.Realm.MiniGames;

/// <summary>How it goes for somebody in a race.</summary>
sealed class Racer(MiniGamePlayer entrant)
{
    public MiniGamePlayer Entrant => entrant;

    /// <summary>How far he has come along the line.</summary>
    public double Way { get; set; }

    public double Gauge { get; set; }
    public RacingBoostStatusType_e Boost { get; set; }

    /// <summary>What he holds; 0 for nothing.</summary>
    public int Item { get; set; }

    public DateTime ShieldEnds { get; set; }

    /// <summary>When he was in; none while he is under way.</summary>
    public TimeSpan? Time { get; set; }

    /// <summary>The last place that the realm believed, and the way that he may still have gone since then.</summary>
    public Position Believed { get; set; }
    public double Allowed { get; set; }
}
