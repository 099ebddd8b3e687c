using Ardo.Realm.Quests;
using ardo_msg_area;
using ardo_msg_event;
using ActiveType_e = activate_meta.ActiveType_e;
using warppoint_meta;
using zone_meta;

namespace Ardo.Realm.World;

/// <summary>Takes characters to other places and zones: by exits that they walk into, and by warp points that they choose on the map.</summary>
sealed class Travel(GameServer server)
{
    const double ArrivalDistance = 3;

    /// <summary>A character who has run past an exit and stops up to this many metres beyond its edge still counts as standing at it.</summary>
    const double RunsOn = 1;

    const int GetUp = 53304, NotFromHere = 22652, GuardCompanion = 21855;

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
        // A character who arrives on an exit has to leave it before it can be used. A character who guards an NPC can't use exits, since a hit may have pushed
        // it into one.
        bool isGuarding = exit is not null && IsGuarding(avatar);
        avatar.MayExit = exit is null || (avatar.MayExit && !isGuarding);
        Exit? sought = exit ?? (avatar.ClosedExit?.Holds(avatar.Position, RunsOn) == true ? avatar.ClosedExit : null);
        if (sought != avatar.ClosedExit)
            (avatar.ClosedExit, avatar.KnowsWhyClosed) = (sought, false);
        if (sought is null || !(avatar.MayExit || isGuarding) || avatar.IsDead || Data.Find<zone_data>(sought.Target) is not { } target)
            return;
        if ((isGuarding ? GuardCompanion : (int?)WhyNot(avatar, target)) is { } why)
        {
            if (avatar.KnowsWhyClosed || !WantsToGo(avatar))
                return;
            avatar.KnowsWhyClosed = true;
            Say(avatar, why);
        }
        else if (exit is not null)
        {
            avatar.MayExit = false;
            Go(avatar, exit.Target, Arrival(exit, avatar.Zone.Row.Meta_id, target));
        }
    }

    /// <summary>Whether the character is guarding an NPC, not just a place.</summary>
    static bool IsGuarding(Avatar avatar) => avatar.IsOnGuard && avatar.Zone.Creatures.Any(creature => creature.Accompanies == avatar.Id);

    /// <summary>Takes a character to a zone. This is a transaction of its own, so that other characters aren't affected if it can't be saved.</summary>
    void Go(Avatar avatar, int zone, Position position) => server.Post(() =>
    {
        if (avatar.Player.Avatar == avatar)
            Send(avatar, zone, position);
    });

    /// <summary>Returns why a character can't enter a zone: a quest or a level may be missing. Null if the character can enter.</summary>
    static ResultCode_e? WhyNot(Avatar avatar, zone_data zone)
    {
        bool early = avatar.Character.Level < zone.Restraint_level, unread = zone.Restraint_quest_id > 0
            && !QuestLog.HasDone(avatar.Character, zone.Restraint_quest_id);
        return !unread ? early ? ResultCode_e.ZONE_ENTER_LEVEL_LOW : null
            : early ? ResultCode_e.ZONE_ENTER_BOTH_ERROR : ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR;
    }

    /// <summary>Whether the character stands still and isn't fighting. Only then is the player told why an exit is closed.</summary>
    static bool WantsToGo(Avatar avatar) => avatar.Goal is null && avatar.Zone.Now - avatar.LastFightAt > s_peace;

    List<Exit> ExitsOf(int zone)
    {
        if (!m_exits.TryGetValue(zone, out List<Exit>? exits))
            m_exits[zone] = exits = Exit.Of(zone, Data);
        return exits;
    }

    /// <summary>
    /// Returns the position at which a character arrives. This is the target of the exit. If the exit has none, it is a place in front of the exit that leads
    /// back, or else the start of the zone.
    /// </summary>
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
        if (player.Avatar is not { IsReady: true } avatar || point?.Position is not { } position || Data.Find<zone_data>(point.Zone_meta_id) is not { } zone)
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

    /// <summary>
    /// Whether the character may leave its zone. Members of a run have to leave the run instead, and the prologue can't be left in the middle.
    /// </summary>
    internal static bool MayLeave(Avatar avatar) => avatar.Zone is { Run: null, Row.Prologue: false };

    static void Say(Avatar avatar, int text) => avatar.Player.Send(new sn_showmessage { Type = ActiveType_e.ShowMessage, Msg_meta_id = text });

    /// <summary>Moves a character from the field to the town, or from the town back to where it was in the field.</summary>
    public void SwitchTownAndField(Character character)
    {
        FieldReturnState way = character.Get<FieldReturnState>();
        if (Data.Find<zone_data>(character.ZoneId) is not { Prologue: false } here)
            return;
        if (here.Type == AreaType_e.Field)
        {
            Note(character, here, new(character.X, character.Y, character.Z, character.Angle));
            StartPosition.Put(character, Data);
        }
        else if (here.Type == AreaType_e.Town && Data.Find<zone_data>(way.Zone) is { } known)
            character.MoveTo(known.Meta_id, way.Place);
        else if (here.Type == AreaType_e.Town
            && Data.Rows<zone_data>().Values.FirstOrDefault(zone => zone is { Type: AreaType_e.Field, Prologue: false }) is { } first)
            character.MoveTo(first.Meta_id, StartPosition.Of(first));
    }

    /// <summary>Saves the position at which a character leaves the field.</summary>
    static void Note(Character character, zone_data field, Position position)
    {
        FieldReturnState way = character.Get<FieldReturnState>();
        (way.Zone, way.Place) = (field.Meta_id, position);
    }

    /// <summary>Takes a character to another position, in its zone or in another one.</summary>
    internal static void Send(Avatar avatar, int zone, Position position)
    {
        if (zone == avatar.Zone.Row.Meta_id)
        {
            avatar.Warp(position);
            return;
        }
        // From now on, the button "To the field" leads back here.
        if (avatar.Zone.Row is { Type: AreaType_e.Field, Prologue: false })
            Note(avatar.Character, avatar.Zone.Row, avatar.Position);
        Player player = avatar.Player;
        ZoneManager.Withdraw(player);
        avatar.Character.MoveTo(zone, position);
        player.Send(new sn_event_zone_change
        {
            Zone_meta_id = zone, Pos_x = position.X, Pos_y = position.Y, Pos_z = position.Z, Pos_angle = position.Angle,
        });
    }
}
