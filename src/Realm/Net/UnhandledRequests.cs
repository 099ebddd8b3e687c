namespace Ardo.Realm.Net;

/// <summary>Answers requests that have no handler, so that no client waits for ever. Requests for data get an empty answer, actions are refused.</summary>
static class UnhandledRequests
{
    // Last words in the names of requests that ask for data; all other requests are actions.
    static readonly string[] s_questions = ["list", "info", "infos", "events", "recipe", "battleslots"];

    // Requests that need no handler: notifications of things that the server already knows, and a query that is answered by the list of missions.
    static readonly Id_e[] s_known = [Id_e.cn_event_warp_complete, Id_e.cn_quest_alert, Id_e.cn_dungeon_presentation_end, Id_e.cq_achievement_info];

    // Requests of the protocol that this client never sends.
    static readonly Id_e[] s_unasked =
    [
        Id_e.cq_account_binding, Id_e.cq_account_logout, Id_e.cq_auth_uid_login, Id_e.cq_auth_withdrawal, Id_e.cq_chatting_option_change,
        Id_e.cq_client_option, Id_e.cq_dungeon_remake, Id_e.cq_dungeon_restart, Id_e.cq_plate_optionadd, Id_e.cq_plateslot_lock, Id_e.cq_purchase_confirm,
        Id_e.cq_territory_bid_cancel, Id_e.cq_territory_buff_list, Id_e.cq_territory_buff_use,
        Id_e.cq_territory_change_startposition, Id_e.cq_territory_master_summons, Id_e.cq_territory_team_score, Id_e.cq_territory_troops_deployment,
        Id_e.cq_weather_info, Id_e.cq_web_auth_kvsn, Id_e.cq_zone_character_reconnect, Id_e.cq_zone_worldmap_list,
        Id_e.cq_zone_worldmap_move,
    ];

    /// <summary>
    /// Returns the client's requests that have no handler. The server checks this at its start, so that a missing handler is noticed before a player needs it.
    /// </summary>
    public static IEnumerable<Id_e> FindMissing(RequestHandlers handlers) => Enum.GetValues<Id_e>().Distinct()
        .Where(id => id.ToString() is ['c', 'q' or 'n', '_', ..] && !handlers.Takes(id)).Except([.. s_known, .. s_unasked]);

    public static void Answer(Player player, Id_e id, byte[] body)
    {
        if (player.Session is null)
        {
            player.Close();
            return;
        }
        if (s_known.Contains(id))
            return;
        GameServer.Log($"No feature takes {id}.");
        if (FindAnswer(id) is not { } answer)
            return;
        if (Array.Exists(s_questions, id.ToString().EndsWith) && Messages.Find(answer) is { } type)
            player.Send(Echo(Records.Read(body, Messages.Find(id)!.Create()), Empty(type)));
        else
            player.Refuse(answer, ResultCode_e.INVALID_PARAMETER);
    }

    /// <summary>Returns the message that answers a request: the one with the same name and the server's prefix. Most guild requests share one answer.</summary>
    public static Id_e? FindAnswer(Id_e request)
    {
        string name = request.ToString();
        if (!name.StartsWith("cq_", StringComparison.Ordinal))
            return null;
        return Enum.TryParse("sa" + name[2..], out Id_e answer) || Enum.TryParse("sn" + name[2..], out answer) ? answer
            : name.StartsWith("cq_guild_", StringComparison.Ordinal) ? Id_e.sa_guild_command_result
            : null;
    }

    // Copies the fields that both records have: answers repeat the page, type or category that was requested.
    static Record Echo(Record request, Record answer)
    {
        foreach (RecordField field in answer.GetRecordType().Fields)
        {
            if (request.GetRecordType().Find(field.Name) is { } same && same.Type.Text == field.Type.Text)
                answer.SetField(field.Index, request.GetField(same.Index));
        }
        return answer;
    }

    /// <summary>Creates a record whose lists and maps are empty instead of null.</summary>
    public static Record Empty(RecordType type)
    {
        Record record = type.Create();
        foreach (RecordField field in type.Fields)
        {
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
