using Ardo.Realm.Quests;
using ardo_msg_area;
using warppoint_meta;

namespace Ardo.Realm.World;

/// <summary>Decides where dead characters are revived: at the start of the zone, or at a warp point in the zone that the player has chosen.</summary>
sealed class RespawnPoints(GameServer server)
{
    /// <summary>How long a character has to stand at a warp point before it is offered as a respawn point. Players who only pass by aren't asked.</summary>
    static readonly TimeSpan s_stay = TimeSpan.FromSeconds(3);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_save_warppoint>(Save);
        server.Killed += (unit, _) => OfferAgain(unit as Avatar);
    }

    public static Position Of(Avatar avatar) =>
        avatar.Zone.Data.Find<warppoint_data>(ChosenBy(avatar)) is { Position: { } position } point && point.Zone_meta_id == avatar.Zone.Row.Meta_id
            ? Position.Of(position)
            : StartPosition.Of(avatar.Zone.Row);

    /// <summary>
    /// Returns the ID of the warp point that the player has chosen in the character's zone. Without one, returns SavedWarpPoint, which may be in another zone.
    /// </summary>
    static int ChosenBy(Avatar avatar) =>
        avatar.Character.Get<RespawnState>().Chosen.GetValueOrDefault(avatar.Zone.Row.Meta_id, avatar.Character.SavedWarpPoint);

    /// <summary>
    /// If a character stands at a warp point, and is neither attacked nor in a dialogue, offers that point as a respawn point. Whatever the player answers, the
    /// point is offered again only after the character has died in the zone.
    /// </summary>
    public void Check(Avatar avatar)
    {
        // StoodStillFor comes first, since it has to be called in all zones: outbreaks and dungeons use it, too.
        if (avatar.StoodStillFor(server.Now) < s_stay || avatar.IsDead || avatar.Zone.Row.WarpPointLists is not { Count: > 1 } points)
            return;
        foreach (int id in points)
        {
            if (avatar.CheckedWarpPoints.Contains(id) || !StandsAt(avatar, id) || avatar.IsInDialogue || avatar.Zone.IsHunted(avatar))
                continue;
            avatar.CheckedWarpPoints.Add(id);
            // The first warp point in a zone's list means the start of the zone.
            int chosen = ChosenBy(avatar), saved = points.Contains(chosen) ? chosen : points[0];
            Dictionary<int, bool> offered = avatar.Character.Get<RespawnState>().Offered;
            if (id == saved || !offered.GetValueOrDefault(id, true))
                continue;
            offered[id] = false;
            avatar.Player.Send(new sn_save_warppoint { Curr_save_warppoint = saved, Next_save_warppoint = id });
        }
    }

    /// <summary>Lets the warp points of the zone be offered again, since the player now knows how far the way back is.</summary>
    static void OfferAgain(Avatar? dead)
    {
        if (dead is not { Player.IsBot: false, Zone.Row.WarpPointLists: { } points })
            return;
        dead.CheckedWarpPoints.Clear();
        Dictionary<int, bool> offered = dead.Character.Get<RespawnState>().Offered;
        foreach (int id in points.Where(offered.ContainsKey))
            offered[id] = true;
    }

    bool StandsAt(Avatar avatar, int id) =>
        server.Data.Find<warppoint_data>(id) is { Position: { } position } point && avatar.Position.DistanceTo(Position.Of(position)) <= point.Radius;

    void Save(Player player, cq_save_warppoint request)
    {
        if (player.Avatar is not { Character: { } character } || server.Data.Find<warppoint_data>(request.Save_warppoint) is not { } point
            || !character.Get<RespawnState>().Offered.ContainsKey(point.Meta_id)
            || (point.Prior_quest_id != 0 && !QuestLog.HasDone(character, point.Prior_quest_id)))
        {
            player.Refuse<sa_save_warppoint>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        character.Get<RespawnState>().Chosen[point.Zone_meta_id] = point.Meta_id;
        player.Send(new sa_save_warppoint { Save_warppoint = point.Meta_id });
    }
}

/// <summary>The warp points at which a character is revived.</summary>
public sealed class RespawnState
{
    /// <summary>The chosen warp point of each zone, by the zone's ID. Zones without one revive the character at their start.</summary>
    public Dictionary<int, int> Chosen { get; set; } = [];

    /// <summary>The warp points that were offered to the player, and whether the character has died in their zone since then.</summary>
    public Dictionary<int, bool> Offered { get; set; } = [];
}
