/*
 * Passes shots and hits to LogicManager. A notice may hold several hits, and each is handled for
 * its own defender.
 */
using Ardo.Combat;
using Ardo.World;
using ardo_msg_skill;

namespace Ardo.Net;

// Skills and hits around the player.
public sealed partial class Receiver
{
    void sn_skill_shot(sn_skill_shot notice) => LogicManager.OnShot(notice);

    void sn_skill_hit(sn_skill_hit notice)
    {
        // May be null for an unknown attacker; null is no PCController either, so the blow is
        // still shown.
        UnitController? attacker = AllUnits?.GetUnit(notice.AttackInstantId);
        foreach (HitInfo hit in notice.HitInfos ?? [])
        {
            if (AllUnits?.GetUnit(hit.DefenderInstantId) is not { } defender) continue;
            // The player's own blows have shown themselves already.
            if (attacker is not PCController) LogicManager.OnHit(attacker, defender, new((float)hit.HitDirection_x, 0, (float)hit.HitDirection_z), hit.HitAnimation, notice.Hit_attribute_type, push: 0);
            LogicManager.OnDamage(attacker, defender, hit);
        }
    }
}
