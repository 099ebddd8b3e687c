using activate_meta;
using Ardo.Realm.Quests;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_event;
using gimmick_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>Objects on which characters work: herbs and ore, which grow again, and places where a boss can be summoned.</summary>
public sealed class Gimmicks(GameServer server) : IFeature
{
    const double ReachSlack = 2.5;

    /// <summary>ID of the text that a character sees when using an object again that has already counted for a quest.</summary>
    const int SeenTo = 21874;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cn_casting_gimmick_start>(Begin);
        handlers.On<cq_warp_summon_boss_pos>((player, _) => GoToBoss(player));
        handlers.On<cq_warp_summon_boss_pos_return>((player, _) => GoBack(player));
        server.Arrived += avatar => avatar.Zone.BossSummon.Meet(avatar);
        server.Arrived += GiveBack;
    }

    static int CostOf(gimmick_data row) => row.Popup_type == GimmickPopupType_e.SummonBoss ? row.Cost_item_count : 0;

    /// <summary>Whether the object is still there and ready, and the character is near enough and has the required items.</summary>
    static bool MayUse(Avatar avatar, GimmickCasting work)
    {
        (Creature gimmick, gimmick_data row) = (work.Gimmick, work.Row);
        int held = avatar.Character.Items.Where(item => item.MetaId == row.Item_meta_condition).Sum(item => item.Count);
        // In a war for a territory, only the other side's objects can be used.
        if (avatar.Zone.Row.Type == AreaType_e.TerritoryWar && !avatar.IsEnemy(gimmick))
            return false;
        return !avatar.IsDead && avatar.Zone.Run?.AllowsUse(avatar) != false && row.Casting_time >= 1 && avatar.Zone.Find(gimmick.Id) == gimmick
            && gimmick.Variables.GetValueOrDefault(SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Close
            && avatar.Position.DistanceTo(gimmick.Position) <= Math.Max(1, row.Casting_range) + ReachSlack
            && (row.Item_meta_condition == 0 || held >= Math.Max(1, CostOf(row)))
            && !QuestLog.HasDone(avatar.Character, row.Quest_meta_condition)
            && (row.Popup_type != GimmickPopupType_e.SummonBoss || avatar.Zone.BossSummon.Boss is null);
    }

    static void GoToBoss(Player player)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false, Zone.BossSummon: { Boss: not null } bossSummon } avatar)
        {
            player.Refuse<sa_warp_summon_boss_pos>(ResultCode_e.TARGET_CANNOT_FOUND);
            return;
        }
        player.Send(new sa_warp_summon_boss_pos());
        avatar.TeleportToFight(bossSummon.Arrival);
    }

    static void GoBack(Player player)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false, ReturnPosition: { } position } avatar)
            return;
        avatar.ReturnPosition = null;
        avatar.Warp(position);
    }

    internal void Begin(Player player, cn_casting_gimmick_start message)
    {
        if (player.Avatar is not { IsReady: true, IsStunned: false, Casting: null } avatar
            || avatar.Zone.Find(message.Gimmick_instant_id) is not Creature { Row.UnitType: UnitType_e.Gimmick } gimmick
            || server.Data.Find<gimmick_data>(gimmick.Row.Unit_ex_meta_id) is not { } row)
            return;
        GimmickCasting work = new(gimmick, row);
        if (!MayUse(avatar, work))
            return;
        Riding.GetOff(avatar);
        avatar.Interrupt();
        (avatar.Casting, avatar.Goal) = (work, null);
        avatar.Zone.Broadcast(avatar, new sn_casting_gimmick_start
        {
            Gimmick_instant_id = gimmick.Id, Caster_instant_id = avatar.Id, Casting_time_ms = row.Casting_time,
        }, true);
        avatar.Zone.After(TimeSpan.FromMilliseconds(row.Casting_time), () => End(avatar, work));
    }

    void End(Avatar avatar, GimmickCasting work)
    {
        if (avatar.Casting != work || avatar.Player.Avatar != avatar)
            return;
        // In the meantime, somebody else may have used the object, or it may have disappeared, such as the chest of a treasure map that the player has closed.
        if (!MayUse(avatar, work))
        {
            avatar.Interrupt();
            return;
        }
        (Zone zone, Creature gimmick) = (avatar.Zone, work.Gimmick);
        avatar.Casting = null;
        server.Inventory.Take(avatar.Character, work.Row.Item_meta_condition, CostOf(work.Row));
        zone.Broadcast(avatar, new sn_casting_gimmick_complete { Gimmick_instant_id = gimmick.Id, Caster_instant_id = avatar.Id }, true);
        zone.SetVariables(gimmick, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Open));
        Rewards.Give(avatar, gimmick.Row.Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Gimmick);
        if (server.Get<QuestTracker>().CountsAsUse(avatar, gimmick, work.Row))
            server.ReportDeed(avatar, QuestCategory_e.Active, gimmick.Row.Meta_id, 1);
        else
            avatar.Player.Send(new sn_showmessage { Msg_meta_id = SeenTo, Type = ActiveType_e.ShowMessage });
        zone.Run?.OnUsed(gimmick, avatar);
        server.Get<AreaTriggers>().Activate(avatar, work.Row.Activate_meta_id, except: ActiveType_e.SpawnerListOn);
        activate_info? call = server.Data.Find<activate_data>(work.Row.Activate_meta_id)?.Data?.Find(entry => entry.Active_type == ActiveType_e.SpawnerListOn);
        Price price = Price.Of(work.Row.Item_meta_condition, CostOf(work.Row));
        bool comes = call is not null && zone.BossSummon.Call(call.Meta_id, avatar, () =>
        {
            avatar.Character.Get<BossCalls>().Prices.Remove(price);
            Rest();
        });
        if (!comes)
        {
            Rest();
            return;
        }
        server.OnUndo(zone.BossSummon.TakeBack);
        if (price.Amount > 0)
            avatar.Character.Get<BossCalls>().Prices.Add(price);

        void Rest() =>
            zone.After(TimeSpan.FromMilliseconds(work.Row.Cooltime), () =>
                zone.SetVariables(gimmick, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Close)));
    }

    /// <summary>Refunds the price of a summoned boss that no longer exists, because the server was shut down.</summary>
    void GiveBack(Avatar avatar)
    {
        BossCalls calls = avatar.Character.Get<BossCalls>();
        if (calls.Prices.Count == 0 || server.Zones.Zones.Any(zone => zone.BossSummon.Boss?.SummonerId == avatar.Character.Id))
            return;
        server.Get<Runs.RunRegistry>().GiveBack(avatar, calls.Prices);
        calls.Prices = [];
    }

    /// <summary>What a character has paid for summoned bosses that are still alive.</summary>
    public sealed class BossCalls
    {
        public List<Price> Prices { get; set; } = [];
    }
}
