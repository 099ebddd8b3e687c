/*
 * Carries out what a projectile does when it ends, chosen by name from a table. Finish calls End
 * if the owner is a PCController and ShowEnd for another live owner; without a live owner neither
 * runs. End turns the text parameters into numbers and plays the table's entry, and PullAround,
 * CrashAround and Chain pick their units through Around. Those three and Fan each report to the
 * server and then act through LogicManager. Place and direction are read from Node, so all this
 * has to run before Finish destroys it.
 */
using System.Globalization;
using ardo_define;
using ardo_msg_skill;
using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using skill_meta;

namespace Ardo.World;

// The effects of a projectile at its end. Only the player's own projectiles hit units there.
public sealed partial class Projectile
{
    const string NORMAL_HIT = "NormalHit";

    /// <summary>The possible endings, each with the number of its parameters: first a path, then numbers.</summary>
    static readonly Dictionary<string, (int Count, Action<Projectile, PCController, string, float[]> Play)> s_Endings = new()
    {
        [NORMAL_HIT] = (5, (on, pc, path, n) => LogicManager.Instance?.PostNormalHit(
            pc, on.m_nSkillMetaId, on.m_nTimelineIndex, path, n[0], n[1], on.Node.Position, on.Node.Rotation, pc.p_UnitCollider, (int)n[2], n[3],
            on.m_eHitAttribute, TargetType_e.Enemy)),
        ["Pull"] = (8, (on, pc, path, n) => on.PullAround(pc, path, n)),
        ["WideMultiShot"] = (4, (on, pc, path, n) => on.Fan(pc, path, n)),
        ["TargetCrash"] = (6, (on, pc, path, n) => on.CrashAround(pc, path, n)),
        ["Chain"] = (4, (on, pc, path, n) => on.Chain(pc, path, n)),
    };

    /// <summary>The name of the ending; empty for none.</summary>
    public string m_strEnding = "";

    /// <summary>
    /// The entry at index i + 1 becomes n[i] in the endings, so the third entry is n[1].
    /// </summary>
    public List<string> m_listEndingParam = [];

    void End(PCController pc)
    {
        // An empty or unknown name ends the projectile without an ending. The exact count protects
        // the fixed indexes: Pull needs 8 entries, which gives 7 numbers, and PullAround reads up
        // to n[6].
        if (!s_Endings.TryGetValue(m_strEnding, out (int Count, Action<Projectile, PCController, string, float[]> Play) ending)
            || m_listEndingParam.Count != ending.Count) return;
        ending.Play(this, pc, m_listEndingParam[0], [.. m_listEndingParam.Skip(1).Select(NumberOf)]);
    }

