using System.Collections.Frozen;
using System.Reflection;
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using result_code;

namespace Ardo.Net;

/// <summary>Passes each server message to the feature methods that handle it.</summary>
public sealed partial class Receiver
{
    static readonly ILookup<string, MethodInfo> s_Methods = FeatureServices.TypesOf<FeatureReceiver>().OrderBy(type => type.FullName, StringComparer.Ordinal)
        .SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(method => method.GetParameters() is [{ ParameterType: var type }] && (type == typeof(ArdoPacket) || type.IsAssignableTo(typeof(Record))))
        .ToLookup(method => method.Name);

    /// <summary>Messages whose handler method has another name.</summary>
    static readonly FrozenDictionary<Id_e, string> s_OtherNames = new Dictionary<Id_e, string>
    {
        [Id_e.sn_quest_local_quest_list] = "sn_quest_dynamic_quest_list",
        [Id_e.sn_quest_add_local_quest] = "sn_quest_add_dynamic_quest",
        [Id_e.sn_quest_delete_local_quest] = "sn_quest_delete_dynamic_quest",
    }.ToFrozenDictionary();

    /// <summary>Methods that <see cref="AddReceiver"/> registers as additional handlers, and their messages.</summary>
    static readonly FrozenDictionary<string, string> s_Added = new Dictionary<string, string> { ["sn_skill_hit_for_guide"] = "sn_skill_hit" }.ToFrozenDictionary();

    /// <summary>Messages of the server that the client ignores.</summary>
    static readonly FrozenSet<Id_e> s_NotTaken = new[]
    {
        // Answered by TcpSocket.
        Id_e.sq_server_time_sync,
        Id_e.sa_auth_withdrawal, Id_e.sn_event_prop_state, Id_e.sn_skill_damaged, Id_e.sn_zone_level_up, Id_e.sa_zone_worldmap_move,
        Id_e.sa_talk_npc_open_vehicle_store, Id_e.sa_talk_npc_guild_quest_store, Id_e.sa_zone_character_reconnect2,
        Id_e.sa_talk_npc_open_farm_store, Id_e.sa_client_option, Id_e.sa_chatting_option_change, Id_e.sa_dungeon_countdown,
        Id_e.sa_dungeon_start, Id_e.sn_dungeon_start_fever, Id_e.sn_dungeon_end_fever, Id_e.sn_dungeon_role_skill_state,
        Id_e.sn_change_bos, Id_e.sa_dungeon_restart, Id_e.sn_guildwar_challenge_accepted, Id_e.sn_colosseum_free_for_all_player_kill,
        Id_e.sa_plate_optionadd, Id_e.sa_web_auth_kvsn, Id_e.sa_territory_troops_deployment,
        Id_e.sa_territory_bid_cancel, Id_e.sa_territory_buff_list, Id_e.sa_territory_buff_use, Id_e.sa_territory_change_startposition,
        Id_e.sa_territory_master_summons, Id_e.sn_territory_start_position_unit_ids, Id_e.sn_territory_my_score,
        Id_e.sa_territory_team_score, Id_e.sn_territory_team_war_point,
    }.ToFrozenSet();

    /// <summary>Answers that need no handler when they succeed; only their refusals are handled.</summary>
    static readonly FrozenSet<Id_e> s_OnlyRefusals = new[]
    {
        Id_e.sa_room_error_result, Id_e.sa_hide_room, Id_e.sa_territory_troops_deployment_info, Id_e.sa_cheat_userinfo, Id_e.sa_skill_cast,
        Id_e.sn_debug_render, Id_e.sa_skill_deck_slot_open, Id_e.sa_skill_deck_slot_change, Id_e.sa_buff_force_detach, Id_e.sa_zone_update_pc_profile,
        Id_e.sa_zone_req_revival,
        Id_e.sa_save_warppoint, Id_e.sn_dungeon_spawn_boss,
    }.ToFrozenSet();

    /// <summary>The ids of all messages that the client handles.</summary>
    static readonly FrozenSet<int> s_Taken = Enum.GetValues<Id_e>()
        .Where(id => id.ToString() is ['s', 'a' or 'n' or 'q', '_', ..] && !s_NotTaken.Contains(id))
        .Select(id => (int)id)
        .ToFrozenSet();

    readonly Dictionary<Type, FeatureReceiver> m_features = FeatureServices.TypesOf<FeatureReceiver>()
        .ToDictionary(type => type, type => (FeatureReceiver)Activator.CreateInstance(type)!);

    readonly ArdoPacketQueue m_PacketQueue = new();
    readonly HashSet<int> m_Unheard = [];
    readonly Dictionary<int, Action<ArdoPacket>?> m_handlers = s_Taken.ToDictionary(id => id, _ => (Action<ArdoPacket>?)null);

    volatile bool m_Cleared;

    public Receiver()
    {
        foreach (int id in s_Taken)
            if (MethodOf(s_OtherNames.GetValueOrDefault((Id_e)id) ?? ((Id_e)id).ToString()) is { } handler)
                addMessageHandler(id, handler);
    }

    /// <summary>The requests whose answers the client waits for.</summary>
    public PendingRequests Waits { get; } = new();

    /// <summary>Requests for lists that are sent again if the connection breaks before they are answered.</summary>
    public ResendQueue Questions { get; } = new();

