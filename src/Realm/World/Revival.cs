using Ardo.Wire;
using ardo_msg_area;

namespace Ardo.Realm.World;

/// <summary>Revives dead characters: at their respawn point, on the spot for a price, or with another player's help.</summary>
public sealed class Revival(GameServer server) : IFeature
{
    /// <summary>Time in which monsters start no attack on a revived character, so that it can get up first.</summary>
    static readonly TimeSpan s_getsUp = TimeSpan.FromSeconds(2);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_zone_revival>(Revive);
        handlers.On<cq_zone_req_revival>(Offer);
        handlers.On<cq_zone_revival_cancel>((player, _) => Decline(player));
    }

    internal void Revive(Player player, cq_zone_revival request)
    {
        if (player.Avatar is not { IsDead: true } avatar)
        {
            player.Refuse<sa_zone_revival>(ResultCode_e.ZONE_REVIVAL_PC_NOT_DEAD_STATUS);
            return;
        }
        ReviveType_e way = (ReviveType_e)request.Type;
        bool may = avatar.Zone.Run?.AllowsRevival(avatar, way) != false;
        if (may && way == ReviveType_e.Other && !AcceptHelp(avatar, request.Other_instant_id))
        {
            player.Refuse<sa_zone_revival>(ResultCode_e.ZONE_REVIVAL_NOT_FOUND_TARGET);
            return;
        }
        if (!may || !(way is ReviveType_e.Point or ReviveType_e.Auto or ReviveType_e.Other || (way == ReviveType_e.Curr && Pay(avatar))))
        {
            player.Refuse<sa_zone_revival>(ResultCode_e.ZONE_REVIVAL_NO_REVIVE_CNT);
            return;
        }
        avatar.NextThreat = server.Now + s_getsUp;
        avatar.Zone.Run?.OnRevived(avatar);
        player.Send(new sa_zone_revival { Hp = avatar.MaxHp, MaxHp = avatar.MaxHp });
        bool isMoved = way is ReviveType_e.Point or ReviveType_e.Auto;
        ReviveAt(avatar, isMoved ? avatar.Zone.Run?.RevivalPositionOf(avatar) ?? RespawnPoints.Of(avatar) : null, way);
        // A character who is revived on the spot can continue a story quest in a private phase. In all other cases the quest fails.
        if (isMoved)
            server.Get<Quests.QuestTracker>().LosePhase(avatar);
    }

    /// <summary>Revives a dead character at a position, or on the spot if the position is null.</summary>
    public static void ReviveAt(Avatar avatar, Position? position, ReviveType_e way = ReviveType_e.Auto)
    {
        Restore(avatar, position);
        avatar.Zone.Broadcast(avatar, new sn_zone_revival { Dest_instant_id = avatar.Id, Hp = avatar.Hp, MaxHp = avatar.MaxHp, Type = way }, true);
    }

    /// <summary>Like <see cref="ReviveAt"/>, but without the message with which clients show the revival. The caller sends another one.</summary>
    public static void Restore(Avatar avatar, Position? position)
    {
        // Offers of other players to revive the character end now.
        (avatar.Hp, avatar.RevivalHelper) = (avatar.MaxHp, null);
        // Clients treat a unit with 0 health as dead, so the health has to be sent first.
        avatar.Zone.SetVariables(avatar, (SyncVar.UNIT_HP, avatar.Hp), (SyncVar.UNIT_MAXHP, avatar.MaxHp));
        if (position is { } place)
            avatar.Warp(avatar.Zone.Beside(place, avatar));
    }

    /// <summary>Takes the price for being revived on the spot: a revival item, or diamonds.</summary>
    bool Pay(Avatar avatar)
    {
        if (TakeStone(avatar))
            return true;
        int cost = IsInGarden(avatar) ? server.Data.Config.revive.ReviveCost_Wyrmhold : server.Data.Config.revive.ReviveCost;
        return cost > 0 && server.Wallet.Pay(avatar.Character, Price.Diamond(cost));
    }

    bool TakeStone(Avatar avatar) => server.Inventory.Take(avatar.Character, StoneFor(avatar), 1);

    /// <summary>Returns the ID of the revival item for the character's zone. The time-space garden has its own item and price.</summary>
    internal int StoneFor(Avatar avatar) =>
        IsInGarden(avatar) ? server.Data.Config.revive.WyrmholdXReviveItemID : server.Data.Config.revive.NormalReviveItemID;

    static bool IsInGarden(Avatar avatar) => avatar.Zone.Run is Dungeons.DungeonRun { DungeonStep.Kind.IsGarden: true };

    /// <summary>Offers to revive a dead character nearby. The helper's revival item is only used up if the player accepts.</summary>
    internal void Offer(Player player, cq_zone_req_revival request)
    {
        if (player.Avatar is not { IsDead: false } helper || helper.Zone.Find(request.Dest_instant_id) is not Avatar fallen
            || !(player.IsBot || helper.VisibleUnits.Contains(fallen)))
        {
            player.Refuse<sa_zone_req_revival>(ResultCode_e.ZONE_REVIVAL_NOT_FOUND_TARGET);
            return;
        }
        if (!fallen.IsDead || !helper.Character.Items.Exists(i => i.MetaId == StoneFor(helper))
            || fallen.Zone.Run?.AllowsRevival(fallen, ReviveType_e.Other) == false)
        {
            player.Refuse<sa_zone_req_revival>(fallen.IsDead ? ResultCode_e.ZONE_REVIVAL_NO_REVIVE_CNT : ResultCode_e.ZONE_REVIVAL_PC_NOT_DEAD_STATUS);
            return;
        }
        fallen.RevivalHelper = helper;
        player.Send(new sa_zone_req_revival());
        fallen.Player.Send(new sa_zone_other_revival { Other_instant_id = helper.Id });
    }

    /// <summary>Declines an offer to be revived, and tells the helper.</summary>
    static void Decline(Player player)
    {
        if (player.Avatar is not { RevivalHelper: { } helper } fallen)
            return;
        fallen.RevivalHelper = null;
        if (fallen.Zone.Find(helper.Id) == helper)
            helper.Player.Refuse<sa_zone_req_revival>(ResultCode_e.ZONE_REVIVAL_ALREADY_ANOTHER);
    }

    bool AcceptHelp(Avatar fallen, int id)
    {
        Avatar? helper = fallen.RevivalHelper;
        fallen.RevivalHelper = null;
        if (helper is not { IsDead: false } || helper.Id != id || fallen.Zone.Find(id) != helper || !TakeStone(helper))
            return false;
        helper.Totals.RevivedOthers++;
        return true;
    }
}
