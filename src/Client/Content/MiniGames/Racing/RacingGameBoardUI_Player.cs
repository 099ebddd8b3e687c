using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using character_meta;

namespace Ardo.Content;

/// <summary>A racer's portrait on the progress bar. It moves smoothly to his position.</summary>
public sealed class RacingGameBoardUI_Player : Row<RacingUserData>
{
    const float GLIDE = 6;

    /// <summary>Difference in depth between two levels of portraits, and the number of levels.</summary>
    const int FRONT = 100, LAST_RANK = 20;

    public Sprite m_sprIcon = null!;

    RacingUserData? m_racer;

    /// <summary>The last X position; null before the first update. Stored here, because each refill of the list resets the node's position.</summary>
    float? m_x;

    protected override void Show(RacingUserData racer)
    {
        m_racer = racer;
        // A better rank covers a lower one, and the player's own portrait covers all others.
        int depth = FRONT * (UnitManager.Instance?.IsPc(racer.GetInstancID) == true ? LAST_RANK : Math.Max(1, LAST_RANK - racer.Rank));
        foreach (Widget part in Node.GetAll<Widget>(below: true, inactive: true)) part.Depth = depth++;
        if (racer.GetUnit?.p_UnitData.UnitMetaData is { } unit && MetaTable.Instance.Get<character_data>(unit.Unit_ex_meta_id) is { } row)
            m_sprIcon.SpriteName = GameDataFunc.GetPortrait(row);
    }

    protected override void LateStep()
    {
        if (m_racer is not { } racer || MiniGameManager.Playing<RacingGameProcessor>() is not { } race) return;
        float goal = RacingGameBoardUI_Progress.PositionOf(racer, race.TotalDistance), x = m_x ?? goal;
        m_x = x + (goal - x) * Math.Min(1, GLIDE * Clock.Delta);
        Node.LocalPosition = new(m_x.Value, 0, 0);
    }
}
