using Ardo.Realm.Quests;
using ardo_msg_area;
using ardo_msg_event;
using ActiveType_e = activate_meta.ActiveType_e;
using warppoint_meta;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>The ways to other places and zones: exits that one walks into, and warp points that one chooses on the map.</summary>
sealed class Travel(GameServer server)
{
    const double ArrivalDistance = 3;

    /// <summary>Whoever runs up to a way stops a little beyond it.</summary>
    const double RunsOn = 1;

    const int GetUp = 53304, NotFromHere = 22652;

    static readonly TimeSpan s_peace = TimeSpan.FromSeconds(5);

    readonly Dictionary<int, List<Exit>> m_exits = [];

    GameData Data => server.Data;

    public void Register(RequestHandlers handlers) => handlers.On<cq_move_warppoint>(MoveToWarpPoint);

    public void CheckExits(Avatar avatar)
    {
        Exit? exit = null;
        foreach (Exit candidate in ExitsOf(avatar.Zone.Row.Meta_id))
        {
            if (candidate.Holds(avatar.Position))
                exit = candidate;
        }
        // Whoever arrives on an exit has to step off it first.
        avatar.MayExit |= exit is null;
        Exit? sought = exit ?? (avatar.ClosedExit?.Holds(avatar.Position, RunsOn) == true ? avatar.ClosedExit : null);
        if (sought != avatar.ClosedExit)
            (avatar.ClosedExit, avatar.KnowsWhyClosed) = (sought, false);
        if (sought is null || !avatar.MayExit || avatar.IsDead || Data.Find<zone_data>(sought.Target) is not { } target)
            return;
        if (WhyNot(avatar, target) is { } why)
        {
            if (avatar.KnowsWhyClosed || !WantsToGo(avatar))
                return;
            avatar.KnowsWhyClosed = true;
            Say(avatar, (int)why);
        }
        else if (exit is not null)
        {
            avatar.MayExit = false;
            Go(avatar, exit.Target, Arrival(exit, avatar.Zone.Row.Meta_id, target));
        }
    }

    /// <summary>A step of its own: if his way can't be saved, the world goes on all the same.</summary>
    void Go(Avatar avatar, int zone, Position position) => server.Post(() =>
    {
        if (avatar.Player.Avatar == avatar)
            Send(avatar, zone, position);
    });

    /// <summary>Some zones open with the story, or for a level.</summary>
    static ResultCode_e? WhyNot(Avatar avatar, zone_data zone)
    {
        bool early = avatar.Character.Level < zone.Restraint_level, unread = zone.Restraint_quest_id > 0
            && !QuestLog.HasDone(avatar.Character, zone.Restraint_quest_id);
        return !unread ? early ? ResultCode_e.ZONE_ENTER_LEVEL_LOW : null
            : early ? ResultCode_e.ZONE_ENTER_BOTH_ERROR : ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR;
    }

    /// <summary>Whoever fights, or only runs across, doesn't ask why a way is closed.</summary>
    static bool WantsToGo(Avatar avatar) => avatar.Goal is null && avatar.Zone.Now - avatar.FoughtAt > s_peace;

    List<Exit> ExitsOf(int zone)
    {
        if (!m_exits.TryGetValue(zone, out List<Exit>? exits))
            m_exits[zone] = exits = Exit.Of(zone, Data);
        return exits;
    }

    /// <summary>Where the way says, else before the door that leads back, else the zone's start.</summary>
    Position Arrival(Exit exit, int from, zone_data target)
    {
        if (exit.Way.Warp_x != 0 || exit.Way.Warp_z != 0)
            return new(exit.Way.Warp_x, exit.Way.Warp_y, exit.Way.Warp_z, exit.Way.Warp_angle);
        Position start = StartPosition.Of(target);
        if (ExitsOf(target.Meta_id).Find(e => e.Target == from) is not { } door)
            return start;
        Position position = door.Centre.Towards(start, door.Row.Radius + ArrivalDistance);
        Ground? ground = Data.FindGround(target.Navmesh_name);
        return ground is null ? position : ground.HeightAt(position.X, position.Z, position.Y) is { } height ? position with { Y = height } : start;
    }

    void MoveToWarpPoint(Player player, cq_move_warppoint request)
    {
        warppoint_data? point = Data.Find<warppoint_data>(request.Warppoint_meta_id);
        if (player.Avatar is not { } avatar || point?.Position is not { } position || Data.Find<zone_data>(point.Zone_meta_id) is not { } zone)
            return;
        if (avatar.IsDead)
            Say(avatar, GetUp);
        else if (!MayLeave(avatar) && zone.Meta_id != avatar.Zone.Row.Meta_id)
            Say(avatar, NotFromHere);
        else if (point.Prior_quest_id != 0 && !QuestLog.HasDone(avatar.Character, point.Prior_quest_id))
            Say(avatar, (int)ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR);
        else if (WhyNot(avatar, zone) is { } why)
            Say(avatar, (int)why);
        else
            Send(avatar, point.Zone_meta_id, Position.Of(position));
    }

    /// <summary>Whoever belongs to a run has to give it up first: he would only come back into it. And who leaves a tale in the middle has no story.</summary>
    internal static bool MayLeave(Avatar avatar) => avatar.Zone is { Run: null, Row.Prologue: false };

    static void Say(Avatar avatar, int text) => avatar.Player.Send(new sn_showmessage { Type = ActiveType_e.ShowMessage, Msg_meta_id = text });

    /// <summary>From the field into the town, and from there back to where one was.</summary>
    public void SwitchTownAndField(Character character)
    {
        FieldReturnState way = character.Get<FieldReturnState>();
        if (Data.Find<zone_data>(character.ZoneId) is not { Prologue: false } here)
            return;
        if (here.Type == AreaType_e.Field)
        {
            (way.Zone, way.Place) = (here.Meta_id, new(character.X, character.Y, character.Z, character.Angle));
            StartPosition.Put(character, Data);
        }
        else if (here.Type == AreaType_e.Town && Data.Find<zone_data>(way.Zone) is { } known)
            character.MoveTo(known.Meta_id, way.Place);
        else if (here.Type == AreaType_e.Town
            && Data.Rows<zone_data>().Values.FirstOrDefault(zone => zone is { Type: AreaType_e.Field, Prologue: false }) is { } first)
            character.MoveTo(first.Meta_id, StartPosition.Of(first));
    }

    /// <summary>Takes somebody to another place, in this zone or another one.</summary>
    internal static void Send(Avatar avatar, int zone, Position position)
    {
        if (zone == avatar.Zone.Row.Meta_id)
        {
            avatar.Warp(position);
            return;
        }
        Player player = avatar.Player;
        ZoneManager.Withdraw(player);
        avatar.Character.MoveTo(zone, position);
        player.Send(new sn_event_zone_change
        {
            Zone_meta_id = zone, Pos_x = position.X, Pos_y = position.Y, Pos_z = position.Z, Pos_angle = position.Angle,
        });
    }
}
