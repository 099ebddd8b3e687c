using Ardo.World;
using action_meta;

namespace Ardo.Combat;

/// <summary>Reports when a skill summons a unit. In the preview the server spawns no units, so the skill window creates them.</summary>
public sealed class SkillInfoUnitAnimation : UnitAnimation
{
    Action<int>? m_onSummonCallback;

    public void SetSummonCallback(Action<int> onSummonCallback) => m_onSummonCallback = onSummonCallback;

    protected override void runEvent(timeline_event row, int attackTimeLineIndex)
    {
        base.runEvent(row, attackTimeLineIndex);
        if (row.Summon_spawner_meta_id > 0) m_onSummonCallback?.Invoke(row.Summon_spawner_meta_id);
    }
}
