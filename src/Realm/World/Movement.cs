/*
 * Checks the movement that clients report against the server's own position of the avatar before
 * the zone acts on it. Walk and stop reports both pass through Reachable, which turns a claimed
 * position into one on the ground, or null. A walk that fails is dropped without an answer, while
 * a stop that fails warps the character back to where the server has it. Sitting and the query for
 * character details involve no position.
 */
using ardo_msg_area;

namespace Ardo.Realm.World;

/// <summary>Handles the movement of characters: walking, stopping and sitting.</summary>
public sealed class Movement(GameServer server) : IFeature
{
    /// <summary>
    /// Longest accepted distance between the avatar's position and a reported one; exactly 300
    /// still passes.
    /// </summary>
    const double MaxStep = 300;

    public void Register(RequestHandlers handlers)
    {
        handlers.OnUnlimited<cn_zone_move_unit>(Move);
        handlers.OnUnlimited<cn_zone_stop_unit>((player, message) =>
            Stop(player, new(message.StopPosition_x, message.StopPosition_y, message.StopPosition_z, message.StopAngle_y)));
        handlers.OnUnlimited<cn_zone_push_back>((player, message) =>
            Stop(player, new(message.DestPosition_x, message.DestPosition_y, message.DestPosition_z, message.UnitAngle_y), isPushed: true));
        handlers.OnUnlimited<cn_update_ani>(Sit);
        handlers.On<cq_simple_pc_info>(Describe);
    }

    static void Move(Player player, cn_zone_move_unit message)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false, IsStunned: false, IsWarping: false } avatar
            || Reachable(avatar, new(message.Dest_x, message.Dest_y, message.Dest_z)) is not { } goal)
            return;
        avatar.Interrupt();
        // The message carries no angle for a walk, so the heading is computed from the server's
        // position towards the goal.
        avatar.Zone.Walk(avatar, goal with { Angle = avatar.Position.AngleTo(goal) }, avatar.Speed);
    }

    /// <param name="isPushed">Whether an obstacle has pushed the character away. Other clients then put it at its new position at once. If it is walking, they
    /// stop it normally, since it would walk on otherwise.</param>
    void Stop(Player player, Position position, bool isPushed = false)
    {
        // Unlike in Move, a stunned character passes here, so its stop still takes effect.
        if (player.Avatar is not { IsReady: true, IsDead: false, IsWarping: false } avatar)
            return;
        // MayBeAt judges the position already snapped to the ground, not the raw claim.
        if (Reachable(avatar, position) is { } here && avatar.MayBeAt(here, server.Now))
            avatar.Zone.Stop(avatar, here, isPushed && avatar.Goal is null);
        else
            avatar.Warp(avatar.Position);
    }

    /// <summary>Returns a position that the client reports, moved onto the ground; null if the character can't have walked there.</summary>
    static Position? Reachable(Avatar avatar, Position claim)
    {
        // Comes before the path search, so a distant claim costs none.
        if (avatar.Position.DistanceTo(claim) > MaxStep)
            return null;
        if (avatar.Zone.Ground is not { } ground)
            return claim;
        // With an obstacle between points 20 apart, a path of up to 20 * 1.15 + 3 = 26 is
        // accepted.
        return ground.Snap(claim) is { } position && Pathfinding.IsReachable(ground, avatar.Position, position) ? position : null;
    }

    static void Sit(Player player, cn_update_ani message)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false } avatar)
            return;
        avatar.Interrupt();
        avatar.Variables[Wire.SyncVar.PC_SIT_ANI] = message.Sit ? 1 : 0;
        avatar.Zone.Broadcast(avatar, new sn_update_ani { Unit_instant_id = avatar.Id, Sit = message.Sit }, true);
    }

    /// <summary>
    /// Only the first 100 IDs are looked up. Those that aren't avatars in the player's zone are
    /// left out, so the answer can be shorter than the request, or empty.
    /// </summary>
    static void Describe(Player player, cq_simple_pc_info request) =>
        player.Send(new sa_simple_pc_info
        {
            Simple_pc_info_list = [.. (request.Unit_instant_id_list ?? []).Take(100)
                .Select(id => player.Avatar?.Zone.Find(id)).OfType<Avatar>()
                .Select(a => new SimplePcInfo
                {
                    Unit_instant_id = a.Id,
                    Guild_name = a.GuildName,
                    Guild_emblem = a.Variables.GetValueOrDefault(Wire.SyncVar.UNIT_GUILD_EMBLEM),
                    Guildmember_grade = (ardo_define_guild.GuildMemberGrade_e)a.Variables.GetValueOrDefault(Wire.SyncVar.UNIT_GUILDMEMBER_GRADE),
                    Level = a.Character.Level,
                    Combat_power = a.Variables[Wire.SyncVar.PC_COMBAT_POWER],
                })],
        });
}
