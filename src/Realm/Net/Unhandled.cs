/*
 * Answers a request by its id alone, without touching the realm's data. Answer picks one of four
 * outcomes: closing the connection, an empty list, silence or a refusal. For a list, Empty builds
 * the answer record from its schema type and Echo then copies matching request fields into it, so
 * Echo has to run second. The two static tables are only read.
 */
using Ardo.Schema;
using ardo_msg;
using result_code;

namespace Ardo.Realm.Net;

/// <summary>Requests that no feature of the realm takes: lists are empty, deeds are refused, and nobody waits for ever.</summary>
internal static class Unhandled
{
    // Asked by itself after a zone has loaded; a refusal would show the player a box for nothing.
    private static readonly HashSet<Id_e> s_quiet =
    [
        Id_e.cq_quest_giveup, Id_e.cq_hottime_events, Id_e.cq_pkzone_info, Id_e.cq_plateslot_optionadd_list, Id_e.cq_growthfund_info,
        Id_e.cq_not_connected_time_reward_info, Id_e.cq_play_time_reward_info, Id_e.cq_achievement_info, Id_e.cq_darklair_reward_infos,
    ];

    // Lists whose emptiness says just that: nothing is there yet.
    private static readonly Dictionary<Id_e, Id_e> s_emptyLists = new()
    {
        [Id_e.cq_social_list] = Id_e.sa_social_list,
        [Id_e.cq_auction_selling_list] = Id_e.sa_auction_selling_list,
        [Id_e.cq_auction_buying_list] = Id_e.sa_auction_buying_list,
        [Id_e.cq_costume_list] = Id_e.sa_costume_list,
        [Id_e.cq_collection_list] = Id_e.sa_collection_list,
        [Id_e.cq_collectionbook_list] = Id_e.sa_collectionbook_list,
        [Id_e.cq_mission_info] = Id_e.sa_mission_info,
        [Id_e.cq_guild_quest_list] = Id_e.sa_guild_quest_list,
        [Id_e.cq_party_list] = Id_e.sa_party_list,
        [Id_e.cq_zone_player_list] = Id_e.sa_zone_player_list,
        [Id_e.cq_attendance_list] = Id_e.sa_attendance_list,
        [Id_e.cq_npclike_list] = Id_e.sa_npclike_list,
        [Id_e.cq_title_list] = Id_e.sa_title_list,
        [Id_e.cq_emoticon_list] = Id_e.sa_emoticon_list,
        [Id_e.cq_dungeon_select_info] = Id_e.sa_dungeon_select_info,
        [Id_e.cq_guild_list] = Id_e.sa_guild_list,
        [Id_e.cq_spa_list] = Id_e.sa_spa_list,
        [Id_e.cq_making_list] = Id_e.sa_making_list,
        [Id_e.cq_specialization_deploy_list] = Id_e.sa_specialization_deploy_list,
        [Id_e.cq_specialization_enhance_info] = Id_e.sa_specialization_enhance_info,
        [Id_e.cq_specialization_allocate_list] = Id_e.sa_specialization_allocate_list,
        [Id_e.cq_unionskill_info] = Id_e.sa_unionskill_info,
        [Id_e.cq_myrank_infos] = Id_e.sn_myrank_infos,
    };

    /// <summary>
    /// The tables go before the name rule: a listed id gets its empty list, a quiet one gets
    /// nothing. Any other id is refused under the name made by swapping the prefix, so cq_abc is
    /// refused as sa_abc if that name exists. An id without "cq_" parses back to itself, which the
    /// last comparison filters out, so notifications get no reply.
    /// </summary>
    public static void Answer(Player player, Id_e id, byte[] body)
    {
        // The body is not parsed before this check, so a connection without a session is closed
        // whatever it sent.
        if (player.Session is null)
            player.Connection.Close();
        else if (s_emptyLists.TryGetValue(id, out Id_e list))
            player.Send(list, Echo(Records.Read(body, Messages.Find(id)!.Create()), Empty(Messages.Find(list)!)));
        else if (!s_quiet.Contains(id) && Enum.TryParse(id.ToString().Replace("cq_", "sa_", StringComparison.Ordinal), out Id_e answer) && answer != id)
            player.Refuse(answer, ResultCode_e.INVALID_PARAMETER);
    }

    // Answers repeat the page, kind or category that was asked for.
    private static Record Echo(Record request, Record answer)
    {
        foreach (RecordField field in answer.GetRecordType().Fields)
        {
            // Name and type text must both match, as the value is stored unconverted. The two
            // indexes are kept apart because the same field may stand at different positions in
            // the two records.
            if (request.GetRecordType().Find(field.Name) is { } same && same.Type.Text == field.Type.Text)
                answer.SetField(field.Index, request.GetField(same.Index));
        }
        return answer;
    }

    /// <summary>A record whose lists and maps are there, with nothing in them.</summary>
    public static Record Empty(RecordType type)
    {
        Record record = type.Create();
        foreach (RecordField field in type.Fields)
        {
            // Other kinds keep the value that Create gave them. Only directly nested records
            // recurse; lists and maps stay empty, so their element types are never visited.
            if (field.Type.Kind == ValueKind.List)
                record.SetField(field.Index, Array.Empty<object>());
            else if (field.Type.Kind == ValueKind.Map)
                record.SetField(field.Index, Array.Empty<KeyValuePair<object, object>>());
            else if (field.Type.Kind == ValueKind.Record)
                record.SetField(field.Index, Empty(field.Type.Record!));
        }
        return record;
    }
}