    public void addMessageHandler(int nMsgID, Action<ArdoPacket> handler) => m_handlers[nMsgID] = handler;

    public void removeMessageHandler(int nMsgId) => m_handlers.Remove(nMsgId);

    public void clear()
    {
        m_Cleared = true;
        m_handlers.Clear();
        Waits.Clear();
    }

    /// <summary>Queues a packet from a socket thread; the main thread handles it in the next fixed step.</summary>
    public void Notify(ArdoPacket packet)
    {
        if (!m_Cleared) m_PacketQueue.push(packet);
    }

    /// <summary>Handles all queued packets, including those that arrive meanwhile.</summary>
    public void processMessage()
    {
        while (m_PacketQueue.pop() is { } packet)
        {
            NetworkManager.Instance?.Logger?.Insert(
                DevTools.PacketLogger.ePACKET_TYPE.Receive, (Id_e)packet.p_PacketID, packet, (ResultCode_e)packet.p_ResultCode, packet.m_byPacketBody.Length);
            // End the waits first, since a handler may begin a new one. Packets without a handler end their waits, too.
            Waits.End((Id_e)packet.p_PacketID);
            Questions.End((Id_e)packet.p_PacketID);
            if (!s_Taken.Contains(packet.p_PacketID)) LogUnheard(packet.p_PacketID);
            else if (packet.p_ResultCode != 0) excutePacketError(packet);
            else runMessageHandler(packet);
        }
    }

    public bool runMessageHandler(ArdoPacket? packet)
    {
        if (packet is null || !m_handlers.TryGetValue(packet.p_PacketID, out Action<ArdoPacket>? handler)) return false;
        if (handler is not null) handler(packet);
        else if (!s_OnlyRefusals.Contains((Id_e)packet.p_PacketID)) LogUnheard(packet.p_PacketID);
        return true;
    }

    /// <summary>
    /// Registers the feature method of this name as an additional handler of a message. It runs after the existing handlers. Returns null if there is no such
    /// method.
    /// </summary>
    public Action<ArdoPacket>? AddReceiver(int packetId, string strFunc)
    {
        if (MethodOf(strFunc) is not { } handler) return null;
        m_handlers[packetId] = m_handlers.GetValueOrDefault(packetId) + handler;
        return handler;
    }

    public void RemoveReceiver(int packetId, Action<ArdoPacket>? handler)
    {
        if (handler is not null && m_handlers.TryGetValue(packetId, out Action<ArdoPacket>? chain)) m_handlers[packetId] = chain - handler;
    }

    /// <summary>Lists handler methods that are never called and messages without a handler; used by a test.</summary>
    public static IEnumerable<string> Misnamed()
    {
        HashSet<string> names = [.. Enum.GetNames<Id_e>(), .. Enum.GetNames<Id_e>().Select(id => $"{id}_refused"), .. Enum.GetNames<ResultCode_e>(),
            .. s_OtherNames.Values, .. s_Added.Keys];
        foreach (MethodInfo method in s_Methods.SelectMany(methods => methods))
        {
            (string name, string taken) = (method.Name, method.GetParameters()[0].ParameterType.Name);
            if (!names.Contains(name)) yield return $"{name}({taken}) is never called: no message and no result code has this name";
            else if (taken != nameof(ArdoPacket) && taken != s_Added.GetValueOrDefault(name, name)
                && !s_OtherNames.Values.Contains(name)) yield return $"{name} must take a {name}, not a {taken}";
        }
        foreach (Id_e id in s_Taken.Select(id => (Id_e)id).Except(s_OnlyRefusals)
            .Where(id => !s_Methods.Contains(s_OtherNames.GetValueOrDefault(id) ?? $"{id}")))
            yield return $"no method handles {id}: write a method of this name in the feature's receiver, or add it to s_OnlyRefusals";
    }

    /// <summary>Logs an ignored message once per message type.</summary>
    void LogUnheard(int id)
    {
        if (m_Unheard.Add(id)) Log.Info($"Nothing in the game takes {(Id_e)id}.");
    }

    /// <summary>Returns all methods of this name as one handler, or null if there are none.</summary>
    Action<ArdoPacket>? MethodOf(string name) =>
        s_Methods[name].Aggregate((Action<ArdoPacket>?)null, (handlers, method) => handlers + HandlerOf(method, m_features[method.DeclaringType!]));

    static Action<ArdoPacket> HandlerOf(MethodInfo method, FeatureReceiver feature)
    {
        Type type = method.GetParameters()[0].ParameterType;
        if (type == typeof(ArdoPacket)) return method.CreateDelegate<Action<ArdoPacket>>(feature);
        return packet =>
        {
            // Drop messages with invalid or absurdly large numbers: a huge position or speed could block the client for minutes.
            if (!RecordGuard.IsSane(packet.m_byPacketBody, int.MaxValue, int.MaxValue))
            {
                Log.Warning($"{method.Name} held a number that is none, or lies beyond the world");
                return;
            }
            Record message = Records.Read(packet.m_byPacketBody, (Record)Activator.CreateInstance(type)!);
            method.Invoke(feature, BindingFlags.DoNotWrapExceptions, null, [message], null);
        };
    }
}
