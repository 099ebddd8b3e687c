using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Shows what monsters say while the player fights them. The lines are in content/tables/calls@dialogue.txt. Their group is the monster's id × 10 plus the
/// moment: 1 at the start, 2 below 50 % health, 3 below 20 %, 4 at its death.
/// </summary>
public sealed class MonsterBarks : Component
{
    const float LOOK = 0.2f, HALF = 0.5f, NEAR_THE_END = 0.2f;

    /// <summary>Minimum time in seconds before another monster of the same type speaks.</summary>
    const float AGAIN = 240;

    /// <summary>Number of line groups per monster type.</summary>
    const int MOMENTS = 10;

    readonly Dictionary<int, double> m_heard = [];

    UnitController? m_foe;
    InGameQuestDialog? m_panel;
    int m_said;

    protected override void OnCreated() => Every(LOOK, Look);

    static int KindOf(UnitController foe) => foe.p_UnitData.UnitMetaData.Meta_id;

    static int MomentOf(UnitController foe) => foe.p_UnitState.IsDead() ? 4 : foe.p_UnitData.HealthPercent switch { < NEAR_THE_END => 3, < HALF => 2, _ => 1 };

    static List<int> LinesOf(UnitController foe, int moment) =>
        [.. DataManager.Instance.Access<Quest>().GetDialogInfo((KindOf(foe) * MOMENTS) + moment)
            .Where(id => MetaTable.Instance.Get<dialogue_data>(id) is { } line && DialogueCondition.Fits(line))];

    void Look()
    {
        if (m_foe.Live() is not { } present || !(present.IsBattle || present.p_UnitState.IsDead())) m_foe = Meet();
        if (m_foe is not { } foe || MomentOf(foe) is var moment && moment <= m_said || !MaySpeak(foe)) return;
        m_said = moment;
        if (LinesOf(foe, moment) is { Count: > 0 } lines) MessageSender.Instance.GameQuestDialog(lines, true, null);
    }

    /// <summary>Whether the monster's line can be shown now. It must not replace a quest dialogue.</summary>
    bool MaySpeak(UnitController foe)
    {
        m_panel = m_panel.Live() ?? Node.GetAbove<UIBase2D>()?.Node.GetBelow<InGameQuestDialog>(inactive: true);
        return m_panel is not { Group: not 0 and var group } || group / MOMENTS == KindOf(foe);
    }

    /// <summary>
    /// Returns a monster that attacks the player and has lines to say; null if there is none. Types of monsters that have spoken lately are left out.
    /// </summary>
    UnitController? Meet()
    {
        if (UnitManager.Instance is not { PC: { } pc } units
            || units.Units.OfType<MonsterController>()
                .FirstOrDefault(foe => foe.AttackTarget == pc && Clock.Time >= m_heard.GetValueOrDefault(KindOf(foe))
                    && LinesOf(foe, 1).Count > 0) is not { } near)
            return null;
        m_heard[KindOf(near)] = Clock.Time + AGAIN;
        m_said = 0;
        return near;
    }
}
