using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>The progress bar from start to goal, with the portraits of all racers.</summary>
public sealed class RacingGameBoardUI_Progress : Component
{
    const float START_POSITION = -226, FINISH_POSITION = 226;

    public RowPool<RacingUserData> m_others = null!;
    public RacingGameBoardUI_Player m_mePlayer = null!;

    public static float PositionOf(RacingUserData racer, float total) =>
        total <= 0 ? START_POSITION : Math.Clamp((FINISH_POSITION - START_POSITION) * (total - racer.RemainDistance) / total + START_POSITION,
            START_POSITION, FINISH_POSITION);

    public void SetData(List<RacingUserData> racers)
    {
        // Sorted by id, so that each portrait keeps its row when the ranks change.
        m_others.Fill(racers.Where(racer => UnitManager.Instance?.IsPc(racer.GetInstancID) != true).OrderBy(racer => racer.GetInstancID));
        if (racers.Find(racer => UnitManager.Instance?.IsPc(racer.GetInstancID) == true) is { } own) m_mePlayer.Set(own);
    }
}
