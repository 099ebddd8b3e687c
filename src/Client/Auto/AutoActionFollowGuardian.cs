/*
 * Walks towards the escorted NPC without summoning the vehicle, and ends when the character
 * arrives, no path is found or there is no NPC.
 */
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Stays close to the NPC that the character escorts.</summary>
public sealed class AutoActionFollowGuardian : AutoBaseAction
{
    const float BESIDE = 1;

    public override eACTION Action => eACTION.FollowGuardian;

    public override bool Update(PCController pc) => pc.MoveNpcController is { } guarded
        && (IsMounting(pc, guarded.p_Transform.Position, ride: false) || Walk.Step(pc, guarded.p_Transform.Position, BESIDE) == WalkPath.eRESULT.Walking);
}