    /// <summary>Shows the effect of another unit's hits. For the other endings, the server sends messages.</summary>
    void ShowEnd(UnitController owner)
    {
        // Needs only three entries, not exactly five as End does. The delay is the value that End
        // passes as n[1]; the owner's collider and the other numbers are left out.
        if (m_strEnding == NORMAL_HIT && m_listEndingParam is [var path, _, var delay, ..])
            LogicManager.Instance?.PostNormalHit(owner, m_nSkillMetaId, m_nTimelineIndex, path, 0, NumberOf(delay), Node.Position, Node.Rotation, null, 0, 0,
                m_eHitAttribute, TargetType_e.Enemy);
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike on every system language. Text that isn't a number
    /// counts as 0, which as an angle makes Around accept all directions.
    /// </summary>
    static float NumberOf(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;

    /// <summary>Returns the enemies within a distance and an angle of the flight's direction, the nearest first.</summary>
    List<UnitController> Around(PCController pc, float distance, float angle) =>
    [
        .. (UnitManager.Instance?.Units ?? []).Where(unit => pc.p_UnitState.canAttacked(unit, TargetType_e.Enemy)
            && LogicFunc.GetTargetDistance(unit.p_Transform.Position, Node.Position) <= distance
            && (angle <= 0
                || Vector3.Dot(LogicFunc.GetTargetDir(unit.p_Transform.Position, Node.Position), Node.Forward) >= MathF.Cos(float.DegreesToRadians(angle / 2))))
            .OrderBy(unit => LogicFunc.GetTargetDistance(unit.p_Transform.Position, Node.Position)),
    ];

    /// <summary>
    /// The angle n[1] is the full width: 90 accepts units up to 45 degrees to either side of the
    /// flight.
    /// </summary>
    void PullAround(PCController pc, string hook, float[] n)
    {
        if (MetaTable.Instance.Get<skill_data>(m_nSkillMetaId) is not { } skill) return;
        List<PulledInfo> pulled = [];
        foreach (UnitController unit in Around(pc, n[0], n[1]))
        {
            if (UnitCollider.canHitEvent(unit, skill, m_eAttackedState, TargetType_e.Enemy) is BeAttacked_e._BEGIN or BeAttacked_e.NONE) continue;
            Vector3 here = unit.p_Transform.Position, way = LogicFunc.GetTargetDir(here, Node.Position);
            // The offset n[4] to n[6] is turned by each unit's own direction, so units on
            // different sides get different destinations.
            Vector3 dest = Node.Position + Vector3.Transform(new(n[4], n[5], n[6]), SpaceMath.Look(way));
            RuntimeObjectManager.Instance?.New<Node>(hook, dest, SpaceMath.Look(way), eOBJECT_TYPE.Effect,
                alwayPlayEffect: false)?.GetOrAddComponent<Options.FxClear>();
            // The hook effect above keeps the unlimited place; only the unit's destination is
            // limited to what it can reach from where it stands.
            dest = NavMeshManager.GetReachablePoint(here, dest);
            pulled.Add(new() { DefenderInstantId = unit.p_UnitData.InstantID, Dest_x = dest.X, Dest_y = dest.Y, Dest_z = dest.Z });
        }
        NetworkManager.Instance?.cn_skill_pull(pc.p_UnitData.InstantID, n[2], n[3], pulled);
        // The server decides whether other players are pulled, and then tells everybody.
        LogicManager.Instance?.Pulling([.. pulled.Where(one => UnitManager.Instance?.GetUnit(one.DefenderInstantId) is not OtherPCController)], n[2], n[3]);
    }

    void Fan(PCController pc, string path, float[] n)
    {
        NetworkManager.Instance?.cn_skill_hitted_wide_multishot(pc.p_UnitData.InstantID, m_nSkillMetaId, Node.Position, Node.Forward, Vector3.Zero, path,
            n[0], (int)n[1], n[2]);
        LogicManager.Instance?.MultiProjectile(pc, m_nSkillMetaId, m_nTimelineIndex, Node.Position, Node.Forward, Vector3.Zero, path, n[0], (int)n[1],
            n[2], m_eAttackedState);
    }

    void CrashAround(PCController pc, string effect, float[] n)
    {
        // The targets are chosen once, so that the server and the local hit get the same units.
        List<UnitController> targets = Around(pc, n[0], n[1]);
        NetworkManager.Instance?.cn_skill_target_crash(pc.p_UnitData.InstantID, effect, n[3], [.. targets.Select(unit => unit.p_UnitData.InstantID)]);
        LogicManager.Instance?.RemoteTargetHit(targets, effect, n[3], pc.p_UnitCollider, m_nSkillMetaId, m_nTimelineIndex, n[4],
            m_eHitAttribute, TargetType_e.Enemy);
    }

    void Chain(PCController pc, string path, float[] n)
    {
        // Here n[0] is the number of targets and n[1] the distance. Around sorts by distance, so
        // with n[0] = 3 and five enemies in range, the three nearest remain.
        List<UnitController> targets = [.. Around(pc, n[1], 0).Take((int)n[0])];
        NetworkManager.Instance?.cn_skill_link_shot(pc.p_UnitData.InstantID, path, [.. targets.Select(unit => unit.p_UnitData.InstantID)], n[2], Node.Position);
        LogicManager.Instance?.RemoteTargetProjectile(pc, targets, path, n[2], Node.Position, m_nSkillMetaId, m_nTimelineIndex, m_eAttackedState);
    }
}
