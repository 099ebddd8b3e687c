using Ardo.World;
using minigame_meta;

namespace Ardo.Content;

/// <summary>Somebody who dances.</summary>
public sealed class FunkyFunkyUser(int unitId)
{
    public int UnitId => unitId;

    public int Rank { get; set; } = 1;

    public int Score { get; private set; }

    /// <summary>How the last round went; forgotten with each dance, so that whoever does nothing fails the next one.</summary>
    public MiniPointType_e Point { get; set; }

    /// <summary>Something was said of him since the present group began.</summary>
    public bool bUpdateScore { get; set; }

    /// <summary>The figure that knows the dance; whoever comes back has another one.</summary>
    public ClipPlayer? Figure { get; set; }

    /// <summary>Where he dances, and his place in front.</summary>
    public Vector3 NotePos { get; set; }
    public Vector3 DanceTimePos { get; set; }

    public minigame_player_rank_info? minigame_Player_Rank_Info { get; private set; }

    public UnitController? Unit => UnitManager.Instance?.GetUnit(UnitId);

    /// <summary>None while his figure isn't there.</summary>
    public ClipPlayer? animation => Unit?.p_UnitParts.Live()?.Node.GetBelow<ClipPlayer>(inactive: true);

    public void Take(minigame_player_rank_info info, IEnumerable<minipoint>? points)
    {
        Point = FunkyFunkyScoring.PointTypeOf(info.Point - Score, points);
        (minigame_Player_Rank_Info, Rank, Score, bUpdateScore) = (info, info.Rank, info.Point, true);
    }

    /// <summary>How it ended, as the server has counted.</summary>
    public void End(minigame_player_rank_info info) => (Score, Rank) = (info.Point, info.Rank);
}
