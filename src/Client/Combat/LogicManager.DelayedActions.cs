/*
 * Spreads combat actions over several frames. The methods that wait more than once start a local
 * iterator as a routine and return at once; Pulling uses a single After callback instead. Units,
 * colliders and projectiles can disappear during a wait, so they are tested with Live or looked up
 * by id before use. Lists passed in are not copied, so a caller must leave them alone until the
 * action has ended.
 */
using ardo_define;
using ardo_msg_skill;
using Ardo.Assets;
using Ardo.Options;
using Ardo.World;
using hitattribute_meta;
using skill_meta;

namespace Ardo.Combat;

// Actions that take longer than a frame: delayed hits, series of projectiles, and units that are pulled.
public sealed partial class LogicManager
{
    /// <summary>Hits an area repeatedly after a projectile has ended there. With a null <paramref name="collider"/> only the effect plays.</summary>
    public void PostNormalHit(
        UnitController owner, int nSkillMetaID, int nTimelineIndex, string strEffect, float fRadius, float fDelayTime, Vector3 vPos, Quaternion qRot,
        UnitCollider? collider,
        int nHitCount, float fHitInterval, HitAttributeType_e atrributeType, TargetType_e targetType)
    {
        StartRoutine(coPostNormalHit());

        IEnumerator coPostNormalHit()
        {
            yield return Wait.Seconds(fDelayTime);
            ShowEffect(strEffect, vPos, qRot);
            // Tested anew before each hit, as the collider may go during an interval. Null fails
            // the first test, which leaves only the effect.
            for (int i = 0; i < nHitCount && collider.Live() is not null; i++)
            {
                // Each hit takes the next timeline index: a start of 2 with three hits passes 3, 4
                // and 5.
                collider!.OnRemoteHit(fRadius, vPos, nSkillMetaID, nTimelineIndex + 1 + i, atrributeType, targetType, bPost: true, null);
                yield return Wait.Seconds(fHitInterval);
            }
        }
    }

    /// <summary>Plays an effect at each of the units and then hits them.</summary>
    public void RemoteTargetHit(
        List<UnitController> listTarget, string strEffect, float fEffectDelayTime, UnitCollider? collider, int nSkillID, int nTimelineIndex,
        float fHitDelayTime, HitAttributeType_e atrributeType, TargetType_e targetType)
    {
        StartRoutine(coTargetHit());

        IEnumerator coTargetHit()
        {
            yield return Wait.Seconds(fEffectDelayTime);
            foreach (UnitController unit in listTarget)
                if (unit.Live() is not null) ShowEffect(strEffect, unit.p_Transform.Position, Quaternion.Identity);
            if (collider is null) yield break;
            yield return Wait.Seconds(fHitDelayTime);
            // The targets are filtered again because some may have gone during the second wait.
            collider.Live()?.OnTargetHits(listTarget.Where(unit => unit.Live() is not null), nSkillID, nTimelineIndex, atrributeType, targetType);
        }
    }

    /// <summary>
    /// Sends a projectile to each target in turn. The first projectile starts at <paramref name="vPivotPos"/>, the others at the previous target.
    /// </summary>
    public void RemoteTargetProjectile(
        UnitController ownerObj, List<UnitController> listTarget, string strProjectile, float fIntervalTime, Vector3 vPivotPos, int nSkillID,
        int nTimelineIndex, BeAttacked_e AttackedState)
    {
        StartRoutine(coRemoteTargetProjectile());

        IEnumerator coRemoteTargetProjectile()
        {
            Vector3 start = vPivotPos;
            foreach (UnitController unit in listTarget)
            {
                // A target that is gone, or a projectile that can't be launched, costs no interval
                // and leaves the start where it was.
                if (unit.Live() is null || Projectile.Launch(strProjectile, start, Quaternion.Identity) is not { } link) continue;
                link.m_bHoming = true;
                link.Initialize(ownerObj, nSkillID, nTimelineIndex, unit, AttackedState, 0);
                while (link.Live()?.Node.Active == true) yield return null;
                // Keeps the start at the height of the pivot: with a pivot Y of 1.5 and a target
                // at (4, 0, 7), the next start is (4, 1.5, 7). If the target has gone meanwhile,
                // the old start is used again.
                if (unit.Live() is not null) start = unit.p_Transform.Position with { Y = vPivotPos.Y };
                yield return Wait.Seconds(fIntervalTime);
            }
        }
    }

    /// <summary>
    /// Puts units into the Pull state after a delay. Ids are resolved only then, so units that have
    /// left or died by that time are skipped.
    /// </summary>
    public void Pulling(List<PulledInfo> listPullInfo, float fSensitivity, float fDelayTime) => After(fDelayTime, () =>
    {
        foreach (PulledInfo info in listPullInfo)
            if (Units?.GetUnit(info.DefenderInstantId) is { } unit && !unit.p_UnitState.IsDead())
                unit.p_UnitState.ChangeState(UnitState.eSTATE.Pull,
                    new UnitState.PullParam(fSensitivity, new((float)info.Dest_x, (float)info.Dest_y, (float)info.Dest_z)), bForce: true);
    });

    /// <summary>Fires projectiles in a fan, one per frame, from left to right.</summary>
    public void MultiProjectile(
        UnitController owerObj, int nSKillMetaID, int nTimelineIndex, Vector3 vShotPos, Vector3 vShotDir, Vector3 vOffSet, string strName, float fAngle,
        int nCount, float fDelayTime, BeAttacked_e AttackedState)
    {
        StartRoutine(coMultiProjectie());

        IEnumerator coMultiProjectie()
        {
            yield return Wait.Seconds(fDelayTime);
            // One dictionary goes to the whole fan, so its projectiles can share what is recorded
            // in it.
            Dictionary<int, int> hits = [];
            // Begins half the angle before the shot direction and steps by fAngle / nCount: a
            // heading of 90, an angle of 60 and three shots give 60, 80 and 100.
            float yaw = SpaceMath.Angles(SpaceMath.Look(vShotDir)).Y - (fAngle * 0.5f);
            for (int i = 0; i < nCount && owerObj.Live() is not null; i++, yaw += fAngle / nCount)
            {
                Quaternion turn = SpaceMath.Euler(0, yaw, 0);
                // The offset is turned with each shot, so the starting points fan out too.
                Projectile.Launch(strName, vShotPos + Vector3.Transform(vOffSet, turn), turn)?.Initialize(owerObj, nSKillMetaID, nTimelineIndex,
                    null, AttackedState, 0, hits: hits);
                yield return null;
            }
        }
    }

    /// <summary>Plays an effect that isn't attached to a unit.</summary>
    public static void ShowEffect(string path, Vector3 place, Quaternion rotation)
    {
        // An empty path means no effect; null would throw here.
        if (path.Length > 0)
            RuntimeObjectManager.Instance?.New<Node>(path, place, rotation, eOBJECT_TYPE.Effect, alwayPlayEffect: false)?.GetOrAddComponent<FxClear>();
    }
}
