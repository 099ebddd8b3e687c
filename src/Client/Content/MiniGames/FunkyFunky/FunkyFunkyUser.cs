using Ardo.World;
using minigame_meta;

namespace Ardo.Content;

/// <summary>A dancer in "funkyfunky".</summary>
public sealed class FunkyFunkyUser(int unitId)
{
    public int UnitId => unitId;

    public int Rank { get; set; } = 1;

    public int Score { get; private set; }

    /// <summary>The result of the last round. Each dance resets it to bad, so that a dancer who skips the next round fails.</summary>
    public MiniPointType_e Point { get; set; }

    /// <summary>Whether the dancer's result has arrived since the present group began.</summary>
    public bool bUpdateScore { get; set; }

    /// <summary>The model for which the animations are loaded. After a reconnect the dancer has a new model, so they must be loaded again.</summary>
    public ClipPlayer? Figure { get; set; }

    /// <summary>The dancer's own spot, and his position at the front.</summary>
    public Vector3 NotePos { get; set; }
    public Vector3 DanceTimePos { get; set; }

    public minigame_player_rank_info? minigame_Player_Rank_Info { get; private set; }

    public UnitController? Unit => UnitManager.Instance?.GetUnit(UnitId);

    /// <summary>The animations of the dancer's model; null while he has none.</summary>
    public ClipPlayer? animation => Unit?.p_UnitParts.Live()?.Node.GetBelow<ClipPlayer>(inactive: true);

    public void Take(minigame_player_rank_info info, IEnumerable<minipoint>? points)
    {
        Point = FunkyFunkyScoring.PointTypeOf(info.Point - Score, points);
        (minigame_Player_Rank_Info, Rank, Score, bUpdateScore) = (info, info.Rank, info.Point, true);
    }

    /// <summary>Takes over the server's final points and rank.</summary>
    public void End(minigame_player_rank_info info) => (Score, Rank) = (info.Point, info.Rank);
}
