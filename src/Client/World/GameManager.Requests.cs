using Ardo.Auto;
using Ardo.Badges;
using Ardo.Content;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Options;
using Ardo.Progression;
using Ardo.Ui;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;
using store_meta;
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

    /// <summary>While the player looks on, the trades go on by themselves.</summary>
    static readonly PacketTimer s_Trades = new(PacketLoopTypes.Day, Id_e.cq_specialization_deploy_list, 0,
        () => Send(network => network.cq_specialization_deploy_list()));

    /// <summary>Red dots that depend on what lies in the bag.</summary>
    static readonly eBadgeType[] s_Badges =
    [
        eBadgeType.SmithyItem, eBadgeType.SocketItem, eBadgeType.PotentialItem, eBadgeType.SmeltUpgradeItem, eBadgeType.SmeltTranscendTab, eBadgeType.PlateItem,
        eBadgeType.VehicleInfoItem,
        eBadgeType.VehicleFoodItem, eBadgeType.MenuPetFoodItem, eBadgeType.ColosseumItem, eBadgeType.AccessEventJumpingTab, eBadgeType.MenuLike,
    ];

    /// <summary>Shelves of the shop that have red dots.</summary>
    static readonly store_category_e[] s_Shelves = [store_category_e.money_diamond, store_category_e.package_growthfund, store_category_e.package_growthsupply];

    static AccessReward AccessReward => DataManager.Instance.Access<AccessReward>();

    public static void loadingComplete_NetworkList()
    {
        if (NetworkManager.Instance is not { } network || Main.Instance is not { } main) return;
        main.bAwaitsLists |= main.bFirstCharacterLogin;
        if (RequestBadge(main.bAwaitsLists)) main.bAwaitsLists = false;
        if (main.bFirstCharacterLogin) OnFirstZone(main, network);
        if (DungeonManager.Instance.bNestAutoPlay)
        {
            if (DungeonManager.Instance.ChkAndPlayAutoNest()) return;
            DungeonManager.Instance.bNestAutoPlay = false;
        }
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

    /// <summary>Brings the red dots of the menus up to date; not where the player has no menus, and then it is false.</summary>
    public static bool RequestBadge(bool bFirst)
    {
        if (World is { IsDungeon: true } or { IsGuildWar: true } or { IsColosseum: true } or { IsMiniGame: true }
            || World.ZoneMetaData?.Prologue == true) return false;
        Send(UpdateBadgeNecessaryServer);
        if (bFirst || IsFirstZone()) Send(UpdateBadgeServer);
        else UpdateBadgeLocal();
        foreach (eBadgeType badge in s_Badges) BadgeManager.Instance.UpdateBadge(badge);
        return true;
    }

    /// <summary>The player comes from the prologue.</summary>
    public static bool IsFirstZone() => MetaTable.Instance.Get<zone_data>(World.BeforeZoneMetaId)?.Prologue == true;

    /// <summary>Once for each character that comes into the world.</summary>
    static void OnFirstZone(Main main, NetworkManager network)
    {
        main.bFirstCharacterLogin = false;
        DataManager.Instance.Access<Data.Account>().LastConnection.ConnectServerTime = TimeManager.ServerTicks;
        EventLogManager.Send_Char_AccessConnect();
        network.cq_platform_info();
        OptionGame.TellServer();
        foreach ((PacketLoopTypes loop, Id_e id, ulong seconds, Action<NetworkManager> send) in s_Periodic)
            PacketScheduler.Instance.RegistPacketTimer(new PacketTimer(loop, id, seconds, () => Send(send)));
        if (SpecializationManager.IsOpenMileStone()) PacketScheduler.Instance.RegistPacketTimer(s_Trades);
    }

    /// <summary>What changes while the player is elsewhere.</summary>
    static void UpdateBadgeNecessaryServer(NetworkManager network)
    {
        network.cq_dungeon_select_info(AreaType_e.Dungeon);
        network.cq_achievement_info(1);
        network.cq_hottime_events();
        network.cq_pkzone_info();
        if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon_DarkLair)) network.cq_darklair_reward_infos();
        if (SpecializationManager.IsOpenMileStone())
        {
            network.cq_specialization_deploy_list();
            network.cq_specialization_allocate_list();
            network.cq_specialization_enhance_info();
        }
        network.cq_spa_list();
        AccessReward.RequestAttendanceList();
        network.cq_plateslot_optionadd_list();
        network.cq_unionskill_info();
    }

    /// <summary>What the game knows from then on.</summary>
    static void UpdateBadgeServer(NetworkManager network)
    {
        network.cq_making_list(making_type_e.making);
        network.cq_making_list(making_type_e.farm);
        network.cq_making_list(making_type_e.seafish);
        network.cq_pet_explore_list();
        network.cq_npclike_list();
        network.cq_collection_list();
        network.cq_emoticon_list();
        GuildManager.ReqGuildBaseInfos();
        if (DataManager.Instance.Access<GrowUpGuide>().ShowGrowUpPopup) Open(eUI_TYPE.GuidePopup);
        network.cq_mission_info();
        AccessReward.RequestNotConnectTimeRewardInfo();
        AccessReward.RequestPlayTimeRewardInfo();
        network.cq_mail_list(ardo_msg_mail.mail_box_type_e.last, 0, 300);
        network.cq_social_list(ardo_msg_define.social_relationship._friend, "");
        network.cq_social_list(ardo_msg_define.social_relationship.both_invitation, "");
        network.cq_making_bookmarklist();
        network.cq_making_recipe();
        network.cq_title_list();
        network.cq_collectionbook_list();
        network.cq_myrank_infos();
        network.cq_auction_selling_list();
        foreach (store_category_e shelf in s_Shelves) network.cq_store_product_list((int)shelf, force_refresh: false);
        network.cq_growthfund_info();
        network.cq_costume_list();
    }

    /// <summary>Lights the dots of the last zone again.</summary>
    static void UpdateBadgeLocal()
    {
        foreach ((eBadgeType badge, long[] ids) in DataManager.Instance.Access<Badge>().GetIter())
            foreach (long id in ids) BadgeManager.Instance.AddBadgeData(badge, id);
    }

    internal static void Open(eUI_TYPE window) => UIManager.Instance?.Open<IWindow, UIEmptyParam>(window, default);

    static void Send(Action<NetworkManager> requests)
    {
        if (NetworkManager.Instance is not { } network) return;
        network.Unawaited(() => requests(network));
    }
}
