using Ardo.Auto;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using ardo_msg;
using ardo_msg_define;
using zone_meta;

namespace Ardo.World;

// Requests to the server after a zone has been loaded.
public sealed partial class GameManager
{
    /// <summary>Badges that depend on the inventory.</summary>
    static readonly eBadgeType[] s_Badges =
    [
        eBadgeType.SmithyItem, eBadgeType.SocketItem, eBadgeType.PotentialItem, eBadgeType.SmeltUpgradeItem, eBadgeType.SmeltTranscendTab, eBadgeType.PlateItem,
        eBadgeType.VehicleInfoItem,
        eBadgeType.VehicleFoodItem, eBadgeType.MenuPetFoodItem, eBadgeType.ColosseumItem, eBadgeType.AccessEventJumpingTab, eBadgeType.MenuLike,
    ];

    /// <summary>The order of the requests after each load. <see cref="s_once"/> is the order of those that are sent only after the first load.</summary>
    static readonly Id_e[] s_necessary =
    [
        Id_e.cq_dungeon_select_info, Id_e.cq_achievement_info, Id_e.cq_hottime_events, Id_e.cq_pkzone_info, Id_e.cq_darklair_reward_infos,
        Id_e.cq_specialization_deploy_list, Id_e.cq_specialization_allocate_list, Id_e.cq_specialization_enhance_info, Id_e.cq_spa_list,
        Id_e.cq_attendance_list, Id_e.cq_plateslot_optionadd_list, Id_e.cq_unionskill_info,
    ];

    static readonly Id_e[] s_once =
    [
        Id_e.cq_making_list, Id_e.cq_pet_explore_list, Id_e.cq_npclike_list, Id_e.cq_collection_list, Id_e.cq_emoticon_list, Id_e.cq_guild_info,
        Id_e.cq_guild_applicants, Id_e.cq_guildwar_battleslots, Id_e.cq_guild_quest_list, Id_e.cq_guild_raid_list, Id_e.cq_mission_info,
        Id_e.cq_not_connected_time_reward_info, Id_e.cq_play_time_reward_info, Id_e.cq_mail_list, Id_e.cq_social_list, Id_e.cq_making_bookmarklist,
        Id_e.cq_making_recipe, Id_e.cq_title_list,
        Id_e.cq_collectionbook_list, Id_e.cq_myrank_infos, Id_e.cq_auction_selling_list, Id_e.cq_store_product_list, Id_e.cq_growthfund_info,
        Id_e.cq_costume_list,
    ];

    public static void loadingComplete_NetworkList()
    {
        if (NetworkManager.Instance is not { } network || Main.Instance is not { } main) return;
        main.bAwaitsLists |= main.bFirstCharacterLogin;
        if (RequestBadge(main.bAwaitsLists)) main.bAwaitsLists = false;
        if (main.bFirstCharacterLogin) OnFirstZone(main, network);
        if (FeatureServices.Get<IRunAutoRepeat>().Begin()) return;
        if (World.IsTown && DataManager.Instance.Access<Chat>().IsRecruited) Open(eUI_TYPE.ChatUI);
        if (World.BeforeZoneMetaId != 0)
        {
            DataManager.Instance.Access<Data.Quest>().CheckMissionRewardAble();
            return;
        }
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest))
        {
            UIHide.HideCamera(false);
            MessageSender.Instance.AutoQuestEnable(true);
        }
        MessageSender.Instance.TopInfoEnableButtonn(true);
    }

    /// <summary>Updates the badges of the menus. Returns false in zones without menus, where nothing is updated.</summary>
    public static bool RequestBadge(bool bFirst)
    {
        if (World is { IsDungeon: true } or { IsGuildWar: true } or { IsColosseum: true } or { IsMiniGame: true }
            || World.ZoneMetaData?.Prologue == true) return false;
        FeatureSync.Send(UpdateBadgeNecessaryServer);
        if (bFirst || IsFirstZone()) FeatureSync.Send(UpdateBadgeServer);
        else UpdateBadgeLocal();
        foreach (eBadgeType badge in s_Badges) BadgeManager.Instance.UpdateBadge(badge);
        return true;
    }

    /// <summary>Whether the player comes from the prologue.</summary>
    public static bool IsFirstZone() => MetaTable.Instance.Get<zone_data>(World.BeforeZoneMetaId)?.Prologue == true;

    /// <summary>Reports the login and starts the repeated requests. Called once for each character that enters the world.</summary>
    static void OnFirstZone(Main main, NetworkManager network)
    {
        main.bFirstCharacterLogin = false;
        DataManager.Instance.Access<Data.Account>().LastConnection.ConnectServerTime = TimeManager.ServerTicks;
        EventLogManager.Send_Char_AccessConnect();
        network.cq_platform_info();
        OptionGame.TellServer();
        // A player who logs in during a dungeon or match needs the friend list there. The other lists are requested when he can use the menus.
        if (main.bAwaitsLists) FeatureSync.Send(requests => requests.cq_social_list(social_relationship._friend, ""));
        foreach (PacketTimer timer in FeatureServices.All<FeatureSync>()
            .SelectMany(feature => feature.Repeated)) PacketScheduler.Instance.RegistPacketTimer(timer);
    }

    /// <summary>Requests data that may have changed while the player was in another zone.</summary>
    static void UpdateBadgeNecessaryServer(NetworkManager network) => network.InOrder(s_necessary, () =>
    {
        foreach (FeatureSync feature in FeatureServices.All<FeatureSync>()) feature.Renew(network);
        network.cq_achievement_info(1);
        if (DataManager.Instance.Access<Data.World>().ZoneMetaID == ConfigManager.Instance.config.cresthollow_zone_meta_id) network.cq_spa_list();
        network.cq_plateslot_optionadd_list();
        network.cq_unionskill_info();
    });

    /// <summary>Requests data that the client keeps up to date by itself afterwards.</summary>
    static void UpdateBadgeServer(NetworkManager network) => network.InOrder(s_once, () =>
    {
        foreach (FeatureSync feature in FeatureServices.All<FeatureSync>()) feature.Begin(network);
    });

    /// <summary>Shows the badges of the previous zone again.</summary>
    static void UpdateBadgeLocal()
    {
        foreach ((eBadgeType badge, long[] ids) in DataManager.Instance.Access<Badge>().GetIter())
            foreach (long id in ids) BadgeManager.Instance.AddBadgeData(badge, id);
    }

    internal static void Open(eUI_TYPE window) => UIManager.Instance?.Open<IWindow, UIEmptyParam>(window, default);
}
