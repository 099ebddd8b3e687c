using ardo_msg_area;
using ardo_msg_skill;
using emoticon_meta;

namespace Ardo.Realm.World;

/// <summary>When a player's client reports a visual effect, passes it on to the clients of other players.</summary>
public sealed class Relay(GameServer server) : IFeature
{
    const int MaxShowsASecond = 20;

    public void Register(RequestHandlers handlers)
    {
        On<cn_skill_link_shot, sn_skill_link_shot>(handlers);
        On<cn_skill_target_crash, sn_skill_target_crash>(handlers);
        On<cn_skill_hitted_wide_multishot, sn_skill_hitted_wide_multishot>(handlers);
        handlers.OnContact<cq_emoticon>((player, request) =>
        {
            if (player.Avatar is { } avatar && server.Data.Find<emoticon_data>(request.Emoticon_meta_id) is not null)
                avatar.Zone.Broadcast(avatar, new sn_emoticon { Unit_instant_id = avatar.Id, Emoticon_meta_id = request.Emoticon_meta_id }, true);
        });
    }

    // The message to the other clients has the same fields as the report. Only the attacker's ID is set by the server, since the report can't be trusted.
    void On<TReport, TNotice>(RequestHandlers handlers) where TReport : Record, new() where TNotice : Record, new() =>
        handlers.OnUnlimited<TReport>((player, message) =>
    {
        if (player.Avatar is not { IsReady: true, IsDead: false, SkillCast: not null } avatar || !NamesTemplates(message)
            || !avatar.Shows.Allow(server.Now, MaxShowsASecond))
            return;
        TNotice copy = new();
        foreach (RecordField field in copy.GetRecordType().Fields)
        {
            if (message.GetRecordType().Find(field.Name) is { } same)
                copy.SetField(field.Index, field.Name.StartsWith("attacker", StringComparison.Ordinal) ? avatar.Id : message.GetField(same.Index));
        }
        avatar.Zone.Broadcast(avatar, copy);
    });

    // Other clients load the files that these texts name. So only effects and projectiles of the game's content are accepted.
    bool NamesTemplates(Record message) => message.GetRecordType().Fields
        .Where(f => f.Type.Kind == ValueKind.String)
        .All(f => server.Data.IsTemplate((string?)message.GetField(f.Index) ?? ""));
}
