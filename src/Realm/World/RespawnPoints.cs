using Ardo.Realm.Quests;
using ardo_msg_area;
using warppoint_meta;

namespace Ardo.Realm.World;

/// <summary>Decides where dead characters are revived: at the start of the zone, or at a warp point in the zone that the player has chosen.</summary>
sealed class RespawnPoints(GameServer server)
{
    /// <summary>How long a character has to stand at a warp point before it is offered as a respawn point. Players who only pass by aren't asked.</summary>
    static readonly TimeSpan s_stay = TimeSpan.FromSeconds(3);

    public void Register(RequestHandlers handlers) => handlers.On<cq_save_warppoint>(Save);

    public static Position Of(Avatar avatar, GameData data) =>
        data.Find<warppoint_data>(avatar.Character.SavedWarpPoint) is { Position: { } position } point && point.Zone_meta_id == avatar.Zone.Row.Meta_id
            ? Position.Of(position)
            : StartPosition.Of(avatar.Zone.Row);

    /// <summary>If a character stands at a warp point and isn't being attacked, offers that point as a respawn point, once per visit.</summary>
    public void Check(Avatar avatar)
    {
        if (avatar.IsDead || avatar.Zone.Row.WarpPointLists is not { Count: > 1 } points)
            return;
        if (avatar.StoodStillFor(server.Now) < s_stay)
            return;
        // The first warp point in a zone's list means the start of the zone.
        int saved = points.Contains(avatar.Character.SavedWarpPoint) ? avatar.Character.SavedWarpPoint : points[0];
        foreach (int id in points)
        {
            if (id == saved || avatar.Offered.Contains(id) || !StandsAt(avatar, id) || avatar.Zone.IsHunted(avatar))
                continue;
            avatar.Offered.Add(id);
            avatar.Player.Send(new sn_save_warppoint { Curr_save_warppoint = saved, Next_save_warppoint = id });
        }
    }

    bool StandsAt(Avatar avatar, int id) =>
        server.Data.Find<warppoint_data>(id) is { Position: { } position } point && avatar.Position.DistanceTo(Position.Of(position)) <= point.Radius;

    void Save(Player player, cq_save_warppoint request)
    {
        int quest = server.Data.Find<warppoint_data>(request.Save_warppoint)?.Prior_quest_id ?? 0;
        if (player.Avatar is not { } avatar || !avatar.Offered.Contains(request.Save_warppoint) || (quest != 0 && !QuestLog.HasDone(avatar.Character, quest)))
        {
            player.Refuse<sa_save_warppoint>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        avatar.Character.SavedWarpPoint = request.Save_warppoint;
        player.Send(new sa_save_warppoint { Save_warppoint = request.Save_warppoint });
    }
}
