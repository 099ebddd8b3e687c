using ardo_define;
using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using zone_meta;

namespace Ardo.World;

// What the game asks the server for once a zone stands.
public sealed partial class GameManager
{
    /// <summary>Asked for again and again, from the first zone after a login on.</summary>
    static readonly (PacketLoopTypes Loop, Id_e Id, ulong Seconds, Action<NetworkManager> Send)[] s_Periodic =
    [
        (PacketLoopTypes.Seconds, Id_e.cq_hottime_events, 300, network => network.cq_hottime_events()),
        (PacketLoopTypes.Seconds, Id_e.cq_play_time_reward_info, 60, network => network.cq_play_time_reward_info()),
        (PacketLoopTypes.Day, Id_e.cq_attendance_list, 0, network => network.cq_attendance_list()),
    ];

    /// <summary>After every load.</summary>
    static readonly Action<NetworkManager>[] s_EveryZone =
    [
        network => network.cq_dungeon_select_info(AreaType_e.Dungeon),
        network => network.cq_achievement_info(1),
        network => network.cq_hottime_events(),
        network => network.cq_attendance_list(),
        network => network.cq_plateslot_optionadd_list(),
        network => network.cq_unionskill_info(),
    ];

    /// <summary>After the first load of a login, and when the prologue lies behind the player.</summary>
    static readonly Action<NetworkManager>[] s_FirstZone =
    [
        network => network.cq_making_list(ardo_msg_inventory.making_type_e.making),
        network => network.cq_making_list(ardo_msg_inventory.making_type_e.farm),
        network => network.cq_making_list(ardo_msg_inventory.making_type_e.seafish),
        network => network.cq_pet_explore_list(),
        network => network.cq_npclike_list(),
        network => network.cq_collection_list(),
        network => network.cq_emoticon_list(),
        network => network.cq_mission_info(),
        network => network.cq_not_connected_time_reward_info(),
        network => network.cq_play_time_reward_info(),
        network => network.cq_mail_list(ardo_msg_mail.mail_box_type_e.last, 0, 300),
        network => network.cq_social_list(ardo_msg_define.social_relationship.both_invitation, ""),
        network => network.cq_making_bookmarklist(),
        network => network.cq_making_recipe(),
        network => network.cq_title_list(),
        network => network.cq_collectionbook_list(),
        network => network.cq_myrank_infos(),
        network => network.cq_auction_selling_list(),
        network => network.cq_growthfund_info(),
        network => network.cq_costume_list(),
    ];

    public static void loadingComplete_NetworkList()
    {
        if (NetworkManager.Instance is not { } network || Main.Instance is not { } main) return;
        RequestBadge(main.bFirstCharacterLogin);
        if (main.bFirstCharacterLogin)
        {
            main.bFirstCharacterLogin = false;
            DataManager.Instance.Access<Data.Account>().LastConnection.ConnectServerTime = DataManager.Instance.Access<ServerTime>().p_ServerTime;
            network.cq_platform_info();
            foreach ((PacketLoopTypes loop, Id_e id, ulong seconds, Action<NetworkManager> send) in s_Periodic)
                PacketScheduler.Instance.RegistPacketTimer(new PacketTimer(loop, id, seconds, () => Send(send)));
        }
        if (World.BeforeZoneMetaId == 0) MessageSender.Instance.TopInfoEnableButtonn(true);
    }

    /// <summary>Asks for what the badges of the menus need; not where the player has no menus.</summary>
    public static void RequestBadge(bool bFirst)
    {
        if (World is { IsDungeon: true } or { IsGuildWar: true } or { IsColosseum: true } or { IsMiniGame: true } || World.ZoneMetaData?.Prologue == true) return;
        Send(s_EveryZone);
        if (bFirst || IsFirstZone()) Send(s_FirstZone);
    }

    /// <summary>The player comes from the prologue.</summary>
    public static bool IsFirstZone() => MetaTable.Instance.Get<zone_data>(World.BeforeZoneMetaId)?.Prologue == true;

    static void Send(params ReadOnlySpan<Action<NetworkManager>> requests)
    {
        if (NetworkManager.Instance is not { } network) return;
        foreach (Action<NetworkManager> request in requests) request(network);
        // These come without being asked for, so nobody waits for them.
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
    }
}
