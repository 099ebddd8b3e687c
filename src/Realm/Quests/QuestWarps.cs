using ardo_msg_event;
using questextension_meta;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>Teleports characters for quests that continue in another zone, after the player has heard the opening or closing dialogue.</summary>
public sealed class QuestWarps(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cn_event_npc_dialogue_stop>((player, message) =>
    {
        player.Avatar?.Dialogue.End();
        if (player.Avatar is { } listener)
            server.Get<QuestTracker>().OnDialogueEnded(listener, message.Dialogue_group);
        if (message.Warp_condition != 0 && player.Avatar is { IsReady: true, IsDead: false } avatar
            && server.Get<QuestTracker>().RowOf(message.Warp_condition) is { } row && IsDue(avatar, row))
            Go(avatar, row);
    });

    /// <summary>Returns the value with which the client requests the teleport after the dialogue; 0 for a quest that doesn't teleport.</summary>
    internal int ConditionOf(Avatar avatar, quest_data row) => IsDue(avatar, row) ? row.Meta_id : 0;

    bool IsDue(Avatar avatar, quest_data row) => Target(row) is { Warp_zone_meta_id: not 0 } target && target.Warp_zone_meta_id != avatar.Zone.Row.Meta_id
        && server.Get<QuestTracker>().LogOf(avatar.Character).Find(row.Meta_id) is { } record && (record.Rewardable ? row.Reward_warp : row.Accept_warp);

    questextension_data? Target(quest_data row) => server.Data.Find<questextension_data>(row.Questextension_meta_id);

    void Go(Avatar avatar, quest_data row)
    {
        questextension_data target = Target(row)!;
        Position position = target.Warp_position is { } at ? new(at.X, at.Y, at.Z, target.Warp_angle)
            : StartPosition.Of(server.Data.Find<zone_meta.zone_data>(target.Warp_zone_meta_id)!);
        Travel.Send(avatar, target.Warp_zone_meta_id, position);
    }
}
