using ardo_msg_area;
using npc_meta;

namespace Ardo.Realm.World;

/// <summary>Handles conversations with NPCs.</summary>
public sealed class Talk(GameServer server) : IFeature
{
    internal const double EarShot = 12;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_talk_npc>(Answer);
    }

    void Answer(Player player, cq_talk_npc request)
    {
        if (player.Avatar is not { } avatar || avatar.Zone.Find(request.Unit_instant_id) is not Creature npc
            || npc.Position.DistanceTo(avatar.Position) > EarShot)
        {
            player.Refuse<sa_talk_npc_normal>(ResultCode_e.TARGET_CANNOT_FOUND);
            return;
        }
        // If this conversation completes a quest, only its closing dialogue follows. The NPC doesn't ask for a gesture then.
        bool tells = server.Get<Quests.QuestTracker>().EndsWithDialogue(avatar, QuestCategory_e.Meeting, npc.Row.Meta_id);
        if (!tells && server.Get<Quests.QuestGestures>().AskFor(avatar, npc))
            return;
        // A character who has something to hand over doesn't get the NPC's usual dialogue.
        tells |= server.Get<Quests.QuestRequests>().CanHandOver(avatar, npc.Row.Meta_id);
        npc_data? row = server.Data.Find<npc_data>(npc.Row.Unit_ex_meta_id);
        NpcType_e kind = row?.Npc_type ?? NpcType_e.Normal;
        // Shopkeepers who have something to say talk first. Their dialogue offers the shop.
        if (kind > NpcType_e._STORE_BEGIN && row is not { DialogueIds.Count: > 0 })
            player.Send(new sa_talk_npc_open_store { Type = kind, Unit_instant_id = npc.Id });
        else if (server.Get<Quests.MaribelQuests>().HasOffer(avatar, npc))
            player.Send(new sa_talk_npc_open_quest());
        else if (server.Get<Commerce.EventVisits>().GiveDailyGift(avatar, npc))
            player.Send(new sa_talk_npc_event { Unit_instant_id = npc.Id });
        else if (tells || kind != NpcType_e.GuildQuestMaster || !server.Get<Guilds.GuildQuests>().Offer(player, npc))
            player.Send(new sa_talk_npc_normal { Unit_instant_id = tells ? 0 : npc.Id });
        server.ReportDeed(avatar, QuestCategory_e.Meeting, npc.Row.Meta_id, 1);
    }
}
